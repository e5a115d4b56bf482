import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Subscription } from 'rxjs';
import { GetPlacesInfoService, type PlaceCondition } from '@app/core/api/areas.service';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { injectGuarded } from '@app/state/effects';

/** One search screen's way through the pages of found places. */
@Injectable()
export class PlaceSearch {
  private readonly places = inject(GetPlacesInfoService);
  private readonly find = injectGuarded()(
    (condition: PlaceCondition) => this.places.getPlacesInfo(condition),
    () => null,
  );
  private readonly destroyRef = inject(DestroyRef);

  /** The text as it was typed. */
  readonly saveQuery = signal('');
  readonly allPlaces = signal<PlaceRecord[]>([]);
  readonly hasNextPage = signal(false);
  readonly hasFailed = signal(false);
  readonly placeLoading = signal(false);

  private nextPageToken: string | null = null;
  private reply?: Subscription;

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
    this.placeLoading.set(!!query);
    if (!query) return;
    const pagetoken = this.nextPageToken;
    this.reply = this.find({ query, type: null, lat: null, lon: null, radius: null, pagetoken })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((page) => {
        this.placeLoading.set(false);
        this.hasFailed.set(!page);
        if (!page) return;
        this.nextPageToken = page.NEXT_PAGE_TOKEN;
        this.hasNextPage.set(!!page.NEXT_PAGE_TOKEN);
        this.allPlaces.update((earlier) => [...earlier, ...page.PLACE_LIST]);
      });
  }
}
