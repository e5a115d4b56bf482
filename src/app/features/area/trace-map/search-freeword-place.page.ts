/*
 * Wraps the place search in a page: a picked place goes into the store and the map page slides in,
 * while going back pops this page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { SetUserPlace } from '@app/features/commute/free-word/free-word.actions';
import { PartSearchFreewordPlaceComponent } from '@app/features/commute/place-search/part-search-freeword-place.component';
import { BaseComponent } from '@app/navigation/base.component';

/** Finds the place around which the user draws the area of the plan. */
@Component({
  selector: '[app-search-freeword-place]',
  imports: [PartSearchFreewordPlaceComponent],
  template: `
    <part-search-freeword-place
      placeHolder="キーワードを入力"
      (sendEmitter)="goTraceGoogleMap($event)"
      (goBackEmitter)="pop({ animation: 'slide' })"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchFreewordPlaceComponent extends BaseComponent {
  private readonly store = inject(Store);

  constructor() {
    super();
    this.countViews('フリーワード入力・候補');
  }

  /**
   * The place has to be in the store before the map page opens, since the push hands over only the
   * page name and the animation. The component for the search delivers the whole record, not just
   * a name.
   */
  protected goTraceGoogleMap(userPlace: PlaceRecord): void {
    this.store.dispatch(SetUserPlace({ payload: { userPlace } }));
    this.push('TraceGoogleMapComponent', { animation: 'slide' });
  }
}
