import type {
  Joken,
  KihonJokenGroup,
  KodawariJokenItem,
  SearchPlan,
} from '@app/core/model/search-plan';
import { DefaultSearchPlan } from './default-search-plan';

const listOf = <Item>(value: unknown): Item[] => (Array.isArray(value) ? value : []);

/** Early versions of the app kept marks and levels as text. */
const numberOf = (mark: unknown): number => Number(mark) || 0;

const readGroup = (fresh: KihonJokenGroup, stored: KihonJokenGroup[]): KihonJokenGroup => {
  const group = stored.find((each) => each?.NAME?.[0] === fresh.NAME[0]);
  const items = listOf<KihonJokenGroup['ITEM_LIST'][0]['ITEM'][0]>(group?.ITEM_LIST?.[0]?.ITEM);
  if (!group || !items.length) return fresh;
  const ITEM = items.map((item) => ({ ...item, SELECTED: [numberOf(item.SELECTED?.[0])] }));
  return { ...group, ITEM_LIST: [{ ITEM }] };
};

/**
 * Stored or received conditions in the one form that the app works with. They may be a record with
 * the keys "0" and "1". What is missing is as in a new plan.
 */
export const readJoken = (stored: unknown, fresh = new DefaultSearchPlan().defaultSearch.joken) => {
  if (!fresh) return stored as Joken | null;
  const { 0: basic, 1: wishes } = (stored ?? {}) as Record<number, unknown>;
  const groups = listOf<KihonJokenGroup>(basic);
  const preferences = listOf<KodawariJokenItem>(wishes).filter((item) => item?.CD?.[0]);
  const known = new Set(preferences.map(({ CD }) => CD[0]));
  return [
    fresh[0].map((group) => readGroup(group, groups)),
    [
      ...preferences.map((item) => ({ ...item, SELECTED: numberOf(item.SELECTED) })),
      ...fresh[1].filter(({ CD }) => !known.has(CD[0])),
    ],
  ] satisfies Joken as Joken;
};

/** A stored plan with all that screens rely on; what is missing or null is as in a new plan. */
export const readPlan = (stored: Partial<SearchPlan>): SearchPlan => {
  const fresh = new DefaultSearchPlan().defaultSearch;
  const given = Object.entries(stored).filter(([, value]) => value !== null);
  return { ...fresh, ...Object.fromEntries(given), joken: readJoken(stored.joken, fresh.joken) };
};
