import { inject, Injectable, signal } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { MemberDetailService } from '@app/core/api/agents.service';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { silently } from '@app/core/api/parameters';
import { InquiryCvType } from '@app/core/constants/common';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';

/** Offers to call the shop that has a favourite in its listing. */
@Injectable({ providedIn: 'root' })
export class ShopTelephone {
  private readonly properties = inject(GetPropertyListService);
  private readonly shops = inject(MemberDetailService);
  private readonly inquiries = inject(InquirySendNavigationService);

  /** The shop's own number only stands in for a free one, so the dialog takes it when it comes. */
  offerCall(room: FavoriteBukkenItem): ModalRef {
    const { cd: bukkenCd, layout_type, kaiin_name: kaiNm, tenpo_kai_no: tenpoKaiNo } = room;
    const shopTel = signal<string | undefined>(undefined);
    const dialog = this.inquiries.offerCall(
      { bukkenCd, layout_type, kaiNm },
      {
        isInquiring: false,
        type: 'bukkenInquiry',
        shopName: kaiNm,
        get shopTel() {
          return shopTel();
        },
        cvtype: InquiryCvType.tel,
        tenpoKaiNo,
        bukkenCd,
      },
    );
    this.findNumber(bukkenCd).pipe(takeUntil(dialog.afterDestroyed)).subscribe(shopTel.set);
    return dialog;
  }

  /** That of this very shop. Gives nothing when there is none, or when it can't be had. */
  private findNumber(bukkenNo: string): Observable<string | undefined> {
    return this.properties.getPropertyList([bukkenNo], silently).pipe(
      map((list) => list.bukken_list.bukken[0]?.tenpoCode),
      switchMap((code) =>
        code ? this.shops.searchMemberDetail({ KAILINKNO: code }, silently) : of(null),
      ),
      map((shop) => shop?.TEL || undefined),
      catchError(() => of(undefined)),
    );
  }
}
