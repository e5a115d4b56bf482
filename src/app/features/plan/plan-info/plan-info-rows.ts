import { CoupleJokenConstants } from '@app/core/constants/joken';
import { KodawariCodes, PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { SearchPlan } from '@app/core/model/search-plan';
import { preferences } from '@app/features/rooms/preferences';
import { basicItems } from '@app/state/plan/basic-items';
import { preferenceGroups, preferenceLevel } from '../preferences';

/** One condition, and what a plan says about it. */
export interface PlanInfoRow {
  /** On narrow screens each part has a line. */
  readonly title: readonly string[];
  /** Markup, which an early version of the app stored in floor areas, too. */
  readonly text: (plan: SearchPlan) => string;
  /** The text that stands for no wish. */
  readonly unspecified?: string;
}

const unspecified = '指定なし';
const { need, modifiers, supermarketData, convenienceData } = PlanConditionConstants;
const noPreference = modifiers[2].label;
// The groups lie in the same order in every mode.
const groups = CoupleJokenConstants;

const selectedNames = (plan: SearchPlan, group: number): string[] =>
  basicItems(plan, group)
    .filter(({ SELECTED }) => SELECTED[0] === 1)
    .map(({ NAME }) => NAME[0]);
const firstName = (plan: SearchPlan, group: number): string => selectedNames(plan, group)[0] ?? '';
/** Lines break between the names, not within them. */
const joinNames = (names: readonly string[]): string => names.join(',<wbr>') || unspecified;
const allNames = (plan: SearchPlan, group: number): string => joinNames(selectedNames(plan, group));

/** The chosen floor plans. "other" stands for all that have no name of their own together. */
const madoriText = (plan: SearchPlan, names: Readonly<Record<string, string>>): string => {
  const items = basicItems(plan, groups.madoriIndex).map(({ CD, SELECTED }) => ({
    name: names[CD[0]],
    isSelected: SELECTED[0] === 1,
  }));
  const others = items.filter(({ name }) => !name);
  const shown = items.filter(({ name, isSelected }) => name && isSelected).map(({ name }) => name);
  if (names['other'] && others.length && others.every(({ isSelected }) => isSelected))
    shown.push(names['other']);
  return joinNames(shown);
};

const supermarketText = (plan: SearchPlan): string => {
  const [near, reachable, any] = supermarketData;
  if (preferenceLevel(plan, KodawariCodes.SUPERMARK_800) === need) return reachable.name;
  return preferenceLevel(plan, KodawariCodes.SUPERMARK_400) === need ? near.name : any.name;
};

const convenienceText = (plan: SearchPlan): string => {
  const [near, any] = convenienceData;
  return preferenceLevel(plan, KodawariCodes.CONVENIENCE_STORE_400) === need ? near.name : any.name;
};

/** `madoriNames` are those of the mode in use. */
export const conditionRows = (madoriNames: Readonly<Record<string, string>>): PlanInfoRow[] => [
  { title: ['間取り'], text: (plan) => madoriText(plan, madoriNames), unspecified },
  { title: ['駅徒歩'], text: (plan) => firstName(plan, groups.ekiTohoIndex), unspecified },
  { title: ['築年数'], text: (plan) => firstName(plan, groups.chikunenIndex), unspecified },
  {
    title: ['部屋の広さ'],
    text: (plan) =>
      `${firstName(plan, groups.mensekiFromIndex)}〜${firstName(plan, groups.mensekiToIndex)}`,
  },
  { title: ['建物種別'], text: (plan) => allNames(plan, groups.syumokuIndex), unspecified },
  { title: ['構造'], text: (plan) => allNames(plan, groups.tatekouzouIndex), unspecified },
  ...preferences
    .filter(({ section }) => section === 'shops')
    .map(({ title, code }) => ({
      title,
      text: code === KodawariCodes.SUPERMARK_400 ? supermarketText : convenienceText,
      unspecified: noPreference,
    })),
];

export const preferenceRows: readonly PlanInfoRow[] = preferenceGroups
  .flatMap(({ preferences }) => preferences)
  .map(({ code, title }) => ({
    title,
    text: (plan) =>
      modifiers.find(({ value }) => value === preferenceLevel(plan, code))?.label ?? noPreference,
  }));
