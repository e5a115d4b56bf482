import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Actions, ofType } from '@ngrx/effects';
import { createSelector, Store } from '@ngrx/store';
import { first, take, takeUntil, tap } from 'rxjs';
import { AppInfo } from '@app/core/constants/app-info';
import type { AppMode } from '@app/core/model/app-type';
import type { CouplingState } from '@app/core/model/coupling';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import {
  ClearTemporaryCouplingStateAction,
  GetTemporaryCouplingStateAction,
  RequestCouplingInitAction,
  RequestCouplingSuccessAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { invitationTime } from '@app/state/coupling/to-coupling-state';
import { ContactsService, type PickedNumber } from './contacts.service';
import { CouplingService } from './coupling.service';
import { checkNickname } from './nickname';
import { NicknameFieldComponent } from './nickname-field.component';
import { checkPhoneNumber, toNationalNumber } from './phone-number';
import { RequiredBadgeComponent } from './required-badge.component';
import { SmsService } from './sms.service';

/** The invitation that the server has made, or why it didn't. */
const getOutcome = createSelector(
  CouplingSelectors.getTemporaryCoupling,
  CouplingSelectors.getErrors,
  (invitation, { get, update }) => ({ invitation, errors: [get, update] }),
);

/** Invites the partner by a message to a number of the phone book. */
@Component({
  selector: '[app-coupling-sms-send]',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    NicknameFieldComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    RequiredBadgeComponent,
  ],
  templateUrl: './coupling-sms-send.page.html',
  styleUrl: './coupling-sms-send.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouplingSmsSendComponent extends BaseComponent {
  private readonly store = inject(Store);
  /** Ends the wait for an own invitation: what the store then gets is the partner's. */
  private readonly invited$ = inject(Actions).pipe(
    ofType(GetTemporaryCouplingStateAction),
    tap(() => (this.loading = false)),
  );
  private readonly modals = inject(ModalService);
  private readonly contacts = inject(ContactsService);
  private readonly invitations = inject(CouplingService);
  private readonly sms = inject(SmsService);

  private readonly element = this.navigator.topPage!;
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  protected readonly name = signal('');
  protected readonly partnerName = signal('');
  protected readonly number = signal('');
  protected readonly numberErrors = computed(() => checkPhoneNumber(this.number()));
  protected readonly isReady = computed(
    () => !checkNickname(this.name()) && !this.numberErrors().length,
  );

  private readonly shownAt = signal(Date.now());
  /** What the partner will read, but for the link. */
  protected readonly preview = computed(() =>
    this.invitations.getInvitationString(
      this.name().trim() || '○○',
      this.shownAt() + invitationTime,
      '※招待用URL※',
    ),
  );

  constructor() {
    super();
    this.countViews('SMS送信');
  }

  override onResume(): void {
    this.shownAt.set(Date.now());
  }

  protected async checkContacts(): Promise<void> {
    this.loading = true;
    const permission = await this.contacts.getPermission();
    this.loading = false;
    if (permission === 'granted') this.goContacts();
    else if (permission === 'refusedBefore') this.offerSettings();
  }

  protected sendSms(): void {
    // A second tap may be quicker than the mask, and a second invitation would end the first.
    if (this.loading) return;
    const appType = this.appType() as AppMode;
    if (this.store.selectSignal(CouplingSelectors.getCouplingId({ appType }))()) {
      // Invited or paired meanwhile, as the page below shows.
      void this.pop();
      return;
    }
    this.loading = true;
    // What an earlier try or another mode has left behind would count as the outcome.
    this.store.dispatch(ClearTemporaryCouplingStateAction({ payload: { appType } }));
    const name = this.name().trim();
    this.store.dispatch(RequestCouplingInitAction({ payload: { name, appType } }));
    this.store
      .select(getOutcome)
      .pipe(
        first(
          ({ invitation, errors }) =>
            !!invitation?.id || errors.some((error) => error?.appType === appType),
        ),
        takeUntil(this.destroyed$),
        takeUntil(this.invited$),
      )
      .subscribe(({ invitation }) => {
        this.store.dispatch(ClearTemporaryCouplingStateAction({ payload: { appType } }));
        if (invitation?.id) void this.send(appType, invitation);
        else this.tell('SMSの送信が失敗しました。');
      });
  }

  /**
   * The invitation holds also when the message failed: the page below offers to copy it. It's kept
   * first, since the phone may end the app while the one for messages is in front.
   */
  private async send(appType: AppMode, invitation: CouplingState): Promise<void> {
    this.store.dispatch(RequestCouplingSuccessAction({ payload: { ...invitation, appType } }));
    // The store is still telling of the answer that has led here, and takes the invitation after that.
    await Promise.resolve();
    const message = this.invitations.getInvitation(appType, invitation);
    const isSent = await this.sms.send(this.number(), message);
    // Elsewhere the phone's own app for messages shows what becomes of it.
    if (this.isiOS()) {
      this.tell(`SMSの送信が${isSent ? '完了' : '失敗'}しました。`, () => void this.leave());
    } else {
      this.loading = false;
      await this.leave();
    }
  }

  /** The back key or a notification may have led the user on, while the other app was in front. */
  private async leave(): Promise<void> {
    await this.navigator.whenFree();
    if (this.navigator.topPage === this.element) await this.pop();
    else await this.navigator.removePage(this.element);
  }

  private tell(content: string, after = () => {}): void {
    this.loading = false;
    this.modals
      .open(ModalAlertComponent, { data: { content }, cancelable: true })
      .afterClosed.pipe(take(1))
      .subscribe(after);
  }

  private goContacts(): void {
    const pick = ({ name, number }: PickedNumber) => {
      this.partnerName.set(name);
      this.number.set(toNationalNumber(number));
    };
    this.push('CouplingTelSelectComponent', { data: { pick } });
  }

  private offerSettings(): void {
    this.modals
      .open(ModalConfirmComponent, {
        data: {
          title:
            `"${AppInfo.appName}"は電話帳にアクセスできません。<br /><br />` +
            '設定から連絡先へのアクセスを許可してください。',
          okText: '設定',
        },
        titleAlignLeft: true,
        titleFontSizeLarge: true,
        titleFontWeightNormal: true,
        cancelable: true,
      })
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.contacts.openSettings());
  }
}
