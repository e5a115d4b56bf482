import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, Subject, take, takeUntil } from 'rxjs';
import { FavoriteLimitConstants, FavoriteRegistType } from '@app/core/constants/favorites';
import type { RoomKey } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { MenuService } from '@app/navigation/menu.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { UpdatedFailFav, UpdatedFav, UpdateFav } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { findFavourites } from '@app/state/plan/plan-lists';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { CommonBukkenFavService } from './common-bukken-fav.service';

export interface FavouriteOptions {
  /**
   * By what the plan knows the room: "room" takes the same room under another company's number for
   * it, as lists do; "bukken" doesn't, as on pages about one company's listing.
   */
  by?: FavoriteRegistType;
  /** Shows the messages above a bar at the bottom of the page. */
  isRaised?: boolean;
  /** Runs when a favourite is added, for the page's own analytics. */
  added?: () => void;
}

/** What a tap on a heart does, on whatever page. */
@Injectable({ providedIn: 'root' })
export class Favourites {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);
  private readonly common = inject(CommonBukkenFavService);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);

  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly hasNoPlan = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly taps = new Subject<RoomKey>();
  /** The rooms that the server has yet to add, each with its plan. They count for the limit as well. */
  private readonly additions = new Map<string, string>();

  constructor() {
    const actions$ = inject(Actions);
    actions$
      .pipe(ofType(UpdatedFailFav))
      .subscribe(({ payload }) => this.additions.delete(payload.bukkenId));
    actions$.pipe(ofType(UpdatedFav)).subscribe(({ payload: { searchArray } }) =>
      this.additions.forEach((planId, bukkenId) => {
        const { favId } = searchArray.find(({ id }) => id === planId) ?? { favId: [] };
        if (favId.some((added) => added.bukkenId === bukkenId)) this.additions.delete(bukkenId);
      }),
    );
  }

  /** Adds the room to the favourites of the selected plan, or removes it. */
  toggle(room: RoomKey, options: FavouriteOptions = {}): void {
    const { by = FavoriteRegistType.room, isRaised, added } = options;
    if (this.hasNoPlan()) {
      // There it says how to begin.
      this.menu.sendTo('ConsiderBoxComponent');
    } else if (isFavourite(this.plan(), room, by)) {
      this.showOnce(false, room, by, () => this.common.showFavDeletedAlert(isRaised));
      this.change(room, by);
    } else if (this.hasPlaceFor(room)) {
      added?.();
      this.additions.set(room.bukkenId, this.plan().id);
      this.showOnce(true, room, by, () => this.common.showFavAddedAlert(isRaised));
      this.change(room, by);
      void this.events.FavoriteEntry();
      this.profile.setFavExperience();
    } else {
      this.showLimit();
    }
    this.profile.setFavCnt();
  }

  /** The same without a word to the user. */
  change(room: RoomKey, registCheckType: FavoriteRegistType): void {
    const payload = { ...room, uuid: this.user().UUID, planId: this.plan().id, registCheckType };
    this.store.dispatch(UpdateFav({ payload }));
  }

  private hasPlaceFor({ bukkenId }: RoomKey): boolean {
    const { id, favId } = this.plan();
    const others = [...this.additions].filter(([other, plan]) => plan === id && other !== bukkenId);
    return favId.length + others.length < FavoriteLimitConstants.favLimitCount;
  }

  private showLimit(): void {
    this.common
      .createConfirmLimitModal()
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.menu.sendTo('ConsiderBoxComponent'));
  }

  /** Waits for the server's word: a change that it refuses never reaches the plan. */
  private showOnce(
    expected: boolean,
    room: RoomKey,
    by: FavoriteRegistType,
    show: () => void,
  ): void {
    const { id } = this.plan();
    this.taps.next(room);
    this.store
      .select(AppSearchSelectors.getSearchArray)
      .pipe(
        map((plans) => plans.find((plan) => plan.id === id)),
        filter((plan) => !!plan && isFavourite(plan, room, by) === expected),
        take(1),
        // The next tap on the same room has a message of its own.
        takeUntil(this.taps.pipe(filter(({ bukkenId }) => bukkenId === room.bukkenId))),
      )
      .subscribe(show);
  }
}

const isFavourite = (
  { favId }: SearchPlan,
  room: RoomKey,
  registCheckType: FavoriteRegistType,
): boolean => findFavourites(favId, { ...room, registCheckType }).length > 0;
