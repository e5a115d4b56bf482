/*
 * Draws the bar that switches between list and comparison table, picks the list's order and opens
 * the editor. It holds no choice of its own: the current view, order and editor state come in as
 * inputs, and each tap only emits an event. The parent has to write the new value back into the
 * matching input before the buttons show it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { FavoriteSortConstants } from '@app/core/constants/favorites';
import type { ConsiderView } from './consider-box-ga.service';

/** Leads to the two views, and offers what each can do. */
@Component({
  selector: 'consider-menu',
  imports: [IonIcon],
  template: `
    <button
      type="button"
      [class.chosen]="view() === 'list'"
      [attr.aria-pressed]="view() === 'list'"
      (click)="viewChange.emit('list')"
    >
      <ion-icon name="list" />一覧
    </button>
    <button
      type="button"
      [class.chosen]="view() === 'comparison'"
      [attr.aria-pressed]="view() === 'comparison'"
      (click)="viewChange.emit('comparison')"
    >
      <ion-icon name="swap-horizontal" />比較表
    </button>
    <label [hidden]="view() !== 'list'">
      <ion-icon name="swap-vertical" />
      <select aria-label="並び順" (change)="sortChange.emit($any($event.target).value)">
        @for (each of sorts; track each.code) {
          <option [value]="each.code" [selected]="each.code === sort()">{{ each.name }}</option>
        }
      </select>
    </label>
    <button
      type="button"
      [hidden]="view() !== 'comparison'"
      [class.chosen]="showEditor()"
      [attr.aria-expanded]="showEditor()"
      (click)="editorToggle.emit()"
    >
      編集する<ion-icon [name]="showEditor() ? 'chevron-up' : 'chevron-down'" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1.1fr 1.4fr;
      gap: var(--space-s);
      padding: var(--space-s) max(var(--space-m), (100% - var(--page-width)) / 2);
      border-bottom: 1px solid var(--color-line);
      background: var(--color-card);
    }
    button,
    label {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-xs);
      min-height: var(--tap-size);
      padding: 0 var(--space-xs);
      border-radius: var(--radius-m);
      background: var(--color-sunken);
      color: var(--color-text);
      font-size: var(--text-s);
      font-weight: 700;
      white-space: nowrap;
    }
    .chosen {
      background: var(--color-action-soft);
      color: var(--color-action-text);
    }
    ion-icon {
      flex: none;
      font-size: 18px;
    }
    /* On the field, which takes its taps */
    label ion-icon {
      position: relative;
      pointer-events: none;
    }
    /* From the edge on, with the icon in its padding */
    select {
      --icon: calc(18px + 2 * var(--space-xs));
      min-width: 0;
      height: var(--tap-size);
      margin-inline-start: calc(-1 * var(--icon));
      padding: 0;
      padding-inline-start: var(--icon);
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
    }
    option {
      background: var(--color-card);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConsiderMenuComponent {
  /**
   * Required, so a parent that doesn't bind it fails to compile. It decides which button is marked
   * as pressed and whether the order field or the editor button belongs to the view.
   */
  readonly view = input.required<ConsiderView>();
  /** The code of the list's order; it comes as the user added the favourites until one is chosen. */
  readonly sort = input<string | null>(null);
  /**
   * Changes only the look of the button, its chevron and aria-expanded; the editor itself is drawn
   * elsewhere.
   */
  readonly showEditor = input(false);
  /**
   * Also fires when the view that is already chosen is tapped, so a listener must accept the same
   * value twice.
   */
  readonly viewChange = output<ConsiderView>();
  /**
   * Carries the code of the picked option as text, since that is what a select element gives. The
   * field shows the pick at once, even before the sort input follows.
   */
  readonly sortChange = output<string>();
  /**
   * Carries no value: the parent flips its own state, and showEditor brings the result back.
   */
  readonly editorToggle = output<void>();

  /**
   * The codes are the keys of the loop and have to be unique. While sort is null no option is
   * marked as selected, and the browser shows the first one.
   */
  protected readonly sorts = FavoriteSortConstants.sort;
}
