import { Directive, ElementRef, inject } from '@angular/core';
import { FavoriteLimitConstants, FavoriteRegistType } from '@app/core/constants/favorites';
import type { PageElement } from '@app/core/model/page';
import type { RoomKey } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { CommonBukkenFavService } from '@app/features/rooms/favourites/common-bukken-fav.service';
import { CommonModalsService } from '@app/features/help/common-modals.service';
import { BaseComponent } from '@app/navigation/base.component';
import { UpdateFav, UpdateVisitId } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { findFavourites } from '@app/state/plan/plan-lists';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { Store } from '@ngrx/store';
import { filter, map, Subject, take, takeUntil } from 'rxjs';
import { BukkenListGaService } from './analytics/bukken-list-ga.service';

/** Whether the room is a favourite of the plan, be it under another company's listing. */
export const isFavourite = ({ favId }: SearchPlan, room: RoomKey): boolean =>
  findFavourites(favId, { ...room, registCheckType: FavoriteRegistType.room }).length > 0;

/**
 * What the lists of a plan's rooms have in common, whatever they look like: favourites, visits and
 * the ways to other pages.
 */
@Directive()
export abstract class ListPage extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly listGa = inject(BukkenListGaService);
  protected readonly events = inject(EventTrackingService);
  protected readonly profile = inject(PushService);
  private readonly favService = inject(CommonBukkenFavService);
  private readonly commonModals = inject(CommonModalsService);

  /** The plan whose rooms are listed, at this moment. */
  protected readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  protected readonly user = this.store.selectSignal(AppSelectors.getUser);

  private readonly element: PageElement = inject(ElementRef).nativeElement;
  private readonly favouriteTaps = new Subject<RoomKey>();

  /** Adds the room to the plan's favourites, or removes it. */
  updateFav(room: RoomKey): void {
    const { favId } = this.plan();
    if (isFavourite(this.plan(), room)) {
      this.showOnceFavourite(false, room, () => this.favService.showFavDeletedAlert());
      this.doFavAction(room);
    } else if (favId.length < FavoriteLimitConstants.favLimitCount) {
      this.listGa.setEventFavAdd();
      this.showOnceFavourite(true, room, () => this.favService.showFavAddedAlert());
      this.doFavAction(room);
      void this.events.FavoriteEntry();
      this.profile.setFavExperience();
    } else {
      this.showConfirmLimitModal();
    }
    this.profile.setFavCnt();
  }

  goBukkenDetail(room: RoomKey, animation: 'lift' | 'slide'): void {
    this.store.dispatch(UpdateVisitId({ payload: room }));
    this.push('BukkenDetailCommonComponent', { animation, data: { bukkenNo: room.bukkenId } });
  }

  showPlanInfo(): void {
    this.push('PlanInfoComponent', { animation: 'lift' });
  }

  showMatchDegreeModal(): void {
    this.commonModals.openConcordanceRateHelpModal();
  }

  /**
   * Whether another page of this kind was opened since. Both use the same list, and the older page
   * is destroyed only when the newer one has asked for its rooms.
   */
  protected isSucceeded(): boolean {
    return this.navigator.pages.some(
      (page) => page !== this.element && page.__kvPageId === this.element.__kvPageId,
    );
  }

  private doFavAction(room: RoomKey): void {
    const registCheckType = FavoriteRegistType.room;
    const payload = { ...room, uuid: this.user().UUID, planId: this.plan().id, registCheckType };
    this.store.dispatch(UpdateFav({ payload }));
  }

  private showConfirmLimitModal(): void {
    this.favService
      .createConfirmLimitModal()
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.push('ConsiderBoxComponent'));
  }

  /** Waits for the server's word: a change that it refuses never reaches the plan. */
  private showOnceFavourite(expected: boolean, room: RoomKey, show: () => void): void {
    const { id } = this.plan();
    this.favouriteTaps.next(room);
    this.store
      .select(AppSearchSelectors.getSearchArray)
      .pipe(
        map((plans) => plans.find((plan) => plan.id === id)),
        filter((plan) => !!plan && isFavourite(plan, room) === expected),
        take(1),
        // The next tap on the same room has a message of its own.
        takeUntil(this.favouriteTaps.pipe(filter(({ bukkenId }) => bukkenId === room.bukkenId))),
        takeUntil(this.destroyed$),
      )
      .subscribe(show);
  }
}
