/*
 * Checks how uploaded plans are stored, deleted and used to rate rooms for a partner. The tests
 * upload as one user and ask as the other, so a plan has to travel through the shared state and
 * the pairing before it shows in a rate or a reply. Conditions, prices and areas are prepared once
 * as JSON texts, in the shape that the upload expects. The last tests cover deletion together with
 * favourites, and which properties can become one.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { StudentJokenConstants } from '../../src/app/core/constants/joken';
import { AppType } from '../../src/app/core/model/app-type';
import { CouplingStatus } from '../../src/app/core/model/coupling';
import type { Context } from '../service';
import { asker, newContext } from './ask';
import { favouriteServices } from './favourites';
import { planServices } from './plans';
import { rateServices } from './rates';

/**
 * The clone keeps the marks set below out of the constants that other code shares.
 */
const { kihonn, kodawari } = structuredClone(StudentJokenConstants);
const oneRoomOnly = kihonn[0].ITEM_LIST[0].ITEM;
// Only the first entry is chosen; the others are set to 0 explicitly, so no preset of the
// constants can slip in.
oneRoomOnly.forEach((item, index) => (item.SELECTED = [index === 0 ? 1 : 0]));
/**
 * SELECTED is a plain number here but an array in the basic conditions above. Level 1 matches
 * KODAWARI_POSSIBLE and level 2 KODAWARI_MUST in the request of the first test, so O39 is a wish
 * and B01 a must.
 */
const mark = (code: string, level: number) =>
  (kodawari.find(({ CD }) => CD[0] === code)!.SELECTED = level);
mark('O39', 1);
mark('B01', 2);
const joken = JSON.stringify([kihonn, kodawari]);
/**
 * These limits must agree with PRICEFROM and PRICETO in the first test, or its two lists of rates
 * would drift apart.
 */
const price = JSON.stringify({
  priceFrom: '45000',
  priceTo: '340000',
  priceOpt: { kanrihi: false },
});
/**
 * Takes any number of city codes, all within prefecture 13.
 */
const cities = (...codes: string[]) =>
  JSON.stringify({ kenCd: '13', selectShiku: codes.map((shikuCd) => ({ kenCd: '13', shikuCd })) });
const school = { name: '見本大学', lat: '35.66', lon: '139.7' };

let context: Context;
let ask: ReturnType<typeof asker>;

/**
 * The parts must include at least one area, such as planShiku. Without one the service takes the
 * call for a deletion and stores nothing.
 */
const upload = (uid: string, planId: string, parts: Record<string, string>) =>
  ask('setPlanDataService', { uid, pushId: '', planId, ...parts });
/**
 * The request itself names no layout, price or wishes; the partner's rates have to come from the
 * plan found through UID and COUPLE_ID. A room outside that plan's area shows up as an empty text.
 */
const partnerRates = async (BUKKEN_NO: string) =>
  (
    await ask('getConcordanceRateService', {
      DOWN: 1,
      SHIKU: '13101',
      BUKKEN_NO,
      UID: 'me',
      COUPLE_ID: 'c-1',
    })
  ).data.main.concordanceRateList.map(
    ({ partnerConcordanceRate }: Record<string, string>) => partnerConcordanceRate,
  );

beforeEach(() => {
  // A new context for each test keeps plans and favourites from leaking into the next one.
  context = newContext();
  ask = asker({ ...planServices, ...rateServices, ...favouriteServices }, context, AppType.Student);
  // The partner stands on the FROM side and 'me' on the TO side. The mode has to equal the one
  // given to asker, because plans and pairings are looked up by mode.
  context.state.pairings.push({
    mode: AppType.Student,
    deadLinks: [],
    record: {
      COUPLING_STATUS: CouplingStatus.PAIRED,
      COUPLE_ID: 'c-1',
      TEMPORARY_COUPLE_ID: '',
      REQUEST_DATE: '',
      FROM_UUID: 'partner',
      FROM_NICK_NAME: '',
      TO_UUID: 'me',
      TO_NICK_NAME: '',
    },
  });
});

describe("the partner's plan", () => {
  it('rates rooms as a request with the same conditions would', async () => {
    await upload('partner', 'p1', { joken, price, planShiku: cities('13101') });
    const asked = '1301000010,1301000020,1301000040,1301000070';
    const byRequest = (
      await ask('getConcordanceRateService', {
        DOWN: 1,
        SHIKU: '13101',
        BUKKEN_NO: asked,
        MADORI: 'km002',
        PRICEFROM: 'kc005',
        PRICETO: 'kc138',
        KODAWARI_MUST: 'B01',
        KODAWARI_POSSIBLE: 'O39',
      })
    ).data.main.concordanceRateList.map(
      ({ concordanceRate }: Record<string, string>) => concordanceRate,
    );
    // The stored plan and the coded request describe the same conditions, so the rates must match
    // room by room and in the same order.
    expect(await partnerRates(asked)).toEqual(byRequest);
    // If every room had the same rate, the comparison above would prove little.
    expect(new Set(byRequest).size).toBeGreaterThan(1);
  });

  // Each row uploads one way of naming an area. In the walk row the goal's own place is 0, 0, so
  // the room is covered only if the school's position is used instead.
  it.each([
    ['a station', { planEkiRosen: { selectEnsen: [{ selectEki: [{ ekiCd: '130101' }] }] } }],
    [
      'a drawn area',
      {
        planFreeWord: {
          selectPlace: {
            traceRangeList: [
              {
                locationList: [
                  { lat: '35.6595', lng: '139.699' },
                  { lat: '35.6610', lng: '139.7005' },
                ],
              },
            ],
          },
          latMin: 0,
          latMax: 0,
          lonMin: 0,
          lonMax: 0,
        },
      },
    ],
    [
      'a walk from the school, whatever place the goal names',
      {
        schoolInfo: { place: school },
        planRepeatPlace: {
          goalSettings: [{ place: { lat: '0', lon: '0' }, term: 5, type: 'walk' }, null],
        },
      },
    ],
    [
      'a train to the goal',
      {
        planRepeatPlace: {
          goalSettings: [
            {
              place: school,
              term: 1,
              type: 'eki',
              rideChangeCount: null,
              ekiList: [],
              goalEkiList: [{ valkenCd: '22001' }],
            },
            null,
          ],
        },
      },
    ],
  ])('covers %s', async (_, area) => {
    // No conditions or prices are sent, so the area alone decides: a covered room gets 100 and one
    // outside it an empty text.
    await upload(
      'partner',
      'p1',
      Object.fromEntries(Object.entries(area).map(([name, part]) => [name, JSON.stringify(part)])),
    );
    // The first room is at 青葉台, the sixth one station further.
    expect(await partnerRates('1301000010,1301000060')).toEqual(['100', '']);
  });

  it('is the one uploaded last, in the form that the app reads', async () => {
    await upload('partner', 'p1', { joken, price, planShiku: cities('13101') });
    const goal = { place: { name: '駅' }, term: 30, type: 'walk', scale: 16 };
    // The second plan names no cities, so planShiku must come back as null rather than linger from
    // p1.
    await upload('partner', 'p2', {
      schoolInfo: JSON.stringify({ place: school }),
      planRepeatPlace: JSON.stringify({ goalSettings: [goal, null] }),
    });
    const { data } = await ask('getPartnerPlanDataService', { uid: 'me', coupleId: 'c-1' });
    // The goal was uploaded with another place, yet the school is expected in it, and the term 30
    // returns as the text '30' too. toMatchObject lets further fields such as scale pass.
    expect(data.main.partnerPlanData).toMatchObject({
      UID: 'partner',
      planShiku: null,
      planRepeatPlace: {
        goalSettings: [
          { place: school, term: 30, time: '30', type: 'walk', ekiList: [], goalEkiList: [] },
          null,
        ],
      },
    });
  });

  it('is missing without a pair', async () => {
    await upload('partner', 'p1', { planShiku: cities('13101') });
    // The plan exists, but no pairing has the id c-2, so the reply holds no partner data at all.
    const { data } = await ask('getPartnerPlanDataService', { uid: 'me', coupleId: 'c-2' });
    expect(data.main).toEqual({});
  });
});

it('deletes one plan, or everything of a user', async () => {
  const favourite = { UID: 'me', PLAN_ID: 'p1', BUKKEN_NO: '1301000010' };
  const plans = () => context.state.plans.map(({ uid, planId }) => `${uid} ${planId}`);
  for (const planId of ['p1', 'p2', 'p3']) {
    await upload('me', planId, { planShiku: cities('13101') });
  }
  await upload('other', 'p1', { planShiku: cities('13101') });
  await ask('setFavoriteBukkenStudentService', favourite);
  // Neither call here carries an area, so both delete. This one names p2 and leaves the favourite
  // of p1 alone.
  await ask('setPlanDataService', { uid: 'me', pushId: '', planId: 'p2' });
  expect(plans()).toEqual(['me p1', 'me p3', 'other p1']);
  expect(context.state.favourites).toHaveLength(1);
  // Without a planId everything of 'me' goes, including the favourite, while the plan of the other
  // user stays.
  await ask('setPlanDataService', { uid: 'me', pushId: '' });
  expect(plans()).toEqual(['other p1']);
  expect(context.state.favourites).toEqual([]);
});

it.each([
  ['1301000010', '1'],
  ['1309000140', '0'],
  ['1309000410', '0'],
  ['9999999999', '0'],
])('takes %s as a favourite: %s', async (BUKKEN_NO, expected) => {
  // A property that cannot be taken is told by RETURN '0' in a normal reply, not by an error.
  const reply = await ask('setFavoriteBukkenStudentService', {
    UID: 'me',
    PLAN_ID: 'p1',
    BUKKEN_NO,
  });
  expect(reply.data.main.RETURN).toBe(expected);
});
