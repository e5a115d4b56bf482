/*
 * Asks in a dialog whether to accept an invitation and answers through its ModalRef, by confirm or
 * cancel, without touching the store. The button to go on is disabled until the checkbox is
 * ticked, and the terms can be opened from the text at any time before. What follows from the
 * answer is up to the code that opened the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalCouplingPrivacyComponent } from './coupling-privacy.modal';

/** Tells who has sent an invitation, and asks for consent to the terms before it's accepted. */
@Component({
  selector: 'modal-coupling-privacy-receive',
  imports: [DialogComponent, IonButton, IonCheckbox],
  template: `
    <app-dialog #dialog size="large" [cancelable]="false">
      <div class="dialog__body">
        <h2 class="dialog__title">
          {{ config.data.name }}さんから招待が届いています。<br />アプリをペアリングしますか？
        </h2>
        <p>
          <button class="link" (click)="showCouplingPrivacyModal()">「利用規約」</button
          >をご確認のうえ、「利用規約に同意して進む」ボタンを押してください。
        </p>
        <ion-checkbox
          class="dialog__check"
          labelPlacement="end"
          (ionChange)="agreeToTerms = $event.detail.checked"
          >利用規約を確認しました。</ion-checkbox
        >
        <ion-button [disabled]="!agreeToTerms" (click)="onConfirmed(dialog)"
          >利用規約に同意して進む</ion-button
        >
        <div class="later">
          <ion-button expand="block" fill="outline" (click)="onCanceled(dialog)">閉じる</ion-button>
          <p class="note">招待のURLをタップすれば、<br />もう一度この画面を開くことができます。</p>
        </div>
      </div>
    </app-dialog>
  `,
  styles: `
    .link {
      padding: 0;
      color: var(--color-action-text);
      text-decoration: underline;
    }

    .note {
      margin-top: var(--space-s);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalCouplingPrivacyReceiveComponent {
  /** `name`: who has sent the invitation. */
  readonly config: ModalConfig<{ name: string }> = inject(ModalConfig);
  readonly ref: ModalRef = inject(ModalRef);
  private readonly modals = inject(ModalService);

  /**
   * Follows the checkbox in both directions, so removing the tick disables the button again.
   */
  protected agreeToTerms = false;

  protected showCouplingPrivacyModal(): void {
    // The terms open as a modal of their own, marked as received. Their result isn't used: reading
    // them doesn't tick the checkbox here, so consent remains a separate step.
    this.modals.open(ModalCouplingPrivacyComponent, {
      data: { isReceived: true },
      cancelable: true,
    });
  }

  protected onConfirmed(dialog: DialogComponent): void {
    // The promise of hide is dropped on purpose, so the answer goes out at once and doesn't wait
    // for the dialog to disappear.
    void dialog.hide();
    this.ref.confirm();
  }

  protected onCanceled(dialog: DialogComponent): void {
    void dialog.hide();
    // The question stays open to a later answer: nothing is stored or sent here, and the
    // invitation's link can be tapped again.
    this.ref.cancel();
  }
}
