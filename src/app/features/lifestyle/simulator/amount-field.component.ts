import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MessageConstants } from '@app/core/constants/messages';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import type { InputItem } from '../life-simulation/life-simulation-items';
import type { BudgetRow } from './budget-rows';

/** A row of the simulator in which an amount is entered. What was rejected stays as it was typed. */
@Component({
  selector: 'app-amount-field',
  imports: [InputStopEventDirective],
  templateUrl: './amount-field.component.html',
  styleUrl: './amount-field.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AmountFieldComponent {
  readonly row = input.required<BudgetRow>();
  readonly item = input.required<InputItem>();
  /** The text of the field after each change. */
  readonly entered = output<string>();

  protected readonly constMsg = MessageConstants.NewLifeSimulationComponent.inputErrorMessage;

  /** Browsers keep to themselves what is no number, and tell an empty text. */
  protected textOf({ validity, value }: HTMLInputElement): string {
    return validity.badInput ? 'NaN' : value;
  }
}
