/*
 * Tests how `RoomRoutes` draws the ways from one room to two goals when replies come late, out of
 * order or not at all. Each request is held under its start and goal, such as "35,139 34,139",
 * until a test answers it or lets it fail. The fake map notes each drawn way in `drawn`, which the
 * tests compare with what should be on the map.
 */
import { TestBed } from '@angular/core/testing';
import { GetRouteInfoService, type RouteRequest } from '@app/core/api/surroundings.service';
import type { GoalSetting } from '@app/core/model/search-plan';
import type { RouteInfo } from '@app/core/model/surroundings';
import type { ListedRoom } from '@app/features/rooms/room-summary';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { answer, fail, request } from '@app/state/requests.fixture';
import { RoomRoutes } from './room-routes.service';

const drawn: string[] = [];
const map = {
  markers: { clearPartSecondaryMarkers: () => undefined, addSecondaryMarker: () => undefined },
  routes: {
    // Empties the array in place. Nothing else resets `drawn` between tests, so the expected lists
    // hold because showing a room clears the map first.
    removeAllRoute: () => drawn.splice(0),
    naviTimeSetRoute: (route: RouteInfo) => drawn.push(route.TIME),
  },
} as unknown as GoogleMapBaseComponent;

/**
 * Ways by bicycle come from the app's own service, so the `google` stub needs no directions.
 */
const goalAt = (LAT: string) => ({ type: 'bicycle', place: { LAT, LON: '139' } }) as GoalSetting;
const way = (TIME: string): RouteInfo => ({ TIME, DISTANCE: '', SHAPE: '' });
let routes: RoomRoutes;
/** Asks for the ways from a room to a goal in the north and one in the south. */
const show = (lat: string) =>
  routes.show(map, { lat, lon: '139', station: {} } as ListedRoom, [goalAt('36'), goalAt('34')]);

beforeEach(() => {
  const LatLngBounds = class {
    extend = () => this;
  };
  vi.stubGlobal('google', { maps: { LatLngBounds } });
  const callGetRouteInfoService = ({ start, goal }: RouteRequest) => request(`${start} ${goal}`);
  TestBed.configureTestingModule({
    providers: [
      RoomRoutes,
      { provide: GetRouteInfoService, useValue: { callGetRouteInfoService } },
    ],
  });
  routes = TestBed.inject(RoomRoutes);
});
afterEach(() => void vi.unstubAllGlobals());

it('draws the way to the second goal also when there is none to the first', async () => {
  const bounds = show('35');
  answer('35,139 34,139', way('south'));
  fail('35,139 36,139');
  expect(await bounds).not.toBeNull();
  expect(drawn).toEqual(['south']);
  expect(routes.isWaiting()).toBe(false);
});

it('draws no way of the room before', async () => {
  const given = show('35');
  // Asking for another room makes the first request moot: `given` ends as null although its way to
  // the south is never answered.
  const bounds = show('35.5');
  answer('35,139 36,139', way('late'));
  answer('35.5,139 36,139', way('north'));
  answer('35.5,139 34,139', way('south'));
  expect([await given, !!(await bounds)]).toEqual([null, true]);
  expect(drawn).toEqual(['north', 'south']);
});
