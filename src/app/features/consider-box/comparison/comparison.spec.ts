/*
 * Checks the logic behind the comparison table without rendering it: the badges at the row heads,
 * the cells and their marks, hiding and ordering, and the building's name. Plans start from the
 * default one with selections written over it, and favourites hold just the entries that a case
 * needs.
 */
import type { FavoriteComparisonRow } from '@app/core/model/favourites';
import type { SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { compareRows } from './compared-rows';
import { conditionBlocks } from './condition-rows';
import { DisplaySetting } from './display-setting';
import { nameOf } from './facts';
import { badgesOf } from './plan-badges';

const [base, kodawari] = conditionBlocks.map(({ groups }) =>
  groups.flatMap(({ rows }) => rows.map(({ code }) => code)),
);

/** A plan with these floor plans, and with these levels of preferences. */
const planWith = (
  mode: 'couple' | 'society',
  floorPlans: readonly string[],
  levels: Record<string, number> = {},
): SearchPlan => {
  // badgesOf reads this global when it is called, not when the plan is made, so the mode must
  // still stand after planWith returns.
  globalThis.appType = mode;
  const plan = new DefaultSearchPlan().defaultSearch;
  const [groups, preferences] = plan.joken!;
  groups[0].ITEM_LIST[0].ITEM.forEach((item) => {
    item.SELECTED = [floorPlans.includes(item.NAME[0]) ? 1 : 0];
  });
  preferences.forEach((item) => (item.SELECTED = levels[item.CD[0]] ?? 0));
  return plan;
};
const larger = ['2K', '2DK', '2LDK', '3K', '3DK', '3LDK', '4K', '4DK', '4LDK以上'];

// In the couple case 4K is chosen too but gets no badge, as only the first ten floor plans are
// named there. The society case needs each plan after the fourth for その他, hence the whole larger
// list.
it.each<['couple' | 'society', string[], Record<string, number>, string, string[]]>([
  ['couple', ['3LDK', '4K'], {}, 'MADORI', ['3LDK以上']],
  ['society', ['1K', ...larger], {}, 'MADORI', ['1K', 'その他']],
  ['society', [], {}, 'MADORI', ['指定なし']],
  ['society', [], {}, 'MENSEKIFROM', ['下限なし ～ 上限なし']],
  ['society', [], { O39: 2, O41: 2 }, 'O39', ['近隣にある (400m以内)', '近隣にある (800m以内)']],
  ['society', [], { O40: 1 }, 'O40', ['こだわらない']],
  ['society', [], { B01: 1 }, 'B01', ['できれば']],
])('tells %s with %j and %j about %s: %j', (mode, floorPlans, levels, code, texts) => {
  const plan = planWith(mode, floorPlans, levels);
  expect(badgesOf(plan, code).map(({ text }) => text)).toEqual(texts);
});

describe('rows', () => {
  // The same entries go under both records, so a case needn't know which block its code belongs
  // to. Without a second element the result stays undefined.
  const column = (conditions: Record<string, [string, number?]>) => {
    const entries = Object.entries(conditions).map(([code, [BUKKEN_VALUE, FINALLY_RESULT]]) => [
      code,
      { BUKKEN_VALUE, FINALLY_RESULT },
    ]);
    const record = Object.fromEntries(entries);
    return { BSC_COND: record, DTL_COND: record } as unknown as FavoriteComparisonRow;
  };
  const cellsOf = (plan: SearchPlan, code: string, ...columns: FavoriteComparisonRow[]) =>
    compareRows(plan, columns, new DisplaySetting([]))
      .flatMap(({ groups }) => groups.flatMap(({ rows }) => rows))
      .find((row) => row.code === code)!
      .cells.map(({ text, mark }) => `${text} ${mark ?? ''}`.trim());

  it('keep each value under its property when one lacks the entry', () => {
    // The empty column comes first: if its cell were dropped, the others would move one place
    // left.
    const columns = [column({}), column({ B01: ['あり', 1] }), column({ B01: ['なし', 4] })];
    expect(cellsOf(planWith('society', []), 'B01', ...columns)).toEqual([
      '',
      'あり circle',
      'なし triangle',
    ]);
  });

  it('mark a miss with a cross, also where the plan leaves all open', () => {
    // No floor plan is chosen, so the condition is left open: a result of 2 still gives the cross,
    // and a missing result the circle.
    const columns = [column({ MADORI: ['1K', 2] }), column({ MADORI: ['1K'] })];
    const cells = ['1K times', '1K circle'];
    expect(cellsOf(planWith('society', []), 'MADORI', ...columns)).toEqual(cells);
  });

  it('tell of the supermarket at the distance that the plan asks for', () => {
    const favourite = column({ O39: ['400', 0], O41: ['800', 1] });
    expect(cellsOf(planWith('society', []), 'O39', favourite)).toEqual(['400']);
    const plan = planWith('society', [], { O41: 2 });
    expect(cellsOf(plan, 'O39', favourite)).toEqual(['800 circle']);
  });
});

describe('the display setting', () => {
  it.each([
    ['base', base],
    ['kodawari', kodawari],
  ] as const)('hides the block "%s" with its last row', (kind, codes) => {
    const setting = new DisplaySetting([]);
    // One row short of the whole: five of the six base rows hidden don't hide the block yet.
    codes.slice(1).forEach((code) => setting.hide(code));
    expect(setting.isBlockHidden(kind)).toBe(false);
    setting.hide(codes[0]);
    // The code hidden last comes first here, since getCodes follows the block's own order and puts
    // the kind after the codes.
    expect(setting.getCodes()).toEqual([...codes, kind]);
    expect(new DisplaySetting(setting.getCodes()).isEdited([])).toBe(false);
  });

  it('knows what was hidden and not saved, and brings it back', () => {
    const setting = new DisplaySetting(['comment']);
    expect(setting.isEdited([])).toBe(false);
    setting.hide('B01');
    expect(setting.isEdited([])).toBe(true);
    setting.discardHidden();
    expect(setting.getCodes()).toEqual(['comment']);
    setting.showAll();
    expect(setting.isEdited([])).toBe(true);
    setting.keepHidden();
    expect(setting.isEdited([])).toBe(false);
  });

  it('takes neither late nor removed columns for moved ones', () => {
    const setting = new DisplaySetting([]);
    setting.followColumns(['1', '2']);
    // The remembered order becomes 1, 2, 3: known columns keep their places and 3 joins at the
    // end, so only 2 before 1 counts as a move.
    setting.followColumns(['2', '1', '3']);
    expect(setting.isEdited(['2', '1', '3'])).toBe(true);
    expect(setting.isEdited(['1', '2', '3'])).toBe(false);
    setting.followColumns(['2', '3']);
    expect(setting.isEdited(['2', '3'])).toBe(false);
    expect(setting.getOrder()).toEqual(['2', '3']);
  });
});

// An ended listing loses the door number, and its first run of spaces shrinks to one; the single
// space at the end stays. A null door adds nothing.
it.each([
  ['コーポ青葉', '101', false, 'コーポ青葉 101'],
  ['コーポ青葉 101', '101', false, 'コーポ青葉 101'],
  ['コーポ  青葉 101', '101', true, 'コーポ 青葉 '],
  ['コーポ', '', true, 'コーポ'],
  ['一戸建て', null, false, '一戸建て'],
])('names the building "%s" with the door "%s", ended: %s', (TATEMONO_NM, HEYA_NO, ended, name) => {
  expect(nameOf({ TATEMONO_NM, HEYA_NO, drop_flg: ended })).toBe(name);
});
