import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, timeout } from 'rxjs';
import { MemberDetailService } from '@app/core/api/agents.service';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { InquiryCvType } from '@app/core/constants/common';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';

/** How long a call may wait for the number that only stands in for a free one. */
const patience = 5000;

/** Offers to call the shop that has a favourite in its listing. */
@Injectable({ providedIn: 'root' })
export class ShopTelephone {
  private readonly properties = inject(GetPropertyListService);
  private readonly shops = inject(MemberDetailService);
  private readonly inquiries = inject(InquirySendNavigationService);

  /** The dialog waits for the shop's own number, which must be that of this very shop. */
  offerCall(room: FavoriteBukkenItem): Observable<ModalRef> {
    const { cd: bukkenCd, layout_type, kaiin_name: kaiNm, tenpo_kai_no: tenpoKaiNo } = room;
    return this.findNumber(bukkenCd).pipe(
      map((shopTel) =>
        this.inquiries.offerCall(
          { bukkenCd, layout_type, kaiNm },
          {
            isInquiring: false,
            type: 'bukkenInquiry',
            shopName: kaiNm,
            shopTel,
            cvtype: InquiryCvType.tel,
            tenpoKaiNo,
            bukkenCd,
          },
        ),
      ),
    );
  }

  /** Gives nothing when there is none, or when it can't be had. */
  private findNumber(bukkenNo: string): Observable<string | undefined> {
    return this.properties.getPropertyList([bukkenNo]).pipe(
      map((list) => list.bukken_list.bukken[0]?.tenpoCode),
      switchMap((code) => (code ? this.shops.searchMemberDetail({ KAILINKNO: code }) : of(null))),
      map((shop) => shop?.TEL || undefined),
      timeout({ first: patience }),
      catchError(() => of(undefined)),
    );
  }
}
