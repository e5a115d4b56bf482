/*
 * Translates a search plan into the numbered dimensions of the analytics. The area is described
 * twice, once by its general means and once in more detail for the traffic, and both depend on the
 * mode. Basic conditions are read by group and lose their units, while preferences are looked up
 * by code and become a level or a distance. Nothing is stored or changed here; planDimensions
 * collects the results of the helpers in one object.
 */
import { ConductorTypeConstants, SearchTypeLabels } from '@app/core/constants/common';
import { CoupleJokenConstants } from '@app/core/constants/joken';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { Dimensions } from '@app/core/device/analytics-tracker';
import { AppType } from '@app/core/model/app-type';
import type { KodawariJokenItem, PlanRepeatPlace, SearchPlan } from '@app/core/model/search-plan';
import { preferences } from '@app/features/rooms/preferences';
import { basicItems } from '@app/state/plan/basic-items';

const train = ConductorTypeConstants.conductorType.eki;
/**
 * Compared as one piece with the joined names, so order and commas have to match the items of the
 * floor plan group.
 */
const largerFloorPlans = '2K,2DK,2LDK,3K,3DK,3LDK,4K,4DK,4LDK以上';

const transportsOf = ({ goalSettings }: PlanRepeatPlace): string[] =>
  goalSettings.flatMap(({ type }) => (type ? [ConductorTypeConstants.conductorType[type]] : []));

/** By what the plan finds its area: students by the way to school, others by the kind of area. */
const areaMeans = (plan: SearchPlan, mode: string): string | undefined => {
  const { planEkiRosen, planFreeWord, planShiku, planRepeatPlace } = plan;
  if (mode === AppType.Student) {
    // Places without a type are dropped, so "eki" and null give just 電車. A plan with several
    // places lists each means, repeated ones included.
    if (planRepeatPlace) return transportsOf(planRepeatPlace).join(',');
    return planEkiRosen ? train : '';
  }
  const { EkiRosen, freeword, Shiku, RepeatPlace } = SearchTypeLabels.mean;
  // The first kind that is set wins, in this order; repeated places come last, and a plan with
  // none of them gives undefined.
  if (planEkiRosen) return EkiRosen;
  if (planFreeWord) return freeword;
  if (planShiku) return Shiku;
  return planRepeatPlace ? RepeatPlace : undefined;
};

const trafficMeans = (plan: SearchPlan, mode: string): string | undefined => {
  const isStudent = mode === AppType.Student;
  // Places are looked at first and in every mode, so a plan for "society" with "eki" and "walk"
  // gives 電車,徒歩 here but よく行く場所 in areaMeans. For students the train gets （通学） added, which tells
  // it from the （路線） of a search by line.
  if (plan.planRepeatPlace) {
    return transportsOf(plan.planRepeatPlace)
      .map((transport) => (isStudent && transport === train ? `${train}（通学）` : transport))
      .join(',');
  }
  return isStudent && plan.planEkiRosen ? `${train}（路線）` : areaMeans(plan, mode);
};

/** What is selected in a group of basic conditions, without the units. */
const selectedIn = (plan: SearchPlan, group: number): string => {
  // 10分以内 becomes 10 and 30㎡以上 becomes 30. The units are removed as whole words, so 4LDK以上 keeps
  // its ending, which largerFloorPlans relies on.
  const selected = basicItems(plan, group)
    .filter(({ SELECTED }) => SELECTED[0] === 1)
    .map(({ NAME }) =>
      ['分以内', '年以内', '㎡以上', '㎡以下'].reduce(
        (name, unit) => name.replace(unit, ''),
        NAME[0],
      ),
    );
  // An empty selection joins to an empty text, which is false, and so becomes 指定なし.
  return selected.join(',') || '指定なし';
};

/**
 * A level that is not among the modifiers reads as こだわらない.
 */
const levelOf = ({ SELECTED }: KodawariJokenItem): string =>
  PlanConditionConstants.modifiers.find(({ value }) => value === SELECTED)?.label ?? 'こだわらない';

/** How near the next shop has to be; of two distances the farther one counts. */
const shopDistance = (
  preferences: readonly KodawariJokenItem[],
  distances: Readonly<Record<string, string>>,
): string =>
  preferences
    .filter(({ CD, SELECTED }) => CD[0] in distances && SELECTED === PlanConditionConstants.need)
    .map(({ CD }) => distances[CD[0]])
    .at(-1) ?? 'こだわらない';

/** What a plan looks for, in the dimensions of the web analytics. */
export const planDimensions = (plan: SearchPlan, mode: string): Dimensions => {
  // Without conditions the list is empty: both shop distances then read こだわらない, and the dimensions
  // of the preferences are left out.
  const kodawari = plan.joken?.[1] ?? [];
  // Taken by position: the first entry has to be the nearer distance and the second the farther
  // one.
  const [near, far] = PlanConditionConstants.supermarketData.map(({ name }) => name);
  // Outside the couple mode the larger plans are shortened when all are chosen: 1K with the full
  // run gives 1K,その他. A partial choice such as 1K,2K stays as it is.
  const floorPlans = selectedIn(plan, CoupleJokenConstants.madoriIndex);
  // Lower limit first, then upper, which gives texts like "30,上限なし".
  const area = [CoupleJokenConstants.mensekiFromIndex, CoupleJokenConstants.mensekiToIndex];
  // Prices go out in units of 10,000 yen: 25,000 and 340,000 give "2.5,34", and a missing one
  // counts as 0. In dimension17 shopDistance takes the last match in the order of the plan's
  // preferences, so O41 has to stand behind O39 there for the farther distance to win.
  return {
    dimension53: areaMeans(plan, mode),
    dimension5: trafficMeans(plan, mode),
    dimension9: [plan.priceFrom, plan.priceTo].map((yen) => (yen ?? 0) / 10_000).join(','),
    dimension11:
      mode === AppType.Couple ? floorPlans : floorPlans.replace(largerFloorPlans, 'その他'),
    dimension12: selectedIn(plan, CoupleJokenConstants.ekiTohoIndex),
    dimension13: selectedIn(plan, CoupleJokenConstants.chikunenIndex),
    dimension14: area.map((group) => selectedIn(plan, group)).join(','),
    dimension15: selectedIn(plan, CoupleJokenConstants.syumokuIndex),
    dimension16: selectedIn(plan, CoupleJokenConstants.tatekouzouIndex),
    dimension17: shopDistance(kodawari, { O39: near, O41: far }),
    dimension18: shopDistance(kodawari, { O40: near }),
    ...Object.fromEntries(
      preferences.flatMap(({ code, dimension }) => {
        const preference = kodawari.find(({ CD }) => CD[0] === code);
        // A preference without a dimension, or one that the plan lacks, adds no key at all instead
        // of an undefined value.
        return dimension && preference ? [[dimension, levelOf(preference)]] : [];
      }),
    ),
  };
};
