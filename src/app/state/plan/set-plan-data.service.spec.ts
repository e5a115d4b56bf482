/*
 * Checks which request SetPlanDataService builds from a plan and its area, without any network. A
 * fake StudentApiFacadeService stores the parameters it is handed in `sent` and answers at once,
 * so a test can compare them as soon as it has subscribed. The fixtures hold places under the
 * upper-case names of the app, while the expected values use the names that the request carries.
 * Nested values travel as JSON text, which is why several tests parse them before comparing.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import type { RequestParameters } from '@app/core/api/parameters';
import { StudentApiFacadeService } from '@app/core/api/student-api-facade.service';
import type { PlanArea, PlanData } from '@app/core/model/plan-upload';
import type {
  GoalSetting,
  PlaceRecord,
  PlanEkiRosen,
  PlanFreeWord,
  PlanSchoolInfo,
} from '@app/core/model/search-plan';
import { SetPlanDataService } from './set-plan-data.service';

/**
 * The empty name, the null joken and shareId and the two empty lists are there to be left out: the
 * first test expects none of them in the request.
 */
const plan: PlanData = {
  uuid: 'user',
  pushId: 'device',
  osPlatform: 1,
  appVersion: '1.0.0',
  planId: 'plan',
  planName: '',
  planNo: 1,
  joken: null,
  newPushFlg: 0,
  priceFrom: '0',
  priceTo: '340000',
  priceOpt: { kanrihi: true },
  visitedId: [],
  shareId: null,
  favId: [],
};
const place: PlaceRecord = {
  NAME: '青葉台駅',
  ICON_TYPE: '1',
  ADDRESS: '東京都',
  KEN: '13',
  KEN_NM: '東京都',
  LAT: '35.6',
  LON: '139.7',
  TRACE_ID: null,
};
/**
 * The same place as it should arrive. It has no trace id, because only free words and goals add
 * one; a school's place goes without.
 */
const sentPlace = {
  name: '青葉台駅',
  iconType: '1',
  address: '東京都',
  ken: '13',
  kenNm: '東京都',
  lat: '35.6',
  lon: '139.7',
};
const goal: GoalSetting = {
  place,
  term: 30,
  type: 'walk',
  time: '30',
  rideChangeCount: null,
  ekiList: [],
  goalEkiList: [],
  scale: 16,
};
/**
 * Without a term a goal counts as an empty slot, so this one has to arrive as null and not vanish
 * from the list.
 */
const emptyGoal: GoalSetting = { ...goal, place: null, term: null, type: null, time: null };
const planEkiRosen: PlanEkiRosen = { kenCd: '13', areaCd: '3', type: 'list', selectEnsen: [] };

describe('SetPlanDataService', () => {
  let sent: RequestParameters | undefined;
  let service: SetPlanDataService;

  beforeEach(() => {
    // Cleared for each test, since undefined is how the tests recognise that nothing was sent.
    sent = undefined;
    const postJSONContent = (parameters: RequestParameters) => {
      sent = parameters;
      // `of` emits during the subscription, so no test has to wait for the reply.
      return of({ RETURN: '1' });
    };
    TestBed.configureTestingModule({
      providers: [{ provide: StudentApiFacadeService, useValue: { postJSONContent } }],
    });
    service = TestBed.inject(SetPlanDataService);
  });

  // Subscribes at once and returns the captured parameters. It gives undefined when the service
  // never reached the API.
  const upload = (area: PlanArea, changes: Partial<PlanData> = {}) => {
    service.setPlanData({ ...plan, ...changes }, area).subscribe();
    return sent;
  };

  it('leaves out what the plan lacks, but not that news are off', () => {
    expect(upload({ planEkiRosen })).toEqual({
      SERVICE: 'setPlanDataService',
      uid: 'user',
      pushId: 'device',
      planNo: 1,
      osPlatform: 1,
      appVersion: '1.0.0',
      planId: 'plan',
      newPushFlg: 0,
      price: '{"priceFrom":"0","priceTo":"340000","priceOpt":{"kanrihi":true}}',
      planEkiRosen: JSON.stringify(planEkiRosen),
    });
  });

  it('sends a favourite without its ids of room and building, and an unplaced one without order', () => {
    const favourite = {
      bukkenId: '1',
      type: 'eki',
      comparsionOrder: 0,
      dropFlg: false,
      updateTime: 5,
    };
    // The order 0 stands for a favourite without a place in the comparison and is expected as
    // null, while roomId and tatemonoId have to disappear.
    const favId = [{ ...favourite, roomId: 'R', tatemonoId: 'T' }];
    expect(JSON.parse(String(upload({ planEkiRosen }, { favId })?.['favoriteInfo']))).toEqual({
      favId: [{ ...favourite, comparsionOrder: null }],
    });
  });

  // The casts allow partial fixtures: members missing here, such as latMax, are undefined, and
  // JSON.stringify drops them from the text.
  const planFreeWord = { inputWord: null, selectPlace: place, zoom: 16 } as PlanFreeWord;
  const schoolInfo = { schoolId: '1', place, nearestStation: null } as PlanSchoolInfo;
  // The goal by foot has rideChangeCount and both station lists in its fixture, yet none of them
  // is expected here; only the type 'eki' sends them.
  const walk = { place: { ...sentPlace, traceId: null }, term: 30, type: 'walk', scale: 16 };

  it.each<[string, PlanArea, Record<string, object>]>([
    [
      'a drawn area',
      { planFreeWord: { data: planFreeWord, traceRange: null } },
      {
        planFreeWord: {
          inputWord: null,
          selectPlace: { ...sentPlace, traceId: null, traceRangeList: null },
          zoom: 16,
        },
      },
    ],
    [
      'goals, an empty one included',
      { planRepeatPlace: { goalSettings: [goal, emptyGoal] } },
      { planRepeatPlace: { goalSettings: [walk, null] } },
    ],
    [
      'a goal by train',
      { planRepeatPlace: { goalSettings: [{ ...goal, type: 'eki', rideChangeCount: 1 }] } },
      {
        planRepeatPlace: {
          goalSettings: [
            { ...walk, type: 'eki', rideChangeCount: 1, ekiList: [], goalEkiList: [] },
          ],
        },
      },
    ],
    [
      'a school with the way to it',
      { schoolInfo, planEkiRosen, planRepeatPlace: null },
      { schoolInfo: { schoolId: '1', place: sentPlace, nearestStation: null }, planEkiRosen },
    ],
  ])('sends %s under the names of the server', (_, area, expected) => {
    // Keeps the parameters that hold a JSON object, which for these plans are the area's. The
    // price is such an object too, but the first test covers it, so it is excluded by name.
    const records = Object.entries(upload(area) ?? {}).filter(
      ([name, value]) => name !== 'price' && String(value).startsWith('{'),
    );
    expect(
      Object.fromEntries(records.map(([name, value]) => [name, JSON.parse(String(value))])),
    ).toEqual(expected);
  });

  it('sends nothing for a plan without an area', () => {
    // The returned observable completes without a call to the API, so `sent` keeps the undefined
    // of the set-up.
    expect(upload({})).toBeUndefined();
  });

  it('deletes all plans when none is named', () => {
    service.deletePlanData({ uuid: 'user', pushId: 'device' }).subscribe();
    expect(sent).toEqual({ SERVICE: 'setPlanDataService', uid: 'user', pushId: 'device' });
  });
});
