import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { isObservable, type Observable, of, take } from 'rxjs';
import { InquiryCvType } from '@app/core/constants/common';
import { FavoriteLimitConstants, FavoriteRegistType } from '@app/core/constants/favorites';
import type { CallcrayonParam } from '@app/core/model/agents';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import { Favourites } from '@app/features/rooms/favourites/favourites.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { PushService } from '@app/state/tracking/push.service';
import {
  PropertyDetailGaService,
  type PropertyDetailScreenName,
  type PropertyDetailSubCategory,
} from './property-detail-ga.service';

/** As what the page that is tapped on counts taps and views. */
export interface ListingPage {
  category: PropertyDetailSubCategory;
  screen: PropertyDetailScreenName;
}

interface FavouriteRules {
  /** Shows the messages above a bar at the bottom of the page. */
  isRaised?: boolean;
  /** Whether a listing that has ended can still be kept. */
  takesEnded?: boolean;
}

/** For the call to the shop through a number that tells where it comes from. */
export const createCallclayonParam = (room: PropertyDetailModel): CallcrayonParam => ({
  bukkenCd: room.bukkenCd ?? '',
  layout_type: room.layoutType,
  kaiNm: room.tenpo.tenpoName ?? '',
  uid: room.uid,
});

/** A property, or one that is still on its way. The tap counts at once, and takes effect when it comes. */
type AskedRoom = PropertyDetailModel | Observable<PropertyDetailModel>;
const whenThere = (room: AskedRoom): Observable<PropertyDetailModel> =>
  isObservable(room) ? room : of(room);

/** What all pages about one company's listing do alike: keep it, and ask the company about it. */
@Injectable({ providedIn: 'root' })
export class ListingActions {
  private readonly favourites = inject(Favourites);
  private readonly inquiries = inject(InquirySendNavigationService);
  private readonly analytics = inject(PropertyDetailGaService);
  private readonly profile = inject(PushService);
  private readonly store = inject(Store);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly hasNoPlan = this.store.selectSignal(AppSearchSelectors.getFirstFlg);

  /** Whether this very listing is a favourite of the selected plan; another company's doesn't count. */
  isFavourite(bukkenNo: string): boolean {
    return !!this.plan()?.favId.some(({ bukkenId }) => bukkenId === bukkenNo);
  }

  toggleFavourite(
    room: Pick<PropertyDetailModel, 'bukkenCd' | 'roomId' | 'tatemonoId' | 'bukkenCount'>,
    { category }: ListingPage,
    { isRaised, takesEnded }: FavouriteRules = {},
  ): void {
    const { bukkenCd: bukkenId = '', roomId = '', tatemonoId = '' } = room;
    if (!this.hasNoPlan() && room.bukkenCount === 0 && !this.isFavourite(bukkenId)) {
      const isFull = this.plan().favId.length >= FavoriteLimitConstants.favLimitCount;
      if (!takesEnded || isFull) {
        this.profile.setFavCnt();
        return;
      }
    }
    this.favourites.toggle(
      { bukkenId, roomId, tatemonoId },
      {
        by: FavoriteRegistType.bukken,
        isRaised,
        added: () => this.analytics.sendAddFavEvent(category),
      },
    );
  }

  inquireByMail(room: AskedRoom, { category }: ListingPage): void {
    this.analytics.sendMailInquiry(category);
    whenThere(room).subscribe(({ bukkenCd = '', uid }) =>
      this.inquiries.sendBukkenInquiryInput([bukkenCd], uid),
    );
  }

  /** `isShopAsked`: the user asks the shop itself, not about the property. */
  inquireByTelephone(
    room: AskedRoom,
    { category, screen }: ListingPage,
    isShopAsked = false,
  ): void {
    if (isShopAsked) {
      this.analytics.sendMemberInquiry(category);
      this.profile.setMemberInquiryExperience();
    } else {
      this.analytics.sendTelInquiry(category);
    }
    whenThere(room).subscribe((there) => this.offerCall(there, screen));
  }

  private offerCall(room: PropertyDetailModel, screen: PropertyDetailScreenName): void {
    const { tenpoName, tenpoTel, tenpoKaiNo } = room.tenpo;
    this.inquiries
      .offerCall(createCallclayonParam(room), {
        isInquiring: false,
        type: 'bukkenInquiry',
        shopName: tenpoName ?? '',
        shopTel: tenpoTel ?? undefined,
        cvtype: InquiryCvType.tel,
        tenpoKaiNo: tenpoKaiNo ?? '',
        bukkenCd: room.bukkenCd,
      })
      // The dialog is a screen of its own.
      .afterDestroyed.pipe(take(1))
      .subscribe(() => this.analytics.setScreen(screen));
  }
}
