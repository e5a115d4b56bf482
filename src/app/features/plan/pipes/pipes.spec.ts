/*
 * Runs the three plan pipes over tables of input and expected text. The two pipes that call
 * `inject` in a field are built inside TestBed's injection context, with no component around them,
 * while the cutting pipe has no dependency and is made with a plain `new`.
 */
import { TestBed } from '@angular/core/testing';
import type { GoalSetting, SearchPlan } from '@app/core/model/search-plan';
import { AreaNameBySearchPipe } from './area-name-by-search.pipe';
import { OmitLongSentencePipe } from './omit-long-sentence.pipe';
import { PriceNameChangePipe } from './price-name-change.pipe';

const station = (ekiName: string) => ({ ekiName });
/**
 * `ekiList` takes precedence over `own`, which the pipe reads only when `ekiList` is empty.
 */
const goal = (name: string, type: string, term: number, ekiList: object[] = [], own?: object[]) =>
  ({ place: { NAME: name }, type, term, ekiList, goalEkiList: own }) as unknown as GoalSetting;
/**
 * With its place null, this goal is filtered out before the pipe asks whether all goals have
 * stations. Otherwise its empty list would turn `commute(office, noGoal)` from bare station names
 * into a sentence.
 */
const noGoal = { place: null, ekiList: [] as unknown[] } as GoalSetting;
const commute = (...goalSettings: GoalSetting[]) => ({ planRepeatPlace: { goalSettings } });
const city = (kenCd: string, shikuNm: string) => ({ kenCd, shikuNm });

/**
 * The two cities of 13 stand apart on purpose: they are gathered under the prefecture's first
 * position, before 14.
 */
const cities = {
  planShiku: { selectShiku: [city('13', '緑町'), city('14', '港町'), city('13', '泉区')] },
};
/**
 * 若葉 has the codes 2 and 4 here, yet is named once, because names are compared and not codes.
 */
const stations = {
  planEkiRosen: {
    selectEnsen: [
      {
        selectEki: [
          { ekiCd: '1', ekiNm: '青葉' },
          { ekiCd: '2', ekiNm: '若葉' },
        ],
      },
      {
        selectEki: [
          { ekiCd: '4', ekiNm: '若葉' },
          { ekiCd: '3', ekiNm: '紅葉' },
        ],
      },
    ],
  },
};
const school = { schoolInfo: { schoolNm: '青空大学', campusNm: '北校舎', place: { NAME: '' } } };
const place = { schoolInfo: { schoolNm: '', campusNm: '', place: { NAME: '青空駅' } } };
const office = goal('会社', 'eki', 30, [station('若葉'), station('若葉'), station('紅葉')]);
const gym = goal('ジム', 'walk', 15, [], [station('青葉')]);

const areas: [string, object, 'my-page' | 'bukken-list' | undefined, string][] = [
  ['nothing', {}, undefined, ''],
  ['stations, one on two lines', stations, undefined, '青葉、若葉、紅葉'],
  ['place', { planFreeWord: { selectPlace: { NAME: '青空駅' } } }, 'my-page', '青空駅周辺'],
  ['cities', cities, undefined, '東京都/緑町、泉区<br>神奈川県/港町'],
  [
    'a city with markup',
    { planShiku: { selectShiku: [city('13', '<a href="//x">緑町</a>')] } },
    undefined,
    '東京都/&lt;a href=&quot;//x&quot;&gt;緑町&lt;/a&gt;',
  ],
  ['cities', cities, 'my-page', '<span>東京都/緑町、泉区</span><br><span>神奈川県/港町</span>'],
  ['cities', cities, 'bukken-list', '東京都/緑町、泉区\u3000神奈川県/港町'],
  ['a goal with stations', commute(office, noGoal), undefined, '若葉、紅葉'],
  [
    'two goals',
    commute(office, gym),
    'bukken-list',
    '会社まで電車で30分以内（若葉、紅葉）<br>ジムまで徒歩で15分以内（青葉）',
  ],
  ['no goal', commute(noGoal, noGoal), undefined, ''],
  [
    'a school with stations',
    { ...school, ...stations, ...commute(gym) },
    undefined,
    '青葉、若葉、紅葉',
  ],
  [
    'a school',
    { ...school, ...commute(gym) },
    undefined,
    '青空<wbr>大学<wbr>北校舎まで徒歩で15分以内（青葉）',
  ],
  [
    'a school on one line',
    { ...school, ...commute(gym) },
    'bukken-list',
    '青空大学北校舎まで徒歩で15分以内（青葉）',
  ],
  [
    'a place as school',
    { ...place, ...commute(gym) },
    undefined,
    '青空駅まで徒歩で15分以内（青葉）',
  ],
  ['a school with cities', { ...school, ...cities }, undefined, ''],
];

// The plans are partial objects, so the cast is needed; `%#` tells rows with equal titles apart by
// their index.
test.each(areas)('names the area: %s (%#)', (_, plan, variant, expected) => {
  const pipe = TestBed.runInInjectionContext(() => new AreaNameBySearchPipe());
  expect(pipe.transform(plan as SearchPlan, variant)).toBe(expected);
});

// 0 and 34 must be found in the mode's list, since the fallback would give 0万円 and 34万円. The last
// row gets undefined, which the pipe returns when there is no list.
test.each([
  ['student', 0, 'min', '下限なし'],
  ['student', 5.5, 'min', '5.5万円'],
  ['student', 12, 'max', '12万円'],
  ['couple', 34, 'max', '上限なし'],
  ['', 0, 'min', undefined],
] as const)('names the rent in mode %o: %d %s', (mode, value, bound, expected) => {
  vi.stubGlobal('appType', mode);
  const pipe = TestBed.runInInjectionContext(() => new PriceNameChangePipe());
  expect(pipe.transform(value, bound)).toBe(expected);
});

// The limit of 5 leaves out the tail, so a cut text may have 6 characters. `aaaa<br>a` is sliced
// to `aaaa<` and loses the `<`; `aa&amp;a` is sliced to `aa&am` and loses `&am`.
test.each([
  ['a'.repeat(5), 'aaaaa'],
  ['a'.repeat(6), 'aaaaa…'],
  ['aaaa<br>a', 'aaaa…'],
  ['aa&amp;a', 'aa…'],
])('cuts %s', (text, expected) => {
  expect(new OmitLongSentencePipe().transform(text, 5, '…')).toBe(expected);
});
