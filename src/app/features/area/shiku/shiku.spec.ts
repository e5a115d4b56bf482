/*
 * Drives the real reducers and effects through actions and reads the resulting city state, while
 * requests are subjects that a test answers, fails or leaves open when it likes. A test usually
 * asks for prefectures, answers them, ticks cities and then compares the ticks shown in the list
 * with the choice, which keeps the order of ticking. The map of requests is shared, so it is
 * emptied before each test, which also gets a fresh store and plan.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { SearchCityListService } from '@app/core/api/areas.service';
import type { ShikuAreaEntry, ShikuCityEntry, StationCondition } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';
import { SyncPlanShiku, UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { dispatch } from '@app/state/requests.fixture';
import { citiesOf } from './processing-shiku-list.service';
import * as Shiku from './shiku.actions';
import { CoupleShikuEffects } from './shiku.effects';
import { CoupleShikuReducer } from './shiku.reducer';
import { getCoupleShiku } from './shiku.selectors';

/** The newest request for each prefecture. */
const requests = new Map<string, Subject<ShikuAreaEntry[]>>();
const getShiku = (kenCd: string) => {
  // A repeated request replaces the entry, so a test that still needs the older subject must take
  // hold of it first.
  requests.set(kenCd, new Subject());
  return requests.get(kenCd);
};

const city = (CD: string): ShikuCityEntry => ({
  CD,
  NAME: `市${CD}`,
  LAT: 35,
  LON: 139,
  ROOM_COUNT: 1,
});
const area = (...codes: string[]): ShikuAreaEntry => ({
  CD: codes[0],
  NAME: '区部',
  SHIKU_LIST: { SHIKU: codes.map(city) },
});
const chosen = (kenCd: string, shikuCd: string): SelectedShiku => ({
  kenCd,
  shikuCd,
  shikuNm: `市${shikuCd}`,
  lat: 35,
  lon: 139,
  selectTown: [],
});

const state = () => TestBed.inject(Store).selectSignal(getCoupleShiku)();
const selecting = () => state().selectingShiku.map(({ shikuCd }) => shikuCd);
/**
 * Follows the order of the list, not of ticking, and names a city once for each area it lies in.
 */
const ticked = () =>
  state()
    .shikuList.flatMap(citiesOf)
    .filter(({ checked }) => checked)
    .map(({ CD }) => CD);
const tick = (shikuCd: string, checked = true) =>
  dispatch(Shiku.ShikuSelect({ payload: { shikuCd, checked } }));

const answer = (kenCd: string, ...areas: ShikuAreaEntry[]) => {
  requests.get(kenCd)!.next(areas);
  // Completing matters: forkJoin gives its result only when each request has completed.
  requests.get(kenCd)!.complete();
};
const ask = (...codes: string[]) =>
  dispatch(
    Shiku.GetShiku({
      payload: {
        prefectures: codes.map((cd) => ({ cd, name: `県${cd}` })),
        model: {} as StationCondition,
      },
    }),
  );
const setPlan = (...selectShiku: SelectedShiku[]) =>
  dispatch(SyncPlanShiku({ payload: { kenCd: '13', selectShiku, updateFlag: true } }));

beforeEach(() => {
  requests.clear();
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { appSearch: AppSearchReducer, coupleShiku: CoupleShikuReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      provideEffects(CoupleShikuEffects),
      { provide: SearchCityListService, useValue: { getShiku } },
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
    ],
  });
  // A plan of its own for each test: its area is edited in place.
  dispatch(UpdateDefaultSearch());
});

describe('a load of cities', () => {
  it('ticks the confirmed cities, then each city of the plan that is shown', () => {
    // City 4 isn't in the first load and 9 is in neither, so those ticks find nothing. The first
    // load leaves 3, 2 in the plan's order, the tick adds 1, and the second load adds 4.
    setPlan(chosen('13', '3'), chosen('14', '4'), chosen('13', '2'), chosen('27', '9'));
    ask('13');
    answer('13', area('1', '2', '3'));
    tick('1');
    dispatch(Shiku.ConfirmShikuSelect());

    dispatch(Shiku.SyncShikuSelect({ payload: { kenCdList: ['13', '14'] } }));
    ask('13', '14');
    answer('14', area('4', '5'));
    expect(state().shikuList.map(({ CD, AREA_LIST }) => [CD, AREA_LIST])).toEqual([
      ['13', []],
      ['14', []],
    ]);
    answer('13', area('1', '2', '3'));
    expect(ticked()).toEqual(['1', '2', '3', '4']);
    expect(selecting()).toEqual(['3', '2', '1', '4']);
  });

  it('fails as a whole with one prefecture, and the next one goes well', () => {
    ask('13', '14');
    answer('13', area('1'));
    // The reply for 13 is dropped too, and the list keeps both prefectures without cities.
    requests.get('14')!.error({ code: 'E', msg: '' });
    expect(state()).toMatchObject({ shikuLoading: false, selectingShiku: [] });
    expect(state().shikuList.flatMap(citiesOf)).toEqual([]);
    ask('14');
    answer('14', area('4'));
    expect(state().shikuList.flatMap(citiesOf)).toEqual([city('4')]);
  });

  it('ticks no city of the former plan for a new one', () => {
    ask('13');
    answer('13', area('1', '2'));
    tick('1');
    dispatch(Shiku.ConfirmShikuSelect());
    setPlan(chosen('13', '1'));

    // The new plan empties the confirmed choice, so the sync that follows has nothing to start
    // from; the other way round, city 1 would remain chosen.
    dispatch(UpdateDefaultSearch(), Shiku.SyncShikuSelect({ payload: { kenCdList: ['13'] } }));
    ask('13');
    answer('13', area('1', '2'));
    expect(ticked()).toEqual([]);
    expect(selecting()).toEqual([]);
  });

  it('gives way to a newer one', () => {
    ask('13');
    const late = requests.get('13')!;
    ask('13');
    // switchMap has let go of this request, so its reply must neither fill the list nor end the
    // loading.
    late.next([area('1')]);
    late.complete();
    expect(state().shikuLoading).toBe(true);
    answer('13', area('2'));
    expect(state().shikuList.flatMap(citiesOf)).toEqual([city('2')]);
  });
});

describe('a tick', () => {
  const codes = Array.from({ length: 11 }, (_, index) => String(index + 1));

  beforeEach(() => {
    ask('13');
    // City 1 lies in both areas, 12 only in the second.
    answer('13', area(...codes), area('1', '12'));
  });

  it('marks a city in all its areas, and chooses it once', () => {
    tick('1');
    expect(ticked()).toEqual(['1', '1']);
    expect(state().selectingShiku).toEqual([chosen('13', '1')]);
  });

  it('taken away leaves the others in their order', () => {
    ['3', '1', '2'].forEach((code) => tick(code));
    // The choice goes from 3, 1, 2 to 3, 2, while the list still shows 2 before 3.
    tick('1', false);
    expect(selecting()).toEqual(['3', '2']);
    expect(ticked()).toEqual(['2', '3']);
  });

  it('beyond ten cities shows, but chooses nothing', () => {
    // The first ten fill the choice; the eleventh is marked in the list but not added.
    codes.forEach((code) => tick(code));
    expect(ticked()).toContain('11');
    expect(selecting()).toEqual(codes.slice(0, 10));
  });

  it('of an unknown city changes nothing, and the next one counts', () => {
    // Even without a match the effect answers with ShikuSelected, which frees the queue for the
    // next tick.
    tick('99');
    expect(selecting()).toEqual([]);
    tick('2');
    expect(selecting()).toEqual(['2']);
  });
});
