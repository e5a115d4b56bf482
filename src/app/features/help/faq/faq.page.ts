/*
 * Shows the FAQ and acts on what its questions lead to. On each showing it may ask the server for
 * a lost pairing; the answer arrives through the store as the current coupling, and a press on a
 * pairing button then either retrieves that pairing or offers a new invitation. Links that leave
 * the FAQ are turned into navigation here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { first, take, withLatestFrom } from 'rxjs';
import { CouplingDisplayParams } from '@app/core/constants/app-types';
import { type AppMode, appModes } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageParams } from '@app/navigation/page-params';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import {
  GetUnknownCouplingAction,
  RetrieveUnknownCouplingAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import type { FaqTarget, FaqTopic } from './answer';
import { PartFaqComponent } from './part-faq.component';

/**
 * Keeps the order of appModes, and with it the order of the pairing buttons.
 */
const pairingModes = appModes.filter((mode) => CouplingDisplayParams[mode]);

/** Answers to common questions. Whoever lost their pairing gets it back here. */
@Component({
  selector: '[faq]',
  imports: [IonContent, IonHeader, PartFaqComponent, PartHeaderComponent],
  templateUrl: './faq.page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FaqComponent extends BaseComponent {
  /**
   * Has to stay above item, which reads it while the fields are being initialised.
   */
  readonly params: PageParams<{ item?: FaqTopic | null }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly navigators = inject(NavigatorService);
  private readonly modals = inject(ModalService);
  private readonly notices = inject(PairingNoticesService);

  /** The topic to begin with. */
  protected readonly item = this.params.data.item ?? null;
  /**
   * These signals follow the mode in use: after a switch of mode, coupling holds the pairing of
   * the new one.
   */
  protected readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  protected readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  protected readonly statuses = CouplingStatus;
  protected readonly pairingModes = pairingModes;

  /**
   * Asks whether the server still holds a pairing that this phone has lost. In a mode without
   * pairing the question waits for another mode, which closes this page.
   */
  override onResume(): void {
    // withLatestFrom listens to the user before it listens to the mode, so when one state change
    // brings both, the new mode is checked against the new user. A change of the user alone
    // triggers no check. After the first match the subscription ends, so one showing asks at most
    // once.
    this.store
      .select(AppSelectors.getAppType)
      .pipe(
        withLatestFrom(this.store.select(AppSelectors.getUser)),
        first(([mode, user]) => pairingModes.some((it) => it === mode && !user.COUPLE_ID[it])),
      )
      .subscribe(([mode, { UUID: uuid }]) =>
        this.store.dispatch(
          GetUnknownCouplingAction({ payload: { appType: mode as AppMode, uuid } }),
        ),
      );
  }

  /**
   * The two pages of the portal are sorted out first; what remains can only be a mode, which names
   * the tab of the usage guide.
   */
  protected sendPage(target: FaqTarget): void {
    if (target === 'inquiry') this.navigators.openQAInquiry();
    else if (target === 'personalData') this.navigators.openPersonalInfo();
    else this.push('AppUsageComponent', { data: { tab: target } });
  }

  /**
   * The unknown pairing is looked up for the mode in use, while appType comes from the button
   * pressed. The two agree because the buttons of other modes are disabled; enabling them would
   * need a lookup by appType.
   */
  protected retrieveCoupling(appType: AppMode): void {
    if (this.coupling()?.unknownCouplingId) {
      this.store.dispatch(RetrieveUnknownCouplingAction({ payload: { appType } }));
      this.notices.announcePairing(appType);
      return;
    }
    // Reached when the server reported no pairing to bring back. Cancelling leaves the page as it
    // is, and confirming leads to the invitation.
    const title = `再ペアリングができませんでした。<br />お手数ですが、[再度招待する]ボタンから再度${this.partnerTitle()}の招待をお願いいたします`;
    this.modals
      .open(ModalConfirmComponent, { data: { title, okText: '再度招待する' }, cancelable: true })
      .afterConfirmed.pipe(take(1))
      .subscribe(() => this.push('CouplingTopComponent'));
  }
}
