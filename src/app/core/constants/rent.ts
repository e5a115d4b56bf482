import { feeIncludedCode, priceCodes } from './condition-codes';

/** An entry of a rent pick list; `value` counts in units of 10,000 yen. */
export interface RentPickEntry {
  readonly value: number;
  readonly name: string;
}

/** The rents that a mode offers, and the codes that stand for them in requests. */
export interface PlanRentConstant {
  readonly displayMinPriceList: readonly RentPickEntry[];
  readonly displayMaxPriceList: readonly RentPickEntry[];
  /** Code of a lower rent limit in yen. */
  readonly aryPriceFromCode: Readonly<Record<number, string>>;
  /** Code of an upper rent limit in yen. */
  readonly aryPriceToCode: Readonly<Record<number, string>>;
  readonly aryPriceOptCode: { readonly kanrihi: string };
  readonly noLimitRent: typeof noLimitRent;
}

const noLimitRent = {
  lower: 0,
  upper: 340_000,
  lowerDsp: 0,
  upperDsp: 34,
  lowerCd: 'kc001',
  upperCd: 'kc138',
} as const;

/** The rents up to the highest one that a mode offers, and the two that stand for no limit. */
const rentConstant = (highest: number): PlanRentConstant => {
  const offered = priceCodes.filter(({ value }) => value <= highest || value === noLimitRent.upper);
  const pick = (value: number): RentPickEntry => {
    if (value === noLimitRent.lower) return { value: noLimitRent.lowerDsp, name: '下限なし' };
    if (value === noLimitRent.upper) return { value: noLimitRent.upperDsp, name: '上限なし' };
    return { value: value / 10_000, name: `${value / 10_000}万円` };
  };
  const lower = offered.flatMap(({ value, from }) => (from ? [{ value, code: from }] : []));
  const upper = offered.flatMap(({ value, to }) => (to ? [{ value, code: to }] : []));
  return {
    displayMinPriceList: lower.map(({ value }) => pick(value)),
    displayMaxPriceList: upper.map(({ value }) => pick(value)),
    aryPriceFromCode: Object.fromEntries(lower.map(({ value, code }) => [value, code])),
    aryPriceToCode: Object.fromEntries(upper.map(({ value, code }) => [value, code])),
    aryPriceOptCode: { kanrihi: feeIncludedCode },
    noLimitRent,
  };
};

export const CoupleRentConstants = rentConstant(300_000);
export const StudentRentConstants = rentConstant(120_000);
export const SocietyRentConstants = rentConstant(200_000);
