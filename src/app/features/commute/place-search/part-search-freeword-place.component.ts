import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { type KeywordResult, placeEntry } from './keyword-result';
import { KeywordSearchComponent } from './keyword-search.component';
import { PlaceSearch } from './place-search.service';

/** Fills a page on which the user finds a place by typing or saying its name. */
@Component({
  selector: 'part-search-freeword-place',
  imports: [EmptyStateComponent, KeywordSearchComponent],
  providers: [PlaceSearch],
  template: `
    <keyword-search
      what="候補"
      [placeHolder]="placeHolder()"
      [keyword]="search.saveQuery()"
      [result]="result()"
      (typed)="type($event)"
      (spoken)="search.getPlacesData($event)"
      (more)="search.getPlacesData(search.saveQuery())"
      (goBack)="goBackEmitter.emit()"
    >
      <empty-state icon="search" heading="該当するキーワードはありませんでした。">
        <p>別のキーワードで検索してください。</p>
        <p>キーワードに地名を入れることで、より詳細な候補が表示されます。</p>
      </empty-state>
    </keyword-search>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartSearchFreewordPlaceComponent {
  protected readonly search = inject(PlaceSearch);

  readonly placeHolder = input.required<string>();
  /** The place that the user has chosen. */
  readonly sendEmitter = output<PlaceRecord>();
  readonly goBackEmitter = output();

  protected readonly result = computed((): KeywordResult => ({
    entries: this.search
      .allPlaces()
      .map((place) => placeEntry(place, () => this.sendEmitter.emit(place))),
    isLoading: this.search.placeLoading(),
    hasFailed: this.search.hasFailed(),
    hasMore: this.search.hasNextPage(),
  }));

  /** Japanese keyboards report a word once more when it is confirmed: nobody asks for more places. */
  protected type(text: string): void {
    if (text !== this.search.saveQuery()) this.search.getPlacesData(text);
  }
}
