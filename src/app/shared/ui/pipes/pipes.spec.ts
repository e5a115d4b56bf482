/*
 * Tests the pipes of this folder from a single table, in which a row holds a pipe class, the
 * arguments for its transform and the result expected. Each row becomes a test of its own, with a
 * fresh injector that provides the pipe like a service, so transform can be called without a
 * template. The locale and the image domain that some pipes inject come from the same providers.
 */
import { registerLocaleData } from '@angular/common';
import japanese from '@angular/common/locales/ja';
import { LOCALE_ID, type PipeTransform, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ENVIRONMENT } from '@app/core/environment';
import { DateFormatPipe, DateReadPipe, MinuteToHourPipe } from './date.pipe';
import { FilterPipe } from './filter.pipe';
import { ImageProcessPipe, ImageSelectPipe } from './image.pipe';
import {
  BukkenListSortPipe,
  BukkenListTypePipe,
  JokenNameChangePipe,
  ProfileNamePipe,
  PropertyNamePipe,
  SchoolNameFormatPipe,
} from './name.pipe';
import { DisplayAvgPricePipe, NumberWithUnitPipe, PriceRemoveStringPipe } from './price.pipe';
import { HtmlTagDecodePipe, NewlineToBrPipe, ReplaceNewLinePipe } from './text.pipe';

/**
 * Built from local parts, with months counted from zero, so 0 is January. The day is a Friday,
 * hence 金 for 'EEEEE'.
 */
const fifthOfJanuary = new Date(2024, 0, 5, 9, 30);
/**
 * The id 'x' occurs twice: the row that passes false expects both records in an array, while the
 * row without that argument expects a single record itself.
 */
const places = [
  { id: 'x', name: 'a' },
  { id: 'y', name: 'b' },
  { id: 'x', name: 'c' },
];
/**
 * JokenNameChangePipe compares levels with ===, so 2 finds the first and third entries, and the
 * text '2' finds none.
 */
const preferences = [
  { NAME: ['オートロック'], SELECTED: 2 },
  { NAME: ['角部屋'], SELECTED: 1 },
  { NAME: ['南向き'], SELECTED: 2 },
];
/**
 * Must match the pipe's own query for 'inquiry' letter for letter. The older 640 query is cut off
 * before this is appended, else the address would hold two question marks.
 */
const resized = '?width=266&height=266&margin=true&no_image_design=duruz_madori';

/**
 * Arguments are unknown, so that rows may pass what a signature refuses. Some results traced:
 * 123456 / 10000 = 12.3456, shown with at most one decimal as 12.3万円; 9999 doesn't fill 10000 and
 * stays in 円; 0 is falsy and gives なし, but the text '0' is not; 7.04 is cut to floor(70.4) / 10 =
 * 7.
 */
const cases: [Type<PipeTransform>, unknown[], unknown][] = [
  [ImageProcessPipe, ['', 'ichiran_madori'], 'img:/image_files/path/no_image_duruz_madori'],
  [ImageProcessPipe, ['a.jpg', 'ichiran_madori'], 'a.jpg'],
  [ImageProcessPipe, ['a.jpg?width=640&height=640', 'inquiry'], `a.jpg${resized}`],
  [ImageProcessPipe, ['a.jpg', 'poster'], ''],
  [ImageSelectPipe, [{ shashin: '', mdr: '/image/a.jpg' }], 'img:/image/a.jpg'],
  [ImageSelectPipe, [{ shashin: 'https://b/c.jpg', mdr: '/a.jpg' }], 'https://b/c.jpg'],
  [ImageSelectPipe, [{}], 'img:/image_files/path/no_image'],
  [DateFormatPipe, [fifthOfJanuary], '2024/1/05 09:30'],
  [DateFormatPipe, [fifthOfJanuary.getTime(), 'EEEEE'], '金'],
  [DateFormatPipe, [''], null],
  [DateReadPipe, ['20240105093000'], fifthOfJanuary],
  [DateReadPipe, ['05.01.2024', 'DD.MM.YYYY'], new Date(2024, 0, 5)],
  [MinuteToHourPipe, [0], '0分'],
  [MinuteToHourPipe, [59], '59分'],
  [MinuteToHourPipe, [60], '1時間'],
  [MinuteToHourPipe, [125], '2時間5分'],
  [PropertyNamePipe, [{ stackId: 'page' }, 'ignored'], 'page'],
  [NumberWithUnitPipe, [0], 'なし'],
  [NumberWithUnitPipe, ['0'], '0円'],
  [NumberWithUnitPipe, [9999], '9,999円'],
  [NumberWithUnitPipe, [10_000], '1万円'],
  [NumberWithUnitPipe, [123_456], '12.3万円'],
  [DisplayAvgPricePipe, [{ AVG_FROM: 5.55, AVG_TO: 5.55 }], 5.5],
  [DisplayAvgPricePipe, [{ AVG_FROM: 8, AVG_TO: 6 }], '6〜8'],
  [DisplayAvgPricePipe, [{ AVG_FROM: 6.38, AVG_TO: 7.04 }], '6.3〜7'],
  [DisplayAvgPricePipe, [{ AVG_FROM: 6 }], undefined],
  [PriceRemoveStringPipe, ['5万円〜6万円'], '5〜6万'],
  [PriceRemoveStringPipe, ['30,000円'], '30,000'],
  [BukkenListTypePipe, [''], '間取り図表示'],
  [BukkenListSortPipe, [null], '合致度順'],
  [BukkenListSortPipe, ['newDesc'], '新着順'],
  [JokenNameChangePipe, [preferences, 2], 'オートロック、南向き'],
  [JokenNameChangePipe, [preferences, '2'], ''],
  [SchoolNameFormatPipe, [{ schoolInfo: { schoolNm: '青空大学', campusNm: null } }], '青空大学'],
  [SchoolNameFormatPipe, [{ schoolInfo: { schoolNm: '', place: { NAME: '駅前' } } }], '駅前'],
  [SchoolNameFormatPipe, [{ schoolInfo: null }], undefined],
  [HtmlTagDecodePipe, ['A線&lt;br /&gt;B線', 'delete'], 'A線 B線'],
  [HtmlTagDecodePipe, ['A&amp;B&lt;C&gt; &amp;lt;'], 'A&B<C> &lt;'],
  [NewlineToBrPipe, ['a\r\nb\nc\rd'], 'a<br>b<br>c\rd'],
  [ReplaceNewLinePipe, ['a\r\nb\nc\rd'], 'a<br>b<br>c<br>d'],
  [ReplaceNewLinePipe, [''], undefined],
  [FilterPipe, [places, { id: 'x', name: '' }, false], [places[0], places[2]]],
  [FilterPipe, [places, { id: 'y' }], places[1]],
  [FilterPipe, [null, { id: 'y' }], []],
  [ProfileNamePipe, ['y', places, 'me'], 'bさん'],
  [ProfileNamePipe, ['y', [], 'me'], ''],
  [ProfileNamePipe, ['y', places, undefined], ''],
];

describe('pipes', () => {
  // Number formatting for 'ja' throws without this data, as Angular brings only that of American
  // English. The pipes run inside the tests, so loading it here is early enough.
  beforeAll(() => registerLocaleData(japanese));

  it.each(cases)('%o of %o gives %o', (pipe, [value, ...args], result) => {
    // Most of these pipes aren't provided in root, so the injector knows them only through this
    // list. The short domain 'img:' shows in a result whether a pipe has put it in front.
    TestBed.configureTestingModule({
      providers: [
        pipe,
        { provide: LOCALE_ID, useValue: 'ja' },
        { provide: ENVIRONMENT, useValue: { marvoAPIImageDomain: 'img:' } },
      ],
    });
    // Compares by content, since the dates and arrays that pipes build are other objects than
    // those in the table.
    expect(TestBed.inject(pipe).transform(value, ...args)).toEqual(result);
  });
});
