/*
 * Lists the rooms of one app mode and keeps them current while the page is open. Each resume asks
 * for them anew by an action; the rooms themselves come back through the store's selectors, while
 * the success and error actions only move the answer between its three states. A second path,
 * through the coupling data, tells whether there is a partner at all. Subscriptions made in the
 * constructor last until the page is destroyed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, takeUntil } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { PageElement } from '@app/core/model/page';
import type { TalkRoom } from '@app/core/model/talk';
import { BaseComponent } from '@app/navigation/base.component';
import {
  NotificationService,
  NotificationType,
} from '@app/shared/notification/notification.service';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { PushService } from '@app/state/tracking/push.service';
import { getTalkProfiles } from '../conversation/talk-profiles';
import { AwaitedPairingComponent } from '../pairing/awaited-pairing.component';
import { GetRoomsAction, GetRoomsErrorAction, GetRoomsSuccessAction } from '../talk/talk.actions';
import { TalkSelectors } from '../talk/talk.selectors';
import { TalkIntroductionComponent } from './talk-introduction.component';
import { TalkListBoxComponent } from './talk-list-box.component';

/**
 * Zero for a room without messages, so it would sort behind those with one.
 */
const latestDate = ({ messages }: TalkRoom): number => messages.at(-1)?.date ?? 0;

/** The properties that the partners talk about, the one with the newest message first. */
@Component({
  selector: '[talk-list]',
  imports: [
    AwaitedPairingComponent,
    FailedStateComponent,
    IonContent,
    IonFooter,
    IonHeader,
    PartFooterComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    TalkIntroductionComponent,
    TalkListBoxComponent,
  ],
  templateUrl: './talk-list.page.html',
  styles: `
    .boxes {
      display: grid;
      gap: var(--space-m);
      padding: var(--space-l);
    }

    .card {
      width: 100%;
      margin: 0;
      padding: 0;
      overflow: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkListComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly notices = inject(PairingNoticesService);
  private readonly notifications = inject(NotificationService);
  private readonly profile = inject(PushService);
  private readonly element: PageElement = inject(ElementRef).nativeElement;

  /** A page never outlives its mode. */
  protected readonly appType = this.store.selectSignal(AppSelectors.getAppType)() as AppMode;
  /**
   * One object for the selector factories below and for the data handed to the coupling screen;
   * with it they stay on the mode this page was created for.
   */
  private readonly ofMode = { appType: this.appType };
  protected readonly user = this.store.selectSignal(AppSelectors.getUser);
  protected readonly kivoraInfoCnt = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  protected readonly partnerTitle = this.store.selectSignal(
    AppSelectors.getCouplingPartnerTitle(this.ofMode),
  );
  protected readonly profiles = this.store.selectSignal(getTalkProfiles(this.ofMode));
  protected readonly coupling = this.store.selectSignal(
    CouplingSelectors.getCouplingData(this.ofMode),
  );
  protected readonly isAwaited = this.store.selectSignal(CouplingSelectors.isAwaited(this.ofMode));
  private readonly allRooms = this.store.selectSignal(TalkSelectors.getRooms(this.ofMode));

  /**
   * Coupling data that isn't there counts as unpaired. A status other than UNPAIRED counts as
   * coupled, so this alone doesn't say that the pairing is complete.
   */
  protected readonly isCoupled = computed(
    () => (this.coupling()?.status ?? CouplingStatus.UNPAIRED) !== CouplingStatus.UNPAIRED,
  );
  /**
   * The filter also makes a new array, which matters because sort works in place and would
   * otherwise reorder the array held in the store. Latest dates of 100, 300 and 200 come out as
   * 300, 200, 100.
   */
  protected readonly rooms = computed(() =>
    this.allRooms()
      .filter(({ messages }) => messages.length)
      .sort((a, b) => latestDate(b) - latestDate(a)),
  );
  /** How the last request for the rooms ended. Without a partner nobody is asked. */
  protected readonly answer = signal<'loading' | 'failed' | 'loaded'>('loading');

  constructor() {
    super();
    // Passed as a function, so the rooms are counted when it's called and not now, before any have
    // been asked for by this page.
    this.countViews('トーク一覧', () => ({ dimension62: this.rooms().length }));
    this.notices
      .closeInMaintenance(this.page)
      .pipe(takeUntil(this.destroyed$))
      .subscribe(() => this.resetToPage('MyPageComponent', { animation: 'default' }));
    // Answers for other modes are skipped. Those to questions that didn't come from this page
    // count as well: after an error the effects ask again by themselves, so a failed state can
    // turn into a loaded one without the user doing anything.
    this.actions$
      .pipe(
        ofType(GetRoomsSuccessAction, GetRoomsErrorAction),
        filter(({ payload }) => payload.appType === this.appType),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ type }) =>
        this.answer.set(type === GetRoomsErrorAction.type ? 'failed' : 'loaded'),
      );
  }

  /**
   * The count comes from the rooms the store holds at this moment, since the answer to the load
   * that follows arrives later. The notification handler is set at each resume with this page's
   * own mode and element.
   */
  override onResume(): void {
    this.profile.setTalkPropertyCount(this.rooms().length);
    this.load();
    this.notifications.setHandleNotification(this.appType, this.element, NotificationType.TALK);
  }

  /**
   * The state is set before the dispatch, so that it can't overwrite an answer that comes back
   * during it. Without a couple id the effect may send no answer, and the state then stays at
   * loading; whoever shows it has to look at the coupling, too.
   */
  protected load(): void {
    this.answer.set('loading');
    this.store.dispatch(GetRoomsAction({ payload: { appTypes: [this.appType] } }));
  }

  /**
   * The talk opens as part of the property's detail page, which is why the property's id is handed
   * over and not the room's.
   */
  protected goToRoom({ propertyId, name }: TalkRoom): void {
    this.push('BukkenDetailCommonComponent', {
      animation: 'slide',
      data: { talk: true, bukkenNo: propertyId, title: name },
    });
  }

  protected goToCouplingScreen(): void {
    this.push('CouplingTopComponent', { animation: 'slide', data: this.ofMode });
  }
}
