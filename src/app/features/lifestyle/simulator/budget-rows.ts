/*
 * Describes the simulator's entry fields as data: the income, the fixed spending in boxes and the
 * varying spending. The keys are tied by type to the lists of `LifeSimulationItems`, which hold
 * the amounts that the rows edit. The grouping into boxes is for the screen alone and differs from
 * the one in the results.
 */
import type { LifeSimulationItems } from '../life-simulation/life-simulation-items';

/** A field of the simulator. */
export interface BudgetRow<Key extends string = string> {
  key: Key;
  label: string;
  hint?: string;
  /** By default a month's yen. */
  unit?: string;
}

/**
 * A key that the matching list lacks does not compile. Some names, such as `shiokuriIncome`, also
 * exist directly on the items, where they hold a calculated result instead of the entry.
 */
type Income = BudgetRow<keyof LifeSimulationItems['incomeList']>;
type Fixed = BudgetRow<keyof LifeSimulationItems['fixedSpendingList']>;
type Fluctuation = BudgetRow<keyof LifeSimulationItems['fluctuationSpendingList']>;

export const incomeRows: readonly Income[] = [
  { key: 'shiokuriIncome', label: '仕送り金額' },
  { key: 'partTimeJobIncome', label: 'アルバイト金額' },
  { key: 'otherIncome', label: 'その他の収入金額', hint: '（奨学金含む）' },
];

/** One box each. */
export const fixedSpendingCards: readonly (readonly Fixed[])[] = [
  [
    {
      key: 'educationSpending',
      label: '教養・教育費',
      hint: '新聞代、書籍代、有料動画学習など。',
    },
  ],
  [
    {
      key: 'waterSupplySpending',
      label: '水道代',
      hint: '通常2か月毎の支払請求ですが、ここでは半分の1ヵ月分の金額を入力。',
    },
    { key: 'electricalSpending', label: '電気代' },
    { key: 'gasSpending', label: 'ガス代' },
  ],
  [
    { key: 'smartPhoneSpending', label: 'スマートフォン' },
    { key: 'internetSpending', label: 'インターネット回線' },
    { key: 'otherCommunicationSpending', label: 'その他通信費' },
  ],
  [
    {
      key: 'trafficSpending',
      label: '交通費',
      hint: '電車やバス、飛行機代など。定期代は月額換算で入力。',
    },
    { key: 'gasolineSpending', label: 'バイク・自動車のガソリン代' },
    { key: 'parkingSpending', label: '駐車場・駐輪代' },
  ],
  [{ key: 'otherFixedSpending', label: 'その他の固定支出', hint: '貯金など。' }],
];

/**
 * The food row takes a day's amount, while the others take a month's. `budget.ts` multiplies
 * `foodSpending` by 30, so 1000 typed here counts as 30,000; the key, unit and hint have to agree
 * with that.
 */
export const fluctuationSpendingRows: readonly Fluctuation[] = [
  {
    key: 'foodSpending',
    label: '1日のごはん代',
    hint: '×30日の総額で計算されます',
    unit: '円／日\n×30日',
  },
  { key: 'dailySpending', label: '日用品', hint: 'シャンプーやトイレットペーパーなど。' },
  { key: 'beautySpending', label: '衣服・美容', hint: '服の購入やクリーニング代、美容院代など。' },
  {
    key: 'healthSpending',
    label: '健康・医療',
    hint: '通院時の医療費や薬代、フィットネスジム費など。',
  },
  { key: 'hobbySpending', label: '趣味・娯楽', hint: '映画鑑賞、レジャーなど。' },
  {
    key: 'relationshipSpending',
    label: '交際費',
    hint: 'サークルやバイト仲間との飲み会など。',
  },
];
