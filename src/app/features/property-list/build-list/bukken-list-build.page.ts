import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  NgZone,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { auditTime, filter, fromEvent, take, takeUntil } from 'rxjs';
import {
  BukkenListConstants,
  type BukkenListSortKey,
  type BukkenListTypeKey,
} from '@app/core/constants/property-list';
import { BuildingRoomComponent } from '@app/features/rooms/card/building-room.component';
import { RoomMarks } from '@app/features/rooms/favourites/room-marks.service';
import { PageParams } from '@app/navigation/page-params';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { drawGradually } from '@app/shared/ui/parts/draw-gradually';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { EndOfListDirective } from '@app/shared/ui/parts/end-of-list.directive';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { DisplayMenuComponent } from '../menus/display-menu.component';
import { PagedListPage } from '../paged-list-page';
import { AllRoomsComponent } from './all-rooms.component';
import { ResetBuildList } from './build-list.actions';
import { getCoupleBuildList } from './build-list.selectors';
import { BuildListLoader } from './build-list-loader';
import { BuildingCardComponent } from './building-card.component';
import { listBuildings, type ListedBuilding } from './buildings';
import { PlanSummaryComponent } from './plan-summary.component';

const { gattidoAsc, ...otherSorts } = BukkenListConstants.sort;
const tatemono = BukkenListConstants.listType.tatemono.key;

/** The rooms of the selected plan, grouped by building. */
@Component({
  selector: '[bukken-list-build]',
  imports: [
    FailedStateComponent,
    EmptyStateComponent,
    AllRoomsComponent,
    BuildingCardComponent,
    BuildingRoomComponent,
    DisplayMenuComponent,
    EndOfListDirective,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    NgTemplateOutlet,
    PartFooterComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    PlanSummaryComponent,
  ],
  templateUrl: './bukken-list-build.page.html',
  styleUrls: ['../menus/list-tabs.css', './bukken-list-build.page.css'],
  providers: [BuildListLoader],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenListBuildComponent extends PagedListPage {
  readonly params: PageParams<{ showBackButton?: boolean }> = inject(PageParams);
  protected readonly loader = inject(BuildListLoader);
  protected readonly marks = inject(RoomMarks);
  private readonly zone = inject(NgZone);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly summary = viewChild.required(PlanSummaryComponent, { read: ElementRef });

  protected readonly list = this.store.selectSignal(getCoupleBuildList);
  private readonly buildMenu = computed(() => this.list().buildMenu);
  protected readonly buildings = computed(() => listBuildings(this.buildMenu()));
  protected readonly drawn = drawGradually(this.buildings, { first: 2, perFrame: 1 });
  /** The number of rooms that match, as text; absent until it is known. */
  protected readonly roomCount = computed(() => this.buildMenu().ROOM_COUNT?.[0]);

  protected readonly tatemono = tatemono;
  protected readonly sorts = [gattidoAsc, ...Object.values(otherSorts)];
  /** A card shows the first rooms of its building; the others are behind its button. */
  protected readonly roomsOnCard = 3;

  protected isDisplayMenuOpen = false;
  protected readonly showModalTatemono = signal<ListedBuilding | null>(null);
  /** The building whose rooms cover the page, with what has come since. */
  protected readonly openBuilding = computed(() => {
    const opened = this.showModalTatemono();
    return opened && (this.buildings().find(({ id }) => id === opened.id) ?? opened);
  });

  /** Whether the plan's summary has made room for the list. */
  protected readonly isSummaryHidden = signal(false);
  private lastScrollTop = 0;
  /** Whether the user came to the end of the list or asked again: a short one goes on by itself. */
  protected isNextAwaited = false;

  constructor() {
    super();
    this.loader.restart();
    afterNextRender(() => this.watchScrolling());
  }

  override onResume(): void {
    void this.events.UnivAndArea();
    this.profile.setSearchExperience();
    this.listGa.setScreen(tatemono);
    this.gaCustomDimension();
  }

  override onDestroy(): void {
    if (!this.isSucceeded()) this.store.dispatch(ResetBuildList());
  }

  /** A covered page can't scroll, so that it waits until it is seen again. */
  protected override restart(): void {
    super.restart();
    this.state$
      .pipe(filter(Boolean), take(1), takeUntil(this.destroyed$))
      .subscribe(() => this.scroller().nativeElement.scrollTo(0, 0));
  }

  protected openDisplayMenu(): void {
    this.isDisplayMenuOpen = true;
    this.listGa.setEventIchiran();
    this.trackMenu();
  }

  protected showList(key: BukkenListTypeKey): void {
    if (key !== tatemono) this.showDisplay(key, this.roomCount());
  }

  /** The tab beside the list, which no event counts. */
  protected showMap(): void {
    this.openDisplay('map', { animation: 'slide', roomCount: this.roomCount() });
  }

  protected override setSort(key: string): void {
    super.setSort(key as BukkenListSortKey);
  }

  /** Asks for the next page, or for the first one while there is none. */
  protected loadBuildBukken(): void {
    // The end of the list comes into view again as soon as the failed page is on its way.
    if (this.list().loadingBuildFlg) return;
    this.isNextAwaited = this.list().failedBuildFlg || this.scroller().nativeElement.scrollTop > 0;
    this.loader.loadBuildBukken(!this.buildings().length);
  }

  /** One page view with what the list found, as soon as it has. */
  private gaCustomDimension(): void {
    this.store
      .select(getCoupleBuildList)
      .pipe(
        filter(({ loadingBuildFlg, buildMenu }) => !loadingBuildFlg && !!buildMenu.BUKKEN_COUNT),
        take(1),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ buildMenu }) => this.trackList(buildMenu.BUKKEN_COUNT![0]));
  }

  /** Scrolling is no news for the rest of the app, until the summary has to come or go. */
  private watchScrolling(): void {
    const list = this.scroller().nativeElement;
    this.zone.runOutsideAngular(() =>
      fromEvent(list, 'scroll', { passive: true })
        .pipe(auditTime(250), takeUntil(this.destroyed$))
        .subscribe(() => this.hasScrolled(list.scrollTop)),
    );
  }

  private hasScrolled(top: number): void {
    if (Math.abs(top - this.lastScrollTop) <= 5) return;
    const isPastSummary = top > this.summary().nativeElement.offsetHeight - 10;
    this.isSummaryHidden.set(top > this.lastScrollTop && isPastSummary);
    this.lastScrollTop = top;
  }
}
