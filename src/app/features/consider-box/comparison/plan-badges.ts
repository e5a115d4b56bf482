/*
 * Turns what a plan says about one condition into the badges at the head of its row. badgesOf
 * picks the way by the code: the size range, the basic conditions kept in groups, or the
 * preferences, which go by level. Nothing is stored, so each call reads the plan and the app type
 * as they are then.
 */
import { CoupleJokenConstants } from '@app/core/constants/joken';
import { KodawariCodes, PlanConditionConstants } from '@app/core/constants/plan-condition';
import { AppType } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import { preferenceLevel } from '@app/features/plan/preferences';
import { basicItems } from '@app/state/plan/basic-items';

/** What the plan says about a condition, as the head of its row shows it. */
export interface PlanBadge {
  text: string;
  kind: 'plain' | 'need' | 'possible' | 'either';
}

const { need, possible, modifiers } = PlanConditionConstants;
const { SUPERMARK_400, SUPERMARK_800, CONVENIENCE_STORE_400 } = KodawariCodes;

/** Where the plan keeps the choices of each basic condition. */
const groups: Readonly<Record<string, number>> = {
  MADORI: CoupleJokenConstants.madoriIndex,
  EKITOHO: CoupleJokenConstants.ekiTohoIndex,
  CHIKUNENSU: CoupleJokenConstants.chikunenIndex,
  SHUMOKU: CoupleJokenConstants.syumokuIndex,
  TATEKOUZOU: CoupleJokenConstants.tatekouzouIndex,
};
/** Conditions of which a plan may leave all choices open. */
const openConditions = ['MADORI', 'SHUMOKU', 'TATEKOUZOU'];

const plain = (text: string): PlanBadge => ({ text, kind: 'plain' });
const near = (metres: number): PlanBadge => ({ text: `近隣にある (${metres}m以内)`, kind: 'need' });
const noMatter: PlanBadge = { text: 'こだわらない', kind: 'either' };

/**
 * Only a 1 in the first SELECTED counts as chosen; the names come in the plan's order.
 */
const chosenNames = (plan: SearchPlan, group: number): string[] =>
  basicItems(plan, group)
    .filter(({ SELECTED }) => SELECTED[0] === 1)
    .map(({ NAME }) => NAME[0]);

/** Whether any choice will do, which every favourite meets. */
export const isLeftOpen = (plan: SearchPlan, code: string): boolean =>
  openConditions.includes(code) && !chosenNames(plan, groups[code]).length;

/** The larger floor plans go by one name, which couples, who look for them, don't want. */
const floorPlanBadges = (plan: SearchPlan): PlanBadge[] => {
  const items = basicItems(plan, groups['MADORI']);
  const isForCouple = appType === AppType.Couple;
  // The cut goes by position, so it depends on the order of the plan's items: ten are named for
  // couples, four otherwise.
  const [named, others] = [items.slice(0, isForCouple ? 10 : 4), items.slice(isForCouple ? 10 : 4)];
  const isChosen = ({ SELECTED }: (typeof items)[number]) => SELECTED[0] === 1;
  // その他 stands for the whole remainder, so it needs every one of them chosen; the length check is
  // there because every() is true for an empty list.
  return [
    ...named.filter(isChosen).map(({ NAME }) => plain(NAME[0] === '3LDK' ? '3LDK以上' : NAME[0])),
    ...(!isForCouple && others.length && others.every(isChosen) ? [plain('その他')] : []),
  ];
};

/**
 * The defaults fill in for an end without a choice: with neither chosen it reads 下限なし ～ 上限なし.
 */
const sizeBadge = (plan: SearchPlan): PlanBadge => {
  const [from = '下限なし'] = chosenNames(plan, CoupleJokenConstants.mensekiFromIndex);
  const [to = '上限なし'] = chosenNames(plan, CoupleJokenConstants.mensekiToIndex);
  return plain(`${from} ～ ${to}`);
};

const preferenceBadges = (plan: SearchPlan, code: string): PlanBadge[] => {
  const isNeeded = (other: string) => preferenceLevel(plan, other) === need;
  if (code === CONVENIENCE_STORE_400) return [isNeeded(code) ? near(400) : noMatter];
  // One row speaks for both supermarket distances, so the two can stand side by side, 400 before
  // 800.
  if (code === SUPERMARK_400) {
    const distances = [
      ...(isNeeded(SUPERMARK_400) ? [near(400)] : []),
      ...(isNeeded(SUPERMARK_800) ? [near(800)] : []),
    ];
    return distances.length ? distances : [noMatter];
  }
  const level = preferenceLevel(plan, code);
  const modifier = modifiers.find(({ value }) => value === level);
  // A level that no modifier has gives no badge.
  if (!modifier) return [];
  const kind = level === need ? 'need' : level === possible ? 'possible' : 'either';
  return [{ text: modifier.label, kind }];
};

export const badgesOf = (plan: SearchPlan, code: string): PlanBadge[] => {
  // MENSEKIFROM has no entry in groups, so it must be caught before the next line takes it for a
  // preference.
  if (code === 'MENSEKIFROM') return [sizeBadge(plan)];
  if (!(code in groups)) return preferenceBadges(plan, code);
  if (isLeftOpen(plan, code)) return [plain('指定なし')];
  return code === 'MADORI'
    ? floorPlanBadges(plan)
    : chosenNames(plan, groups[code]).map((name) => plain(name));
};
