/*
 * Covers the table with a button that goes away for good when tapped. Whether it has gone is kept
 * in Explanations under one key, not in the component, so other instances see it too.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Explanations } from '../../explanations.service';

/** Lies over the table until it has been tapped once, on whatever page. */
@Component({
  selector: 'scroll-hint',
  imports: [IonIcon],
  template: `
    <button type="button" [class.gone]="isGone" [disabled]="isGone" (click)="close()">
      スクロールできます
      <span>
        <ion-icon name="arrow-back" /><ion-icon class="hand" name="hand" />
        <ion-icon name="arrow-forward" />
      </span>
    </button>
  `,
  styles: `
    button {
      position: absolute;
      z-index: 2;
      inset: 0;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-s);
      width: 100%;
      background: var(--color-mask);
      color: #fff;
      font-weight: 700;
      transition:
        opacity 0.2s,
        visibility 0.2s;
    }

    .gone {
      opacity: 0;
      pointer-events: none;
      visibility: hidden;
    }

    ion-icon {
      font-size: 24px;
    }

    .hand {
      margin: 0 var(--space-s);
      font-size: 34px;
      rotate: 90deg;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ScrollHintComponent {
  private readonly explanations = inject(Explanations);

  /**
   * A getter, so each change detection asks again and a hint closed elsewhere is gone here as
   * well. The button stays in the page for its fading, and is disabled meanwhile.
   */
  protected get isGone(): boolean {
    return this.explanations.isClosed('propertyDetailScrollTableExplanationDialogFlag');
  }

  /**
   * Has to use the same key as isGone, or the tap would not hide the button.
   */
  protected close(): void {
    this.explanations.close('propertyDetailScrollTableExplanationDialogFlag');
  }
}
