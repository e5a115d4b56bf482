/** Plans as earlier versions of the app stored them, shortened to one choice of each kind. */

const favourite = {
  MARVO_BUKKENCD: '1301000010',
  TYPE: 'eki',
  Comparsion_Order: 1,
  DROP_FLG: false,
  UPDATE_TIME: 1_500_000_000_000,
};

/**
 * The first list nests its choices in groups and has `SELECTED` as a list, the second is flat and
 * has a plain number, so a conversion meets both. The same object is part of every plan here: a
 * test that wants to change it has to work on a copy.
 */
const joken = [
  [
    {
      NAME: ['MENSEKIFROM'],
      DISP_NAME: ['面積'],
      ITEM_LIST: [{ ITEM: [{ CD: ['kt041'], NAME: ['20m&sup2;以上'], SELECTED: [1] }] }],
    },
  ],
  [
    { CD: ['I02'], NAME: ['収納スペース'], SELECTED: 2 },
    { CD: ['O39'], NAME: ['スーパーが近い'], SELECTED: 1 },
  ],
];

/**
 * Spread into the society and student plans. The spread is shallow, so they share the nested
 * objects.
 */
const common = {
  ID: 'old-plan',
  PRICEOPT: { kanrihi: true },
  COMPARISON_CONF: { NO_DISPLAY_CODE: ['B01'] },
  JOKEN: joken,
  BUKKEN_FAV: [favourite],
};

/**
 * The station names carry the ending 駅, while the student's `TRAFFIC` has 青葉台 without it.
 */
const lines = [
  {
    ensen_cd: '1301',
    ensen_nm: '青葉線',
    eki: [
      { eki_cd: '130101', eki_nm: '青葉台駅' },
      { eki_cd: '130102', eki_nm: '桜町駅' },
    ],
  },
];

/**
 * Numbers are kept as text here. A society plan has these members within `GOAL`, a student plan at
 * its top level. The nearest station, 130102, is the second one in `lines`.
 */
const byTrain = {
  TYPE: 'eki',
  TERM: '',
  TRAIN_ACT_TIME: '30',
  RIDE_CHANGE_COUNT: '3',
  NEAREST_VALKEN_CD: '00101',
  NEAREST_KEN_ENSENEKI_CD: '130102',
  NEAREST_STATION: '桜町駅',
  NEAREST_ENSEN: '青葉線',
};

/** A town to live in, and a way to work. */
export const societyV1 = [
  {
    ...common,
    KEN: '13',
    PRICEFROM: 50_000,
    PRICETO: 220_000,
    AREA_SETTING: {
      TYPE: 'town',
      SHIKU: [{ shiku_cd: '13101', shiku_nm: '桜川区', lat: '35.66', lon: '139.72' }],
    },
    GOAL: {
      ...byTrain,
      ENSEN: lines,
      SCALE: '14',
      PLACE: {
        name: '見本商事',
        icon_type: '1',
        address: '桜川区1',
        ken: '13',
        ken_nm: null,
        lat: '35.66',
        lon: '139.72',
      },
    },
  },
];

/**
 * Lacks `KEN` and `TRAINTYPE`, which the versions below add. The school's own station is 130101
 * and the nearest one 130102, so a test can tell which of them was read.
 */
const student = {
  ...common,
  ...byTrain,
  NAME: '大学の近く',
  PRICEFROM: 15_000,
  PRICETO: 125_000,
  ZOOM: '15',
  SCHOOL: {
    AC_ID: ['1001'],
    CAMPUS_ID: ['01'],
    NAME: ['見本大学'],
    CAMPUS: ['青葉校舎'],
    ADDR: ['青葉1'],
    KEN_CODE: ['13'],
    LAT: ['35.66'],
    LON: ['139.7'],
    TRAFFIC_LIST: [
      {
        TRAFFIC: [
          {
            VALKEN_CD: ['00101'],
            KEN_ENSENEKI_CD: ['130101'],
            EKI_NM: ['青葉台'],
            ENSEN_CD: ['1301'],
            ENSEN_NM: ['青葉線'],
          },
        ],
      },
    ],
  },
};

/** Without a prefecture of its own, and before supermarkets within 800 m could be asked for. */
export const studentV1 = [{ ...student, KEN: null, TRAINTYPE: 'ensenSelect', ENSEN: lines }];
/**
 * The prefecture is a list here and is read back as the text `'13'`. Unlike the first version, it
 * names no lines.
 */
export const studentV2 = [{ ...student, KEN: ['13'], TRAINTYPE: 'recommend' }];

/** Nearly the present form: only the rents' limits and what concerns stations differ. */
export const planV3 = (priceFrom: number, priceTo: number) => [
  {
    id: 'old-plan',
    planNumber: 1,
    planName: '駅の近く',
    schoolInfo: null,
    planEkiRosen: { kenCd: '13', areaCd: '0', selectEnsen: [] },
    planShiku: null,
    planFreeWord: null,
    planRepeatPlace: {
      goalSettings: [
        {
          place: null,
          term: 20,
          time: '20',
          type: 'eki',
          rideChangeCount: '1',
          scale: 14,
          ekiList: [{ ekiCd: '130101', ekiName: '青葉台駅' }],
          goalEkiList: [{ ekiCd: '130102', ekiName: '桜町' }],
        },
      ],
    },
    joken,
    newPushFlg: 1,
    visitedId: [],
    favId: [],
    shareId: [],
    priceFrom,
    priceTo,
    priceOpt: { kanrihi: false },
    comparisonConf: { NO_DISPLAY_CODE: [] },
  },
];
