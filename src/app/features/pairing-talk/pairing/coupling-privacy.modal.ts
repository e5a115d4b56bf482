/*
 * Shows the terms, whose texts come from constants, in a dialog that answers through its ModalRef.
 * The data given on opening decides whether they are to be agreed to or just read. Links in the
 * text go to the navigator service and leave the dialog's answer open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { NavigatorService } from '@app/navigation/navigator.service';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { recommendedEnvironments, termsArticles, termsIntroduction } from './coupling-terms';

/** The terms of the pairing: whoever invites agrees to them here, whoever is invited reads them. */
@Component({
  selector: 'modal-coupling-privacy',
  imports: [DialogComponent, IonButton, IonCheckbox],
  templateUrl: './coupling-privacy.modal.html',
  styleUrl: './coupling-privacy.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalCouplingPrivacyComponent {
  /** `isReceived`: whether the terms belong to an invitation that came, and are only read. */
  readonly config: ModalConfig<{ isReceived: boolean }> = inject(ModalConfig);
  readonly ref: ModalRef = inject(ModalRef);
  private readonly navigators = inject(NavigatorService);

  /**
   * Read once, as the data is given on opening, and held as a plain field for the template.
   */
  protected readonly isReceived = this.config.data.isReceived;
  protected readonly introduction = termsIntroduction;
  protected readonly articles = termsArticles;
  protected readonly environments = recommendedEnvironments;
  /**
   * Starts unticked with each opening, so an earlier consent doesn't carry over.
   */
  protected agreeToTerms = false;

  protected onConfirmed(dialog: DialogComponent): void {
    // Hiding is started but not awaited, so the opener gets its answer right away.
    void dialog.hide();
    this.ref.confirm();
  }

  protected onCanceled(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.cancel();
  }

  /**
   * The parameter's type admits just these two names, so whatever isn't personalInfo is the
   * inquiry. A third link would need a branch of its own.
   */
  protected open(link: 'personalInfo' | 'customer'): void {
    if (link === 'personalInfo') this.navigators.openPersonalInfo();
    else this.navigators.openCustomerInquiry();
  }
}
