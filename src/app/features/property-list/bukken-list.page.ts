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
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { IonButton, IonContent, IonFooter, IonHeader, IonIcon } from '@ionic/angular';
import { combineLatest, filter, skip, take, takeUntil } from 'rxjs';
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
import { RoomListLoader } from './room-list/room-list-loader';
import { ResetRoomList } from './room-list/room-list.actions';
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
  providers: [RoomListLoader],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenListComponent extends ListPage {
  private readonly lists = inject(BukkenListService);
  protected readonly loader = inject(RoomListLoader);
  private readonly overlayGa = inject(BukkenListOverlayGaService);
  private readonly toasts = inject(ToastService);
  private readonly displays = viewChild(RoomDisplaysComponent);

  protected readonly list = this.store.selectSignal(getCoupleRoomList);
  protected readonly unread = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);

  /** The rooms as the displays know them: a covered page is given none. */
  protected rooms: RoomAggregateItem[] = [];

  protected menu: 'display' | 'sort' | null = null;
  /** Whether there is a guide for a first visit, and whether it shows still. */
  protected domPopOver = false;
  protected showPopOver = false;

  constructor() {
    super();
    this.setPageId('BukkenListComponent');
    this.store.dispatch(ResetRoomList());
    this.receiveData();
    this.loader.loadBukken({ newFlg: true });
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

  override onResume(): void {
    void this.events.UnivAndArea();
    this.profile.setSearchExperience();
    this.trackSearch(this.listType);
    this.listGa.setScreen(this.listType);
    this.gaCustomDimension();
  }

  override onDestroy(): void {
    if (!this.isSucceeded()) this.store.dispatch(ResetRoomList());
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
    this.loader.restart();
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

    this.store
      .select(AppSearchSelectors.getSelectIndex)
      .pipe(skip(1), takeUntil(this.destroyed$))
      .subscribe(() => this.loader.restart());

    this.store
      .select(AppSelectors.getEndScreen)
      .pipe(
        filter(Boolean),
        take(1),
        filter(({ openedBukkenList }) => !openedBukkenList),
      )
      .subscribe((endScreen) =>
        this.store.dispatch(
          UpdateEndScreen({ payload: { endScreen: { ...endScreen, openedBukkenList: true } } }),
        ),
      );
  }

  /** Whoever has not chosen a display yet gets the photos, and is told that there are others. */
  private startFirstVisit(): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(filter(Boolean), take(1))
      .subscribe(({ common }) => {
        if (common.bukkenListType || this.loader.type === 'None') return;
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
        filter(({ loadingRoomFlg }) => !loadingRoomFlg),
        take(1),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ roomMain }) =>
        this.listGa.setCustomDimension(
          this.flag()?.common.bukkenListSort ? this.loader.sort.name : undefined,
          roomMain.room_count,
          this.plan(),
        ),
      );
  }
}
