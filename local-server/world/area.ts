/*
 * Turns the area part of a search request into one Test, a yes-or-no question about a property.
 * readArea chooses the form by DOWN, and a goal ends either in a set of codes, compared with the
 * property's city or place, or in a shape on the map, compared with the building's position. Codes
 * and shapes are worked out when the Test is made, not again for every property it is asked about.
 */
import type { Call } from '../service';
import type { Test } from './conditions';
import { boxOf, circle, isInside, readPosition } from './geometry';
import { speeds } from './routes';
import { trainTimes } from './trains';
import type { Position, World } from './world';

/**
 * An empty text gives an empty list; without the filter, split would return one empty code.
 */
export const splitCodes = (text: string): string[] => text.split(',').filter(Boolean);

/** The outline that can be reached from a goal within some minutes. */
export const reach = (start: Position, minutes: number, transport: string): Position[] =>
  circle(start, minutes * speeds[transport], 36);

/** The place of a station code: line and position on it. */
export const placeOfStation = (world: World, station: string): string | undefined =>
  world.lines.find(({ code }) => station.startsWith(code))?.stops[Number(station.slice(4)) - 1];

export const placesWithin = (
  world: World,
  start: string,
  minutes: number,
  changes?: number,
): Set<string> =>
  new Set(
    [...trainTimes(world, start, changes)].flatMap(([place, time]) =>
      time <= minutes ? [place] : [],
    ),
  );

/**
 * An empty list matches no property, unlike the basic conditions, where no code means no
 * restriction.
 */
export const inCities =
  (codes: string[]): Test =>
  ({ city }) =>
    codes.includes(city.code);

export const atPlaces =
  (codes: Set<string | undefined>): Test =>
  ({ place }) =>
    codes.has(place.code);

export const atStations = (world: World, stations: string[]): Test =>
  atPlaces(new Set(stations.map((station) => placeOfStation(world, station))));

/**
 * The reachable places of all starts are united, so being near one of them is enough. The starts
 * are place codes already and don't pass through placeOfStation.
 */
export const byTrain = (world: World, from: string[], minutes: number, changes: number): Test =>
  atPlaces(new Set(from.flatMap((place) => [...placesWithin(world, place, minutes, changes)])));

export const inOutlines =
  (outlines: Position[][]): Test =>
  ({ building }) =>
    outlines.some((outline) => isInside(building, outline));

export const inBox =
  (isInBox: (position: Position) => boolean): Test =>
  ({ building }) =>
    isInBox(building);

/** Every goal must be met; without a goal nothing is found. */
export const meetsAll =
  (goals: Test[]): Test =>
  (property) =>
    goals.length > 0 && goals.every((goal) => goal(property));

/**
 * The names in these interfaces are the keys of the request's JSON, which is parsed without a
 * check, so they must stay as they are.
 */
interface StationList {
  STATION_LIST: { EKI: string }[];
}

interface Destination {
  TRANSPORTATION: string;
  REACHABLE_RANGE_SEARCH?: { START: string; TERM: string };
  STATION_SEARCH?: StationList;
}

interface TraceRange {
  TRACE_RANGE_LIST: { LOCATION_LIST: { LOCATION: string }[] }[];
}

const stationsOf = ({ STATION_LIST }: StationList) => STATION_LIST.map(({ EKI }) => EKI);

const destination =
  (world: World) =>
  ({ TRANSPORTATION, REACHABLE_RANGE_SEARCH, STATION_SEARCH }: Destination): Test => {
    if (STATION_SEARCH) return atStations(world, stationsOf(STATION_SEARCH));
    const { START, TERM } = REACHABLE_RANGE_SEARCH!;
    // TERM is in minutes: "10" on foot gives a radius of 10 * 80 = 800 m around START.
    return inOutlines([reach(readPosition(START), Number(TERM), TRANSPORTATION)]);
  };

/**
 * A LOCATION is one whole outline. The comma parts its corners, so latitude and longitude within a
 * corner must be parted by a blank.
 */
const outlinesOf = ({ TRACE_RANGE_LIST }: TraceRange): Position[][] =>
  TRACE_RANGE_LIST.flatMap(({ LOCATION_LIST }) =>
    LOCATION_LIST.map(({ LOCATION }) => LOCATION.split(',').map(readPosition)),
  );

export const readBox = (call: Call): ((position: Position) => boolean) => {
  const [latMin, latMax, lonMin, lonMax] = ['LATMIN', 'LATMAX', 'LONMIN', 'LONMAX'].map((name) =>
    Number(call.get(name)),
  );
  return boxOf(latMin, latMax, lonMin, lonMax);
};

/** The area of the searching plan, in the form of its kind. */
export const readArea = (call: Call, world: World): Test => {
  const record = <T>(name: string): T => JSON.parse(call.get(name));
  const trainGoal = (goal: number) =>
    byTrain(
      world,
      splitCodes(call.get(`SHOYOU_EKI_NM${goal}`)),
      Number(call.get(`SHOYOU_JIKAN${goal}`)),
      Number(call.get(`SHOYOU_KAISUU${goal}`)),
    );
  switch (call.get('DOWN')) {
    case '1':
      return inCities(splitCodes(call.get('SHIKU')));
    case '2':
      return atStations(world, stationsOf(record('STATION_SEARCH')));
    case '3':
      // The second goal counts only if it names a station. With no start its set of places would
      // be empty, and meetsAll would then find nothing.
      return meetsAll(call.get('SHOYOU_EKI_NM2') ? [trainGoal(1), trainGoal(2)] : [trainGoal(1)]);
    case '6':
      return call.get('TRACE_RANGE')
        ? inOutlines(outlinesOf(record('TRACE_RANGE')))
        : inBox(readBox(call));
    case '18':
      return meetsAll(
        record<{ DESTINATION_LIST: Destination[] }>(
          'REQUIRED_TIME_TO_DESTINATION',
        ).DESTINATION_LIST.map(destination(world)),
      );
    default:
      throw new Error(`DOWN "${call.get('DOWN')}" names no kind of area.`);
  }
};
