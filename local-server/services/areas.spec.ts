import { describe, expect, it } from 'vitest';
import { AreaPrefectureConstants } from '../../src/app/core/constants/prefectures';
import { areaServices } from './areas';
import { aroundServices } from './around';
import { asker } from './ask';
import { goalServices } from './goals';
import { placeServices } from './places';
import { schoolServices } from './schools';

const ask = asker({
  ...areaServices,
  ...aroundServices,
  ...goalServices,
  ...placeServices,
  ...schoolServices,
});
/** The reader gives a lone element as a record. */
const list = <T>(value: T | T[] | undefined): T[] => [value ?? []].flat() as T[];

describe('stations', () => {
  const linesOf = async (parameters: Record<string, string | number>) => {
    const { MAIN } = (await ask('stationListService', { KEN: '13', ...parameters })).DATA;
    return list<{ CODE: string; EKI_LIST: { EKI?: { CODE: string; ROOM_COUNT: string }[] } }>(
      MAIN.KEN?.ENSEN_LIST.ENSEN,
    ).map(({ CODE, EKI_LIST }) => ({ line: CODE, stations: list(EKI_LIST.EKI) }));
  };

  it.each([
    ['a line with all its stations', { ENSEN: '1301' }, { 1301: 8 }],
    ['a line without stations', { ENSEN: '1331' }, { 1331: 0 }],
    ['the lines of places', { VALKEN_CD: '22001,,22003' }, { 1301: 2, 1311: 1, 1313: 1, 1321: 1 }],
    [
      'the lines within a box',
      { LATMIN: 35.665, LATMAX: 35.667, LONMIN: 139.69, LONMAX: 139.708 },
      { 1302: 2, 1311: 1, 1312: 1, 1321: 1 },
    ],
    ['nothing', { LATMIN: 1, LATMAX: 2, LONMIN: 1, LONMAX: 2 }, {}],
  ])('%s', async (_, parameters, expected) => {
    const lines = await linesOf(parameters);
    expect(Object.fromEntries(lines.map(({ line, stations }) => [line, stations.length]))).toEqual(
      expected,
    );
  });

  it('count the rooms that suit the conditions', async () => {
    const [{ stations }] = await linesOf({ ENSEN: '1301', MADORI: 'km002' });
    expect(stations[0]).toMatchObject({ CODE: '130101', ROOM_COUNT: '3' });
  });

  it('are reached within minutes, the start included', async () => {
    const within = async (TERM: number, VALKEN_CD = '22001') => {
      const lines = (await ask('getStationWithinTimeService', { VALKEN_CD, TERM })).data.main;
      return new Set<string>(
        lines.flatMap(({ EKI }: { EKI: { VALKEN_CD: string }[] }) =>
          EKI.map((station) => station.VALKEN_CD),
        ),
      );
    };
    expect((await within(60)).size).toBe(56);
    const farAway = await within(6, '22056');
    expect([...(await within(6))].filter((place) => farAway.has(place))).toEqual([]);
    expect((await within(60, 'unknown')).size).toBe(0);
  });

  it('near a goal come once for each of their lines, the nearest first', async () => {
    const near = async (LAT: string, LON: string) =>
      (await ask('getDestinationStationListService', { LAT, LON })).data.main.map(
        (station: Record<string, string>) => station['KEN_ENSENEKI_CD'],
      );
    expect((await near('35.6601', '139.7')).slice(0, 3)).toEqual(['130101', '131101', '132101']);
    expect(await near('43.3', '142.1')).toEqual([]);
  });
});

it('knows areas and cities in every prefecture', async () => {
  for (const { ken_cd } of AreaPrefectureConstants.flatMap(({ pref_data }) => pref_data)) {
    const reply = await ask('searchCityListFormJsonService', { KEN: ken_cd });
    const [area] = reply.DATA.MAIN.MENU.CHUUBUNRUI_LIST.CHUUBUNRUI;
    expect(area.SHIKU_LIST.SHIKU[0].CD.slice(0, 2)).toBe(ken_cd);
    expect((await ask('getEnsenService', { KEN: ken_cd })).DATA.MAIN.ENSEN_GROUP).toBeInstanceOf(
      Array,
    );
  }
});

describe('the free search', () => {
  const pages = async (word: string) => {
    const lengths: number[] = [];
    let token: string | undefined;
    do {
      const { PLACE_LIST, NEXT_PAGE_TOKEN } = (
        await ask('getPlacesInfoService', { QUERY: word, ...(token && { PAGETOKEN: token }) })
      ).DATA.MAIN.MENU;
      lengths.push(PLACE_LIST.length);
      token = NEXT_PAGE_TOKEN;
    } while (token);
    return lengths;
  };

  it.each([
    ['駅', [20, 20, 16]],
    ['見本公園', [20, 9]],
    ['見本公園１', [11]],
    ['青葉台', [2]],
    ['該当なし', [0]],
  ])('%s', async (word, expected) => {
    expect(await pages(word)).toEqual(expected);
  });

  it('has nothing after its last page', async () => {
    const reply = await ask('getPlacesInfoService', { QUERY: '駅', PAGETOKEN: '' });
    expect(reply.DATA.MAIN.MENU).toEqual({ NEXT_PAGE_TOKEN: '', PLACE_LIST: [] });
  });
});

it.each([
  ['見本', 1, 45, 20],
  ['見本', 3, 45, 5],
  ['単独', 1, 1, 1],
  ['該当なし', 2, 0, 0],
])('finds schools by "%s", page %i', async (INPUT_VALUE, PAGENO, count, onPage) => {
  const { MENU } = (await ask('searchSchoolService', { INPUT_VALUE, PAGENO, COUNT: 20 })).DATA.MAIN;
  expect(MENU.SCHOOL_COUNT).toBe(String(count));
  expect(list(MENU.SCHOOL_LIST.SCHOOL)).toHaveLength(onPage);
});

describe('around a room', () => {
  const box = (lat: number, lon: number) => ({
    LATMAX: lat + 0.01,
    LATMIN: lat - 0.01,
    LONMAX: lon + 0.01,
    LONMIN: lon - 0.01,
  });

  it.each([
    ['桜川区', 35.66054, 139.7, 8, 7, ['B0101']],
    ['松風区', 35.67854, 139.7, 0, 0, undefined],
  ])('in %s', async (_, lat, lon, convenienceStores, supermarkets, stops) => {
    const { main } = (await ask('getConviniSuperLocateService', box(lat, lon))).data;
    expect(main.convini_list).toHaveLength(convenienceStores);
    expect(main.super_list).toHaveLength(supermarkets);
    const { DATA } = await ask('getBusStopLocationService', { coord: `${lat},${lon}`, zoom: '16' });
    expect(DATA.BUSSTOP?.map((stop: Record<string, string>) => stop['BUSSTOP_ID'])).toEqual(stops);
  });
});
