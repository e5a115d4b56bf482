import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import { BukkenListConstants } from '@app/core/constants/property-list';
import type { RoomAggregateItem } from '@app/core/model/rooms';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { injectGuarded } from '@app/state/effects';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { SearchService } from '@app/state/plan/search.service';
import { IonButton, IonContent, IonFooter, IonHeader, IonIcon } from '@ionic/angular';
import { combineLatest, EMPTY, filter, first, skip, Subject, switchMap, takeUntil } from 'rxjs';
import {
  BukkenListOverlayGaService,
  displayEvents,
  sortEvents,
} from './analytics/bukken-list-ga.service';

import './icons';
import { ListPage } from './list-page';
import { DisplayGuideComponent } from './menus/display-guide.component';
import { DisplayMenuComponent } from './menus/display-menu.component';
import { ListBarComponent } from './menus/list-bar.component';
import { SortMenuComponent } from './menus/sort-menu.component';
import { RoomDisplaysComponent } from './parts/room-displays.component';
import { RoomListQueryService } from './room-list/room-list-query.service';
import { GetedFailRoomList, GetRoomList, ResetRoomList } from './room-list/room-list.actions';
import { getCoupleRoomList } from './room-list/room-list.selectors';

const { map: mapType, syozaiti, gazou, tatemono } = BukkenListConstants.listType;

/** The rooms of the selected plan as cards, in one of four displays. */
@Component({
  selector: 'bukken-list',
  imports: [
    DisplayGuideComponent,
    DisplayMenuComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    ListBarComponent,
    PartFooterComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    RoomDisplaysComponent,
    SortMenuComponent,
  ],
  templateUrl: './bukken-list.page.html',
  styleUrl: './bukken-list.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenListComponent extends ListPage {
  private readonly lists = inject(BukkenListService);
  private readonly queries = inject(RoomListQueryService);
  private readonly searchService = inject(SearchService);
  private readonly overlayGa = inject(BukkenListOverlayGaService);
  private readonly toasts = inject(ToastService);
  private readonly guarded = injectGuarded();
  private readonly displays = viewChild(RoomDisplaysComponent);

  protected readonly list = this.store.selectSignal(getCoupleRoomList);
  protected readonly unread = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);

  /** What kind of area the plan has; null until the first request. */
  protected type: string | null = null;
  /** The rooms as the displays know them: a covered page is given none. */
  protected rooms: RoomAggregateItem[] = [];
  /** How long the list was when a page was last asked for: it must grow before the next one. */
  private bukkenListCount: number | 'None' = 0;
  /** What `newFlg` the next request has; null calls off the one that is being put together. */
  private readonly requests = new Subject<boolean | null>();

  protected menu: 'display' | 'sort' | null = null;
  /** Whether there is a guide for a first visit, and whether it shows still. */
  protected domPopOver = false;
  protected showPopOver = false;

  constructor() {
    super();
    this.setPageId('BukkenListComponent');
    this.store.dispatch(ResetRoomList());
    this.receiveData();
    this.loadBukken({ newFlg: true });
    this.startFirstVisit();
  }

  protected get roomCount(): number | null {
    const { room_count: count } = this.list().roomMain;
    return count ? Number(count) : null;
  }

  /** The display that the user chose. The map of all rooms is still to come. */
  protected get listType(): string | null | undefined {
    const stored = this.flag()?.common.bukkenListType;
    return stored === mapType.key ? gazou.key : stored;
  }

  protected get sort() {
    const stored = this.flag()?.common.bukkenListSort as BukkenListSortKey | null | undefined;
    return BukkenListConstants.sort[stored || 'gattidoAsc'];
  }

  override onResume(): void {
    void this.events.UnivAndArea();
    this.profile.setSearchExperience();
    this.trackSearch(this.listType);
    this.listGa.setScreen(this.listType);
    this.gaCustomDimension();
  }

  override onDestroy(): void {
    this.store.dispatch(ResetRoomList());
  }

  /** Asks for the first page or the next one, once for each length of the list. */
  protected loadBukken({ newFlg }: { newFlg: boolean }): void {
    const count = this.list().roomMain.roomList.length || 'None';
    if (count === this.bukkenListCount) return;
    this.bukkenListCount = count;
    this.type = this.searchService.getType(this.plan());
    this.requests.next(this.type === 'None' ? null : newFlg);
  }

  override showPlanInfo(): void {
    this.listGa.setEventPlanCheck();
    super.showPlanInfo();
  }

  protected goPlanSet(): void {
    this.push('SelectAppComponent');
  }

  protected openMenu(menu: 'display' | 'sort'): void {
    this.menu = menu;
    if (menu === 'display') {
      this.displays()!.setPartIndex();
      this.listGa.setEventIchiran();
    }
    this.overlayGa.setScreen();
    this.overlayGa.setCustomDimension();
  }

  protected setSort(key: BukkenListSortKey): void {
    this.menu = null;
    this.listGa.setEventSort();
    this.lists.updateBukkenListFlag(null, key);
    this.reload();
    this.overlayGa[sortEvents[key]]();
  }

  protected showList(key: BukkenListTypeKey): void {
    this.menu = null;
    if (key === mapType.key) {
      void this.toasts.show({ message: '地図表示は準備中です。', duration: 2000 });
      return;
    }
    this.overlayGa[displayEvents[key]]();
    this.lists.updateBukkenListFlag(key);
    this.trackSearch(key);
    if (key === tatemono.key) this.replace('BukkenListBuildComponent', { animation: 'none' });
    else this.listGa.setScreen(key);
  }

  private receiveData(): void {
    combineLatest([this.state$, this.store.select(getCoupleRoomList)])
      .pipe(
        filter(([isShown]) => isShown),
        takeUntil(this.destroyed$),
      )
      .subscribe(([, { roomMain }]) => (this.rooms = roomMain.roomList));

    const createRequest = this.guarded(
      async (newFlg: boolean) =>
        GetRoomList({ payload: await this.queries.create(this.plan(), this.sort.code, newFlg) }),
      () => GetedFailRoomList(),
    );
    // A request for another plan must not be overtaken by one that takes longer to put together.
    this.requests
      .pipe(
        switchMap((newFlg) => (newFlg === null ? EMPTY : createRequest(newFlg))),
        takeUntil(this.destroyed$),
      )
      .subscribe((action) => this.store.dispatch(action));

    this.store
      .select(AppSearchSelectors.getSelectIndex)
      .pipe(skip(1), takeUntil(this.destroyed$))
      .subscribe(() => this.reload());

    this.store
      .select(AppSelectors.getEndScreen)
      .pipe(
        first(Boolean),
        filter(({ openedBukkenList }) => !openedBukkenList),
      )
      .subscribe((endScreen) =>
        this.store.dispatch(
          UpdateEndScreen({ payload: { endScreen: { ...endScreen, openedBukkenList: true } } }),
        ),
      );
  }

  private reload(): void {
    this.bukkenListCount = 0;
    this.store.dispatch(ResetRoomList());
    this.loadBukken({ newFlg: true });
  }

  /** Whoever has not chosen a display yet gets the photos, and is told that there are others. */
  private startFirstVisit(): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(first(Boolean))
      .subscribe(({ common }) => {
        if (common.bukkenListType || this.type === 'None') return;
        this.domPopOver = this.showPopOver = true;
        this.showList(gazou.key);
      });
  }

  private trackSearch(listType?: string | null): void {
    if (listType === syozaiti.key) void this.events.SearchDoneMap();
    else void this.events.SearchDone();
  }

  /** One page view with what the list found, as soon as it has. */
  private gaCustomDimension(): void {
    this.store
      .select(getCoupleRoomList)
      .pipe(
        first(({ loadingRoomFlg }) => !loadingRoomFlg),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ roomMain }) =>
        this.listGa.setCustomDimension(
          this.flag()?.common.bukkenListSort ? this.sort.name : undefined,
          roomMain.room_count,
          this.plan(),
        ),
      );
  }
}
