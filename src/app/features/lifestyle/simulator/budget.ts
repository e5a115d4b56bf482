import type {
  InputItem,
  LifeSimulationItems,
  ViewItem,
} from '../life-simulation/life-simulation-items';

const daysOfFood = 30;

/** Nothing, or up to seven digits. */
const accepted = /^[0-9]{0,7}$/;

/** An amount as a number; 0 while there is none. */
export const convertNullToZero = ({ value }: ViewItem): number => Number(value ?? 0);

/** Takes over what was typed, or marks the item when it is no amount. */
export const checkPrice = (item: InputItem, text: string): void => {
  item.validateErrFlg = !accepted.test(text);
  if (!item.validateErrFlg) item.value = text || null;
};

/** The total of a list for a month. */
export const additionPrice = (list: Readonly<Record<string, InputItem>>): number =>
  Object.entries(list).reduce(
    (sum, [key, item]) => sum + convertNullToZero(item) * (key === 'foodSpending' ? daysOfFood : 1),
    0,
  );

const inputsOf = (items: LifeSimulationItems): InputItem[] => [
  ...Object.values(items.incomeList),
  ...Object.values(items.fixedSpendingList),
  ...Object.values(items.fluctuationSpendingList),
  items.totalFixedDirectSpending,
  items.totalFluctuationDirectSpending,
];

/** Whether there are income and spending, and no entry was rejected, on the screen or off it. */
export const isPossibleCalculation = (items: LifeSimulationItems): boolean =>
  !!items.totalIncome.value &&
  !!items.totalSpending.value &&
  !inputsOf(items).some(({ validateErrFlg }) => validateErrFlg);

/** Whether a stored amount is none that could have been entered. */
export const hasInjusticeValue = (items: LifeSimulationItems): boolean =>
  inputsOf(items).some(({ value }) => value !== null && !accepted.test(`${value}`));

/** Works out the month's results from what was entered. */
export const calculate = (items: LifeSimulationItems): void => {
  const { incomeList: income, fixedSpendingList: fixed, fluctuationSpendingList: varying } = items;
  const results = {
    shiokuriIncome: [income.shiokuriIncome],
    partTimeJobIncome: [income.partTimeJobIncome],
    otherIncome: [income.otherIncome],
    graphTotalIncome: [items.totalIncome],
    educationSpending: [fixed.educationSpending],
    utilitySpending: [fixed.waterSupplySpending, fixed.electricalSpending, fixed.gasSpending],
    communicationSpending: [
      fixed.smartPhoneSpending,
      fixed.internetSpending,
      fixed.otherCommunicationSpending,
    ],
    trafficSpending: [fixed.trafficSpending],
    carAndbikeSpending: [fixed.gasolineSpending, fixed.parkingSpending],
    otherFixedSpending: [fixed.otherFixedSpending],
    dailySpending: [varying.dailySpending],
    hobbySpending: [varying.hobbySpending],
    beautySpending: [varying.beautySpending],
    healthSpending: [varying.healthSpending],
    relationshipSpending: [varying.relationshipSpending],
    otherDirectSpending: [items.totalFixedDirectSpending, items.totalFluctuationDirectSpending],
    graphTotalSpending: [items.totalSpending],
  } satisfies Partial<Record<keyof LifeSimulationItems, ViewItem[]>>;

  for (const [key, parts] of Object.entries(results)) {
    items[key as keyof typeof results].value = parts
      .map(convertNullToZero)
      .reduce((sum, amount) => sum + amount);
  }
  items.foodSpending.value = daysOfFood * convertNullToZero(varying.foodSpending);
  items.balanceOfPayments.value =
    convertNullToZero(items.totalIncome) - convertNullToZero(items.totalSpending);
};
