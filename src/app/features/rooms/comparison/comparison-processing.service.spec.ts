/*
 * Checks how the service weighs a plan against what a building offers, for the rooms of a list and
 * for favourites. The level of a condition in the plan and whether it is met decide between the
 * five results taken from `comparisonRollNo`. One service is used by all tests and is made without
 * Angular's injector.
 */
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { FavoriteComparisonRow } from '@app/core/model/favourites';
import type { ComparisonRow } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { ComparisonProcessingService } from './comparison-processing.service';

const { either, needExist, needNon, possibleExist, possibleNon } =
  PlanConditionConstants.comparisonRollNo;
const service = new ComparisonProcessingService();

/** A plan that asks for S01 and wishes for B01 and O39. */
const createPlan = (): SearchPlan => {
  const plan = new DefaultSearchPlan().defaultSearch;
  const levels: Record<string, number> = { S01: 2, B01: 1, O39: 1 };
  // Conditions without a level here are set to 0, so nothing else in the default plan is asked
  // for. The level 2 means needed, and 1 wished for.
  plan.joken![1].forEach((item) => (item.SELECTED = levels[item.CD[0]] ?? 0));
  return plan;
};
/**
 * Conditions with a code share the default tag, while basic ones such as MADORI have an empty code
 * and are told apart by their tag.
 */
const row = (jokenCode: string, isMet: boolean, jokenTagName = 'KODAWARI'): ComparisonRow => ({
  jokenCode,
  jokenTagName,
  comparisonResult: isMet ? 'true' : 'false',
});

beforeEach(() => vi.stubGlobal('appType', 'couple'));

it('weighs what a room has with what the plan asks for', () => {
  // MENSEKI comes from two rows and fails because its upper bound does. EKITOHO and S01 have no
  // row at all, which counts as not met.
  const comparisonTable = [
    row('', true, 'MADORI'),
    row('', true, 'MENSEKIFROM'),
    row('', false, 'MENSEKITO'),
    row('B01', false),
    row('O39', true),
    row('T11', true),
  ];
  const [{ comparison, partnerComparison }] = service.comparisonFix(createPlan(), null, {
    comparisonList: [{ bukkenNo: '1', comparisonTable, partnerComparisonTable: comparisonTable }],
  });
  const results = (codes: string[]) => codes.map((code) => comparison[code].comparisonResult);
  expect(results(['MADORI', 'MENSEKI', 'EKITOHO'])).toEqual([needExist, needNon, needNon]);
  expect(results(['S01', 'B01', 'O39'])).toEqual([needNon, possibleNon, possibleExist]);
  // T11 is met but not asked for, and kc201 has no row, so both come out as `either`.
  expect(results(['T11', 'kc201'])).toEqual([either, either]);
  // The result has an entry for conditions without a row too: six rows give 34 entries.
  expect(Object.keys(comparison)).toHaveLength(34);
  // Without the partner's plan nothing is asked for.
  expect(new Set(Object.values(partnerComparison!).map((each) => each.comparisonResult))).toEqual(
    new Set([either]),
  );
});

it("weighs the partner's conditions by the partner's plan", () => {
  // The plans are alike, but S01 is met only in the user's own table. The partner's table is
  // empty, so `needNon` shows that the partner's result doesn't borrow from the user's.
  const [{ partnerComparison }] = service.comparisonFix(createPlan(), createPlan(), {
    comparisonList: [
      { bukkenNo: '1', comparisonTable: [row('S01', true)], partnerComparisonTable: [] },
    ],
  });
  expect(partnerComparison?.['S01'].comparisonResult).toBe(needNon);
  expect(partnerComparison?.['MENSEKI'].comparisonResult).toBe(needNon);
});

it('weighs the conditions of favourites, which have names of their own', () => {
  // Favourites say '1' for met and '0' for not met, where the rows of a list say 'true' and
  // 'false'.
  const condition = (RESULT: string) => ({ RESULT, BUKKEN_VALUE: '' });
  const favourite = {
    BSC_COND: { MENSEKI: condition('1'), STRUCTURE: condition('0') },
    DTL_COND: { B01: condition('1'), T11: condition('1') },
  } as unknown as FavoriteComparisonRow;
  expect(service.favListComparisonFix(createPlan(), [favourite])).toMatchObject([
    {
      BSC_COND: { MENSEKI: { FINALLY_RESULT: needExist }, STRUCTURE: { FINALLY_RESULT: needNon } },
      DTL_COND: { B01: { FINALLY_RESULT: possibleExist }, T11: { FINALLY_RESULT: either } },
    },
  ]);
});
