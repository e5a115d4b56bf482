import { Injectable, signal } from '@angular/core';
import { BukkenDetailTabConstants } from '@app/core/constants/page-ids';
import type { ListingPage } from '../listing-actions.service';
import { PropertyDetailScreenName, PropertyDetailSubCategory } from '../property-detail-ga.service';

const { bukkenDetail } = BukkenDetailTabConstants.tabList;

/** The two tabs of a detail page: the property, and the talk about it. */
@Injectable()
export class DetailTabs {
  readonly selected = signal<string>(bukkenDetail);

  /** As what taps and views count. */
  get page(): ListingPage {
    const tab = this.selected() === bukkenDetail ? 'Detail' : 'Talk';
    return { category: PropertyDetailSubCategory[tab], screen: PropertyDetailScreenName[tab] };
  }

  select(tab: string): void {
    this.selected.set(tab);
  }

  talk(): void {
    this.select(BukkenDetailTabConstants.tabList.bukkenDetailTalk);
  }
}
