/*
 * Shows the rooms of the selected plan in one of four displays and tells analytics what the user
 * sees there. The loader asks for rooms, they arrive through the store, and receiveData hands them
 * to the deck provided here, from which the displays read the room in front. The constructor
 * empties the stored list before it subscribes and loads, so that the deck does not start with
 * rooms of an earlier visit. The display follows the stored choice, and each resume reports the
 * screen again.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { combineLatest, filter, take, takeUntil } from 'rxjs';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import { BukkenListConstants } from '@app/core/constants/property-list';
import { PageParams } from '@app/navigation/page-params';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { sortEvents } from './analytics/bukken-list-ga.service';
import { RoomDeck } from './displays/room-deck';
import { RoomDisplaysComponent } from './displays/room-displays.component';
import { DisplayGuideComponent } from './menus/display-guide.component';
import { DisplayMenuComponent } from './menus/display-menu.component';
import { ListBarComponent } from './menus/list-bar.component';
import { SortMenuComponent } from './menus/sort-menu.component';
import { PagedListPage } from './paged-list-page';
import { ResetRoomList } from './room-list/room-list.actions';
import { getCoupleRoomList, getListedRooms } from './room-list/room-list.selectors';
import { RoomListLoader } from './room-list/room-list-loader';

const { syozaiti, gattido, madori, gazou, map } = BukkenListConstants.listType;
const displaysOfPage: readonly string[] = [gazou.key, syozaiti.key, gattido.key, madori.key];

/** The rooms of the selected plan as cards, in one of four displays. */
@Component({
  selector: 'bukken-list',
  imports: [
    FailedStateComponent,
    EmptyStateComponent,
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
  providers: [RoomDeck, RoomListLoader],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenListComponent extends PagedListPage {
  readonly params: PageParams<{ showBackButton?: boolean }> = inject(PageParams);
  protected readonly loader = inject(RoomListLoader);

  protected readonly list = this.store.selectSignal(getCoupleRoomList);
  private readonly deck = inject(RoomDeck);

  /** The display that shows. It stays while the page gives way to one with a display of its own. */
  protected readonly listType = linkedSignal<string | null | undefined, string>({
    // A stored key that is not one of this page's displays leaves the current one alone. If
    // madori.key shows and map.key gets stored, displaysOfPage does not include it, so
    // previous.value keeps madori.key. With no usable key from the start, the value is gazou.key.
    source: () => this.storedType,
    computation: (stored, previous) =>
      stored && displaysOfPage.includes(stored) ? stored : (previous?.value ?? gazou.key),
  });

  /**
   * One field serves both menus, so opening one replaces the other.
   */
  protected menu: 'display' | 'sort' | null = null;
  /** Whether the guide for a first visit shows. */
  protected showPopOver = false;

  constructor() {
    super();
    // Has to come before receiveData: a store selection gives its present value on subscribing, so
    // old rooms could go straight into the deck.
    this.store.dispatch(ResetRoomList());
    this.receiveData();
    this.loader.loadBukken({ newFlg: true });
    this.startFirstVisit();
  }

  protected get roomCount(): number | null {
    // Only null and undefined give null. A count of 0 stays 0, which keeps "nothing found" apart
    // from "not known yet".
    const { room_count: count } = this.list().roomMain;
    return count == null ? null : Number(count);
  }

  override onResume(): void {
    void this.events.UnivAndArea();
    this.profile.setSearchExperience();
    this.trackSearch(this.listType());
    this.listGa.setScreen(this.listType());
    this.gaCustomDimension();
  }

  override onDestroy(): void {
    // A list for which isSucceeded() holds stays in the store after the page is gone; otherwise
    // the store is emptied.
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
    if (menu === 'display') this.listGa.setEventIchiran();
    this.trackMenu();
  }

  protected override setSort(key: BukkenListSortKey): void {
    super.setSort(key);
    // sortEvents turns the sort key into the name of a method, which is called on overlayGa itself
    // so that it keeps its "this".
    this.overlayGa[sortEvents[key]]();
  }

  /**
   * startFirstVisit comes through here too, so the display it presets is tracked like one that was
   * chosen.
   */
  protected showList(key: BukkenListTypeKey): void {
    this.trackSearch(key);
    this.showDisplay(key, this.roomCount);
  }

  /**
   * An empty list passes even while the page is covered, so a reset still empties the deck. Rooms
   * that come meanwhile are kept by combineLatest as its latest value and reach the deck once
   * state$ gives true again.
   */
  private receiveData(): void {
    // A covered page is given no new rooms.
    combineLatest([this.state$, this.store.select(getListedRooms)])
      .pipe(
        filter(([isShown, rooms]) => isShown || !rooms.length),
        takeUntil(this.destroyed$),
      )
      .subscribe(([, rooms]) => this.deck.setRooms(rooms));
  }

  /** Whoever has not chosen a display yet gets the photos, and is told that there are others. */
  private startFirstVisit(): void {
    // Waits until the flags are there and looks at them once, so a later change of the flags does
    // not bring the guide back.
    this.store
      .select(AppSelectors.getFlag)
      .pipe(filter(Boolean), take(1))
      .subscribe(({ common }) => {
        if (common.bukkenListType || this.loader.type === 'None') return;
        this.showPopOver = true;
        this.showList(gazou.key);
      });
  }

  private trackSearch(listType?: string | null): void {
    // The location display and the map both count as a search on a map; any other key, and a
    // missing one, counts as a plain search.
    if (listType === syozaiti.key || listType === map.key) void this.events.SearchDoneMap();
    else void this.events.SearchDone();
  }

  /** One page view with what the list found, as soon as it has. */
  private gaCustomDimension(): void {
    // A count of 0 passes as well, since only null and undefined are waited out. With the loader
    // type 'None' no count is needed, so trackList may be given none.
    this.store
      .select(getCoupleRoomList)
      .pipe(
        filter(
          ({ loadingRoomFlg, roomMain }) =>
            !loadingRoomFlg && (roomMain.room_count != null || this.loader.type === 'None'),
        ),
        take(1),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ roomMain }) => this.trackList(roomMain.room_count));
  }
}
