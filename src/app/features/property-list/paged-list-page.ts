import { Directive, ElementRef, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, map, skip, takeUntil } from 'rxjs';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import type { PageElement } from '@app/core/model/page';
import type { RoomKey } from '@app/core/model/rooms';
import { Favourites } from '@app/features/rooms/favourites/favourites.service';
import { BaseComponent } from '@app/navigation/base.component';
import { listPages } from '@app/navigation/navigator.service';
import { ResetStoreAction } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { UpdateVisitId } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import {
  BukkenListGaService,
  BukkenListOverlayGaService,
  displayEvents,
} from './analytics/bukken-list-ga.service';
import { defaultSort, type PlanListLoader } from './plan-list-loader';

/** A list of a plan's rooms that comes page by page, in the order and the display that the user chose. */
@Directive()
export abstract class PagedListPage extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly listGa = inject(BukkenListGaService);
  protected readonly overlayGa = inject(BukkenListOverlayGaService);
  protected readonly events = inject(EventTrackingService);
  protected readonly profile = inject(PushService);
  private readonly favourites = inject(Favourites);
  private readonly setting = inject(BukkenListService);

  /** The plan whose rooms are listed, at this moment. */
  protected readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  /** Unread notices. */
  protected readonly unread = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  protected readonly element: PageElement = inject(ElementRef).nativeElement;

  protected abstract readonly loader: PlanListLoader;

  constructor() {
    super();
    // Also while the page is covered: what lies above may change the plan or the order.
    combineLatest([
      this.store.select(AppSearchSelectors.getPlan).pipe(map((plan) => plan?.id)),
      this.store
        .select(AppSelectors.getFlag)
        .pipe(map((flag) => flag?.common.bukkenListSort || defaultSort)),
    ])
      .pipe(
        distinctUntilChanged(
          ([plan, sort], [newPlan, newSort]) => plan === newPlan && sort === newSort,
        ),
        skip(1),
        takeUntil(this.destroyed$),
        // The mode ends, and its pages with it.
        takeUntil(inject(Actions).pipe(ofType(ResetStoreAction))),
      )
      .subscribe(() => this.restart());
  }

  /** Another plan or another order needs another list. */
  protected restart(): void {
    this.loader.restart();
  }

  /** The display that the user chose last, on whatever page. */
  protected get storedType(): string | null | undefined {
    return this.flag()?.common.bukkenListType;
  }

  protected updateFav(room: RoomKey): void {
    this.favourites.toggle(room, { added: this.listGa.setEventFavAdd });
  }

  protected goBukkenDetail(room: RoomKey, animation: 'lift' | 'slide'): void {
    this.store.dispatch(UpdateVisitId({ payload: room }));
    this.push('BukkenDetailCommonComponent', { animation, data: { bukkenNo: room.bukkenId } });
  }

  protected showPlanInfo(): void {
    this.push('PlanInfoComponent', { animation: 'lift' });
  }

  protected setSort(key: BukkenListSortKey): void {
    this.listGa.setEventSort();
    // Whoever chooses the order in use wants to see what has changed meanwhile.
    if (key === this.loader.sort.key) this.restart();
    this.setting.updateBukkenListFlag(null, key);
  }

  /** Answers the menu of displays. */
  protected showDisplay(key: BukkenListTypeKey, roomCount?: number | string | null): void {
    this.overlayGa[displayEvents[key]]();
    this.openDisplay(key, { roomCount });
  }

  /** Remembers a display and shows it, be it on this page or on another one. */
  protected openDisplay(
    key: BukkenListTypeKey,
    { animation = 'none', roomCount }: { animation?: string; roomCount?: number | string | null },
  ): void {
    this.setting.updateBukkenListFlag(key);
    const page = listPages[key] ?? 'BukkenListComponent';
    if (page === this.element.__kvPageId) this.listGa.setScreen(key);
    else this.replace(page, { animation, data: { roomCount: Number(roomCount ?? 0) } });
  }

  /** A menu lies over the list. */
  protected trackMenu(): void {
    this.overlayGa.setScreen();
    this.overlayGa.setCustomDimension();
  }

  /** A page view with what the list found. */
  protected trackList(count: string | null): void {
    const sortName = this.flag()?.common.bukkenListSort ? this.loader.sort.name : undefined;
    this.listGa.setCustomDimension(sortName, count, this.plan());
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
}
