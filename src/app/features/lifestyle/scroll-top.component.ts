import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

/** Floats over a long page, in the fixed slot of its `<ion-content>`, and leads back to its top. */
@Component({
  selector: 'app-scroll-top',
  template: `
    <button type="button" aria-label="ページの先頭へ戻る" (click)="content.scrollToTop(300)">
      <img src="assets/common/img/lifestyle-series-simulation/icon_top.png" alt="" />
    </button>
  `,
  styles: `
    :host {
      right: var(--space-m);
      bottom: calc(var(--space-xl) + env(safe-area-inset-bottom));
    }

    button {
      padding: 0;
      border-radius: 50%;
      box-shadow: var(--shadow-raised);
    }

    img {
      display: block;
      width: 48px;
      height: 48px;
    }
  `,
  host: { slot: 'fixed' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ScrollTopComponent {
  protected readonly content = inject(IonContent);
}
