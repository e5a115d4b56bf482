/*
 * Shows the favourites of one plan as cards, on a map and in a comparison table, and turns what
 * the user does there into navigation, store actions and analytics. The loader that is provided
 * with the page fetches the data; the page reads it through signals and itself holds such things
 * as the current view, the ticks and the state of the map. The loader's plan is fixed when the
 * page is created, so the page replaces itself once another plan is selected. Before the table
 * gives way to the list, onPageClose asks it whether it may go.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { combineLatest, filter, type Observable, of, switchMap, take, takeUntil, tap } from 'rxjs';
import { FavoriteRegistType } from '@app/core/constants/favorites';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import { CommonBukkenFavService } from '@app/features/rooms/favourites/common-bukken-fav.service';
import { Favourites } from '@app/features/rooms/favourites/favourites.service';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageParams } from '@app/navigation/page-params';
import { ModalImageSwiperComponent } from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AddFavSaveInfo, UpdateVisitId } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import {
  type ComparisonSave,
  PartConsiderComparisonComponent,
} from './comparison/part-consider-comparison.component';
import { getCoupleConsiderBox, getPlanId } from './consider-box.selectors';
import { ConsiderBoxGaService, type ConsiderView } from './consider-box-ga.service';
import { ConsiderBoxLoader } from './consider-box-loader.service';
import { ConsiderMenuComponent } from './consider-menu.component';
import { ConsiderIntroductionComponent } from './help/consider-introduction.component';
import { UsageGuideModalComponent } from './help/usage-guide.modal';
import type { InquiryTick } from './inquiry-tick.component';
import type { CardWay } from './list/favourite-card.component';
import { PartConsiderListComponent } from './list/part-consider-list.component';
import { PartListMapComponent } from './map/part-list-map.component';
import { ShopTelephone } from './shop-telephone.service';

/** The favourites of the selected plan: as cards, on a map and side by side. */
@Component({
  selector: 'consider-box',
  imports: [
    ConsiderIntroductionComponent,
    ConsiderMenuComponent,
    FailedStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartConsiderComparisonComponent,
    PartConsiderListComponent,
    PartFooterComponent,
    PartHeaderComponent,
    PartListMapComponent,
    PartLoadingComponent,
  ],
  templateUrl: './consider-box.page.html',
  styleUrl: './consider-box.page.css',
  providers: [ConsiderBoxLoader],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConsiderBoxComponent extends BaseComponent {
  readonly params: PageParams<{ switch?: ConsiderView; showBackButton?: boolean }> =
    inject(PageParams);
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly common = inject(CommonBukkenFavService);
  private readonly keeper = inject(Favourites);
  private readonly inquiries = inject(InquirySendNavigationService);
  private readonly shop = inject(ShopTelephone);
  private readonly navigatorService = inject(NavigatorService);
  private readonly analytics = inject(ConsiderBoxGaService);
  private readonly events = inject(EventTrackingService);
  /**
   * Comes from the component's own providers, so a page that replaces this one gets a new loader,
   * bound to the plan selected at that time.
   */
  protected readonly loader = inject(ConsiderBoxLoader);

  /**
   * Both children are undefined while the template does not render them, hence the optional calls
   * further down.
   */
  private readonly list = viewChild(PartConsiderListComponent);
  private readonly table = viewChild(PartConsiderComparisonComponent);

  protected readonly plan = this.loader.plan;
  protected readonly hasNoPlan = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  protected readonly favourites = this.loader.favourites;
  protected readonly box = this.store.selectSignal(getCoupleConsiderBox);
  protected readonly unread = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);

  /**
   * A page that replaces itself passes its view on as switch, so the user stays with the table or
   * the list after a change of plan.
   */
  protected readonly view = signal<ConsiderView>(this.params.data.switch ?? 'list');
  protected readonly showEditor = signal(false);

  /**
   * Holds the raw ticks, which may name properties that are no favourites any more. They stay
   * until the next tick or untickAll, and count again if the favourite returns before that; read
   * checkedList instead.
   */
  private readonly ticked = signal<readonly string[]>([]);
  /** What the user wants to ask about at once, in the order of the ticks. */
  protected readonly checkedList = computed(() =>
    this.ticked().filter((id) =>
      this.favourites().some(({ bukkenId, dropFlg }) => bukkenId === id && !dropFlg),
    ),
  );
  /**
   * A negative count keeps the views hidden even if there are favourites: 3 favourites with a
   * count of -1 give false, with a count of 0 true.
   */
  protected readonly showsViews = computed(
    () => this.favourites().length > 0 && this.box().count >= 0,
  );
  protected readonly hasMap = computed(() =>
    this.box().favList.some((room) => room.map_use_flg === '0'),
  );
  // A list that loads anew has a new map, which is closed at first.
  protected readonly showListMap = linkedSignal({
    source: this.hasMap,
    // Runs again when hasMap changes, not with each change of the list: if one of two rooms
    // flagged '0' leaves, hasMap stays true and an open map stays open.
    computation: () => false,
  });
  /** The property that the map shows in red. */
  protected readonly selectBukken = linkedSignal<boolean, string | null>({
    source: this.hasMap,
    // The marked property is forgotten together with the open map, as it may be missing from the
    // next list.
    computation: () => null,
  });
  /** The plan is edited in place, so this is worked out anew each time. */
  protected readonly trainMode = () =>
    !!this.plan()?.planEkiRosen ||
    !!this.plan()?.planRepeatPlace?.goalSettings.some(({ type }) => type === 'eki');
  /** Since the first list has come, each return to the page counts twice. */
  private isFirstGa = false;

  /**
   * listLoaded$ keeps nothing for late subscribers, but the loader awaits its query before it
   * emits, so subscribing after start() misses no list. start() also empties list and table first,
   * because the store may still hold those of an earlier page.
   */
  constructor() {
    super();
    this.loader.start();
    this.loader.listLoaded$
      .pipe(
        filter(() => this.navigator.topPage?.__kvPageId === 'ConsiderBoxComponent'),
        // Until the page has slid in, a view would count for the one before.
        switchMap(() => this.onResume$.pipe(take(1))),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => {
        // switchMap gives up a wait that is still open when another list ends, so several loads
        // before the page resumes are counted once.
        this.setCustomDimension();
        this.isFirstGa = true;
      });
    // Also when the user comes back to it after choosing another plan elsewhere.
    combineLatest([this.state$, this.store.select(getPlanId)])
      .pipe(
        filter(([isShown, id]) => isShown && id !== this.loader.planId),
        takeUntil(this.destroyed$),
      )
      .subscribe(() =>
        this.replace('ConsiderBoxComponent', {
          animation: 'none',
          data: { ...this.params.data, switch: this.view() },
        }),
      );
  }

  override onResume(): void {
    void this.events.Favorite();
    this.analytics.setScreen(this.view());
    this.setCustomDimension();
    if (this.isFirstGa) this.setCustomDimension();
  }

  override onDestroy(): void {
    // Another plan's page may have taken its place already.
    const hasSuccessor = this.navigator.pages.some(
      ({ __kvPageId }) => __kvPageId === 'ConsiderBoxComponent',
    );
    // The columns live in the store and would outlast the page. With a successor in the stack they
    // are left alone, since clearing them would empty its table.
    if (!hasSuccessor) this.loader.showColumns([]);
  }

  override onPageClose(): Observable<boolean> {
    const table = this.table();
    // With a deleted plan there is nothing to stay for.
    if (!table || !this.plan()) return of(true);
    // Emits true when the page may go and false when the user stays with the table.
    return table.closeComparisonCheck().pipe(
      tap((closes) => {
        // The selection may already have moved to another plan, and the loader drops whatever
        // arrives while its own is not selected. If the plan is still selected, this does nothing.
        if (!closes) this.loader.reselectPlan();
      }),
    );
  }

  protected switchConsider(view: ConsiderView): void {
    if (view === 'list') {
      if (this.view() !== 'list') void this.events.Favorite();
      // The way back to the list passes the same check as leaving the page; a refusal is filtered
      // out and the view stays as it is. Opening the table needs no such question.
      this.onPageClose()
        .pipe(filter(Boolean), takeUntil(this.destroyed$))
        .subscribe(() => this.showList());
      return;
    }
    if (this.view() === 'list') this.showComparison();
    void this.events.FavoriteCompare();
  }

  /**
   * The id is taken out before it is added, so it cannot occur twice and a repeated tick moves it
   * to the end: A, B becomes B, A when A is ticked again, and B when A is unticked.
   */
  protected inquiryCheck({ id, checked }: InquiryTick): void {
    const others = this.checkedList().filter((other) => other !== id);
    this.ticked.set(checked ? [...others, id] : others);
  }

  protected untickAll(): void {
    this.ticked.set([]);
  }

  /**
   * The copy turns the readonly list into an array of its own, so whatever the receiver does to it
   * leaves the signal's value untouched.
   */
  protected inquireAboutAll(): void {
    this.analytics.setEventInquiry();
    this.inquiries.sendBukkenInquiryInput([...this.checkedList()]);
  }

  protected showRemoveConfirmModal(id: string): void {
    this.common
      .createRemoveConfirmModal()
      .afterConfirmed.pipe(take(1))
      .subscribe(() => {
        // Looked up after the confirmation, because the favourite may have gone while the dialog
        // was open; then there is nothing left to change.
        const favourite = this.favourites().find(({ bukkenId }) => bukkenId === id);
        if (!favourite) return;
        const { bukkenId, roomId, tatemonoId } = favourite;
        // Card and column are not touched here: the loader takes them out once the id is missing
        // from the favourites in the store.
        this.keeper.change(
          { bukkenId, roomId: roomId ?? '', tatemonoId: tatemonoId ?? '' },
          FavoriteRegistType.bukken,
        );
      });
  }

  protected saveComparison({ saveBukken, saveCode }: ComparisonSave): void {
    // The selected plan may be another one by now, which has a table of its own.
    if (!this.loader.isCurrent()) return;
    // A table that failed to load says nothing about the order of what it lacks.
    const saveBukkenList = this.loader.comparisonFailed()
      ? this.common.createSortComparision(this.favourites())
      : saveBukken;
    // The codes are saved as the table gave them in either case; after a failed load just the list
    // of properties is replaced.
    this.store.dispatch(AddFavSaveInfo({ payload: { saveBukkenList, saveCodeList: saveCode } }));
  }

  /** The map follows the view that the user sees. */
  protected mapSelect(view: ConsiderView, bukkenId?: string): void {
    // Without an id the marker stays where it is, and so it does when the hidden view reports one.
    if (bukkenId && view === this.view()) this.selectBukken.set(bukkenId);
  }

  /**
   * Scrolls both views and not just the visible one, so that the property is also in place after a
   * switch.
   */
  protected showBukken(bukkenId: string): void {
    this.selectBukken.set(bukkenId);
    this.list()?.scrollSelect(bukkenId);
    this.table()?.scrollSelect(bukkenId);
  }

  protected showListMapEvent(isShown: boolean): void {
    // Counts the opening alone: a second true while the map is open, or closing it, sends no
    // event.
    if (isShown && !this.showListMap()) void this.events.FavoriteMap();
    this.showListMap.set(isShown);
  }

  protected showImage(image: { url: string; caption: string }): void {
    this.modals.open(ModalImageSwiperComponent, {
      data: { images: [image], initialIdx: 0, showCount: false },
    });
  }

  protected showUsageGuide(): void {
    this.modals.open(UsageGuideModalComponent);
  }

  protected leaveEmptyBox(): void {
    if (this.hasNoPlan()) this.push('SelectAppComponent');
    else this.navigatorService.openPropertyList();
  }

  /**
   * Talk and inquiry are counted here, a call in openTelModal, where it is known whether there is
   * a card to call about. The inquiry is about this one property, whatever is ticked.
   */
  protected sendPage({ page, id }: { page: CardWay; id: string }): void {
    switch (page) {
      case 'bukkenDetail':
        this.openDetail(id);
        break;
      case 'talk':
        this.analytics.setEventTalk();
        this.push('BukkenDetailCommonComponent', { data: { talk: true, bukkenNo: id } });
        break;
      case 'inquiry':
        this.analytics.setEventMail();
        this.inquiries.sendBukkenInquiryInput([id]);
        break;
      case 'tel':
        this.openTelModal(id);
        break;
      case 'invite':
        this.push('CouplingTopComponent');
    }
  }

  /**
   * Works without a card too, for instance while the list loads anew: the ids become empty
   * strings, the title stays undefined, and the detail page opens by its number.
   */
  private openDetail(bukkenNo: string): void {
    const card = this.findCard(bukkenNo);
    const payload = {
      bukkenId: bukkenNo,
      roomId: card?.room_id ?? '',
      tatemonoId: card?.tatemono_id ?? '',
    };
    this.store.dispatch(UpdateVisitId({ payload }));
    const data = { bukkenNo, title: card?.name };
    this.push('BukkenDetailCommonComponent', { animation: 'lift', data });
  }

  private openTelModal(bukkenCd: string): void {
    const card = this.findCard(bukkenCd);
    if (!card) return;
    this.analytics.setEventCall();
    // The screen is set again once the dialog has gone, with the view of that moment; a page
    // destroyed in the meantime no longer reports itself.
    this.shop
      .offerCall(card)
      .afterDestroyed.pipe(take(1), takeUntil(this.destroyed$))
      .subscribe(() => this.analytics.setScreen(this.view()));
  }

  private findCard(bukkenId: string) {
    return this.box().favList.find(({ cd }) => cd === bukkenId);
  }

  private showList(): void {
    // Must come first, since mapSelect compares its view with this signal and would ignore the
    // list's property while the table still counts as visible.
    this.view.set('list');
    this.analytics.setEventList();
    this.analytics.setScreen('list');
    this.setCustomDimension();
    this.mapSelect('list', this.list()?.focused());
  }

  /**
   * As in showList, the view is set before the map is asked to follow. A focus index of 0 is falsy
   * and leaves the marker alone, while 2 moves it to the focused column.
   */
  private showComparison(): void {
    this.view.set('comparison');
    this.analytics.setEventComparison();
    this.analytics.setScreen('comparison');
    this.setCustomDimension();
    // A table that was not scrolled yet leaves the map to the list.
    if (this.table()?.focusIndex()) this.mapSelect('comparison', this.table()?.focused());
  }

  /**
   * Reads the number at the time of the call and includes favourites with dropFlg, so it may be
   * higher than the number that can be ticked.
   */
  private setCustomDimension(): void {
    this.analytics.setCustomDimension(this.favourites().length);
  }
}
