/** Nothing, the digits as they were typed, or a number that the app has worked out. */
export type Amount = string | number | null;

/** An amount that the app works out. */
export interface ViewItem {
  value: Amount;
}

/** An amount that the user enters. After a rejected entry it keeps the last accepted one. */
export interface InputItem extends ViewItem {
  validateErrFlg: boolean;
}

const initializeViewItemInfo = (): ViewItem => ({ value: null });
const initializeItemInfo = (): InputItem => ({ value: null, validateErrFlg: false });

const incomeList = () => ({
  shiokuriIncome: initializeItemInfo(),
  partTimeJobIncome: initializeItemInfo(),
  otherIncome: initializeItemInfo(),
});

const fixedSpendingList = () => ({
  educationSpending: initializeItemInfo(),
  waterSupplySpending: initializeItemInfo(),
  electricalSpending: initializeItemInfo(),
  gasSpending: initializeItemInfo(),
  smartPhoneSpending: initializeItemInfo(),
  internetSpending: initializeItemInfo(),
  otherCommunicationSpending: initializeItemInfo(),
  trafficSpending: initializeItemInfo(),
  gasolineSpending: initializeItemInfo(),
  parkingSpending: initializeItemInfo(),
  otherFixedSpending: initializeItemInfo(),
});

/** All for a month, but the food for a day. */
const fluctuationSpendingList = () => ({
  dailySpending: initializeItemInfo(),
  foodSpending: initializeItemInfo(),
  hobbySpending: initializeItemInfo(),
  beautySpending: initializeItemInfo(),
  healthSpending: initializeItemInfo(),
  relationshipSpending: initializeItemInfo(),
});

/**
 * The budget simulator's whole record, as it is stored. Members outside the lists are results of the
 * last calculation, but for the totals, which follow every entry.
 */
export const initializeDefaultData = () => ({
  incomeList: incomeList(),
  shiokuriIncome: initializeViewItemInfo(),
  partTimeJobIncome: initializeViewItemInfo(),
  otherIncome: initializeViewItemInfo(),
  totalIncome: initializeViewItemInfo(),
  graphTotalIncome: initializeViewItemInfo(),
  fixedSpendingList: fixedSpendingList(),
  educationSpending: initializeViewItemInfo(),
  utilitySpending: initializeViewItemInfo(),
  trafficSpending: initializeViewItemInfo(),
  communicationSpending: initializeViewItemInfo(),
  carAndbikeSpending: initializeViewItemInfo(),
  otherFixedSpending: initializeViewItemInfo(),
  totalFixedSpending: initializeViewItemInfo(),
  /** Entered in one figure, without a breakdown. */
  totalFixedDirectSpending: initializeItemInfo(),
  /** The total in effect: that of the breakdown while it is open, else the direct one. */
  viewTotalFixedSpending: initializeViewItemInfo(),
  fluctuationSpendingList: fluctuationSpendingList(),
  foodSpending: initializeViewItemInfo(),
  dailySpending: initializeViewItemInfo(),
  beautySpending: initializeViewItemInfo(),
  healthSpending: initializeViewItemInfo(),
  hobbySpending: initializeViewItemInfo(),
  relationshipSpending: initializeViewItemInfo(),
  isOpenFixedSpendingForm: false,
  isOpenFluctuationSpendingForm: false,
  totalFluctuationSpending: initializeViewItemInfo(),
  totalFluctuationDirectSpending: initializeItemInfo(),
  viewTotalFluctuationSpending: initializeViewItemInfo(),
  otherDirectSpending: initializeViewItemInfo(),
  totalSpending: initializeViewItemInfo(),
  graphTotalSpending: initializeViewItemInfo(),
  balanceOfPayments: initializeViewItemInfo(),
});

export type LifeSimulationItems = ReturnType<typeof initializeDefaultData>;

/** Whether a stored amount is one: digits as typed, or a whole number. */
const isAmount = (value: unknown): value is Amount =>
  typeof value === 'string' ? /^\d{1,7}$/.test(value) : Number.isSafeInteger(value);

/** Takes from a stored record what fits; what is damaged or missing stays as in a new one. */
export const restoreItems = <Part>(stored: unknown, fresh: Part): Part => {
  if (fresh === null) return (isAmount(stored) ? stored : fresh) as Part;
  if (typeof fresh !== 'object') return typeof stored === typeof fresh ? (stored as Part) : fresh;
  const members = (stored ?? {}) as Record<string, unknown>;
  return Object.fromEntries(
    Object.entries(fresh).map(([key, member]) => [key, restoreItems(members[key], member)]),
  ) as Part;
};
