/*
 * Checks which place FirstPosition ends on for different plans and room lists. Each row gives the
 * plan's area, the stream of best rooms, the station's answer and the expected latitude; the
 * latitudes differ, so the number tells which source has won.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import { GetStationCoordinatesService } from '@app/core/api/areas.service';
import { AppType } from '@app/core/model/app-type';
import type { RoomAggregateItem, RoomMain } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { FirstPosition, type Position } from './first-position.service';

/**
 * Flag '1' keeps a room off the map, '0' allows it. The hidden room has latitude 31, which no row
 * expects, so ignoring the flag would show.
 */
const room = (mapSfukaFl: string, lat: string) =>
  ({
    roomInfo: { mapSfukaFl, lat, lon: '139', price: '', img: {} },
    tatemonoInfo: { img: {} },
  }) as RoomAggregateItem;
const rooms = (...roomList: RoomAggregateItem[]) => of({ roomList } as RoomMain);
const hidden = room('1', '31');
/**
 * Allowed on the map but without a latitude, so it must be passed over as well.
 */
const unplaced = room('0', '');
const city = { planShiku: { selectShiku: [{ lat: '35', lon: '139' }] } };
const station = { planEkiRosen: { selectEnsen: [{ selectEki: [{ ekiCd: '7' }] }] } };
const stationAt = (LAT: string) => of({ MAIN: { LAT, LON: '139' } });

// Takes the global appType away again, so it doesn't leak into other tests.
afterEach(() => void vi.unstubAllGlobals());

it.each<
  [string, object, Observable<RoomMain | null>, Observable<object> | null, number | undefined]
>([
  ['the first room on the map', city, rooms(hidden, unplaced, room('0', '33')), null, 33],
  ['the city, without such a room', city, rooms(hidden, unplaced), null, 35],
  ['the city, when the list fails', city, of(null), null, 35],
  ['the city, until the list comes', city, NEVER, null, 35],
  ['the station', station, rooms(hidden), stationAt('36'), 36],
  [
    'nowhere, when the station fails',
    station,
    rooms(),
    throwError(() => ({ code: 'E' })),
    undefined,
  ],
])('begins at %s', (_, area, bestRooms$, answer, latitude) => {
  vi.stubGlobal('appType', AppType.Society);
  // Null answers belong to the rows with a city, which never ask for a station.
  const getStationEnsenEki = () => answer;
  TestBed.configureTestingModule({
    providers: [{ provide: GetStationCoordinatesService, useValue: { getStationEnsenEki } }],
  });
  const plan = { ...new DefaultSearchPlan().defaultSearch, ...area } as SearchPlan;
  // Keeps the last answer; it stays undefined when none comes, as the row with the failing station
  // expects.
  let found: Position | undefined;
  TestBed.inject(FirstPosition)
    .find(plan, bestRooms$)
    .subscribe((position) => (found = position));
  expect(found?.lat).toBe(latitude);
});
