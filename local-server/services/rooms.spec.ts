/*
 * Checks the room and map services against the known contents of the sample world: how many rooms
 * an area holds, how they fall into pages, and whether conditions agree with the facts shown. The
 * helpers build request parameters, pairing a `DOWN` value with the fields that go with that kind
 * of area. The tests spread these together with other conditions and send them through one `ask`,
 * often to two services whose answers must agree.
 */
import { describe, expect, it } from 'vitest';
import { kodawariList } from '../../src/app/core/constants/condition-codes';
import { asker } from './ask';
import { mapRoomServices } from './map-rooms';
import { roomServices } from './rooms';

const ask = asker({ ...roomServices, ...mapRoomServices });
/**
 * Spread over an area to narrow it: city 13106 falls from 60 rooms to 15.
 */
const newPlan = { MADORI: 'km002,km003,km004', PRICEFROM: 'kc001', PRICETO: 'kc138' };

const rooms = async (parameters: Record<string, string | number>) =>
  (await ask('getRoomAggregateListService', parameters)).data.main;
/**
 * The service sends the count as text, so it is converted before it is compared with a number.
 */
const count = async (parameters: Record<string, string | number>) =>
  Number((await rooms(parameters)).room_count);
const inCity = (SHIKU: string) => ({ DOWN: 1, SHIKU });

describe('the cities of the sample world', () => {
  // The columns are city codes, rooms and icons. Empty cities must answer with zero rather than
  // fail, and 13110 has rooms but no icon. The last row joins two cities and must give their sums:
  // 60 + 240 rooms and 6 + 4 icons.
  it.each([
    ['13101', 45, 9],
    ['13102', 20, 4],
    ['13103', 2, 1],
    ['13104', 1, 1],
    ['13105', 21, 7],
    ['13106', 60, 6],
    ['13107', 80, 20],
    ['13108', 240, 4],
    ['13109', 40, 20],
    ['13110', 5, 0],
    ['13111', 10_400, 37],
    ['13112', 0, 0],
    ['14101', 5, 1],
    ['14102', 0, 0],
    ['27101', 3, 1],
    ['13106,13108', 300, 10],
  ])('%s: %i rooms behind %i icons', async (city, roomCount, icons) => {
    expect(await count(inCity(city))).toBe(roomCount);
    const { mapicon } = (await ask('mapIconListService', inCity(city))).data.main.menu.mapicon_list;
    expect(mapicon).toHaveLength(icons);
  });

  // The first row equals the sum of the full counts above, 45 + 20 + 2 + 1 + 21 = 89, so the new
  // plan excludes nothing there; in 13107 it leaves 20 of 80.
  it.each([
    ['13101,13102,13103,13104,13105', 89],
    ['13106', 15],
    ['13107', 20],
    ['13108,13109,13110', 285],
  ])('%s show a new plan of one person %i rooms', async (cities, expected) => {
    expect(await count({ ...inCity(cities), ...newPlan })).toBe(expected);
  });

  it('leave rooms to whoever requires every preference', async () => {
    const KODAWARI = kodawariList.map(({ code }) => code).join(',');
    expect(await count({ ...inCity('13101'), ...newPlan, KODAWARI })).toBeGreaterThan(0);
  });
});

describe('pages', () => {
  it.each(['7', '8', '12', '20', '33', '57', '95'])(
    'of sort %s hold every room once',
    async (SORT) => {
      // The pages are separate requests, so a sort must settle ties in the same way each time, or
      // a room would show up twice and another not at all.
      const pages = await Promise.all(
        [1, 2, 3, 4].map((PAGENO) =>
          rooms({ ...inCity('13101'), SORT, PAGENO, KODAWARI_POSSIBLE: 'O39,B01' }),
        ),
      );
      const numbers = pages.map(({ roomList }) =>
        roomList.map((room: { roomInfo: { cd: string } }) => room.roomInfo.cd),
      );
      // With 20 rooms to a page, 45 rooms fill two pages and leave five; a page past the end is
      // empty and not an error.
      expect(numbers.map((page) => page.length)).toEqual([20, 20, 5, 0]);
      expect(new Set(numbers.flat()).size).toBe(45);
    },
  );

  // City 13107 has 80 rooms in 20 buildings of four. Pages count buildings, so two pages hold
  // everything and the third lists none, yet still reports the total of 80.
  it('of buildings hold ten each, with all their rooms', async () => {
    const page = async (PAGENO: number) => {
      const reply = await ask('getTatemonoBukkenListAppService', { ...inCity('13107'), PAGENO });
      return reply.DATA.MAIN.MENU;
    };
    const [first, second, third] = await Promise.all([1, 2, 3].map(page));
    const ids = [first, second].flatMap(({ TATEMONO_LIST }) =>
      TATEMONO_LIST.TATEMONO.map(({ NAYOSE_ID }: { NAYOSE_ID: string }) => NAYOSE_ID),
    );
    expect(new Set(ids).size).toBe(20);
    expect(first.TATEMONO_LIST.TATEMONO[0].BUKKEN_LIST.BUKKEN).toHaveLength(4);
    expect(third).toMatchObject({ ROOM_COUNT: '80', TATEMONO_LIST: { RTNCOUNT: '0' } });
  });
});

/**
 * Called without arguments it sends an empty list, which is the case of no goal. The parameter is
 * named like the JSON key so that the shorthand yields that key.
 */
const destinations = (...DESTINATION_LIST: object[]) => ({
  DOWN: 18,
  REQUIRED_TIME_TO_DESTINATION: JSON.stringify({ DESTINATION_LIST }),
});
const walkFromAobadai = (TERM: string) => ({
  TRANSPORTATION: 'walk',
  REACHABLE_RANGE_SEARCH: { START: '35.66,139.7', TERM, PARTITION_COUNT: 36, SCALE: 16 },
});
/**
 * The first four digits of a station code are its line: 130102 lies on 1301.
 */
const byTrainTo = (...stations: string[]) => ({
  TRANSPORTATION: 'eki',
  STATION_SEARCH: { STATION_LIST: stations.map((EKI) => ({ EKI, ENSEN: EKI.slice(0, 4) })) },
});
/**
 * The box spans the whole globe, so that the outlines alone limit the result.
 */
const drawn = (...outlines: string[]) => ({
  DOWN: 6,
  LATMIN: -90,
  LATMAX: 90,
  LONMIN: -180,
  LONMAX: 180,
  TRACE_RANGE: JSON.stringify({
    TRACE_RANGE_LIST: [{ LOCATION_LIST: outlines.map((LOCATION) => ({ LOCATION })) }],
  }),
});
/**
 * The corners, latitude first, of the same rectangle as in the row for a box below, so both must
 * find the same ten rooms.
 */
const aroundAobadai = '35.659 139.699,35.662 139.699,35.662 139.702,35.659 139.702';
const stations = (...codes: string[]) => ({
  DOWN: 2,
  STATION_SEARCH: JSON.stringify({
    STATION_LIST: codes.map((EKI) => ({ ENSEN: EKI.slice(0, 4), EKI })),
  }),
});

describe('areas', () => {
  it.each([
    // 青葉台 has two buildings of five rooms; its other line leads to the same rooms.
    ['a station', stations('130101'), 10],
    ['a station by both its lines', stations('130101', '131101'), 10],
    ['no station', stations(), 0],
    // Itself and one stop along its three lines: 桜橋, 若葉町 and 若葉ヶ丘 with five rooms each.
    [
      'two minutes by train',
      { DOWN: 3, SHOYOU_EKI_NM1: '22001', SHOYOU_JIKAN1: 2, SHOYOU_KAISUU1: 0 },
      25,
    ],
    ['a box', { DOWN: 6, LATMIN: 35.659, LATMAX: 35.662, LONMIN: 139.699, LONMAX: 139.702 }, 10],
    ['a drawn area', drawn(aroundAobadai), 10],
    ['a drawn area without outlines', drawn(), 0],
    ['a short walk', destinations(walkFromAobadai('5')), 10],
    ['a walk and a train', destinations(walkFromAobadai('15'), byTrainTo('130102')), 5],
    ['a train without stations', destinations(byTrainTo()), 0],
    ['no goal', destinations(), 0],
  ])('%s', async (_, area, expected) => {
    expect(await count(area)).toBe(expected);
    // The count service reads the same area on its own path and must reach the same number.
    expect((await ask('getAvgPriceService', area)).data.main.ROOM_COUNT).toBe(String(expected));
  });
});

it('compares conditions with the facts that it shows', async () => {
  const { roomList } = await rooms({
    ...inCity('13101,13108'),
    EKITOHO: 'ke003',
    PRICEFROM: 'kc008',
    PRICETO: 'kc109',
    PRICEOPT: 'kc201',
    MENSEKIFROM: 'kt041',
    SORT: 7,
  });
  // Without this, an empty result would skip the loop and pass unnoticed.
  expect(roomList.length).toBeGreaterThan(0);
  for (const { roomInfo, tatemonoInfo } of roomList) {
    const fee = Number(roomInfo.kanrihi.replace(/\D/g, ''));
    // Rent is shown in units of 10,000 yen and the fee in yen: 6.5 and 3,000 make 68,000, which
    // lies within the bounds.
    const rent = parseFloat(roomInfo.price) * 10_000 + fee;
    expect(rent).toBeGreaterThanOrEqual(60_000);
    expect(rent).toBeLessThanOrEqual(75_000);
    expect(parseFloat(roomInfo.tateMs)).toBeGreaterThanOrEqual(20);
    // The `$` ties the match to the end of the text; an access text of another form gives null and
    // fails the test.
    expect(Number(/駅 徒歩(\d+)分$/.exec(tatemonoInfo.access)![1])).toBeLessThanOrEqual(5);
  }
});

it('gives the rooms of an icon, at most 200, and the icons of a box', async () => {
  const menu = (parameters: Record<string, string | number>) =>
    ask('getRoomAggregateMapListService', parameters).then(({ data }) => data.main);
  const ofIcon = await menu({ ...inCity('13111'), MAPICON: 'T1311037' });
  // The count tells of the full 1040 rooms although the list is cut at 200.
  expect(ofIcon.room_count).toBe('1040');
  expect(ofIcon.bukken_list.bukken).toHaveLength(200);
  const box = { DOWN: 6, LATMIN: 35.65, LATMAX: 35.68, LONMIN: 139.769, LONMAX: 139.771 };
  const ofBox = await menu(box);
  // Comparing whole arrays checks both the number of icons and the count on each.
  expect(ofBox.mapicon_list.mapicon.map(({ count }: { count: string }) => count)).toEqual(
    Array(4).fill('60'),
  );
});
