import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { Store } from '@ngrx/store';
import { filter, take, type Subscription } from 'rxjs';
import { ClearPlaceList, GetPlacesList } from '../free-word/free-word.actions';
import { CoupleFreeWordSelectors, getCoupleFreeWord } from '../free-word/free-word.selectors';

/** One search screen's way through the pages of found places. */
@Injectable()
export class PlaceSearch {
  private readonly store = inject(Store);
  private readonly destroyRef = inject(DestroyRef);

  /** The text as it was typed. */
  readonly saveQuery = signal('');
  readonly allPlaces = signal<PlaceRecord[]>([]);
  readonly hasNextPage = signal(false);
  readonly hasFailed = signal(false);
  readonly placeLoading = this.store.selectSignal(CoupleFreeWordSelectors.getPlaceLoading);

  private nextPageToken: string | null = null;
  private reply?: Subscription;

  constructor() {
    this.store.dispatch(ClearPlaceList());
  }

  /** Asks for the next page of the same text, else for the first one. */
  getPlacesData(text: string): void {
    // A reply to an earlier question no longer belongs to the list.
    this.reply?.unsubscribe();
    this.hasFailed.set(false);
    if (text !== this.saveQuery() || !this.nextPageToken) {
      this.saveQuery.set(text);
      this.nextPageToken = null;
      this.allPlaces.set([]);
      this.hasNextPage.set(false);
    }
    const query = text.trimEnd();
    if (!query) {
      this.store.dispatch(ClearPlaceList());
      return;
    }
    const pagetoken = this.nextPageToken;
    const cnd = { query, type: null, lat: null, lon: null, radius: null, pagetoken };
    this.store.dispatch(GetPlacesList({ payload: { cnd } }));
    this.reply = this.store
      .select(getCoupleFreeWord)
      .pipe(
        filter(({ placeLoading }) => !placeLoading),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ nextPageToken, places }) => {
        this.hasFailed.set(nextPageToken === null);
        if (nextPageToken === null) return;
        this.nextPageToken = nextPageToken;
        this.hasNextPage.set(nextPageToken !== '');
        this.allPlaces.update((earlier) => [...earlier, ...places.PLACE_LIST]);
      });
  }
}
