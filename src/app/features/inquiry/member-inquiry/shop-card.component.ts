import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { NoImageConstants } from '@app/core/constants/common';
import { StackedPage } from '@app/navigation/stacked-page';
import { GetMemberDetail } from '../member-detail/member-detail.actions';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';

/** The shop that an inquiry goes to, with its opening hours; nothing while it's unknown. */
@Component({
  selector: 'inquiry-shop-card',
  templateUrl: './shop-card.component.html',
  styleUrl: './shop-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryShopCardComponent {
  private readonly store = inject(Store);
  readonly title = input.required<string>();

  protected readonly shop = this.store.selectSignal(MemberDetailSelectors.getMemberDetail);
  protected readonly isPictureLoading = this.store.selectSignal(
    MemberDetailSelectors.getLoadingGetEstateImageInfo,
  );
  private readonly pictures = this.store.selectSignal(
    MemberDetailSelectors.getOrderedPresentationEstateImageInfo,
  );
  protected readonly picture = computed(
    () => this.pictures().at(0)?.url ?? NoImageConstants.noImageUrl.url,
  );
  /** One line for each text, the first with its name. */
  protected readonly times = computed(() => [
    ...linesOf('営業時間', this.shop()?.EIGYO_TIME),
    ...linesOf('定休日', this.shop()?.TEIKYUBI),
  ]);

  constructor() {
    const shopInStore = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo);
    const kailinkNo = shopInStore();
    // A message's link may have led from the inquiry to another shop, whose record is there now.
    inject(StackedPage).shown$.subscribe((isShown) => {
      if (!isShown || !kailinkNo || shopInStore() === kailinkNo) return;
      this.store.dispatch(GetMemberDetail({ payload: { kailinkNo } }));
    });
  }
}

const linesOf = (name: string, [first, ...others]: string[] = []) => [
  `${name}：${first || '－'}`,
  ...others.filter(Boolean),
];
