/*
 * Runs stored plans of several versions and modes through the real conversion steps and checks the
 * form that comes out. Only the migration of favourites is replaced by a mock, which shows whether
 * a conversion was started at all. The cases cover whole chains of steps, lists with unusable
 * entries, and records for which no step applies.
 */
import { TestBed } from '@angular/core/testing';
import type { AppMode } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import { FavMigrationService } from './fav-migration.service';
import { planV3, societyV1, studentV1, studentV2 } from './old-records.fixture';
import { StoredPlansMigrationService } from './stored-plans-migration.service';

const stations = { kenCd: '13', areaCd: '0', type: 'list' };
const trainGoal = { type: 'eki', term: 30, rideChangeCount: null };

describe('StoredPlansMigrationService', () => {
  const favMigration = vi.fn();
  // The fixtures are shared between cases, so each run gets a deep copy and a step that changes
  // its input can't spoil the next case. The cast lets old forms and plain nonsense through the
  // type check.
  const migrate = (mode: AppMode, version: string, data: unknown) =>
    TestBed.inject(StoredPlansMigrationService).migrate(mode, {
      version,
      data: structuredClone(data) as SearchPlan[],
    });

  beforeEach(() => {
    // The mock lives as long as the describe block; without clearing, calls from earlier cases
    // would count in the checks for one call or none.
    favMigration.mockClear();
    TestBed.configureTestingModule({
      providers: [{ provide: FavMigrationService, useValue: { favMigration } }],
    });
  });

  // The V3 rows show what a mode adds to the common step. A couple has only that step and keeps
  // 15,000 to 220,000, while a student's 15,000 to 125,000 becomes 0 to 340,000 and a working
  // adult's 60,000 to 220,000 keeps its lower end and gets 340,000 as the upper one.
  it.each<[AppMode, string, unknown, object]>([
    [
      'society',
      'V1',
      societyV1,
      {
        planShiku: { selectShiku: [{ shikuCd: '13101' }] },
        planRepeatPlace: { goalSettings: [{ ...trainGoal, place: { NAME: '見本商事' } }, {}] },
        favId: [{ bukkenId: '1301000010' }],
        priceFrom: 50_000,
        priceTo: 340_000,
      },
    ],
    ['society', 'V3', planV3(60_000, 220_000), { priceFrom: 60_000, priceTo: 340_000 }],
    [
      'student',
      'V1',
      studentV1,
      {
        planName: '大学の近く',
        schoolInfo: { schoolId: '1001', place: { NAME: '見本大学青葉校舎' } },
        planEkiRosen: stations,
        planRepeatPlace: null,
        priceFrom: 0,
        priceTo: 340_000,
      },
    ],
    [
      'student',
      'V2',
      studentV2,
      {
        planEkiRosen: null,
        planRepeatPlace: {
          goalSettings: [{ ...trainGoal, goalEkiList: [{ ekiName: '桜町' }] }, {}],
        },
        priceFrom: 0,
      },
    ],
    [
      'student',
      'V2',
      [{ ...studentV2[0], SCHOOL: null, TYPE: 'walk', TRAINTYPE: undefined }],
      {
        schoolInfo: { place: { NAME: '桜町駅' } },
        planRepeatPlace: {
          goalSettings: [{ type: 'eki', goalEkiList: [{ ekiName: '桜町' }] }, {}],
        },
      },
    ],
    ['student', 'V3', planV3(15_000, 125_000), { priceFrom: 0, priceTo: 340_000 }],
    [
      'couple',
      'V3',
      planV3(15_000, 220_000),
      {
        planEkiRosen: stations,
        planRepeatPlace: {
          goalSettings: [{ rideChangeCount: 1, ekiList: [{ ekiName: '青葉台' }] }],
        },
        priceFrom: 15_000,
        priceTo: 220_000,
      },
    ],
  ])('brings plans of %s from %s into the present form', (mode, version, data, expected) => {
    const plans = migrate(mode, version, data);
    expect(plans).toHaveLength(1);
    expect(plans?.[0]).toMatchObject({ id: 'old-plan', planNumber: 1, newPushFlg: 1, ...expected });
    // Once for a whole run, however many steps the plan goes through.
    expect(favMigration).toHaveBeenCalledOnce();
  });

  it('leaves out a plan that cannot be read, and no other', () => {
    const [old] = studentV2 as object[];
    // Of these six entries, null and 7 are dropped because they are no records, and two of the
    // four records fail the trial conversion that each gets alone.
    const plans = migrate('student', 'V2', [
      null,
      { ...old, NEAREST_STATION: null },
      { SCHOOL: {} },
      { ...old, SCHOOL: null, NEAREST_VALKEN_CD: null },
      7,
      old,
    ]);
    // The survivors are converted again together, so their numbers run 1, 2 without gaps for what
    // was left out.
    expect(plans).toMatchObject([
      {
        planNumber: 1,
        planRepeatPlace: { goalSettings: [{ goalEkiList: [{ ekiName: '' }] }, {}] },
      },
      { planNumber: 2 },
    ]);
    // An object with a key 0 is no list, so there is nothing to convert.
    expect(migrate('student', 'V2', { 0: old })).toBeNull();
  });

  // No step starts from V4 or V9, so those plans pass through; null is returned before a step is
  // even looked for. In neither case may the favourites be touched.
  it.each([
    ['V4', planV3(15_000, 125_000)],
    ['V9', [{ id: 'from the future' }]],
    ['V3', null],
  ])('hands out %s records of other forms as they are', (version, data) => {
    expect(migrate('student', version, data)).toEqual(data);
    expect(favMigration).not.toHaveBeenCalled();
  });
});
