/*
 * Shows the state of the app and of the pairing as signals from the store, and answers the taps on
 * its entries. Links go to the global `showHelp`, dialogs to the modal service. Deleting all data
 * is only started here: the store carries the action on, and a modal of its own covers the app
 * until the store reports the end.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { AppInfo } from '@app/core/constants/app-info';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { ENVIRONMENT } from '@app/core/environment';
import { CouplingStatus } from '@app/core/model/coupling';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAppChangeComponent } from '@app/shared/ui/dialog/app-change.modal';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { ResetAppAction } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { ModalResettingComponent } from './resetting.modal';

/**
 * The `Record` over the enum makes the compiler demand a text for every status, so a new status
 * can't be left without one.
 */
const couplingStatusStrings: Readonly<Record<CouplingStatus, string>> = {
  [CouplingStatus.PAIRED]: 'ペアリング中',
  [CouplingStatus.UNPAIRED]: '未ペアリング',
  [CouplingStatus.PENDING]: 'ペアリング招待中',
};

/** The settings of the app, and what there is to know about it. */
@Component({
  selector: '[menu-other-setting]',
  imports: [
    DialogComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonItem,
    IonLabel,
    IonList,
    PartHeaderComponent,
  ],
  templateUrl: './menu-other-setting.page.html',
  styleUrl: './menu-other-setting.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MenuOtherSettingComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly toasts = inject(ToastService);
  /**
   * Decides in `copyData` whether the stored data may be copied.
   */
  private readonly mode = inject(ENVIRONMENT).mode;

  protected readonly versionName = AppInfo.Version.versionName;
  /** Nothing while no mode is chosen. */
  protected readonly appTypeString = this.store.selectSignal(AppSelectors.getAppTypeShortName());
  protected readonly isCouplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  protected readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  /**
   * A template reaches members of its class only, so the constant of the module is passed on here.
   */
  protected readonly couplingStatusStrings = couplingStatusStrings;

  protected changeApp(): void {
    this.modals.open(ModalAppChangeComponent);
  }

  protected sendKiyaku(): void {
    showHelp(ExternalLinkConstants.userPolicy.url);
  }

  protected sendTax(): void {
    showHelp(ExternalLinkConstants.aboutTax.url);
  }

  /**
   * Each platform has its own store page, so the address is chosen at the moment of the tap.
   */
  protected sendOffer(): void {
    const { iOSUrl, androidUrl } = ExternalLinkConstants.kivoraAppStore;
    showHelp(this.isiOS() ? iOSUrl : androidUrl, 'store');
  }

  /**
   * The order matters: `ModalResettingComponent` hides itself as soon as it finds `isResetting`
   * false. Opened before the action is dispatched, it could take the reset for finished and close
   * at once. The hiding of the asking dialog is not waited for.
   */
  protected resetAllData(dialog: DialogComponent): void {
    void dialog.hide();
    this.store.dispatch(ResetAppAction());
    this.modals.open(ModalResettingComponent);
  }

  /** For test versions: what the app has stored, ready to be sent to whoever looks for a fault. */
  protected async copyData(): Promise<void> {
    // Comes before storage is read, so in "prod" a tap neither copies anything nor shows a toast.
    if (this.mode === 'prod') return;
    // The spread makes a plain object of all stored keys. Values stay the strings they are:
    // 'secret' under `User` becomes {"User":"secret"}, and a record that is JSON itself appears as
    // an escaped string. If copying fails, the toast that reports success is never reached.
    await clipBoardCopy(JSON.stringify({ ...localStorage }));
    await this.toasts.show({
      message: 'ローカルストレージ情報がコピーされました。',
      duration: 2000,
      animation: 'liftInFadeOut',
      cssClass: 'fav-toast fav-toast--large-bottom',
    });
  }
}
