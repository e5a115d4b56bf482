/*
 * Pins down the rooms of the sample world that stand for unusual cases, such as withheld money,
 * missing pictures, odd ways of contact and ended listings. Each test asks for such rooms by their
 * fixed numbers and compares the reply with what marks the case. The five groups of services are
 * merged into one `ask`, so a test can follow the same room through several of them. A change to
 * the sample data can therefore break these tests without any change to a service.
 */
import { describe, expect, it } from 'vitest';
import { asker } from './ask';
import { favouriteServices } from './favourites';
import { propertyServices } from './property';
import { propertyListServices } from './property-list';
import { rateServices } from './rates';
import { roomServices } from './rooms';

const ask = asker({
  ...favouriteServices,
  ...propertyServices,
  ...propertyListServices,
  ...rateServices,
  ...roomServices,
});
const detail = async (BUKKEN_NO: string) =>
  (await ask('propertyDetailAppService', { BUKKEN_NO })).DATA.MAIN.MENU;
/**
 * `own` is spread last, so a test can add conditions or replace the default city.
 */
const favourites = async (bukken_no: string, own = {}) =>
  (await ask('favoriteBukkenListAppService', { DOWN: 1, SHIKU: '13101', bukken_no, ...own })).data
    .main.menu.bukken_list.bukken;
/**
 * Gives undefined for an empty list, which is how a test sees that a room has been dropped.
 */
const favourite = async (bukken_no: string) => (await favourites(bukken_no))[0];
/**
 * The search covers city 13109, where the rated rooms lie, so that the area itself does not lower
 * their degree.
 */
const rates = async (BUKKEN_NO: string) =>
  (await ask('getConcordanceRateService', { DOWN: 1, SHIKU: '13109', BUKKEN_NO })).data.main
    .concordanceRateList;

/**
 * The pattern may match anywhere in the text; the `$` in the patterns passed in ties it to the
 * end.
 */
const ending = (form: RegExp) => expect.stringMatching(form);
const someAddress = expect.stringMatching(/^http/);

describe('the detail of', () => {
  // The columns are the number, a label for the test's title, and the fields that mark the case.
  // An ended listing still has a detail with a picture, but its `BUKKEN_COUNT` is 0.
  it.each([
    ['1309000020', 'money withheld', { KAKAKU_HIHYO_FL: '1' }],
    [
      '1309000030',
      'first access by bus',
      { ACCESS: ending(/バス\d+分 停歩\d+分$/), ACCESS2: ending(/徒歩\d+分$/) },
    ],
    ['1309000040', 'no pictures', { IMG: '' }],
    ['1309000050', 'not on the map', { MAP_USE_FLG: '0' }],
    ['1309000060', 'panorama', { PANORAMA: { NEW_PANO_TYPE: '2' } }],
    ['1309000070', 'photo movie', { PANORAMA: { NEW_PANO_TYPE: '3' } }],
    ['1309000080', 'VR', { PANORAMA: { NEW_PANO_TYPE: '4' } }],
    ['1309000090', 'no contact', { TENPO: { FREEDIAL_FLG: '0', RYUTSU_TOIAWASE_URL: '' } }],
    ['1309000100', 'mail only', { TENPO: { FREEDIAL_FLG: '0', RYUTSU_TOIAWASE_URL: someAddress } }],
    [
      '1309000110',
      'telephone only',
      { TENPO: { FREEDIAL_FLG: '1', RYUTSU_TOIAWASE_URL: '', TENPO_CODE: '900003' } },
    ],
    ['1309000180', 'a shop without a page', { TENPO: { TENPO_CODE: '900004' } }],
    ['1309000200', 'no coordinates', { LAT: '', LON: '', MAP_USE_FLG: '1' }],
    ['1309000410', 'ended', { BUKKEN_COUNT: 0, IMG: { SHASHIN: someAddress } }],
  ])('%s: %s', async (no, _, expected) => {
    // Compares the named fields alone, also inside nested objects, so a row need not repeat the
    // rest of the detail.
    expect(await detail(no)).toMatchObject(expected);
  });

  it('1309000010 leaves no field empty, and three companies offer it', async () => {
    const menu = await detail('1309000010');
    // Spreading the nested objects beside the menu brings their fields to the same level, so that
    // gaps inside them are found as well. An empty text or an empty array counts as a gap; a 0
    // does not.
    const empty = Object.entries({ ...menu, ...menu.TENPO, ...menu.IMG, ...menu.PANORAMA })
      .filter(([, value]) => value === '' || (Array.isArray(value) && !value.length))
      .map(([name]) => name)
      // Where the station is reached by bus, the time on foot has a record of its own.
      .filter((name) => !menu[name.replace('WALKING_TIME', 'USE_BUS_INFO')]);
    expect(empty).toEqual([]);
    // Asks by the second of the three numbers, so that the reply shows the requested listing
    // moving to the front while the other two keep their order.
    const { aggregatedPropertyList } = (
      await ask('getAggregatedPropertyInfoService', { propertyId: '1309000011' })
    ).data.main;
    expect(
      aggregatedPropertyList.map((each: Record<string, string>) => [each.propertyId, each.tenpoId]),
    ).toEqual([
      ['1309000011', '900002'],
      ['1309000010', '900001'],
      ['1309000012', '900005'],
    ]);
    // The members come in the order of the world's shops, not of the request, and 900005 is left
    // out although it offers the room.
    const members = await ask('getMemberListService', { kaiLinkNo: '900002,900001,900005' });
    expect(
      members.data.main.kaiinList.map(({ tenpoCode }: Record<string, string>) => tenpoCode),
    ).toEqual(['900001', '900002']);
  });

  it('an unknown number is empty', async () => {
    expect(await detail('1309009990')).toBe('');
  });
});

it('tells in the favourites list what has changed and what ends soon', async () => {
  // The flag for the fee stays 0, which shows that the flags are set one by one and not together.
  expect(await favourite('1309000120')).toMatchObject({
    update_flg: '1',
    chinryo_kakaku_flag: '1',
    ms_kenchiku_ms_flag: '1',
    kanrihi_flag: '0',
  });
  expect(await favourite('1309000130')).toMatchObject({
    manryo_flg: '1',
    manryo_date: expect.stringMatching(/^\d{4}\/\d\d\/\d\d$/),
  });
  // This room is dropped from the list altogether instead of being returned with a mark.
  expect(await favourite('1309000420')).toBeUndefined();
});

it('orders favourites by match degree, those outside the plan last', async () => {
  // The second room lacks the wish; the first lies in another city.
  const asked = '1309000010,1301000020,1301000010';
  // The expected order is the exact reverse of the request, so a service that merely kept the
  // order given would fail.
  const found = await favourites(asked, { SORT: '57', KODAWARI_POSSIBLE: 'O39' });
  expect(found.map(({ cd }: { cd: string }) => cd)).toEqual(asked.split(',').toReversed());
});

it('rates a room, leaves one out and gives one an empty rate', async () => {
  // Three numbers give two entries: 1309000150 is left out, 1309000160 stays with empty values,
  // and 1309000170 fits fully. No partner is named, so the partner's rate is empty.
  expect(await rates('1309000160,1309000150,1309000170')).toEqual([
    { bukkenNo: '1309000160', exists: '', concordanceRate: '', partnerConcordanceRate: '' },
    { bukkenNo: '1309000170', exists: '1', concordanceRate: '100', partnerConcordanceRate: '' },
  ]);
});

it('puts entries without a number beside one building', async () => {
  const reply = await ask('getTatemonoBukkenListAppService', { DOWN: 1, SHIKU: '13109' });
  const buildings = reply.DATA.MAIN.MENU.TATEMONO_LIST.TATEMONO;
  // The empty building has to follow directly after this one, so the position is kept for the
  // check below.
  const position = buildings.findIndex(
    ({ NAYOSE_ID }: { NAYOSE_ID: string }) => NAYOSE_ID === 'T1309010',
  );
  expect(buildings[position].BUKKEN_LIST.BUKKEN.map(({ CD }: { CD: string }) => CD)).toEqual([
    '1309000190',
    '1309000200',
    '',
  ]);
  // A list with a single element arrives as the element itself, so `BUKKEN` is an object here but
  // an array above, where there are three.
  expect(buildings[position + 1]).toEqual({
    NAYOSE_ID: 'T1309099',
    BUKKEN_LIST: { BUKKEN: { CD: '' } },
  });
});

it('gives an inquiry a picture even of a room without pictures', async () => {
  // The first number has ended and drops out, leaving one entry. Its outside picture stays empty,
  // while the floor plan falls back to a placeholder with the inquiry size.
  const { data } = await ask('getPropertyListService', { bukken_no: '1309000410,1309000040' });
  expect(data.main.bukken_list.bukken).toMatchObject([
    {
      cd: '1309000040',
      img: { shashin: '', mdr: expect.stringMatching(/\?width=640&height=640$/) },
    },
  ]);
  // The picture service has no placeholder: the same room gives an empty list, without pictures of
  // nearby places.
  expect(
    (await ask('getBukkenImageInfoAllService', { BUKKEN_NO: '1309000040' })).data.main,
  ).toEqual([]);
});
