import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { focusedElement } from '@app/navigation/focused-element';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { returnFocus } from '@app/shared/ui/hold-focus';

/** A menu that drops over a list page, below the button that opened it. */
@Component({
  selector: 'list-menu',
  imports: [DialogComponent, IonIcon],
  template: `
    <div class="bar"><ng-content select="[bar]" /></div>
    <app-dialog #dialog animation="drop" (posthide)="end()">
      <div class="panel">
        @if (closable()) {
          <button
            class="icon-button close"
            type="button"
            aria-label="閉じる"
            (click)="dialog.hide()"
          >
            <ion-icon name="close" />
          </button>
        }
        <h2>{{ title() }}</h2>
        <ng-content />
        <p class="note">{{ note() }}</p>
      </div>
    </app-dialog>
  `,
  styleUrl: './list-menu.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ListMenuComponent {
  readonly title = input.required<string>();
  readonly note = input.required<string>();
  /** Whether there is a cross. */
  readonly closable = input(true);
  readonly closed = output<void>();

  private readonly dialog = viewChild.required(DialogComponent);

  constructor() {
    afterNextRender(() => void this.dialog().show());
  }

  /** The choice may have taken away the button that had the focus before. */
  protected end(): void {
    if (!focusedElement()) returnFocus(null);
    this.closed.emit();
  }

  /** Keeps the page from a second tap meanwhile. */
  hide(): void {
    void this.dialog().hide();
  }
}
