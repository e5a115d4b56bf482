/*
 * Checks how a search plan is turned into analytics dimensions. The first test goes through the
 * ways to find an area, by mode, and the second through the conditions of a default plan with a
 * few choices set. Plans are built from the app's own defaults, so the groups and items are the
 * real ones and the tests address them by position and name.
 */
import type { SearchPlan, TransportType } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { planDimensions } from './plan-dimensions';

/**
 * A null stands for a place without a means of transport, which must not leave an empty entry in
 * the joined text.
 */
const goals = (...types: (TransportType | null)[]) =>
  ({ planRepeatPlace: { goalSettings: types.map((type) => ({ type })) } }) as Partial<SearchPlan>;
const stations: Partial<SearchPlan> = {
  planEkiRosen: { kenCd: '13', type: 'list', selectEnsen: [] },
};
const cities = { planShiku: { kenCd: '13', selectShiku: [] } };

const createPlan = (mode: string, changes: Partial<SearchPlan> = {}): SearchPlan => {
  // The global is set before DefaultSearchPlan is built, so whatever reads it there sees the mode
  // under test. The changes then replace whole top-level fields; nothing is merged inside them.
  vi.stubGlobal('appType', mode);
  return { ...new DefaultSearchPlan().defaultSearch, ...changes };
};

// Students searching by city get an empty text, while a couple without any area gets undefined.
// The two results are kept apart on purpose of the comparison.
it.each([
  ['student', goals('eki', null), '電車', '電車（通学）'],
  ['student', stations, '電車', '電車（路線）'],
  ['student', cities, '', ''],
  ['society', goals('eki', 'walk'), 'よく行く場所', '電車,徒歩'],
  ['society', stations, '駅', '駅'],
  ['couple', cities, '市区群', '市区群'],
  ['couple', {}, undefined, undefined],
])('tells how a plan of mode %s finds its area: %j', (mode, area, means, traffic) => {
  expect(planDimensions(createPlan(mode, area), mode)).toMatchObject({
    dimension53: means,
    dimension5: traffic,
  });
});

it('tells the conditions without their units', () => {
  const plan = createPlan('society', { priceFrom: 25_000, priceTo: 340_000 });
  const [groups, preferences] = plan.joken!;
  const select = (group: number, ...names: string[]) =>
    groups[group].ITEM_LIST[0].ITEM.forEach((item) => {
      // Writes every item of the group, so a choice that the defaults had made is cleared as well.
      item.SELECTED = [names.includes(item.NAME[0]) ? 1 : 0];
    });
  // Has to be the complete run of larger plans in the order of the items. With one missing, the
  // text would not be shortened to その他.
  const larger = ['2K', '2DK', '2LDK', '3K', '3DK', '3LDK', '4K', '4DK', '4LDK以上'];
  select(0, '1K', ...larger);
  select(1, '10分以内');
  select(3, '30㎡以上');
  // Both O39 and O41 are set to 2, so the farther distance has to win in dimension17. O40 is only
  // at 1, which is not enough for a distance in dimension18. Codes that are not listed get 0.
  const levels: Record<string, number> = { O39: 2, O41: 2, O40: 1, B01: 1, S01: 2 };
  preferences.forEach((item) => (item.SELECTED = levels[item.CD[0]] ?? 0));

  expect(planDimensions(plan, 'society')).toMatchObject({
    dimension9: '2.5,34',
    dimension11: '1K,その他',
    dimension12: '10',
    dimension14: '30,上限なし',
    dimension15: '指定なし',
    dimension17: '近隣にある（800m以内）',
    dimension18: 'こだわらない',
    dimension19: 'できれば',
    dimension24: '必要',
    dimension57: 'こだわらない',
  });
  // The same plan in another mode keeps all floor plans by name.
  expect(planDimensions(plan, 'couple')).toMatchObject({
    dimension11: ['1K', ...larger].join(','),
  });
});
