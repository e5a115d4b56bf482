import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import type { LifeSimulationItems } from '../life-simulation/life-simulation-items';
import { AmountFieldComponent } from './amount-field.component';
import { additionPrice, checkPrice, convertNullToZero } from './budget';
import { BudgetTotalComponent } from './budget-total.component';
import { inputsOf, type SpendingGroup } from './spending-groups';

/** The fields of one kind of spending: a single one, or a breakdown in its place. */
@Component({
  selector: 'app-spending-group',
  imports: [AmountFieldComponent, BudgetTotalComponent, InputStopEventDirective],
  templateUrl: './spending-group.component.html',
  styleUrl: './spending-group.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SpendingGroupComponent {
  readonly group = input.required<SpendingGroup>();
  /** Edited in place. */
  readonly items = input.required<LifeSimulationItems>();
  readonly changed = output<void>();

  /** The single figure, while the breakdown counts in its place. */
  private savedSpending = 0;

  protected readonly inputsOf = inputsOf;

  protected directInput(text: string): void {
    const { direct, viewTotalKey } = this.group();
    const item = this.items()[direct.key];
    checkPrice(item, text);
    this.items()[viewTotalKey].value = item.value;
    this.changed.emit();
  }

  protected breakdownInput(key: string, text: string): void {
    const { totalKey, viewTotalKey } = this.group();
    const inputs = inputsOf(this.items(), this.group());
    checkPrice(inputs[key], text);
    this.items()[totalKey].value = additionPrice(inputs);
    this.items()[viewTotalKey].value = this.items()[totalKey].value;
    this.changed.emit();
  }

  /** Each way of input keeps its amounts while the other one counts. */
  protected onCheckClicked(isOpen: boolean): void {
    const { direct, isOpenKey, totalKey, viewTotalKey } = this.group();
    const items = this.items();
    const item = items[direct.key];
    items[isOpenKey] = isOpen;
    // What was rejected goes with its field, where nobody could mend it.
    for (const entered of [item, ...Object.values(inputsOf(items, this.group()))]) {
      entered.validateErrFlg = false;
    }
    if (isOpen) {
      this.savedSpending = convertNullToZero(item);
      item.value = 0;
    } else {
      item.value = this.savedSpending;
    }
    items[viewTotalKey].value = isOpen ? items[totalKey].value : item.value;
    this.changed.emit();
  }
}
