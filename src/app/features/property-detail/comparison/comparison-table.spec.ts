/*
 * Checks the comparison tables through `createComparisonTable` alone: first the words for what a
 * property offers, then the marks for what a plan prefers. Small helpers turn short records of
 * codes into the shapes of the server's replies.
 */
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { ComparisonRow } from '@app/core/model/rooms';
import { createComparisonTable } from './comparison-table';

/**
 * The floor is the part of `kaidate` after " / ", and the empty `houi` leads to the dash in the
 * row of D14.
 */
const room = { kaidate: '5階建 / 3階', houi: '' } as PropertyDetailModel;
const offers = (values: Record<string, string>) => ({
  KODAWARI: Object.entries(values).map(([CODE, VALUE]) => ({ CODE, VALUE })),
});
const rows = (results: Record<string, 'true' | 'false'>): ComparisonRow[] =>
  Object.entries(results).map(([jokenCode, comparisonResult]) => ({
    jokenCode,
    jokenTagName: 'KODAWARI',
    comparisonResult,
  }));
const wants = (KODAWARI_MUST: string, KODAWARI_POSSIBLE = '') => ({
  KODAWARI: '',
  KODAWARI_MUST,
  KODAWARI_POSSIBLE,
});

it('puts what a property offers into words, and leaves out what the app does not know', () => {
  // X99 has no row and drops out. O41 has none of its own either, but turns the answer of O39
  // positive. B01 is listed with '0', so it stays and is answered in the negative. The expected
  // order is that of the rows, not of this record.
  const offered = offers({ P02: '1', D14: '0', C08: '1', X99: '1', O41: '1', B01: '0' });
  const { bukkenTableInfo } = createComparisonTable(room, offered, wants(''), null, [], [], false);
  expect(bukkenTableInfo.map(({ jokenCd, JokenVal }) => `${jokenCd} ${JokenVal}`)).toEqual([
    'O39 近隣にある',
    'B01 なし',
    'P02 3階',
    'D14 ー',
    'C08 可能',
  ]);
});

it.each<[string, ReturnType<typeof wants>, Record<string, 'true' | 'false'>, string]>([
  ['met', wants('B01', 'B06'), { B01: 'true', B06: 'true' }, 'B01 1, B06 1'],
  ['missed', wants('B01', 'B06'), { B01: 'false', B06: 'false' }, 'B01 3, B06 2'],
  ['not asked for', wants(''), { B01: 'true', B06: 'false' }, ''],
  ['a farther shop', wants('O41'), { O39: 'false', O41: 'true' }, 'O39 1'],
])('marks what the plan prefers: %s', (_, preferences, results, marks) => {
  // In the last case O39 itself is 'false', yet its row is marked 1, because the plan asks for O41
  // and that one is met.
  const table = createComparisonTable(
    room,
    offers({}),
    preferences,
    null,
    rows(results),
    [],
    false,
  );
  // Type '4' stands on rows without a mark, so only the others are compared with the expected
  // text.
  const marked = table.userTableInfo.filter(({ comparisonResulType: type }) => type !== '4');
  expect(table.userTableInfo).toHaveLength(24);
  expect(marked.map((row) => `${row.jokenCd} ${row.comparisonResulType}`).join(', ')).toBe(marks);
  // The partner has no plan here, so the empty table follows the property's rows instead of the 24
  // of the user.
  expect(table.partnerTableInfo).toHaveLength(table.bukkenTableInfo.length);
});
