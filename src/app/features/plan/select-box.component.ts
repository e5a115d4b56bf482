/*
 * Draws a button with the current choice and an arrow, and reports taps to the parent. It keeps no
 * state: the text comes in as an input, and after a tap the parent has to pass a new one for the
 * display to change.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';

/** Shows a choice; a tap leads to the others. */
@Component({
  selector: 'plan-select-box',
  imports: [IonIcon, MarkupDirective],
  template: `
    <button type="button" class="choice" aria-haspopup="dialog" (click)="tapped.emit()">
      <span [appMarkup]="text()"></span>
      <ion-icon name="chevron-down" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      min-width: 0;
      max-width: 280px;
    }

    .choice {
      justify-content: space-between;
      padding-inline: var(--space-m);
      color: var(--color-text);
      font-size: var(--text-m);
    }

    ion-icon {
      flex: none;
      color: var(--color-text-muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectBoxComponent {
  /** Markup: an early version of the app stored names with entities. */
  readonly text = input.required<string>();
  /**
   * Carries no value. The button announces a dialog to screen readers, but opening one is up to
   * the parent.
   */
  readonly tapped = output();
}
