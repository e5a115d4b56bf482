import type {
  GoalEki,
  GoalSetting,
  Joken,
  KihonJokenGroup,
  KihonJokenItem,
  KodawariJokenItem,
  PlaceRecord,
  SearchPlan,
  SelectedEnsen,
} from '@app/core/model/search-plan';
import { complete, recordsOf } from '../storage/stored-form';
import { DefaultSearchPlan } from './default-search-plan';
import { emptyGoal } from './empty-goal';

/** Early versions of the app kept marks and levels as text. */
const numberOf = (mark: unknown): number => Number(mark) || 0;

/** An item with its label; one that has none gets it from the table of its mode. */
export const withLabel = <Item extends { CD: string[]; NAME: string[] }>(
  item: Item,
  table: readonly { CD: string[]; NAME: string[] }[],
): Item =>
  item.NAME?.[0]
    ? item
    : { ...item, NAME: table.find(({ CD }) => CD[0] === item.CD[0])?.NAME ?? [''] };

const readGroup = (fresh: KihonJokenGroup, stored: KihonJokenGroup[]): KihonJokenGroup => {
  const group = stored.find((each) => each.NAME?.[0] === fresh.NAME[0]);
  const items = recordsOf<KihonJokenItem>(group?.ITEM_LIST?.[0]?.ITEM).filter(
    (item) => item.CD?.[0],
  );
  if (!group || !items.length) return fresh;
  const ITEM = items.map((item) => ({
    ...withLabel(item, fresh.ITEM_LIST[0].ITEM),
    SELECTED: [numberOf(item.SELECTED?.[0])],
  }));
  return { ...group, ITEM_LIST: [{ ITEM }] };
};

/**
 * Stored or received conditions in the one form that the app works with. They may be a record with
 * the keys "0" and "1". What is missing is as in a new plan.
 */
export const readJoken = (stored: unknown, fresh = new DefaultSearchPlan().defaultSearch.joken) => {
  if (!fresh) return stored as Joken | null;
  const { 0: basic, 1: wishes } = (stored ?? {}) as Record<number, unknown>;
  const groups = recordsOf<KihonJokenGroup>(basic);
  const preferences = recordsOf<KodawariJokenItem>(wishes).filter((item) => item.CD?.[0]);
  const known = new Set(preferences.map(({ CD }) => CD[0]));
  return [
    fresh[0].map((group) => readGroup(group, groups)),
    [
      ...preferences.map((item) => ({
        ...withLabel(item, fresh[1]),
        SELECTED: numberOf(item.SELECTED),
      })),
      ...fresh[1].filter(({ CD }) => !known.has(CD[0])),
    ],
  ] satisfies Joken as Joken;
};

const emptyPlace = (): PlaceRecord => ({ NAME: '', ADDRESS: '', KEN: '', LAT: '', LON: '' });

const readStations = (stored: GoalEki[]): GoalEki[] =>
  recordsOf<GoalEki>(stored).map((station) => ({ ...station, ekiName: station.ekiName ?? '' }));

/** Earlier versions wrote a number above those that can be chosen when any will do. */
const readChanges = (count: number | null): number | null =>
  count !== null && count <= 2 ? count : null;

const readGoal = (stored: GoalSetting | undefined): GoalSetting => {
  const goal = complete(stored, emptyGoal());
  return {
    ...goal,
    place: goal.place && complete(goal.place, emptyPlace()),
    rideChangeCount: readChanges(goal.rideChangeCount),
    ekiList: readStations(goal.ekiList),
    ...(goal.goalEkiList && { goalEkiList: readStations(goal.goalEkiList) }),
  };
};

/** What screens take for granted in the school and the area of a plan. */
const readAreas = ({
  schoolInfo,
  planEkiRosen,
  planShiku,
  planFreeWord,
  planRepeatPlace,
}: SearchPlan): Partial<SearchPlan> => ({
  schoolInfo: schoolInfo && { ...schoolInfo, place: complete(schoolInfo.place, emptyPlace()) },
  planEkiRosen: planEkiRosen && {
    ...planEkiRosen,
    selectEnsen: recordsOf<SelectedEnsen>(planEkiRosen.selectEnsen).map((line) => ({
      ...line,
      selectEki: recordsOf(line.selectEki),
    })),
  },
  planShiku: planShiku && { ...planShiku, selectShiku: recordsOf(planShiku.selectShiku) },
  planFreeWord: planFreeWord && {
    ...planFreeWord,
    selectPlace: complete(planFreeWord.selectPlace, emptyPlace()),
  },
  planRepeatPlace: planRepeatPlace && {
    ...planRepeatPlace,
    goalSettings: [0, 1].map((slot) => readGoal(planRepeatPlace.goalSettings?.[slot])),
  },
});

/** A stored plan with all that screens rely on; what is missing or null is as in a new plan. */
export const readPlan = (stored: Partial<SearchPlan>): SearchPlan => {
  const fresh = new DefaultSearchPlan().defaultSearch;
  const plan = complete(stored, fresh);
  return {
    ...plan,
    ...readAreas(plan),
    visitedId: recordsOf(plan.visitedId),
    favId: recordsOf(plan.favId),
    joken: readJoken(stored.joken, fresh.joken),
  };
};
