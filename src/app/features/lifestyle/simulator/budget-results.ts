import type { LifeSimulationItems, ViewItem } from '../life-simulation/life-simulation-items';

type ResultKey = {
  [Key in keyof LifeSimulationItems]: LifeSimulationItems[Key] extends ViewItem ? Key : never;
}[keyof LifeSimulationItems];

/** A line of a result's list and its part of the doughnut above it. */
interface ResultLine {
  key: ResultKey;
  label: string;
  /** Stands small behind the label. */
  remark?: string;
  /** Where the doughnut calls it differently. */
  chartLabel?: string;
  color: string;
}

/** What came out for the income or the spending. The keys name its totals. */
export interface BudgetResult {
  heading: string;
  listTitle: string;
  /** Follows every entry, while the list keeps the last calculation. */
  totalKey: ResultKey;
  calculatedTotalKey: ResultKey;
  lines: readonly ResultLine[];
}

const incomeLines: readonly ResultLine[] = [
  { key: 'shiokuriIncome', label: '仕送り', color: '#ffb431' },
  { key: 'partTimeJobIncome', label: 'アルバイト', color: '#64c400' },
  { key: 'otherIncome', label: 'その他', chartLabel: 'その他収入', color: '#008a8a' },
];

const fixedLines: readonly ResultLine[] = [
  { key: 'educationSpending', label: '教養・教育費', color: '#ffb431' },
  { key: 'utilitySpending', label: '水道・光熱費', color: '#ffe600' },
  { key: 'communicationSpending', label: '通信費', color: '#b3db00' },
  { key: 'trafficSpending', label: '交通費', color: '#64c400' },
  { key: 'carAndbikeSpending', label: '自動車・バイク', color: '#20c9a0' },
];

const fluctuationLines: readonly ResultLine[] = [
  { key: 'foodSpending', label: '食費', color: '#008a8a' },
  { key: 'dailySpending', label: '日用品費', color: '#04a6ff' },
  { key: 'beautySpending', label: '衣服・美容', color: '#004ba1' },
  { key: 'healthSpending', label: '健康・医療', color: '#7e3cdb' },
  { key: 'hobbySpending', label: '趣味・娯楽', color: '#db3ccc' },
  { key: 'relationshipSpending', label: '交際費', color: '#cf0000' },
];

const otherFixedLine: ResultLine = {
  key: 'otherFixedSpending',
  label: 'その他の固定支出',
  color: '#ff6a00',
};

/** What was entered without a breakdown. */
const otherDirectLine: ResultLine = {
  key: 'otherDirectSpending',
  label: 'その他の支出',
  remark: '(内訳指定なし)',
  chartLabel: 'その他の支出(内訳指定なし)',
  color: '#bdbdbd',
};

/** The month's income and spending; the latter by category, as far as it was broken down. */
export const budgetResults = (
  hasFixed: boolean,
  hasFluctuation: boolean,
): readonly BudgetResult[] => [
  {
    heading: '①1ヶ月の収入',
    listTitle: '1ヶ月の収入の内訳を確認する',
    totalKey: 'totalIncome',
    calculatedTotalKey: 'graphTotalIncome',
    lines: incomeLines,
  },
  {
    heading: '②1ヶ月の支出',
    listTitle: '1ヶ月の支出の内訳を確認する',
    totalKey: 'totalSpending',
    calculatedTotalKey: 'graphTotalSpending',
    lines: [
      ...(hasFixed ? fixedLines : []),
      ...(hasFluctuation ? fluctuationLines : []),
      ...(hasFixed ? [otherFixedLine] : []),
      ...(hasFixed && hasFluctuation ? [] : [otherDirectLine]),
    ],
  },
];
