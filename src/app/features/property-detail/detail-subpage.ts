import { computed, Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import type { PageName } from '@app/navigation/pages';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { BukkenDetailSelectors } from './bukken-detail/bukken-detail.selectors';
import { ListingActions, type ListingPage } from './listing-actions.service';
import { PropertyDetailGaService } from './property-detail-ga.service';

/** The page's id: of each kind, every detail page has one of its own. */
export const subpageId = (page: PageName, stackId: string): string => `${page}_${stackId}`;

/** A page on which a detail page tells more about its property. It reads what that page has loaded. */
@Directive()
export abstract class DetailSubpage extends BaseComponent {
  readonly params: PageParams<{ bukkenNo: string; stackId: string }> = inject(PageParams);
  protected readonly store = inject(Store);
  protected readonly listing = inject(ListingActions);
  private readonly analytics = inject(PropertyDetailGaService);

  /** As what its taps and views are counted. */
  protected abstract readonly countedAs: ListingPage;

  /** The stack id of the detail page. */
  protected readonly entry = { id: this.params.data.stackId };
  protected readonly room = this.store.selectSignal(
    BukkenDetailSelectors.getBukkenDetailInfo(this.entry),
  );
  private readonly rates = this.store.selectSignal(
    BukkenDetailSelectors.getConcordanceRateInfo(this.entry),
  );
  protected readonly isFavourite = computed(() =>
    this.listing.isFavourite(this.params.data.bukkenNo),
  );
  protected readonly title = computed(() => escapeMarkup(this.room()?.title || ' '));

  constructor() {
    super();
    this.setPageId(subpageId(this.params.name, this.params.data.stackId));
  }

  override onResume(): void {
    this.analytics.setScreen(this.countedAs.screen);
    const room = this.room();
    if (room) this.analytics.setCustomDimension(room, this.rates());
  }
}
