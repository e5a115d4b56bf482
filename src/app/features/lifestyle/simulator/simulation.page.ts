/*
 * Runs the simulator on one object of items, which is edited in place. A stored record is merged
 * into the defaults on opening. An income entry passes through `checkIncomePrice` to
 * `calculateTotalPrices`, which renews the spending total and decides whether a calculation is
 * possible. `executeCalculation` checks once more, writes the results into the items, saves them
 * and rebuilds the lists and rings.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { filter, take, takeUntil } from 'rxjs';
import { MessageConstants } from '@app/core/constants/messages';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import {
  LoadLifeSimulationData,
  SaveLifeSimulationData,
} from '../life-simulation/life-simulation.actions';
import type { LifeSimulationState } from '../life-simulation/life-simulation.reducer';
import { initializeDefaultData, restoreItems } from '../life-simulation/life-simulation-items';
import { ScrollTopComponent } from '../scroll-top.component';
import { AmountFieldComponent } from './amount-field.component';
import * as budget from './budget';
import { BudgetResultComponent } from './budget-result.component';
import { budgetResults } from './budget-results';
import { incomeRows } from './budget-rows';
import { BudgetTotalComponent } from './budget-total.component';
import type { Segment } from './doughnut.component';
import { simulationTexts } from './simulation-texts';
import { SpendingGroupComponent } from './spending-group.component';
import { fixedSpending, fluctuationSpending } from './spending-groups';

const messages = MessageConstants.NewLifeSimulationComponent;

/** Works out what a student has left in a month, and so which rent is within their means. */
@Component({
  selector: '[lifestyle-series-simulation]',
  imports: [
    AmountFieldComponent,
    BudgetResultComponent,
    BudgetTotalComponent,
    IonButton,
    IonContent,
    IonHeader,
    PartHeaderComponent,
    ScrollTopComponent,
    SpendingGroupComponent,
  ],
  templateUrl: './simulation.page.html',
  styleUrl: './simulation.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LifestyleSeriesSimulationComponent extends BaseComponent {
  private readonly store = inject<Store<{ lifeSimulation: LifeSimulationState }>>(Store);
  private readonly modals = inject(ModalService);

  protected readonly texts = simulationTexts;
  protected readonly incomeRows = incomeRows;
  protected readonly groups = [fixedSpending, fluctuationSpending];
  protected readonly folder = 'assets/common/img/lifestyle-series-simulation/';

  /** Edited in place, and stored as a whole by a calculation. */
  protected itemsList = initializeDefaultData();
  /**
   * Renewed after loading and in `calculateTotalPrices`; a change to an entry has to end there, or
   * this goes stale.
   */
  protected possibleCalculateFlg = false;
  /** What the last calculation on this page tells of income and spending, and its rings. */
  protected results = budgetResults(false, false);
  /**
   * Empty until a calculation, so looking up a result's ring gives undefined. Afterwards it has
   * one entry per result, in the same order.
   */
  protected charts: readonly Segment[][] = [];

  constructor() {
    super();
    this.store.dispatch(LoadLifeSimulationData());
    // The first record to arrive is taken and the subscription ends, so that later changes of the
    // state, such as after a save, cannot replace items being edited. `destroyed$` ends the wait
    // if the page closes first.
    this.store
      .select(({ lifeSimulation }) => lifeSimulation.lifeSimulationItems)
      .pipe(filter(Boolean), take(1), takeUntil(this.destroyed$))
      .subscribe((items) => {
        // The amounts come back here, while `results` and `charts` stay as they are until the next
        // calculation.
        this.itemsList = restoreItems(items, this.itemsList);
        this.possibleCalculateFlg = budget.isPossibleCalculation(this.itemsList);
      });
  }

  /**
   * A rejected text sets the item's error flag and leaves its last amount, so the total does not
   * move: with 1234567 accepted and -5 typed, it remains 1,234,567. The flag takes effect on the
   * button through `calculateTotalPrices`.
   */
  protected checkIncomePrice(key: (typeof incomeRows)[number]['key'], text: string): void {
    const { incomeList, totalIncome } = this.itemsList;
    budget.checkPrice(incomeList[key], text);
    totalIncome.value = budget.additionPrice(incomeList);
    this.calculateTotalPrices();
  }

  protected calculateTotalPrices(): void {
    const { totalSpending, viewTotalFixedSpending, viewTotalFluctuationSpending } = this.itemsList;
    // Adds up the totals of the two groups, which therefore have to be current before this runs. A
    // missing one counts as 0.
    totalSpending.value =
      budget.convertNullToZero(viewTotalFixedSpending) +
      budget.convertNullToZero(viewTotalFluctuationSpending);
    this.possibleCalculateFlg = budget.isPossibleCalculation(this.itemsList);
  }

  protected executeCalculation(): void {
    const items = this.itemsList;
    // The first fault found is the one told: no income, then no spending, then an amount that
    // could not have been entered. A total of 0 counts as missing.
    const fault =
      (!items.totalIncome.value && messages.shuunyuAlertMessage) ||
      (!items.totalSpending.value && messages.shishutuAlertMessage) ||
      (budget.hasInjusticeValue(items) && messages.inputAlertMessage);
    if (fault) {
      this.modals.open(ModalAlertComponent, { data: { content: fault }, cancelable: true });
      return;
    }
    // Has to precede the saving and the rings, as both take the results from these same items and
    // would otherwise get those of the calculation before.
    budget.calculate(items);
    this.store.dispatch(SaveLifeSimulationData({ payload: { lifeSimulationItems: items } }));
    // The breakdowns open at this moment choose the lines. With both closed, the spending consists
    // of the single line for amounts without a breakdown; with both open, that line is dropped.
    this.results = budgetResults(
      items.isOpenFixedSpendingForm,
      items.isOpenFluctuationSpendingForm,
    );
    // Builds new arrays for each calculation, which the doughnut needs to notice a change. The
    // amounts are copied as numbers, so later entries do not alter the rings.
    this.charts = this.results.map(({ lines }) =>
      lines.map(({ key, label, chartLabel, color }) => ({
        label: chartLabel ?? label,
        value: budget.convertNullToZero(items[key]),
        color,
      })),
    );
  }
}
