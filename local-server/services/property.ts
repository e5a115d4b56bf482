/*
 * Answers questions about one property and what surrounds it: its detail, pictures, preferences,
 * the companies that offer its room, their shops, and travel times. The property handlers look a
 * number up in `world.byNumber` and turn an unknown one into an empty value or list instead of
 * failing. The shop and travel handlers work from shop codes, station codes or positions, and the
 * handlers share no state of their own.
 */
import { kodawariList } from '../../src/app/core/constants/condition-codes';
import { dataReply } from '../replies';
import type { Services } from '../service';
import { splitCodes } from '../world/area';
import { contactOf, staff } from '../world/contact';
import { readPosition } from '../world/geometry';
import { nearbyPlaces } from '../world/nearby';
import { picturesOf } from '../world/pictures';
import { durationText, routeBetween } from '../world/routes';
import { isListed } from '../world/search';
import { trainTimes } from '../world/trains';
import type { Position } from '../world/world';
import { detailOf } from './detail';

/**
 * The keys are the values of `MODE` in the request, the values the names handed to `routeBetween`.
 */
const transports: Record<string, string> = {
  walking: 'walk',
  bicycling: 'bicycle',
  moped: 'moped',
  driving: 'car',
};

/** GeoJSON as text, along two streets; it wants the longitude first. */
const shapeOf = (start: Position, goal: Position): string =>
  JSON.stringify({
    type: 'FeatureCollection',
    features: [
      {
        type: 'Feature',
        properties: {},
        geometry: {
          type: 'LineString',
          coordinates: [
            [start.lon, start.lat],
            [goal.lon, start.lat],
            [goal.lon, goal.lat],
          ],
        },
      },
    ],
  });

export const propertyServices: Services = {
  propertyDetailAppService: (call, context) => {
    const property = context.world.byNumber.get(call.get('BUKKEN_NO'));
    return { DATA: { MAIN: { MENU: property ? detailOf(property, context) : '' } } };
  },

  /** The pictures of the nearby places come last: the app finds them by their number. */
  getBukkenImageInfoAllService: (call, { world }) => {
    const property = world.byNumber.get(call.get('BUKKEN_NO'));
    const pictures = property ? picturesOf(property) : [];
    // Places are added only to a property that has pictures of its own, so one without pictures
    // gets an empty list and not its surroundings alone.
    const places = property && pictures.length ? nearbyPlaces(property) : [];
    return dataReply(
      [
        ...pictures.map(({ url, category }) => ({ URL: url, CATEGORY: category, CAPTION: '' })),
        ...places.map(({ url, name }) => ({ URL: url, CATEGORY: '周辺環境', CAPTION: name })),
      ],
      '200',
    );
  },

  getBukkenKodawariJokenService: (call, { world }) => {
    // Stays undefined for an unknown number, which the reply below turns into an empty `BUKKEN`. A
    // known room that meets nothing is different: it gets its codes, each with the value 0.
    const met = world.byNumber.get(call.get('BUKKEN_NO'))?.room.preferences;
    // Without `KODAWARI` the reply covers the whole list of preferences, otherwise just the codes
    // asked for, in their order.
    const codes = call.get('KODAWARI')
      ? splitCodes(call.get('KODAWARI'))
      : kodawariList.map(({ code }) => code);
    const KODAWARI = codes.map((CODE) => ({ CODE, VALUE: met?.has(CODE) ? '1' : '0' }));
    return { RESULT: { BUKKEN: met ? [{ KODAWARI }] : [] } };
  },

  getAggregatedPropertyInfoService: (call, context) => {
    const asked = call.get('propertyId');
    // The room links the listings of several companies. The lookup relies on each of their numbers
    // being in `byNumber`; ended ones are dropped after it. The comparison is -1 or 1 when one
    // side is the number asked for and 0 otherwise, so that listing moves to the front and the
    // others keep their order. As `map` has made a new array, sorting leaves the room's own list
    // alone.
    const listings = (context.world.byNumber.get(asked)?.room.listings ?? [])
      .map(({ no }) => context.world.byNumber.get(no)!)
      .filter((property) => isListed(context, property))
      .sort((one, other) => Number(other.no === asked) - Number(one.no === asked));
    return dataReply({
      aggregatedPropertyList: listings.map((property) => ({
        propertyId: property.no,
        kaiLinkNo: property.shop.code,
        tenpoId: property.shop.code,
        tenpoName: property.shop.name,
        torihikitaiyou: '仲介',
        ryutsuToiawaseUrl: contactOf(property, context.origin).mailUrl,
        appeal: {
          viewFlg: '1',
          staffName: staff.name,
          message: staff.message,
          staffImgUrl: context.origin + staff.picture,
        },
      })),
    });
  },

  getMemberListService: (call, { world }) => {
    const asked = splitCodes(call.get('kaiLinkNo'));
    // Filtering the world's shops gives the reply their order, not that of the codes in the
    // request, and leaves out shops that are not listed.
    const shops = world.shops.filter(({ code, listed }) => listed && asked.includes(code));
    return dataReply({
      kaiinList: shops.map((shop) => ({
        tenpoCode: shop.code,
        tempoKoukai: '1',
        freedialFlg: shop.phone === null ? '0' : '1',
        tenpoKoutuu: shop.access,
        tenpoShozai: shop.address,
        tenpoMenkyo: shop.licence,
        syozkNm: shop.association,
        eigyoTime: shop.hours,
        eigyoTime2: '',
        teikyubi: shop.closed,
        teikyubi2: '',
      })),
    });
  },

  getStationRouteInfoService: (call, { world }) => {
    const [start, goal] = call.get('viaList').split(':');
    // The times are keyed by station, so a goal that cannot be reached from the start gives
    // undefined. The test below compares with undefined so that a time of 0 minutes still counts
    // as a route.
    const minutes = trainTimes(world, start).get(goal);
    const route = { timeOnBoard: String(minutes), timeOther: '0', timeWalk: '0' };
    return dataReply({ course: minutes === undefined ? [] : [{ route }] });
  },

  getRouteInfoService: (call) => {
    const start = readPosition(call.get('START'));
    const goal = readPosition(call.get('GOAL'));
    // The distance is in metres and is shown in kilometres with one decimal: 1840 becomes 1.8km.
    const { distance, minutes } = routeBetween(start, goal, transports[call.get('MODE')]);
    return dataReply(
      {
        TIME: durationText(minutes),
        DISTANCE: `${(distance / 1000).toFixed(1)}km`,
        SHAPE: shapeOf(start, goal),
      },
      '200',
    );
  },
};
