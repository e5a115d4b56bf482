import { inject, Injectable } from '@angular/core';
import { MemberDetailService } from '@app/core/api/agents.service';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { catchError, map, of, switchMap, timeout, type Observable } from 'rxjs';

/** How long a call may wait for the number that only stands in for a free one. */
const patience = 5000;

/** Finds the own number of the shop that offers a property. */
@Injectable({ providedIn: 'root' })
export class ShopTelephone {
  private readonly properties = inject(GetPropertyListService);
  private readonly shops = inject(MemberDetailService);

  /** Gives nothing when there is none, or when it can't be had. */
  find(bukkenNo: string): Observable<string | undefined> {
    return this.properties.getPropertyList([bukkenNo]).pipe(
      map((list) => list.bukken_list?.bukken[0]?.tenpoCode),
      switchMap((code) => (code ? this.shops.searchMemberDetail({ KAILINKNO: code }) : of(null))),
      map((shop) => shop?.TEL || undefined),
      timeout({ first: patience }),
      catchError(() => of(undefined)),
    );
  }
}
