/*
 * Lays out the map of the sample world: stations in a grid, the lines through them, cities, areas,
 * bus lines and the spots of the free search. Nearly everything is computed from the grid and from
 * the app's list of prefectures while the module loads, so the constants must stay in an order
 * where each one comes after those it reads. Codes are counted up from positions in the lists,
 * which makes the order of the entries part of the data.
 */
import { AreaPrefectureConstants } from '../../src/app/core/constants/prefectures';
import { at, moved } from './geometry';
import type { BusLine, City, Line, Place, Position, Prefecture, Spot } from './world';

/**
 * The position of a name gives its code: 大学前, in row 1 and column 2 counted from 0, becomes 22001
 * + 8 + 2 = 22011. Each row needs exactly eight names, or codes would collide or column lines
 * would miss a stop. The first row is the southernmost.
 */
const rowNames = [
  '青葉台 桜橋 宮の前 市役所前 元町 海岸通り 南浜 灯台前',
  '若葉町 若葉ヶ丘 大学前 本町 中央公園 新町 東浜 東港',
  '緑ヶ丘 松原 図書館前 栄町 旭町 銀杏通り 朝日橋 川尻',
  '松風台 梅ヶ枝 竹林 寺町 博物館前 常盤町 柳町 潮見台',
  '水門 北原 弥生町 美術館前 楓通り 紅葉坂 柏原 汐風',
  '白樺 動物園前 植物園 千歳橋 天神下 山手町 高台 汐見橋',
  '月見台 星見町 展望台前 峠町 鈴蘭通り 藤棚 桐生町 峰原',
].map((row) => row.split(' '));

/** The town's stations: 7 rows of 8, all within one view of the map at zoom 13. */
export const grid: Place[][] = rowNames.map((names, row) =>
  names.map((name, column) => ({
    code: String(22001 + 8 * row + column),
    name,
    ...at(35.66 + 0.006 * row, 139.7 + 0.0075 * column),
  })),
);

export const prefectures = AreaPrefectureConstants.flatMap(({ pref_data }) => pref_data).map(
  ({ ken_cd, ken_nm, lat, lon }) => ({
    code: ken_cd,
    name: ken_nm,
    ...at(Number(lat), Number(lon)),
  }),
);

const centreOf = (code: string): Position => {
  const { lat, lon } = prefectures.find((prefecture) => prefecture.code === code)!;
  // Only the position is returned, because cities spread it after their own code and name, which
  // the prefecture's would otherwise replace.
  return { lat, lon };
};

/** The few stations outside the town, to the west and the east of their prefecture's centre. */
const outside = (prefecture: string, first: number, names: string[]): Place[] =>
  names.map((name, index) => ({
    code: String(first + index),
    name,
    ...moved(centreOf(prefecture), 0, 700 * (index - 1)),
  }));

/**
 * The three stations lie 700 m west of the centre, on it, and 700 m east. Their codes start well
 * above the grid's last, 22056, because places are looked up by code.
 */
const kanagawaPlaces = outside('14', 22101, ['浜見台', '浜見中央', '山吹町']);
const osakaPlaces = outside('27', 22201, ['楠見', '楠見中央', '桐野橋']);

export const places: Place[] = [...grid.flat(), ...kanagawaPlaces, ...osakaPlaces];

const codes = (stops: Place[]) => stops.map(({ code }) => code);

const rowLines: [string, string][] = [
  ['青葉線', '#2e8b57'],
  ['若葉線', '#ff8c00'],
  ['緑野線', '#6b8e23'],
  ['松風線', '#8b5a2b'],
  ['水門線', '#4682b4'],
  ['白樺線', '#b8860b'],
  ['月見線', '#6a5acd'],
];
const columnColours = '#c71585 #d2691e #008b8b #9932cc #cd5c5c #556b2f #1e90ff #a0522d'.split(' ');

export const lines: Line[] = [
  ...rowLines.map(([name, colour], row) => ({
    code: String(1301 + row),
    name,
    colour,
    group: 1,
    stops: codes(grid[row]),
  })),
  ...columnColours.map((colour, column) => ({
    code: String(1311 + column),
    name: `${'一二三四五六七八'[column]}号線`,
    colour,
    group: 1,
    stops: codes(grid.map((row) => row[column])),
  })),
  {
    code: '1321',
    name: '空港線',
    colour: '#0079c2',
    group: 2,
    stops: codes(grid.map((row, index) => row[index])),
  },
  { code: '1331', name: '臨港線', colour: '#708090', group: 3, stops: [] },
  { code: '1401', name: '浜見線', colour: '#20b2aa', group: 1, stops: codes(kanagawaPlaces) },
  { code: '2701', name: '楠見線', colour: '#b22222', group: 1, stops: codes(osakaPlaces) },
];

/**
 * The index gives the city code, from 13101 to 13112. The sites of the buildings and the two areas
 * of the town refer to these codes, so a new city belongs at the end.
 */
const townCities: [name: string, lat: number, lon: number][] = [
  ['桜川区', 35.66, 139.72],
  ['若葉区', 35.666, 139.72],
  ['緑丘区', 35.672, 139.72],
  ['松風区', 35.678, 139.72],
  ['水門区', 35.684, 139.72],
  ['白樺区', 35.69, 139.72],
  ['月見区', 35.696, 139.72],
  ['湊区', 35.6645, 139.77],
  ['北峰区', 35.705, 139.7285],
  ['高台区', 35.71, 139.7],
  ['新都区', 35.7125, 139.7875],
  ['汐風区', 35.66, 139.68],
];

export const cities: City[] = [
  ...townCities.map(([name, lat, lon], index) => ({ code: String(13101 + index), name, lat, lon })),
  { code: '14101', name: '浜見市', ...centreOf('14') },
  { code: '14102', name: '山吹市', ...moved(centreOf('14'), 3000, 0) },
  { code: '27101', name: '楠見市', ...centreOf('27') },
  // Everywhere else there is one city without rooms, so that every prefecture can be opened.
  ...prefectures
    .filter(({ code }) => !['13', '14', '27'].includes(code))
    .map(({ code, name, lat, lon }) => ({
      code: `${code}101`,
      name: `${name.replace(/[都府県]$/, '')}中央市`,
      lat,
      lon,
    })),
];

/**
 * For "13" this gives 13101 to 13112 in the order of the list. The slices of townAreas overlap at
 * index 7, which is 13108.
 */
const citiesOf = (prefecture: string) =>
  cities.filter(({ code }) => code.startsWith(prefecture)).map(({ code }) => code);

/** The harbour city belongs to both areas of the town. */
const townAreas = [
  { code: '01', name: '中央部', cities: citiesOf('13').slice(0, 8) },
  { code: '02', name: '周辺部', cities: citiesOf('13').slice(7) },
];

export const prefectureAreas: Prefecture[] = prefectures.map(({ code, name }) => ({
  code,
  name,
  areas: code === '13' ? townAreas : [{ code: '01', name: '全域', cities: citiesOf(code) }],
}));

/**
 * Row 3 has no bus. The index is counted after the filter, so the ids run from L01 to L06 without
 * a gap, and L04 serves row 4. The addresses of the bus spots add 1 from index 3 on to reach the
 * right city again: 13101 + 3 + 1 = 13105.
 */
export const busLines: BusLine[] = grid
  .filter((_, row) => row !== 3)
  .map((row, index) => {
    const line = String(index + 1).padStart(2, '0');
    return {
      id: `L${line}`,
      name: `見本${line}`,
      stops: row.map((place, stop) => ({
        id: `B${line}${String(stop + 1).padStart(2, '0')}`,
        name: `${place.name}北`,
        ...moved(place, 250, 0),
      })),
    };
  });

/**
 * The city must be one of the list and its code must begin with that of its prefecture; an unknown
 * code throws.
 */
export const addressIn = (city: string, block: number): string => {
  const prefecture = prefectures.find(({ code }) => city.startsWith(code))!;
  return `${prefecture.name}${cities.find(({ code }) => code === city)!.name}見本町${block}丁目`;
};

const spotAddress = (city: string, block: number) => `日本、〒100-0001 ${addressIn(city, block)}`;

/** What the free search finds: stations, bus stops, parks, and one place far from everything. */
export const spots: Spot[] = [
  ...grid.flatMap((row, index) =>
    row.map(({ name, lat, lon }, column) => ({
      name: `${name}駅`,
      kind: 'station' as const,
      address: spotAddress(String(13101 + index), column + 1),
      prefecture: '13',
      lat,
      lon,
    })),
  ),
  ...busLines.flatMap(({ stops }, index) =>
    stops.map(({ name, lat, lon }, stop) => ({
      name,
      kind: 'bus' as const,
      address: spotAddress(String(13101 + index + (index < 3 ? 0 : 1)), stop + 1),
      prefecture: '13',
      lat,
      lon,
    })),
  ),
  ...grid
    .flat()
    .slice(0, 29)
    .map((place, index) => ({
      name: `見本公園${index + 1}`,
      kind: 'other' as const,
      address: spotAddress(String(13101 + Math.floor(index / 8)), (index % 8) + 1),
      prefecture: '13',
      ...moved(place, 300, 300),
    })),
  {
    name: '見本山荘',
    kind: 'other',
    address: spotAddress('01101', 1),
    prefecture: '01',
    ...centreOf('01'),
  },
];
