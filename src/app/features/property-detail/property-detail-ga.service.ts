import { inject, Injectable } from '@angular/core';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import type { ConcordanceRateInfo } from './bukken-detail/bukken-detail.reducer';

/** What the views of the pages about one property are counted as. */
export const PropertyDetailScreenName = {
  Detail: '物件詳細',
  Talk: 'トーク',
  DetailImg: '画像一覧',
  DetailMember: '不動産会社情報',
} as const;
export type PropertyDetailScreenName =
  (typeof PropertyDetailScreenName)[keyof typeof PropertyDetailScreenName];

/** What the events on these pages belong to. */
export const PropertyDetailSubCategory = {
  Detail: '物件詳細',
  Talk: 'トーク',
  DetailImg: '物件詳細_写真',
  DetailMember: '物件詳細_不動産',
} as const;
export type PropertyDetailSubCategory =
  (typeof PropertyDetailSubCategory)[keyof typeof PropertyDetailSubCategory];

/** Analytics of the pages about one property. */
@Injectable({ providedIn: 'root' })
export class PropertyDetailGaService {
  private readonly analytics = inject(PageGaService);

  setScreen(name: PropertyDetailScreenName): void {
    this.analytics.setPage(name);
  }

  sendAddFavEvent(category: PropertyDetailSubCategory): void {
    this.analytics.sendEvent(category, 'お気に入り追加', 'お気に入り追加');
  }

  sendMailInquiry(category: PropertyDetailSubCategory): void {
    this.analytics.sendEvent(category, 'メール', '問い合わせ_メール');
  }

  sendTelInquiry(category: PropertyDetailSubCategory): void {
    this.analytics.sendEvent(category, '電話', '問い合わせ_電話');
  }

  /** A call to the shop, not about the property. */
  sendMemberInquiry(category: PropertyDetailSubCategory): void {
    this.analytics.sendEvent(category, '電話', '問い合わせ_電話（不動産会社）');
  }

  /** From the one tab to the other. */
  sendChangeTab(entered: PropertyDetailSubCategory): void {
    const { Detail, Talk } = PropertyDetailSubCategory;
    this.analytics.sendEvent(entered === Detail ? Talk : Detail, '遷移', entered);
  }

  /** A page view with what the property is like. */
  setCustomDimension(room: PropertyDetailModel, rates?: ConcordanceRateInfo | null): void {
    // Withheld prices are words.
    const yen = Math.round(parseFloat(room.price) * 10_000);
    this.analytics.sendPageView({
      dimension37: rates?.userConcordanceRate || null,
      dimension38: room.bukkenCd,
      dimension39: room.ken,
      dimension40: room.syzCd,
      dimension41: room.ensen,
      dimension7: room.eki,
      dimension44: yen || null,
      dimension45: room.madori_short,
    });
  }
}
