/*
 * Takes an invitation from its link to a finished pairing. It reads the invitation, compares it
 * with the user's own pairing, asks for consent in a dialog and, once a name is given, sends the
 * acceptance. Each step dispatches an action and then waits for the store to reach a matching
 * state, so the order of clearing, dispatching and waiting matters. The loading flag covers the
 * waits and also blocks a second acceptance. Ends that can't go on lead to My Page, a success to
 * the coupling's top page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { first, type Observable, take, takeUntil } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import * as CouplingActions from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectAsk } from '@app/state/effects';
import { InvitationDialogs } from './invitation-dialogs.service';
import { getInvitationSituation, type InvitationSituation } from './invitation-situation';
import { checkNickname } from './nickname';
import { NicknameFieldComponent } from './nickname-field.component';

const { PAIRED, PENDING, UNPAIRED } = CouplingStatus;
/**
 * Lets onDestroy tell whether the page on top is another one of this kind.
 */
const pageId = 'CouplingPermitComponent';
/** The server's answer about an invitation that has been accepted, or taken back. */
const usedCode = 'AP_0089E';

/** Accepts an invitation, whose link has opened the page. */
@Component({
  selector: '[app-coupling-permit]',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    FailedStateComponent,
    NicknameFieldComponent,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './coupling-permit.page.html',
  styles: `
    /* The way back stays open while the rest of the page waits. */
    ion-header {
      z-index: calc(var(--layer-loading) + 1);
    }

    /* In the middle of what the keyboard leaves */
    .form {
      display: flex;
      flex-direction: column;
      justify-content: center;
      box-sizing: border-box;
      min-height: 100%;
    }

    img {
      align-self: center;
      width: 260px;
    }
  `,
  providers: [InvitationDialogs],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouplingPermitComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly notices = inject(PairingNoticesService);
  private readonly dialogs = inject(InvitationDialogs);
  private readonly ask = injectAsk();

  /**
   * Kept from construction on, because another page is on top by the time onHidden needs this one.
   */
  private readonly element = this.navigator.topPage!;
  /** `coupleId`: the id in the invitation's link. A damaged link may lack either. */
  readonly params: PageParams<{ coupleId?: string; appType?: AppMode }> = inject(PageParams);
  /**
   * The assertions on both fields hold only behind the constructor's check. With a damaged link
   * they are undefined, and the page goes to My Page without reading anything.
   */
  private readonly coupleId = this.params.data.coupleId!;
  private readonly appType = this.params.data.appType!;
  private readonly ofMode = { appType: this.appType };
  private readonly partnerTitle = this.store.selectSignal(
    AppSelectors.getCouplingPartnerTitle(this.ofMode),
  );

  protected readonly invitation = this.store.selectSignal(CouplingSelectors.getTemporaryCoupling);
  protected readonly name = signal('');
  /**
   * checkNickname returns something truthy for a name that won't do, so no result means ready.
   */
  protected readonly isReady = computed(() => !checkNickname(this.name()));
  /** Whether the server didn't tell anything about the invitation. */
  protected isUnknown = false;

  constructor() {
    super();
    this.countViews('SMS受信');
    // The own invitation may run out before the user comes here, or turn out to have done so just now.
    this.when(({ hasCoupleId }) => !hasCoupleId).subscribe(() =>
      this.notices.closeOwnExpiredModal(),
    );
    if (this.coupleId && this.appType) this.readInvitation();
    else this.goToMyPage();
  }

  /** Whoever has gone on doesn't come back to an invitation that is dealt with. */
  override onHidden(): void {
    if (this.navigator.pages.includes(this.element)) void this.navigator.removePage(this.element);
  }

  /** Unless the next invitation has taken the place of this one already. */
  override onDestroy(): void {
    // Pages of this kind share one invitation in the store. Clearing it here would take it away
    // from the newer page, which may be waiting for it.
    if (this.navigator.topPage?.__kvPageId !== pageId) this.clearInvitation();
  }

  /**
   * Can be run again after a failure, as it resets all it depends on: the mask, the unknown flag
   * and the store's invitation.
   */
  protected readInvitation(): void {
    this.loading = true;
    this.isUnknown = false;
    // Another mode's invitation or failure may still be there.
    this.clearInvitation();
    const payload = { appType: this.appType, coupleId: this.coupleId };
    this.store.dispatch(CouplingActions.GetTemporaryCouplingStateAction({ payload }));
    const isRead = ({ invitation }: InvitationSituation) =>
      invitation?.temporaryId === this.coupleId;
    // The store emits its present state at once, so the clearing has to come first or an old
    // failure would end the wait immediately. A used link without an own couple id may have been
    // used by this user, which findOwn checks. Other failures are told, and those without a notice
    // make the invitation unknown.
    this.when((now) => isRead(now) || !!now.readFailure).subscribe((now) => {
      if (isRead(now)) this.compareWithOwnPairing(now.invitation!);
      else if (now.readFailure?.code === usedCode && !now.hasCoupleId) void this.findOwn(now);
      else this.isUnknown = !this.tellFailure(now, now.readFailure);
    });
  }

  protected onComplete(): void {
    // A second tap may be quicker than the mask.
    if (this.loading) return;
    const id = this.invitation()?.id;
    // A failure of an earlier try stays until something succeeds.
    const earlier = this.store.selectSignal(CouplingSelectors.getErrors)().update;
    this.loading = true;
    const payload = { appType: this.appType, name: this.name().trim() };
    this.store.dispatch(CouplingActions.CompleteCouplingAction({ payload }));
    // Success shows in the own pairing taking on the invitation's id. Failures are compared by
    // reference: the object noted before the dispatch is ignored, while a new object with the same
    // code ends the wait.
    this.when(
      ({ own, updateFailure }) => own.id === id || (!!updateFailure && updateFailure !== earlier),
    ).subscribe((now) => {
      const { own, updateFailure } = now;
      // The id is checked first, so a success wins over a failure still in the store. The result
      // of tellFailure isn't needed: for an unfamiliar code it just lifts the mask, and the user
      // can try again with the same name.
      if (own.id !== id) {
        this.tellFailure(now, updateFailure);
        return;
      }
      this.loading = false;
      this.notices
        .openPairingCompleteModal(own.partner?.name ?? '', this.page)
        .afterClosed.pipe(take(1))
        .subscribe(() => this.goToCouplingTop());
    });
  }

  /** Whether there is a reason to tell. A lost connection has had its alert. */
  private tellFailure(
    { isMaintained }: InvitationSituation,
    failure?: CouplingActions.CouplingFailure,
  ): boolean {
    // The mask goes in every case, also when the answer is false and the caller has to deal with
    // the failure. Maintenance comes before the codes, as it would explain any of them.
    this.loading = false;
    if (isMaintained) this.tellMaintenance();
    else if (failure?.code === 'AP_0088E') {
      // This notice leads home when it is cancelled, the two below when they are closed.
      this.goToMyPageAfter(this.notices.openCouplingExpiredModal(this.page).afterCanceled);
    } else if (failure?.code === usedCode) {
      this.goToMyPageAfter(this.dialogs.tellUsed().afterClosed);
    } else if (failure?.code === 'AP_0001E') {
      this.goToMyPageAfter(this.dialogs.tellSystemError().afterClosed);
    } else {
      return false;
    }
    return true;
  }

  /** It may be the user who has used the link, if the app was closed before the answer came. */
  private async findOwn(situation: InvitationSituation): Promise<void> {
    const { UUID: uuid } = this.store.selectSignal(AppSelectors.getUser)();
    // Three outcomes follow. A coupling id means that the user has taken up the link already. An
    // answer without one means that the link is used, and the first failure is told. No answer at
    // all passes no failure on, so the invitation counts as unknown instead of used.
    const answer = await this.ask(
      CouplingActions.GetUnknownCouplingAction({ payload: { appType: this.appType, uuid } }),
      CouplingActions.GetUnknownCouplingSuccessAction,
      CouplingActions.GetUnknownCouplingErrorAction,
    );
    if (answer?.payload.couplingId) {
      // The mask stays on in this branch, since the page is left at once.
      this.store.dispatch(CouplingActions.RetrieveUnknownCouplingAction({ payload: this.ofMode }));
      this.notices.announcePairing(this.appType);
      this.goToCouplingTop();
    } else {
      this.isUnknown = !this.tellFailure(situation, answer ? situation.readFailure : undefined);
    }
  }

  /** The own pairing is read again at every page change, so also on the way to this page. */
  private compareWithOwnPairing(invitation: CouplingState): void {
    // Goes on as soon as there is no own couple id, or the own pairing is loaded, under
    // maintenance or failed. For example, with the id c-0 and nothing loaded, a failure without a
    // code ends the wait and leads to My Page without a notice.
    this.when(
      ({ hasCoupleId, own, isMaintained, readFailure }) =>
        !hasCoupleId || !!own.loaded || isMaintained || !!readFailure,
    ).subscribe(({ hasCoupleId, own, isMaintained }) => {
      this.loading = false;
      if (hasCoupleId && isMaintained) this.tellMaintenance();
      else if (hasCoupleId && !own.loaded) this.goToMyPage();
      else this.decide(own, invitation.partner?.name ?? '');
    });
  }

  /**
   * Both questions, for consent and for a change of partner, are followed here on cancel alone. A
   * confirmation sends nothing and leaves the user on the page, where onComplete does the
   * accepting.
   */
  private decide({ status, temporaryId, partner }: CouplingState, inviter: string): void {
    if (status === UNPAIRED) {
      this.goToMyPageAfter(this.dialogs.askForConsent(inviter).afterCanceled);
    } else if (status === PAIRED) {
      const question = this.dialogs.askToChangePartner(inviter, partner?.name ?? '');
      this.goToMyPageAfter(question.afterCanceled);
    } else if (status === PENDING && temporaryId === this.coupleId) {
      // The link's id equals the own temporary id, so the user has opened an invitation they sent
      // themselves.
      this.goToMyPageAfter(this.dialogs.tellOwnInvitation(this.partnerTitle()).afterClosed);
    } else if (status === PENDING) {
      const notice = this.dialogs.tellPending();
      // Until the phone hears that the own one has run out.
      const isOver$ = this.when(({ own }) => own.status === UNPAIRED);
      // This has to be subscribed before the handler below. When the own invitation runs out,
      // takeUntil then drops the way home first, and the close that follows no longer leads to My
      // Page.
      this.goToMyPageAfter(notice.afterClosed.pipe(takeUntil(isOver$)));
      isOver$.subscribe(({ own }) => {
        notice.close();
        // The own status is UNPAIRED by now, so this second run ends in the question for consent
        // and doesn't come back here.
        this.decide(own, inviter);
      });
    }
  }

  private tellMaintenance(): void {
    this.goToMyPageAfter(this.notices.openMaintenanceModal(this.page).afterConfirmed);
  }

  /**
   * One answer is enough, and a dialog that outlives the page must not navigate any more.
   */
  private goToMyPageAfter(answer$: Observable<unknown>): void {
    answer$.pipe(take(1), takeUntil(this.destroyed$)).subscribe(() => this.goToMyPage());
  }

  private goToMyPage(): void {
    this.push('MyPageComponent', { animation: 'slide' });
  }

  private goToCouplingTop(): void {
    this.push('CouplingTopComponent', { animation: 'slide', data: this.ofMode });
  }

  private clearInvitation(): void {
    this.store.dispatch(
      CouplingActions.ClearTemporaryCouplingStateAction({ payload: this.ofMode }),
    );
  }

  /**
   * Checks the present state first, then each change, and emits at most once. takeUntil stands
   * after first on purpose: if the page is destroyed before a match, the stream just completes,
   * whereas in front of it first would fail for want of a value.
   */
  private when(condition: (now: InvitationSituation) => boolean): Observable<InvitationSituation> {
    return this.store
      .select(getInvitationSituation(this.appType))
      .pipe(first(condition), takeUntil(this.destroyed$));
  }
}
