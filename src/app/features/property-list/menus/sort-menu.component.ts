/*
 * Shows the orders as buttons in a list-menu and emits the key of the one tapped, after telling
 * the menu to hide. The order in use is only marked, not blocked, so it can be chosen again.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { BukkenListConstants, type BukkenListSortKey } from '@app/core/constants/property-list';
import { ListMenuComponent } from './list-menu.component';

/**
 * Taken out by name so that it can be put first, wherever it stands among the constants.
 */
const { gattidoAsc, ...otherSorts } = BukkenListConstants.sort;

/** Offers the orders of the list. */
@Component({
  selector: 'sort-menu',
  imports: [ListMenuComponent],
  template: `
    <list-menu
      #menu
      title="並び順の変更"
      note="プランの物件の並び順を変更することができます。"
      (closed)="closed.emit()"
    >
      <ng-content select="[bar]" ngProjectAs="[bar]" />
      <div class="sorts">
        @for (sort of sorts; track sort.key) {
          <button
            class="choice"
            type="button"
            [class.choice--active]="sort.key === current()"
            (click)="menu.hide(); choose.emit(sort.key)"
          >
            {{ sort.name }}
          </button>
        }
      </div>
    </list-menu>
  `,
  styles: `
    .sorts {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--space-s);
    }
    .choice {
      min-height: 56px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SortMenuComponent {
  readonly current = input<BukkenListSortKey>('gattidoAsc');
  readonly choose = output<BukkenListSortKey>();
  readonly closed = output<void>();

  /**
   * The others follow in the order of the constants, so a sort added there gets its button without
   * a change here.
   */
  protected readonly sorts = [gattidoAsc, ...Object.values(otherSorts)];
}
