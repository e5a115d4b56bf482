/*
 * Shows how the pairing of one mode stands and lets the user invite, copy the invitation, cancel
 * it or end the pairing. What is shown comes from store signals bound to that mode. Inviting leads
 * through the terms to the page for the message. Ending starts with a question in cancelPairing:
 * an open invitation is first checked with the server, a pairing is deleted directly, and both
 * finish in endPairing, which waits for the store to show the outcome.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { createSelector, Store } from '@ngrx/store';
import { catchError, first, map, of, take, takeUntil } from 'rxjs';
import { DEVICE } from '@app/core/device/device';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { AppSelectors } from '@app/state/app/app.selectors';
import { DeleteCouplingAction, GetCouplingStateAction } from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { PairingRequests } from '@app/state/coupling/pairing-requests';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { AwaitedPairingComponent } from './awaited-pairing.component';
import { CouplingService } from './coupling.service';
import { ModalCouplingPrivacyComponent } from './coupling-privacy.modal';
import { InvitationStepsComponent } from './invitation-steps.component';
import { OwnNameComponent } from './own-name.component';

/** Shows the pairing of one mode, and begins or ends it. */
@Component({
  selector: '[coupling-top]',
  imports: [
    AwaitedPairingComponent,
    DateFormatPipe,
    InvitationStepsComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    OwnNameComponent,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './coupling-top.page.html',
  styleUrl: './coupling-top.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouplingTopComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly notices = inject(PairingNoticesService);
  private readonly invitations = inject(CouplingService);
  /**
   * Asks the server directly, where the store may be behind.
   */
  private readonly requests = inject(PairingRequests);
  private readonly sharing = inject(DEVICE).sharing;
  private readonly analytics = inject(PageGaService);

  /** Pages of another mode's pairing, such as its talks, hand that mode over. */
  readonly params: PageParams<{ appType?: AppMode }> = inject(PageParams);
  /**
   * Read once, so the page keeps its mode even if the app's mode changes later.
   */
  protected readonly appType =
    this.params.data.appType ?? (this.store.selectSignal(AppSelectors.getAppType)() as AppMode);
  /**
   * Serves both as selector argument and as action payload. It must stand above the selectors that
   * use it, as fields are set in order.
   */
  private readonly ofMode = { appType: this.appType };

  protected readonly partnerTitle = this.store.selectSignal(
    AppSelectors.getCouplingPartnerTitle(this.ofMode),
  );
  protected readonly couplingIcon = this.store.selectSignal(
    AppSelectors.getCouplingIcon(this.ofMode),
  );
  protected readonly coupling = this.store.selectSignal(
    CouplingSelectors.getCouplingData(this.ofMode),
  );
  protected readonly limitDate = this.store.selectSignal(
    CouplingSelectors.getCouplingRequestLimitDate(this.ofMode),
  );

  protected readonly isPending = computed(() => this.coupling()?.status === CouplingStatus.PENDING);
  protected readonly isAwaited = this.store.selectSignal(CouplingSelectors.isAwaited(this.ofMode));
  /**
   * Missing data counts as unpaired, but only when no answer is awaited. With no coupling and
   * isAwaited true this is false, so nobody is invited too early; with isAwaited false the missing
   * status falls back to UNPAIRED and this is true.
   */
  protected readonly isUnpaired = computed(
    () =>
      !this.isAwaited() &&
      (this.coupling()?.status ?? CouplingStatus.UNPAIRED) === CouplingStatus.UNPAIRED,
  );

  constructor() {
    super();
    // Ends with the page, so one that is already closed can't send the user elsewhere.
    this.notices
      .closeInMaintenance(this.page)
      .pipe(takeUntil(this.destroyed$))
      .subscribe(() => this.resetToPage('MyPageComponent', { animation: 'default' }));
  }

  override onResume(): void {
    // Depends on the status at the time of resuming, so it can differ from visit to visit. An open
    // or awaited pairing counts as 'ペアリング中' too, since only isUnpaired is asked.
    this.analytics.countView(this.isUnpaired() ? 'ペアリング説明' : 'ペアリング中');
  }

  protected showTermsOfService(): void {
    // The page for the message opens only after the terms are confirmed; closing the dialog
    // otherwise leaves everything as it was.
    this.modals
      .open(ModalCouplingPrivacyComponent, { data: { isReceived: false }, page: this.page })
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.push('CouplingSmsSendComponent', { animation: 'slide' }));
  }

  protected sendToFaq(): void {
    this.push('FaqComponent', { animation: 'slide' });
  }

  protected async copyInvitation(): Promise<void> {
    const text = this.invitations.getInvitation(this.appType, this.coupling() ?? {});
    try {
      // The success notice must wait for this: when copying fails, the method returns before it.
      await this.sharing.copy(text);
    } catch (error) {
      console.error('The invitation could not be copied.', error);
      return;
    }
    this.tell('コピーしました。');
  }

  protected cancelPairing(): void {
    // Kept from the moment of asking, since the text of the question and the action behind it have
    // to match. If it was true and the partner accepts meanwhile, isPending() is false on
    // confirming, and nothing is ended.
    const isPending = this.isPending();
    const title = isPending
      ? '本当にペアリングの招待を取り消しますか？<br /><br />' +
        'ペアリングの招待をやり直す場合も、<br />一度招待を取り消す必要があります。<br /><br />' +
        '※ペアリングの招待を取り消すと、すでに送信したURLは無効になります。'
      : '本当にペアリング機能を解除しますか？<br /><br />' +
        `解除すると、${this.partnerTitle()}に送った物件やトークの内容が削除され、復元できません。`;
    this.modals
      .open(ModalConfirmComponent, {
        data: { title, okText: 'はい' },
        titleAlignLeft: true,
        titleFontSizeLarge: true,
        titleFontWeightNormal: true,
        cancelable: true,
      })
      .afterConfirmed.pipe(take(1))
      .subscribe(() => {
        // The partner may have accepted while the question stood there; that's another matter.
        if (isPending !== this.isPending()) return;
        // An invitation can be accepted without this phone knowing, so it takes the detour by the
        // server; for a pairing the user has just agreed to lose it.
        if (isPending) this.cancelInvitation();
        else this.endPairing('ペアリング機能を解除しました。');
      });
  }

  /**
   * Whoever has accepted it a moment ago stays paired; the phone has yet to hear of that. An answer
   * that comes when the page has been left counts all the same.
   */
  private cancelInvitation(): void {
    this.loading = true;
    // Reduces the answer to whether the invitation is still open. A failed request counts as not
    // open, so nothing is deleted on a guess. There is deliberately no takeUntil here.
    this.requests
      .read(this.appType, { COUPLE_ID: this.coupling()?.id })
      .pipe(
        map(({ payload }) => payload.status === CouplingStatus.PENDING),
        catchError(() => of(false)),
      )
      .subscribe((isOpen) => {
        this.loading = false;
        // Both have to agree: the server's answer may be PENDING while the store has moved on
        // during the request. In all other cases the status is loaded again, so that the page
        // shows what holds now.
        if (isOpen && this.isPending()) this.endPairing('ペアリングの招待を取り消しました。');
        else this.store.dispatch(GetCouplingStateAction({ payload: this.ofMode }));
      });
  }

  /**
   * `done` is the notice shown on success, as the two callers end different things.
   */
  private endPairing(done: string): void {
    this.loading = true;
    // Dispatched before the outcome is watched, so the deletion is requested even when the page
    // has been left.
    this.store.dispatch(DeleteCouplingAction({ payload: this.ofMode }));
    // Joins success and failure in one value, so that a single subscription can settle on
    // whichever comes first.
    const getOutcome = createSelector(
      CouplingSelectors.getCouplingStatus(this.ofMode),
      CouplingSelectors.getErrors,
      (status, errors) => ({ isOver: status === CouplingStatus.UNPAIRED, failure: errors.delete }),
    );
    // A failure counts only for this page's mode; one of another mode leaves the wait going.
    // takeUntil has to follow first: placed before it, leaving the page would complete the source
    // without a match, and first would raise an EmptyError.
    this.store
      .select(getOutcome)
      .pipe(
        first(({ isOver, failure }) => isOver || failure?.appType === this.appType),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ isOver, failure }) => {
        // Reached on success and on failure, so the mask is lifted in both cases.
        this.loading = false;
        if (isOver) this.tell(done);
        else console.error('The pairing could not be ended.', failure);
      });
  }

  private tell(content: string): void {
    this.modals.open(ModalAlertComponent, { data: { content }, cancelable: true });
  }
}
