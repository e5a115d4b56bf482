/*
 * Describes fixed and fluctuating spending to one shared form. A description holds the wording and
 * the rows, plus the names of the fields in `LifeSimulationItems` that the form reads and writes,
 * but no amounts. `SpendingGroupComponent` follows these keys and edits the items it was given, so
 * one component serves both groups.
 */
import type { LifeSimulationItems } from '../life-simulation/life-simulation-items';
import { type BudgetRow, fixedSpendingCards, fluctuationSpendingRows } from './budget-rows';

/** A kind of spending, entered in one figure or broken down. The keys name its items. */
export interface SpendingGroup {
  direct: BudgetRow<'totalFixedDirectSpending' | 'totalFluctuationDirectSpending'>;
  instruction: string;
  totalText: string;
  cards: readonly (readonly BudgetRow[])[];
  listKey: 'fixedSpendingList' | 'fluctuationSpendingList';
  /**
   * Switching this on copies the breakdown's total to `viewTotalKey`; switching it off copies the
   * restored `direct` figure there instead.
   */
  isOpenKey: 'isOpenFixedSpendingForm' | 'isOpenFluctuationSpendingForm';
  /** The breakdown's total. */
  totalKey: 'totalFixedSpending' | 'totalFluctuationSpending';
  /** The total in effect. */
  viewTotalKey: 'viewTotalFixedSpending' | 'viewTotalFluctuationSpending';
}

export const fixedSpending: SpendingGroup = {
  direct: { key: 'totalFixedDirectSpending', label: '毎月固定でかかる支出' },
  instruction:
    '電気・水道代、インターネット代、スマホ代、定期代など毎月の利用金額が固定されている支出を入力してください。',
  totalText: 'あなたの1ヶ月の固定支出の総額は',
  cards: fixedSpendingCards,
  listKey: 'fixedSpendingList',
  isOpenKey: 'isOpenFixedSpendingForm',
  totalKey: 'totalFixedSpending',
  viewTotalKey: 'viewTotalFixedSpending',
};

/**
 * Here each row is wrapped into a card of its own, so five rows would give five cards; the fixed
 * group takes its cards ready-made.
 */
export const fluctuationSpending: SpendingGroup = {
  direct: { key: 'totalFluctuationDirectSpending', label: '毎月変動でかかる支出' },
  instruction: '日用品・食費・交際費など毎月の利用金額が変動する支出を入力してください。',
  totalText: 'あなたの1ヶ月の変動支出の総額は',
  cards: fluctuationSpendingRows.map((row) => [row]),
  listKey: 'fluctuationSpendingList',
  isOpenKey: 'isOpenFluctuationSpendingForm',
  totalKey: 'totalFluctuationSpending',
  viewTotalKey: 'viewTotalFluctuationSpending',
};

/** The items of a group's breakdown by their keys. */
export const inputsOf = (items: LifeSimulationItems, { listKey }: SpendingGroup) =>
  items[listKey] as Readonly<Record<string, LifeSimulationItems['totalFixedDirectSpending']>>;
