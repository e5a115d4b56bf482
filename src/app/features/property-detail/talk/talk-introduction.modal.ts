/*
 * Shows a dialog with a short text and a sample picture of a talk. The picture is chosen by
 * whoever opens the modal and arrives through ModalConfig; the close button hides the dialog
 * through its template reference. That the introduction has been seen is not noted here but by the
 * opener, once the dialog has closed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';

/** Tells for once that the two who look together can talk about each property. */
@Component({
  selector: 'modal-talk-introduction',
  imports: [DialogComponent, IonIcon],
  template: `
    <app-dialog #dialog size="large">
      <button type="button" class="icon-button" aria-label="閉じる" (click)="dialog.hide()">
        <ion-icon name="close" />
      </button>
      <div class="dialog__body">
        <h2 class="dialog__title"><ion-icon name="talk" />気になる物件をトーク！</h2>
        <p class="dialog__content dialog__content--small">
          アプリ内で物件ごとにトークしたり、<br />画像を送ってふたりで検討することができます！
        </p>
        <img [src]="'assets/common/img/app-usage/' + config.data.picture" alt="トークの例" />
      </div>
    </app-dialog>
  `,
  styles: `
    .icon-button {
      position: absolute;
      z-index: 1;
      top: 0;
      right: 0;
    }

    h2 ion-icon {
      margin-inline-end: var(--space-xs);
      color: var(--color-brand-text);
      font-size: 22px;
      vertical-align: -5px;
    }

    img {
      align-self: center;
      max-height: 50vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkIntroductionModal {
  /**
   * Holds a bare file name, which the template puts behind the asset folder: "img_couple_talk.svg"
   * becomes "assets/common/img/app-usage/img_couple_talk.svg". The type is a promise of the opener
   * and is not checked at run time, so a call that opens this modal has to pass a picture.
   */
  readonly config: ModalConfig<{ picture: string }> = inject(ModalConfig);
}
