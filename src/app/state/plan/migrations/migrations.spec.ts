/*
 * Sends old stored plans through whole chains of migration steps and compares the outcome with the
 * present form. The builders at the top make records with old codes, labels and field names,
 * partly derived from the current tables. The first two groups of tests cover working adults and
 * students from their oldest forms on; the last covers the shared step alone.
 */
import type { JokenConstants } from '@app/core/constants/joken';
import { SocietyJokenConstants, StudentJokenConstants } from '@app/core/constants/joken';
import type { Joken, SearchPlan } from '@app/core/model/search-plan';
import { CommonSearchMigrationService } from './common-search-migration.service';
import type { OldSocietyPlan, OldStudentPlan } from './old-plans';
import { SocietySearchMigrationService } from './society-search-migration.service';
import { StudentSearchMigrationService } from './student-search-migration.service';

/**
 * Created directly, without Angular's test bed, and shared by all tests below.
 */
const common = new CommonSearchMigrationService();
const society = new SocietySearchMigrationService();
const student = new StudentSearchMigrationService();

// The chains of steps as stored plans go through them.
const fromSocietyV1 = (plan: OldSocietyPlan) =>
  society.v3ToV4Migration(common.v3ToV4Migration(society.v1ToV3Migration(plan)));
/**
 * The order matters: the students' own step first produces the third form, the shared step works
 * on that, and the students' last step finishes it.
 */
const fromStudentV2 = (plans: OldStudentPlan[]) =>
  student.v3ToV4Migration(common.v3ToV4Migration(student.v2ToV3Migration(plans)));
/**
 * The first form needs just one step more, so this chain runs into the one above.
 */
const fromStudentV1 = (plans: OldStudentPlan[]) => fromStudentV2(student.v1ToV2Migration(plans));

/** Conditions as they used to be: other labels, structures and preferences in another order. */
const oldJoken = (table: JokenConstants, preferences: Record<string, number>): Joken => {
  // The copy is essential: the changes below would otherwise alter the constants that the code and
  // the expectations also use.
  const kihon = structuredClone([...table.kihonn]);
  // Reversed so that the migration has an order to restore.
  kihon[table.tatekouzouIndex].ITEM_LIST[0].ITEM.reverse();
  for (const index of [table.mensekiFromIndex, table.mensekiToIndex]) {
    for (const item of kihon[index].ITEM_LIST[0].ITEM) {
      // Puts the old entity back into the label; a label without the sign stays as it is.
      item.NAME = [item.NAME[0].replace('㎡', 'm&sup2;')];
    }
  }
  // The preferences appear in the order in which the caller wrote them, which lets a test check
  // that they are sorted later.
  return [
    kihon,
    Object.entries(preferences).map(([code, SELECTED]) => ({
      CD: [code],
      NAME: [`old name of ${code}`],
      SELECTED,
    })),
  ];
};

/**
 * The station code is the line code followed by the station: line('1301', '01') yields 130101 with
 * the name 01駅.
 */
const line = (code: string, ...stations: string[]) => ({
  ensen_cd: code,
  ensen_nm: `${code}号線`,
  eki: stations.map((station) => ({ eki_cd: code + station, eki_nm: `${station}駅` })),
});

/**
 * Has no trace id, so a goal using it must end with null, while the society plan adds the id 7 for
 * its area.
 */
const place = {
  name: '青葉台駅',
  icon_type: 'station',
  address: '東京都青葉区',
  ken: '13',
  ken_nm: '東京都',
  lat: '35.66',
  lon: '139.7',
};

const rest = {
  PRICEFROM: 50_000,
  PRICETO: 90_000,
  PRICEOPT: { kanrihi: false },
  COMPARISON_CONF: { NO_DISPLAY_CODE: ['O39'] },
  BUKKEN_FAV: [
    {
      MARVO_BUKKENCD: '1301000010',
      TYPE: 'eki',
      Comparsion_Order: 1,
      DROP_FLG: false,
      UPDATE_TIME: 5,
    },
  ],
};

/**
 * TERM is empty on purpose, so the 30 minutes have to come from TRAIN_ACT_TIME. The number of
 * changes is text, as it was stored.
 */
const commute = {
  TYPE: 'eki',
  TERM: '',
  TRAIN_ACT_TIME: 30,
  RIDE_CHANGE_COUNT: '1',
  NEAREST_VALKEN_CD: '22001',
  NEAREST_KEN_ENSENEKI_CD: '130101',
  NEAREST_STATION: '青葉台駅',
  NEAREST_ENSEN: '一号線',
} as const;

/**
 * All three kinds of area are filled in at once and only TYPE tells which one counts, so the tests
 * can show that the other two are ignored.
 */
const societyPlan = (type: 'eki' | 'town' | 'keyword'): OldSocietyPlan => ({
  ...rest,
  ID: 'society',
  KEN: '13',
  PRICETO: 220_000,
  JOKEN: oldJoken(SocietyJokenConstants, { I02: 2, O39: 1 }),
  AREA_SETTING: {
    TYPE: type,
    ENSEN: [line('1301', '01')],
    SHIKU: [{ shiku_cd: '13101', shiku_nm: '青葉区', lat: '35.6', lon: '139.7' }],
    PLACE: { ...place, trace_id: 7 },
    LATMAX: 36,
    LONMAX: 140,
    LATMIN: 35,
    LONMIN: 139,
    CENTER_LAT: 35.5,
    CENTER_LON: 139.5,
    ZOOM: 15,
  },
  GOAL: {
    ...commute,
    PLACE: place,
    SCALE: '16',
    ENSEN: [line('1301', '01', '02', '03'), line('1302', '01', '02', '03')],
  },
});

/**
 * Unlike in the society plan, the commute lies at the top level and the school's values are
 * wrapped in lists. The changes are spread last and so replace any field; X99 stands for a code
 * that the tables do not know.
 */
const studentPlan = (changes: Partial<OldStudentPlan>): OldStudentPlan => ({
  ...rest,
  ...commute,
  ID: 'student',
  NAME: '春の部屋',
  KEN: ['13'],
  PRICEFROM: 15_000,
  PRICETO: 125_000,
  JOKEN: oldJoken(StudentJokenConstants, { O39: 0, C08: 2, I02: 1, X99: 0 }),
  SCHOOL: {
    AC_ID: ['1001'],
    CAMPUS_ID: ['01'],
    NAME: ['見本大学'],
    CAMPUS: ['青葉キャンパス'],
    ADDR: ['東京都青葉区'],
    KEN_CODE: ['13'],
    LAT: ['35.66'],
    LON: ['139.7'],
    TRAFFIC_LIST: [
      {
        TRAFFIC: [
          {
            VALKEN_CD: ['22001'],
            KEN_ENSENEKI_CD: ['130101'],
            EKI_NM: ['青葉台'],
            ENSEN_CD: ['1301'],
            ENSEN_NM: ['一号線'],
          },
        ],
      },
    ],
  },
  TRAINTYPE: 'recommend',
  ENSEN: [line('1301', '01')],
  ZOOM: '15',
  ...changes,
});

/**
 * Reads the names of one basic group, addressed by its index in the table.
 */
const labels = ([kihon]: Joken, index: number) =>
  kihon[index].ITEM_LIST[0].ITEM.map((item) => item.NAME[0]);
/**
 * Reduces the preferences to pairs of code and state, which shows order and selection together.
 */
const preferences = ([, kodawari]: Joken) => kodawari.map((item) => [item.CD[0], item.SELECTED]);

describe('plans of working adults, first form', () => {
  it.each([
    [
      'eki',
      {
        planEkiRosen: {
          areaCd: '0',
          kenCd: '13',
          type: 'list',
          selectEnsen: [
            {
              ensenCd: '1301',
              ensenNm: '1301号線',
              type: 'list',
              selectEki: [{ ekiCd: '130101', ekiNm: '01駅' }],
            },
          ],
        },
      },
    ],
    [
      'town',
      {
        planShiku: {
          areaCd: '0',
          kenCd: '13',
          selectShiku: [
            {
              kenCd: '13',
              shikuCd: '13101',
              shikuNm: '青葉区',
              lat: '35.6',
              lon: '139.7',
              selectTown: [],
            },
          ],
        },
      },
    ],
    [
      'keyword',
      {
        planFreeWord: {
          inputWord: '',
          selectPlace: {
            NAME: '青葉台駅',
            ICON_TYPE: 'station',
            ADDRESS: '東京都青葉区',
            KEN: '13',
            KEN_NM: '東京都',
            LAT: '35.66',
            LON: '139.7',
            TRACE_ID: 7,
          },
          latMax: 36,
          lonMax: 140,
          latMin: 35,
          lonMin: 139,
          centerLat: 35.5,
          centerLon: 139.5,
          zoom: 15,
        },
      },
    ],
  ] as const)('keep their area by %s beside the commute', (type, area) => {
    const [plan] = fromSocietyV1(societyPlan(type));
    // The three areas are expected to be null before the one under test is spread over them, so a
    // second area would fail the test. The stored upper rent of 220,000 comes out as 340,000,
    // while the lower rent of 50,000 is kept.
    expect(plan).toMatchObject({
      id: 'society',
      planNumber: 1,
      planName: '',
      planEkiRosen: null,
      planShiku: null,
      planFreeWord: null,
      ...area,
      favId: [{ bukkenId: '1301000010', roomId: null, comparsionOrder: 1, updateTime: 5 }],
      priceFrom: 50_000,
      priceTo: 340_000,
      priceOpt: { kanrihi: false },
      comparisonConf: { NO_DISPLAY_CODE: ['O39'] },
    });
    const [goal, empty] = plan.planRepeatPlace!.goalSettings;
    // Each step leaves its mark here: 30 comes from the fallback for the term, 1 from the text
    // '1', and the name 青葉台 has lost its suffix.
    expect(goal).toMatchObject({
      place: { NAME: '青葉台駅', TRACE_ID: null },
      term: 30,
      time: '30',
      rideChangeCount: 1,
      goalEkiList: [{ valkenCd: '22001', ekiName: '青葉台' }],
      scale: 16,
    });
    // The stations of both lines end up in one flat list, first by line and then by station, each
    // with the code of its line.
    expect(goal.ekiList.map((eki) => [eki.ensenCd, eki.ekiCd, eki.ekiName])).toEqual([
      ...['01', '02', '03'].map((eki) => ['1301', `1301${eki}`, eki]),
      ...['01', '02', '03'].map((eki) => ['1302', `1302${eki}`, eki]),
    ]);
    expect(empty).toMatchObject({ place: null, term: null, ekiList: [] });
  });

  it('get the present conditions', () => {
    const [{ joken }] = fromSocietyV1(societyPlan('eki'));
    const { tatekouzouIndex, mensekiFromIndex } = SocietyJokenConstants;
    // The fixture held these in reverse, so this order proves the sorting.
    expect(labels(joken!, tatekouzouIndex)).toEqual(['木造', '鉄骨系', '鉄筋系', 'その他']);
    expect(labels(joken!, mensekiFromIndex)[1]).toBe('15㎡以上');
    // I02 has become I14 and is still a must.
    expect(preferences(joken!)).toEqual([
      ['I14', 2],
      ['O39', 1],
    ]);
    expect(joken![1][1].NAME).toEqual(['スーパーからの近さ(400m以内)']);
  });

  it('have no stations for a goal that is not reached by train', () => {
    const old = societyPlan('eki');
    // TERM is 10 here and wins over the 30 in TRAIN_ACT_TIME. The lines remain in the record, yet
    // no station may be taken from them.
    const walk = { ...old, GOAL: { ...old.GOAL!, TYPE: 'walk' as const, TERM: 10 } };
    expect(fromSocietyV1(walk)[0].planRepeatPlace!.goalSettings[0]).toMatchObject({
      term: 10,
      ekiList: [],
      goalEkiList: [],
    });
  });

  it('survive missing parts', () => {
    const { ID, KEN, PRICEFROM, PRICETO, PRICEOPT, COMPARISON_CONF } = societyPlan('eki');
    // Has neither conditions, area, goal nor favourites; the conditions must then equal those of
    // the current table.
    const bare = { ID, KEN, PRICEFROM, PRICETO, PRICEOPT, COMPARISON_CONF };
    const [plan] = fromSocietyV1(bare);
    expect(plan).toMatchObject({ planEkiRosen: null, planRepeatPlace: null, favId: [] });
    expect(plan.joken).toEqual([SocietyJokenConstants.kihonn, SocietyJokenConstants.kodawari]);
  });
});

describe('plans of students, first and second form', () => {
  it('become a commute to the school, or stations that were chosen', () => {
    // The first two plans have no prefecture of their own, yet the second must end with kenCd 13,
    // the code its school carries. The second differs from the first by TRAINTYPE alone, which
    // turns the commute into chosen stations. The third is not by train, so its 20 minutes count
    // and its goal has no stations.
    const plans = fromStudentV1([
      studentPlan({ KEN: null }),
      studentPlan({ KEN: null, TRAINTYPE: 'ensenSelect' }),
      studentPlan({ TYPE: 'bicycle', TRAINTYPE: undefined, TERM: 20 }),
    ]);
    // Plans are numbered by their place in the list. The stored rents of 15,000 and 125,000 become
    // 0 and 340,000.
    expect(plans).toMatchObject([
      {
        planNumber: 1,
        planName: '春の部屋',
        priceFrom: 0,
        priceTo: 340_000,
        schoolInfo: {
          schoolId: '1001',
          schoolNm: '見本大学',
          campusNm: '青葉キャンパス',
          schoolFlg: true,
          place: { NAME: '見本大学青葉キャンパス', KEN: '13', TRACE_ID: null },
          nearestStation: [{ valkenCd: '22001', ekiCd: '130101', ekiName: '青葉台' }],
        },
        planEkiRosen: null,
        planRepeatPlace: {
          goalSettings: [
            { term: 30, type: 'eki', rideChangeCount: 1, goalEkiList: [{ ekiName: '青葉台' }] },
            { place: null },
          ],
        },
      },
      {
        planNumber: 2,
        planEkiRosen: { areaCd: '0', kenCd: '13', selectEnsen: [{ ensenCd: '1301' }] },
        planRepeatPlace: null,
      },
      { planNumber: 3, planRepeatPlace: { goalSettings: [{ term: 20, goalEkiList: [] }, {}] } },
    ]);
  });

  it('get the preferences they lack, and keep those they have', () => {
    // The unknown X99 comes first and the known codes follow in a fixed order. O25, C32 and O20
    // were not in the record and are added unselected, while C08 keeps its 2 and the former I02
    // its 1.
    const expected = [
      ['X99', 0],
      ['O39', 0],
      ['O25', 0],
      ['I14', 1],
      ['C08', 2],
      ['C32', 0],
      ['O20', 0],
    ];
    const plans = [studentPlan({})];
    expect(preferences(fromStudentV2(plans)[0].joken!)).toEqual(expected);
    // Starting from the first form adds one more preference, O41, after all the others. Both
    // chains are given the same array, so a step that altered it would affect this second run.
    expect(preferences(fromStudentV1(plans)[0].joken!)).toEqual([...expected, ['O41', 0]]);
  });
});

describe('plans of the third form', () => {
  // The name 駅前駅 has the suffix character at both ends, to show that only the last one is removed.
  const goal = (rideChangeCount: unknown, type = 'eki') => ({
    type,
    rideChangeCount,
    ekiList: [{ ekiName: '駅前駅' }],
    goalEkiList: [{ ekiName: '青葉台' }],
  });
  const plan = (changes: object) => ({ priceFrom: 15_000, priceTo: 125_000, ...changes });
  // The plans are fragments with just the fields a test needs, hence the cast.
  const migrate = (...plans: object[]) => common.v3ToV4Migration(plans as SearchPlan[]);

  it.each([
    ['1', 1],
    ['3', null],
    ['', null],
    [2, 2],
    [null, null],
  ])('turn %j changes of train into %j', (stored, expected) => {
    // The second goal also holds the text '3', but by car it must come through exactly as it was.
    const commuting = plan({ planRepeatPlace: { goalSettings: [goal(stored), goal('3', 'car')] } });
    const [byTrain, byCar] = migrate(commuting)[0].planRepeatPlace!.goalSettings;
    expect(byTrain.rideChangeCount).toBe(expected);
    expect(byTrain.ekiList[0].ekiName).toBe('駅前');
    expect(byCar).toEqual(goal('3', 'car'));
  });
});
