/*
 * Shows the guide to the comparison table in a full-size dialog that scrolls inside. The first
 * card, on the match marks, is fixed in the template; the others are drawn from tableFeatures, so
 * a new table function is explained by adding an entry there. The close button calls hide on the
 * dialog directly and stays in reach while the text scrolls.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { tableFeatures } from './usage-guide';

/** Explains the comparison table. */
@Component({
  selector: 'consider-usage-guide',
  imports: [DialogComponent, IonIcon],
  template: `
    <app-dialog #dialog size="full" animation="lift">
      <div class="guide">
        <button type="button" class="icon-button close" aria-label="閉じる" (click)="dialog.hide()">
          <ion-icon name="close" />
        </button>
        <h2>比較表の使い方</h2>
        <section class="card">
          <img [src]="pictures + 'howtouse_image01.svg'" alt="合致度" />
          <p>
            自分が選んだプラン設定と物件を比較することができます。自分が選んだプランと合致している場合は「〇」、合致していない場合は「×」を表示します。
          </p>
        </section>
        <p class="note">※「〇」、「×」はプラン設定で必要、できればを選んだものに表示されます。</p>
        <h3>比較表の機能について</h3>
        @for (feature of features; track feature.title) {
          <section class="card">
            <h4>{{ feature.title }}</h4>
            <img [src]="pictures + feature.picture" [alt]="feature.shows" loading="lazy" />
            <p>{{ feature.text }}</p>
          </section>
        }
      </div>
    </app-dialog>
  `,
  styles: `
    app-dialog {
      --dialog-background: var(--color-page);
    }
    .guide {
      box-sizing: border-box;
      height: 100%;
      overflow-y: auto;
      padding: calc(var(--space-l) + env(safe-area-inset-top))
        max(var(--space-l), (100% - 480px) / 2) var(--space-xxl);
    }
    .close {
      position: sticky;
      z-index: 1;
      top: 0;
      float: right;
    }
    h2 {
      padding: var(--space-s) 0 var(--space-l);
      font-size: var(--text-xl);
    }
    h3 {
      margin: var(--space-xl) 0 var(--space-m);
    }
    .note {
      margin-top: var(--space-s);
    }
    img {
      display: block;
      width: 100%;
      max-width: 320px;
      margin-inline: auto;
      border-radius: var(--radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UsageGuideModalComponent {
  /**
   * Made a field because a template reaches only members of its class. Each title serves as the
   * key of the loop, and shows becomes the picture's alternative text.
   */
  protected readonly features = tableFeatures;
  /**
   * The closing slash is needed, as file names are appended directly: 'howtouse_image02.svg' gives
   * 'assets/common/img/consider-box/howtouse_image02.svg'.
   */
  protected readonly pictures = 'assets/common/img/consider-box/';
}
