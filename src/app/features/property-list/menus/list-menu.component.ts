import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import '@app/features/rooms/icons';

/** A menu that drops over a list page; a tap beside it closes it. */
@Component({
  selector: 'list-menu',
  imports: [IonIcon],
  template: `
    <div (click)="$event.stopPropagation()"><ng-content select="[bar]" /></div>
    <section class="panel" (click)="$event.stopPropagation()">
      @if (closable()) {
        <button class="icon-button close" type="button" aria-label="閉じる" (click)="closed.emit()">
          <ion-icon name="close" />
        </button>
      }
      <h2>{{ title() }}</h2>
      <ng-content />
      <p class="note">{{ note() }}</p>
    </section>
  `,
  styleUrls: ['./over-list.css', './list-menu.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'dialog', '(click)': 'closed.emit()' },
})
export class ListMenuComponent {
  readonly title = input.required<string>();
  readonly note = input.required<string>();
  /** Whether there is a cross. */
  readonly closable = input(true);
  readonly closed = output<void>();
}
