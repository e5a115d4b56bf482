import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/**
 * In place of a list without entries. Says why there are none and leads on:
 * `<empty-state icon="sad" heading="申し訳ございません。"><p>…</p><ion-button>…</ion-button></empty-state>`
 */
@Component({
  selector: 'empty-state',
  imports: [IonIcon],
  template: `
    @if (icon()) {
      <ion-icon [name]="icon()" />
    }
    @if (heading()) {
      <p class="state-message__title">{{ heading() }}</p>
    }
    <ng-content />
  `,
  host: { class: 'state-message' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmptyStateComponent {
  readonly icon = input<string>();
  readonly heading = input<string>();
}
