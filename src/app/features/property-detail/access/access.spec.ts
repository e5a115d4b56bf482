/*
 * Runs the functions that describe the way from a room to the plan's goals on small hand-made
 * records, with no Angular set-up. It covers reading stations and durations from Japanese texts,
 * adding up minutes, choosing between a train route and another way, and listing the stations to
 * switch between. Two helpers build the room and the goal with just the fields that these
 * functions read.
 */
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { GoalSetting, SearchPlan } from '@app/core/model/search-plan';
import {
  creatDestinationAccessPrm,
  hourToMinute,
  totalTime,
  type TrainAccess,
} from './destination-access';
import { createChangeRouteSheet, createStationAccessInfo } from './station-access';

/**
 * Fills the first of the three station slots. The other two have no code and are dropped, so a
 * room made here has one station, or none if `code` is empty.
 */
const roomAt = (access: string | undefined, code = '1'): PropertyDetailModel =>
  ({
    access,
    accessValkenCd: code,
    accessWalkingTime: '5分',
  }) as PropertyDetailModel;

// Without a space there is nothing to split at, so the whole text becomes the line and the station
// stays empty.
it.each([
  ['青葉線 大学前駅 徒歩5分', '青葉線', '大学前'],
  ['青葉線 大学前駅&lt;br/&gt;バス 駅前', '青葉線', '大学前'],
  ['青葉線大学前', '青葉線大学前', ''],
  [undefined, '', ''],
])('reads the station from %j', (access, lineName, stationName) => {
  expect(createStationAccessInfo(roomAt(access))).toMatchObject([{ lineName, stationName }]);
  // The code decides, not the text: a station without one is left out even if its name can be
  // read.
  expect(createStationAccessInfo(roomAt(access, ''))).toEqual([]);
});

// 1日 2時間3分 is (1 * 24 + 2) * 60 + 3 = 1563. Without the space after 日 the pattern doesn't match,
// which gives NaN; `toBe` takes NaN as equal to itself.
it.each([
  ['25分', 25],
  ['1時間5分', 65],
  ['2時間', 120],
  ['1日 2時間3分', 1563],
  ['1日2時間', NaN],
  ['不明', NaN],
])('takes %s for %d minutes', (text, minutes) => {
  expect(hourToMinute(text)).toBe(minutes);
});

// Every row shares a ride of 20 and a final walk of 8, so 28 is the base. Five minutes on foot
// make 33, and a bus of 10 plus a walk of 3 makes 41.
it.each<[string, Partial<TrainAccess>, number]>([
  ['on foot', { walkingTimeBukken: 5 }, 33],
  ['a room inside the station', { walkingTimeBukken: 0 }, 28],
  // The minutes come as texts, which must not be joined.
  ['by bus', { useBusBukken: { busRideTime: '10', walkingTime: '3' } }, 41],
  ['nobody knows how', {}, 28],
])('adds up the way to the station: %s', (_, start, total) => {
  const train = { walkingTimeBukken: null, useBusBukken: null, rideTime: 20, ...start };
  expect(totalTime({ ...train, walkingTimeDestination: 8 } as TrainAccess)).toBe(total);
});

/**
 * Uses each code as the station's name too. Coordinates are texts here, since the function under
 * test turns them into numbers.
 */
const goal = (type: GoalSetting['type'], ...codes: string[]) =>
  ({
    type,
    place: { LAT: '35', LON: '139' },
    goalEkiList: codes.map((valkenCd) => ({ valkenCd, ekiName: valkenCd, ensenNm: '' })),
  }) as unknown as GoalSetting;

it.each<[string, GoalSetting, string, unknown]>([
  ['another station', goal('eki', '2'), '1', { train: { rideTime: 7 }, others: null }],
  [
    'the same station',
    goal('eki', '1'),
    '1',
    { train: null, others: { viewTransportation: '電車' } },
  ],
  ['a bicycle', goal('bicycle'), '1', { train: null, others: { viewTransportation: '自転車' } }],
  ['no station of its own', goal('eki', '2'), '', null],
])('knows what to ask for a way by %s', (_, to, code, access) => {
  const room = roomAt('線 駅 徒歩', code);
  // Holds a ride from station 1 to station 2, so the first row gets its 7 minutes from here. The
  // other rows must not use it.
  const known = {
    train: {
      routeInfo: [{ bukkenValCd: '1', destinationValCd: '2', rideTime: 7 }],
      destinationWalkingTime: [],
    },
    others: null,
  };
  const stations = createStationAccessInfo(room);
  const found = creatDestinationAccessPrm(to, stations, known, 0, 0, '大学');
  if (access) expect(found).toMatchObject(access);
  else expect(found).toBeNull();
});

// A goal on foot still takes up its place, as null, so positions in the result match those of the
// plan's goals.
it('offers stations for goals that are reached by train, each in its own place', () => {
  const plan = { planRepeatPlace: { goalSettings: [goal('walk'), goal('eki', '2')] } };
  const [first, second] = createChangeRouteSheet(roomAt('線 駅'), plan as SearchPlan);
  expect(first).toBeNull();
  expect(second?.propertyNearestStationList).toHaveLength(1);
});
