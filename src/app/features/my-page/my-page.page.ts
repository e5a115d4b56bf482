/*
 * Shows where the user stands and keeps the figures behind it up to date. On creation the page
 * starts to watch the plan; each change, and some returns to the page, build a search model from
 * which the rooms are counted again. The hints come ready from `MyPageNagivationService`, and a
 * tap on one is turned into a method inherited from `MyPageLinks`. The count of inquiry hints
 * written here flows back through the store and in time changes the hint itself.
 */
import { DatePipe, DecimalPipe, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { filter, map, merge, type Observable, skip, switchMap, take, takeUntil } from 'rxjs';
import { ForegroundService } from '@app/core/device/foreground.service';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { NavigationDetail } from '@app/core/model/page';
import type { SearchPlan } from '@app/core/model/search-plan';
import { CoupleFacesComponent } from '@app/features/pairing-talk/pairing/couple-faces.component';
import { MaintenanceCoverComponent } from '@app/features/pairing-talk/pairing/maintenance-cover.component';
import { TalkSelectors } from '@app/features/pairing-talk/talk/talk.selectors';
import { GetSchoolInfoList } from '@app/features/school/info/school-info.actions';
import { SchoolInfoSelectors } from '@app/features/school/info/school-info.selectors';
import { PageParams } from '@app/navigation/page-params';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { SchoolNameFormatPipe } from '@app/shared/ui/pipes/name.pipe';
import { GetBukkenToiIds } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { GetNewRoomCount, LoadAvg } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { PushService } from '@app/state/tracking/push.service';
import { HintCardComponent } from './hints/hint-card.component';
import { hintCards, leaveCards } from './hints/hint-cards';
import { ActionNaviType, type LeaveNavigation } from './hints/next-step';
import { MyPageLinks } from './my-page-links';
import { PlanNameComponent } from './plan-name.component';
import { type PlanRow, PlanRowsComponent } from './plan-rows.component';
import { WelcomeGuide } from './welcome-guide.service';

/** The remote side's code for listings that are new since the last look. */
const newListings = 'kj004';

/**
 * Compared with the id of the navigator's top page to tell whether My page is in front.
 */
const pageId = 'MyPageComponent';

/** The user's home in every mode: what was done last, what to do next, and the way to everything. */
@Component({
  selector: 'my-page',
  imports: [
    CoupleFacesComponent,
    DatePipe,
    DecimalPipe,
    HintCardComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MaintenanceCoverComponent,
    NgTemplateOutlet,
    PartFooterComponent,
    PartHeaderComponent,
    PlanNameComponent,
    PlanRowsComponent,
    SchoolNameFormatPipe,
  ],
  templateUrl: './my-page.page.html',
  styleUrl: './my-page.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyPageComponent extends MyPageLinks {
  readonly params: PageParams<{ resetFlg?: boolean }> = inject(PageParams);
  private readonly apiModels = inject(CreateApiModelService);
  private readonly profile = inject(PushService);
  private readonly foreground = inject(ForegroundService);
  private readonly guarded = injectGuarded();
  private readonly footer = viewChild(PartFooterComponent);
  /**
   * Read as an `ElementRef` because the welcome guide needs the element itself, not a component
   * that may sit on it.
   */
  private readonly welcomeButton = viewChild('welcomeButton', { read: ElementRef });

  /**
   * The enums are repeated as fields because a template can reach only members of its class.
   */
  protected readonly steps = ActionNaviType;
  protected readonly types = AppType;
  protected readonly statuses = CouplingStatus;

  protected readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  protected readonly roomCount = this.store.selectSignal(AppSearchSelectors.getAvgRoomCount);
  protected readonly isCounting = this.store.selectSignal(AppSearchSelectors.getAvgPriceLoading);
  protected readonly isCouplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  protected readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  protected readonly kivoraInfoCnt = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  protected readonly inquired = this.store.selectSignal(AppSelectors.getInquiryIds);
  protected readonly talkRooms = this.store.selectSignal(TalkSelectors.getKnownRooms);
  /**
   * Adds up the rooms: 2 and 3 unread make 5. Rooms that are not known yet count as none.
   */
  protected readonly talkUnread = computed(() =>
    (this.talkRooms() ?? []).reduce((sum, { unreadCount }) => sum + unreadCount, 0),
  );

  /** Whether the school of a student's plan has a page. */
  protected readonly showSelectedCampus = this.store.selectSignal(
    SchoolInfoSelectors.showSelectedCampus,
  );

  protected readonly hint = this.hints.getActionNavi;
  /**
   * Undefined for steps without a card, such as `CHANGE_PLAN`.
   */
  protected readonly hintCard = computed(() => hintCards[this.hint()]);
  /** Both kinds of inquiry have the same card, which shows once. */
  protected readonly leaveCards = computed(() => {
    const left = this.hints.getLeaveNavigation();
    const kinds = Object.keys(left) as (keyof LeaveNavigation)[];
    // The kinds come in the order in which `leaveNavigation` builds its object, with the two
    // inquiries side by side. The comparison below relies on that, as it looks only at the card
    // just before.
    const cards = kinds
      .filter((kind) => left[kind])
      .map((kind) => ({ kind, card: leaveCards[kind] }));
    // Compares by identity, not by content; the first card has none before it and stays.
    return cards.filter(({ card }, index) => card !== cards[index - 1]?.card);
  });

  private readonly areSchoolsMissing = this.store.selectSignal(SchoolInfoSelectors.isListMissing);

  private readonly averagePrice = this.store.selectSignal(AppSearchSelectors.getField('avgPrice'));
  /** The count as it was when the page was left. */
  private countAtLeaving = this.averagePrice();

  /** When the rooms were counted last. */
  protected readonly datetime = signal(new Date());

  /**
   * Starts the page's watchers. This has to happen here, since `inject` and `toObservable` work
   * only in an injection context.
   */
  constructor() {
    super();
    this.countViews('マイページ');
    if (this.params.data.resetFlg) {
      this.modals.open(ModalAlertComponent, {
        data: { content: 'リセットが完了しました。' },
        cancelable: true,
      });
    }
    this.countRooms();
    this.store.dispatch(GetBukkenToiIds());
    this.loadSchools();
    this.countInquiryHints();
    // The elements are looked up inside a callback because the view does not exist yet while the
    // constructor runs. Both are needed; if either is missing, the callback gives no targets.
    inject(WelcomeGuide).showOnce(this, () => {
      const talkTab = this.footer()?.talkListTabButton()?.nativeElement;
      const welcome: HTMLElement | undefined = this.welcomeButton()?.nativeElement;
      return talkTab && welcome && { talkTab, welcome };
    });
  }

  override onResume(): void {
    void this.events.MyPage();
    void this.events.UnivAndArea();
    this.profile.setMypageExperience();
    this.profile.setCampus();
  }

  override onHidden(): void {
    // Kept for the next return, where a price that differs from this one leads to a new count.
    this.countAtLeaving = this.averagePrice();
  }

  /** Favourites change inside their plan, so they are read anew each time. */
  protected favourites(): number {
    // A plain method, since a computed signal would keep its old value when a favourite changes
    // inside the same plan object. Before the first search it gives 0, whatever the plan holds.
    return this.firstFlg() ? 0 : (this.plan()?.favId.length ?? 0);
  }

  protected followHint(): void {
    const { steps } = this;
    // Each way is wrapped in a function, so building the table opens nothing and only the chosen
    // one runs.
    const ways: Partial<Record<ActionNaviType, () => void>> = {
      [steps.FIRST_SEND_BUKKENLIST]: () => this.onClickNaviSendList(steps.FIRST_SEND_BUKKENLIST),
      [steps.FAV_BUKKEN]: () => this.onClickNaviSendList(steps.FAV_BUKKEN),
      [steps.FIRST_INQUIRY]: () => this.onClickNaviInquirySendConsider(),
      [steps.START_PAIRING]: () => this.invitePartner(true),
      [steps.SHARE_BUKKEN]: () => this.goConsiderBox(true),
      [steps.START_TALK]: () => this.onClickNaviStartTalk(),
      [steps.SECOND_INQUIRY]: () => this.onClickNaviInquirySendTalk(),
      [steps.SHOW_CONSIDER]: () => this.onClickNaviSendConsiderBox(),
    };
    // A hint without a way of its own, such as `NAV_NOTFOUND`, does nothing.
    ways[this.hint()]?.();
  }

  protected changePlan(row: PlanRow): void {
    if (row === 'area') this.goAreaSetting();
    else if (row === 'price') this.goPlanRentSetting();
    else this.goPlanCondtion();
  }

  /**
   * Both kinds of inquiry take the last way, where the unfinished business is looked at again to
   * tell them apart.
   */
  protected takeUp(kind: keyof LeaveNavigation): void {
    if (kind === 'continueTalk') this.onClickNaviContinueTalk();
    else if (kind === 'continuePairing') this.onClickNaviContinuePairing();
    else this.onClickNaviContinueInquiry();
  }

  /** A mode without a plan has nothing to count. */
  private countRooms(): void {
    // Waits until a first search exists, then counts for the saved plan and for every later change
    // of it. A trigger from `countOutdated$` carries no plan, so the current one is read from the
    // signal in its place. A newer plan replaces a model still being built, and a missing plan is
    // passed over.
    this.store
      .select(AppSearchSelectors.getFirstFlg)
      .pipe(
        filter((isFirst) => !isFirst),
        switchMap(() =>
          merge(
            this.store.select(AppSearchSelectors.getSavedPlan),
            this.countOutdated$().pipe(map(this.plan)),
          ),
        ),
        filter(Boolean),
        // A drawn area may be unreadable for a moment; the next count tries again.
        switchMap(this.guarded((plan: SearchPlan) => this.apiModels.createApiModelBySearch(plan))),
        takeUntil(this.destroyed$),
      )
      .subscribe((model) => {
        // Both requests use the same model, so the average and the number of new rooms belong to
        // the same search.
        this.store.dispatch(LoadAvg({ payload: model }));
        this.store.dispatch(GetNewRoomCount({ payload: { model, johokokaiCd: newListings } }));
        // Marks when the count was asked for, not when its answer came; the check for a new day
        // compares with this.
        this.datetime.set(new Date());
        // A school list that could not be had earlier is asked for again along with the count.
        if (this.areSchoolsMissing()) this.loadSchools();
      });
  }

  private loadSchools(): void {
    // Other modes do not use the list and ask for nothing.
    if (this.appType() === AppType.Student) this.store.dispatch(GetSchoolInfoList());
  }

  /**
   * Emits when the shown count may be out of date: on a return with no price or a changed one, on
   * regaining the connection without a price, and on the first stay of a new day. The values carry
   * no meaning; only the moment counts.
   */
  private countOutdated$(): Observable<unknown> {
    // Pages that edit the plan or draw an area count by what they have, also when it is given up.
    const returned$ = this.onResume$.pipe(
      skip(1),
      filter(() => !this.averagePrice() || this.averagePrice() !== this.countAtLeaving),
    );
    // The first value is skipped because only a change of the connection matters here. A count
    // already under way is not started twice, and nothing starts while another page covers this
    // one.
    const online$ = this.foreground.isConnectable().pipe(
      skip(1),
      filter((isConnectable) => isConnectable && this.isOnTop()),
      filter(() => !this.averagePrice() && !this.isCounting()),
    );
    // Without a connection an old count is better than none.
    const onNextDay$ = this.onResume$.pipe(
      switchMap(() => this.foreground.isConnectable()),
      filter((isConnectable) => isConnectable && this.isOnTop()),
      filter(() => this.datetime().toDateString() !== new Date().toDateString()),
    );
    // The day is compared by date, not by hours passed: counted at 23:50 and resumed at 00:10, the
    // rooms are counted again.
    return merge(returned$, online$, onNextDay$);
  }

  private isOnTop(): boolean {
    // With no page on the navigator this is false.
    return this.navigator.topPage?.__kvPageId === pageId;
  }

  /** Counts the hint to inquire when it first shows, and at each return to it. */
  private countInquiryHints(): void {
    // `take(1)` stands before the check for the top page, so the first showing is used up even
    // when it happens beneath another page. It is then left to the return below to count it.
    toObservable(this.hint)
      .pipe(
        filter((hint) => hint === ActionNaviType.FIRST_INQUIRY),
        take(1),
        filter(() => this.isOnTop()),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.countInquiryHint());

    const countReturn = ({ detail }: CustomEventInit<NavigationDetail>) => {
      // The event may also come from another navigator, whose pops say nothing about this page.
      const isReturn = detail?.navigator === this.navigator && this.isOnTop();
      if (isReturn && this.hint() === ActionNaviType.FIRST_INQUIRY) this.countInquiryHint();
    };
    // The listener sits on the navigator's element, which can outlive the page. It is therefore
    // removed on destruction, with the same function object, as removal would not work with
    // another.
    this.navigator.element.addEventListener('postpop', countReturn);
    this.destroyed$.subscribe(() =>
      this.navigator.element.removeEventListener('postpop', countReturn),
    );
  }

  private countInquiryHint(): void {
    const mode = this.appType() as AppMode;
    const count = this.flag()?.[mode]?.showFirstSendBukkenListNaviCount;
    // Without flags for the mode there is no number to add to, and starting from 0 could overwrite
    // one that arrives later.
    if (count === undefined) return;
    // Kept apart for each mode. `nextStep` still asks to inquire at a count of 3; raised to 4, it
    // lets other hints through where pairing is enabled.
    this.flags.mark(mode, { showFirstSendBukkenListNaviCount: count + 1 });
  }
}
