/** The regions in the order of their picker. */
export const AreaConstants = [
  { area_cd: '0', area_nm: '関東' },
  { area_cd: '1', area_nm: '北海道・東北' },
  { area_cd: '2', area_nm: '甲信越・北陸' },
  { area_cd: '3', area_nm: '東海' },
  { area_cd: '4', area_nm: '近畿' },
  { area_cd: '5', area_nm: '四国' },
  { area_cd: '6', area_nm: '中国' },
  { area_cd: '7', area_nm: '九州・沖縄' },
] as const;

/** A prefecture with the centre of its map and the prefectures that border it. */
export interface PrefectureEntry {
  /** Two-digit code of JIS X 0401. */
  readonly ken_cd: string;
  /**
   * Full name with its ending 都, 道, 府 or 県. An address is also searched for the first two
   * characters alone, so these must stay distinct among all entries: 神奈 for 神奈川県, 京都 for 京都府.
   */
  readonly ken_nm: string;
  /**
   * Degrees north as decimal text, from about 26.2 for Okinawa to 43.3 for Hokkaido. It has to
   * become a number before anything is calculated with it.
   */
  readonly lat: string;
  readonly lon: string;
  /**
   * Codes in the form of `ken_cd`, without the prefecture's own. Some pairs face each other across
   * water, such as 28 and 36. Each border is written down on both sides, so a change to one entry
   * needs the same change in the other. Empty for 01 and 47.
   */
  readonly neighboring_cd: readonly string[];
}

/**
 * Ties a region to its prefectures. Match it with `AreaConstants` by code and not by position:
 * that list begins with "0", while the one below begins with "1".
 */
export interface AreaPrefectures {
  /** Region code, "0" to "7". */
  readonly area_cd: string;
  /**
   * Not sorted by code: region "0" begins with 13, and region "4" with 27.
   */
  readonly pref_data: readonly PrefectureEntry[];
}

/**
 * Keeps the table below to one line for most entries. All arguments but the last are plain
 * strings, so the compiler won't notice a latitude and longitude that have changed places. Without
 * a last argument the prefecture has no neighbours.
 */
const prefecture = (
  ken_cd: string,
  ken_nm: string,
  lat: string,
  lon: string,
  neighboring_cd: string[] = [],
): PrefectureEntry => ({ ken_cd, ken_nm, lat, lon, neighboring_cd });

/**
 * The 47 prefectures by region. The order is the one on screen, and it decides which prefecture
 * an address belongs to when the names of two occur in it.
 */
export const AreaPrefectureConstants: readonly AreaPrefectures[] = [
  {
    area_cd: '1',
    pref_data: [
      prefecture('01', '北海道', '43.30271951', '142.129506854'),
      prefecture('02', '青森県', '40.7909485464', '140.8766519229', ['03', '05']),
      prefecture('03', '岩手県', '39.6475823057', '141.418252497', ['02', '04', '05']),
      prefecture('04', '宮城県', '38.3247892544', '140.9396060997', ['03', '05', '06', '07']),
      prefecture('05', '秋田県', '39.8059845357', '140.2989757354', ['02', '03', '04', '06']),
      prefecture('06', '山形県', '38.4639002601', '140.1745583165', ['04', '05', '07', '15']),
      prefecture('07', '福島県', '37.390488193', '140.3420963392', [
        '04',
        '06',
        '08',
        '09',
        '10',
        '15',
      ]),
    ],
  },
  {
    area_cd: '0',
    pref_data: [
      prefecture('13', '東京都', '35.689551', '139.691778', ['11', '12', '14', '19']),
      prefecture('14', '神奈川県', '35.4185139966', '139.4376881152', ['12', '13', '19', '22']),
      prefecture('11', '埼玉県', '35.9710836971', '139.491920756', [
        '08',
        '09',
        '10',
        '12',
        '13',
        '19',
        '20',
      ]),
      prefecture('12', '千葉県', '35.5777341316', '140.205383203', ['08', '11', '13', '14']),
      prefecture('08', '茨城県', '36.2094985041', '140.2683399105', ['07', '09', '11', '12']),
      prefecture('09', '栃木県', '36.5794352736', '139.9122190162', ['07', '08', '10', '11']),
      prefecture('10', '群馬県', '36.3985230668', '139.0557486606', ['07', '09', '11', '15', '20']),
    ],
  },
  {
    area_cd: '2',
    pref_data: [
      prefecture('15', '新潟県', '37.6306628749', '138.9438051021', ['06', '07', '10', '16', '20']),
      prefecture('16', '富山県', '36.7419018234', '137.2281211781', ['15', '17', '20', '21']),
      prefecture('17', '石川県', '36.8145018173', '136.7526327555', ['16', '18', '21']),
      prefecture('18', '福井県', '35.8392080687', '136.1082496383', ['17', '21', '25', '26']),
      prefecture('19', '山梨県', '35.5826076025', '138.6826101669', ['11', '13', '14', '20', '22']),
      prefecture('20', '長野県', '36.106824063', '138.0744236824', [
        '10',
        '11',
        '15',
        '16',
        '19',
        '21',
        '22',
        '23',
      ]),
    ],
  },
  {
    area_cd: '3',
    pref_data: [
      prefecture('23', '愛知県', '35.0858060637', '136.9988475734', ['20', '21', '22', '24']),
      prefecture('21', '岐阜県', '35.5087238876', '136.9044025426', [
        '16',
        '17',
        '18',
        '20',
        '23',
        '24',
        '25',
      ]),
      prefecture('22', '静岡県', '34.9127627826', '138.423757015', ['14', '19', '20', '23']),
      prefecture('24', '三重県', '34.5807026682', '136.4759925857', [
        '21',
        '23',
        '25',
        '26',
        '29',
        '30',
      ]),
    ],
  },
  {
    area_cd: '4',
    pref_data: [
      prefecture('27', '大阪府', '34.6285894959', '135.5093552101', ['26', '28', '29', '30']),
      prefecture('28', '兵庫県', '34.8769293532', '134.9335297035', ['26', '27', '31', '33', '36']),
      prefecture('26', '京都府', '35.0466907898', '135.6437562', [
        '18',
        '24',
        '25',
        '27',
        '28',
        '29',
      ]),
      prefecture('25', '滋賀県', '35.1432530934', '136.1401709748', ['18', '21', '24', '26']),
      prefecture('29', '奈良県', '34.4668396038', '135.8195571139', ['24', '26', '27', '30']),
      prefecture('30', '和歌山県', '33.9460562974', '135.4449000128', ['24', '27', '29']),
    ],
  },
  {
    area_cd: '5',
    pref_data: [
      prefecture('36', '徳島県', '33.9893842146', '134.3739337788', ['28', '37', '38', '39']),
      prefecture('37', '香川県', '34.282366147', '133.9536617815', ['33', '36', '38']),
      prefecture('38', '愛媛県', '33.6361164119', '132.8066262402', ['34', '36', '37', '39']),
      prefecture('39', '高知県', '33.4264720506', '133.4654356348', ['36', '38']),
    ],
  },
  {
    area_cd: '6',
    pref_data: [
      prefecture('31', '鳥取県', '35.3920567344', '133.7344817418', ['28', '32', '33', '34']),
      prefecture('32', '島根県', '35.2430848175', '132.6424171925', ['31', '34', '35']),
      prefecture('33', '岡山県', '34.8172993065', '133.8704292931', ['28', '31', '34', '37']),
      prefecture('34', '広島県', '34.4584685307', '132.6775443432', ['31', '32', '33', '35', '38']),
      prefecture('35', '山口県', '34.0980171102', '131.7084599357', ['32', '34', '40']),
    ],
  },
  {
    area_cd: '7',
    pref_data: [
      prefecture('40', '福岡県', '33.5928641709', '130.6502369038', ['35', '41', '43', '44']),
      prefecture('41', '佐賀県', '33.2676528224', '130.1778042495', ['40', '42']),
      prefecture('42', '長崎県', '33.0892156368', '129.7292558895', ['41']),
      prefecture('43', '熊本県', '32.6679877079', '130.7508366603', ['40', '44', '45', '46']),
      prefecture('44', '大分県', '33.2944060886', '131.4815608353', ['40', '43', '45']),
      prefecture('45', '宮崎県', '32.1854730292', '131.3185666101', ['43', '44', '46']),
      prefecture('46', '鹿児島県', '31.4354581', '130.6271868', ['43', '45']),
      prefecture('47', '沖縄県', '26.1529731019', '127.4866535958'),
    ],
  },
];

/**
 * Flattened once, when the module loads, and in the order of the table. The lookups by code and by
 * address both take the first hit here. Region "0" has to stay ahead of region "4": 東京都 contains
 * 京都, so a search for two characters would otherwise take Tokyo for Kyoto.
 */
const prefectures = AreaPrefectureConstants.flatMap(({ pref_data }) => pref_data);

/**
 * Compares codes as text, so "01" finds Hokkaido while "1" finds nothing. An unknown code gives
 * undefined, which `withNeighbours` drops from its result.
 */
export const findPrefecture = (kenCd: string): PrefectureEntry | undefined =>
  prefectures.find(({ ken_cd }) => ken_cd === kenCd);

/** Region of a prefecture. */
export const regionOf = (kenCd: string): string | undefined =>
  AreaPrefectureConstants.find(({ pref_data }) => pref_data.some(({ ken_cd }) => ken_cd === kenCd))
    ?.area_cd;

/** A prefecture and those around it. */
export const withNeighbours = (prefecture: PrefectureEntry): PrefectureEntry[] => [
  prefecture,
  ...prefecture.neighboring_cd.flatMap((code) => findPrefecture(code) ?? []),
];

/**
 * Both groups are optional, so the pattern fits every address and may match nothing at all. From
 * "日本、〒100-0001 東京都千代田区" it takes everything before 東京都. The postal mark and the hyphen may be
 * absent, but the digits must be ASCII: a code in full-width digits stays in place.
 */
const countryAndPostalCode = /^(日本[、,\s]*)?(〒?\s*\d{3}-?\d{4}\s*)?/;

/**
 * The prefecture of an address. Cities, wards and towns may bear the names of other prefectures, so
 * the one that opens the address counts first.
 */
export const prefectureOfAddress = (address: string): PrefectureEntry | undefined => {
  // Without this step, an address that begins with the country or a postal code would never pass
  // the `startsWith` test below.
  const opening = address.replace(countryAndPostalCode, '');
  // The first pass wants the full name at the start. It gives 27 for 大阪府大阪市福島区, where the second
  // pass alone would stop at 福島 and give 07, which comes earlier in the table. The second pass
  // searches the whole address for two characters, so 東京千代田区 still gives 13 and 京都市北区 gives 26. An
  // address that names no prefecture, or an empty one, gives undefined.
  return (
    prefectures.find(({ ken_nm }) => opening.startsWith(ken_nm)) ??
    prefectures.find(({ ken_nm }) => address.includes(ken_nm.slice(0, 2)))
  );
};
