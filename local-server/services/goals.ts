/*
 * Answers questions about travel around a goal on the map: which stations lie near it, how long a
 * walk to a station takes, what outline a time limit covers and which stations trains reach within
 * it. Each service reads the text parameters of its call, leaves the geography to the world
 * modules and turns coordinates and counts back into strings. They keep no state here and need no
 * order among themselves.
 */
import { dataReply } from '../replies';
import type { Services } from '../service';
import { placeOfStation, placesWithin, reach } from '../world/area';
import { byDistance, metres, readPosition } from '../world/geometry';
import { durationText, routeBetween } from '../world/routes';
import { linesAt, stationCode } from '../world/trains';
import { countsByPlace } from './areas';

/** A goal's own stations are those within half an hour on foot. */
const stationRange = 2000;

export const goalServices: Services = {
  getDestinationStationListService: (call, { world }) => {
    const goal = { lat: Number(call.get('LAT')), lon: Number(call.get('LON')) };
    const near = byDistance(world.places, goal).filter(
      (place) => metres(place, goal) <= stationRange,
    );
    // A place gives one record for each line that linesAt finds there, so two lines mean two
    // records with the same VALKEN_CD. A place without a line adds nothing.
    return dataReply(
      near.flatMap((place) =>
        linesAt(world, place.code).map((line) => ({
          VALKEN_CD: place.code,
          KEN_ENSENEKI_CD: stationCode(line, place.code),
          EKI_NM: place.name,
          ENSEN_CD: line.code,
          ENSEN_NM: line.name,
          LAT: String(place.lat),
          LON: String(place.lon),
        })),
      ),
      '200',
    );
  },

  getSchoolTravelTimeStationService: (call, { world }) => {
    const start = { lat: Number(call.get('LAT')), lon: Number(call.get('LON')) };
    const code = placeOfStation(world, call.get('KEN_ENSENEKI_CD'));
    const station = world.places.find((place) => place.code === code);
    // An unknown station code leaves TIME empty, and the reply still carries 200.
    const TIME = station ? durationText(routeBetween(start, station, 'walk').minutes) : '';
    return dataReply({ TIME }, '200');
  },

  rangeSearchService: (call) => {
    const outline = reach(
      readPosition(call.get('START')),
      Number(call.get('TERM')),
      call.get('TRANSPORTATION'),
    );
    const ITEMS = outline.map(({ lat, lon }) => ({
      COORD: [{ LAT: [String(lat)], LON: [String(lon)] }],
    }));
    return dataReply([{ ITEMS }], '200');
  },

  getStationWithinTimeService: (call, context) => {
    const { world } = context;
    // A missing or empty RIDE_CHANGE_COUNT sets no limit on changes. The text '0' is truthy, so it
    // stays a real limit of zero changes.
    const reached = placesWithin(
      world,
      call.get('VALKEN_CD'),
      Number(call.get('TERM')),
      call.get('RIDE_CHANGE_COUNT') ? Number(call.get('RIDE_CHANGE_COUNT')) : Infinity,
    );
    const counts = countsByPlace(call, context);
    // A reached place is listed under each line that stops there, with ROOM_COUNT '0' when
    // countsByPlace has no entry for it.
    const lines = world.lines.map((line) => ({
      CODE: line.code,
      NAME: line.name,
      COLOR_CD: line.colour,
      EKI: world.places
        .filter(({ code }) => reached.has(code) && line.stops.includes(code))
        .map(({ code, name, lat, lon }) => ({
          CODE: stationCode(line, code),
          NAME: name,
          VALKEN_CD: code,
          ENSEN_CD: line.code,
          VAL_AVERAGE_LAT: String(lat),
          VAL_AVERAGE_LON: String(lon),
          LAT: String(lat),
          LON: String(lon),
          ROOM_COUNT: String(counts.get(code) ?? 0),
        })),
    }));
    // Lines without a reached station are dropped here.
    return dataReply(
      lines.filter(({ EKI }) => EKI.length),
      '200',
    );
  },
};
