import { TestBed } from '@angular/core/testing';
import { AppType } from '@app/core/model/app-type';
import type { BuildMenuBuilding } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { provideStore, Store, type Action } from '@ngrx/store';
import { provideEffects } from '@ngrx/effects';
import {
  CoupleBuildListReducer,
  CoupleBuildListInitialState,
} from '../build-list/build-list.reducer';
import { LoadedFailStationCordinates, LoadedStationCordinates } from './app-map-list.actions';
import { FirstPosition, type Position } from './first-position.service';

const building = (MAP_SFUKA_FL: string, LAT: string) =>
  ({ STATUS: [{ MAP_SFUKA_FL: [MAP_SFUKA_FL], LAT: [LAT], LON: ['139'] }] }) as BuildMenuBuilding;
const hidden = building('1', '31');
const unplaced = building('0', '');
const city = { planShiku: { selectShiku: [{ lat: '35', lon: '139' }] } };
const station = { planEkiRosen: { selectEnsen: [{ selectEki: [{ ekiCd: '7' }] }] } };
const stationAt = (LAT: string) =>
  LoadedStationCordinates({ payload: { ekiLatLng: { MAIN: { LAT, LON: '139' } } } });

afterEach(() => void vi.unstubAllGlobals());

type Buildings = BuildMenuBuilding[] | 'failed' | 'loading';

it.each<[string, object, Buildings, Action | null, number | undefined]>([
  ['the first building on the map', city, [hidden, unplaced, building('0', '33')], null, 33],
  ['the city, without such a building', city, [hidden, unplaced], null, 35],
  ['the city, when the list fails', city, 'failed', null, 35],
  ['the city, until the list comes', city, 'loading', null, 35],
  ['the station', station, [hidden], stationAt('36'), 36],
  ['nowhere, when the station fails', station, [], LoadedFailStationCordinates(), undefined],
])('begins at %s', (_, area, buildings, answer, latitude) => {
  vi.stubGlobal('appType', AppType.Society);
  const TATEMONO = typeof buildings === 'string' ? [] : buildings;
  const list = {
    ...CoupleBuildListInitialState,
    failedBuildFlg: buildings === 'failed',
    loadBuildendFlg: typeof buildings !== 'string',
    buildMenu: {
      ...CoupleBuildListInitialState.buildMenu,
      TATEMONO_LIST: [{ RTNCOUNT: null, TATEMONO }],
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { coupleBuildList: CoupleBuildListReducer },
        { initialState: { coupleBuildList: list } },
      ),
      provideEffects(),
    ],
  });
  const plan = { ...new DefaultSearchPlan().defaultSearch, ...area } as SearchPlan;
  let found: Position | undefined;
  TestBed.inject(FirstPosition)
    .find(plan)
    .subscribe((position) => (found = position));
  if (answer) TestBed.inject(Store).dispatch(answer);
  expect(found?.lat).toBe(latitude);
});
