/*
 * Runs the page on which areas are drawn with a real store, while the map, the room service, the
 * database and the navigation are replaced. The helper `open` fills the store, creates the page
 * and returns handles to send map events, tap buttons and read the title and the plan. Rooms are
 * watched in two ways: requests for pins are kept under their zoom, and the payloads of LoadAvg
 * are collected in `counts`. The later tests follow a confirmation through the database and the
 * plan to the next page.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { GetPlacesInfoService } from '@app/core/api/areas.service';
import { GetRoomAggregateMapListService } from '@app/core/api/map-rooms.service';
import type { RequestInputs, TraceInput } from '@app/core/model/request-inputs';
import type { PlaceRecord, PlanShiku } from '@app/core/model/search-plan';
import { SetUserPlace } from '@app/features/commute/free-word/free-word.actions';
import { CoupleFreeWordEffects } from '@app/features/commute/free-word/free-word.effects';
import { CoupleFreeWordReducer } from '@app/features/commute/free-word/free-word.reducer';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageStack } from '@app/navigation/page-stack.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { SyncPlanShiku, UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { LoadAvg, LoadAvgSuccess } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { answer, dispatch, request, requests } from '@app/state/requests.fixture';
import { AppDatabase } from '@app/state/storage/app-database';
import { TraceGoogleMapComponent } from './trace-google-map.page';

/**
 * Three points on a diagonal: 35 gives 35/139, 36/140 and 37/141.
 */
const outline = (lat: number) => [0, 1, 2].map((step) => ({ lat: lat + step, lng: 139 + step }));
/**
 * Imitates a Google Maps polygon just as far as its path, whose points turn into plain coordinates
 * by toJSON.
 */
const areaOf = (points: google.maps.LatLngLiteral[]) => ({
  polygon: { getPath: () => ({ getArray: () => points.map((at) => ({ toJSON: () => at })) }) },
});

/** Stands for the map, which has shown its first view. */
@Component({
  selector: 'app-google-map-base',
  template: '',
  providers: [{ provide: GoogleMapBaseComponent, useExisting: FakeMap }],
  changeDetection: ChangeDetectionStrategy.Eager,
})
class FakeMap {
  readonly zoom = input(0);
  readonly mapChanged = output<{ zoom: number }>();
  readonly traceEnd = output<{ geometryList: unknown[] }>();
  /**
   * The areas drawn since the last clearing; each traceEnd carries all of them, not only the
   * newest.
   */
  private areas: unknown[] = [];

  /**
   * Runs the callback at once, as the bounds of this view are there from the start.
   */
  executeWithBounds = (run: () => void) => run();
  view = {
    setMapCenter: vi.fn(),
    setZoom: vi.fn(),
    move: vi.fn(),
    // A fixed view: the bounds and the zoom that a confirmed plan is expected to hold come from
    // here.
    getState: () => ({
      north: 36,
      south: 35,
      east: 140,
      west: 139,
      center: { latitude: () => 35.5, longitude: () => 139.5 },
      zoom: 16,
    }),
  };
  markers = { clearSecondaryMarkers: vi.fn() };
  tracing = {
    setDraw: vi.fn(),
    tracingComplete: vi.fn(),
    // Sets a new array instead of emptying the old one, so lists that were already emitted stay as
    // they were.
    clearGeometryList: () => void (this.areas = []),
    // An outline put on the map by code takes the same way as one drawn by the user, and so emits
    // traceEnd too.
    getPolylineGon: (points: google.maps.LatLngLiteral[]) => this.draw(points),
  };

  draw(points: google.maps.LatLngLiteral[]) {
    this.areas = [...this.areas, areaOf(points)];
    this.traceEnd.emit({ geometryList: this.areas });
  }
}

describe('TraceGoogleMapComponent', () => {
  const place = { NAME: '青葉台駅', KEN: '13', LAT: '35.6', LON: '139.7' } as PlaceRecord;
  const planShiku = { kenCd: '13', selectShiku: [] } as PlanShiku;
  const pushPage = vi.fn();
  const resetToPage = vi.fn();
  const redirectAfterEditPlanInfo = vi.fn();
  // Storing answers with the number 7, which the plan should then hold as TRACE_ID. The stored
  // trace has one area; its second is empty.
  const database = {
    mapTraceRegist: vi.fn().mockResolvedValue(7),
    mapTraceUpdate: vi.fn().mockResolvedValue(7),
    getMapTrace: vi.fn().mockResolvedValue({ latLng1: outline(35), latLng2: [] }),
  };
  // Emptied in place by `open`, so the subscription and the tests share one array.
  const counts: RequestInputs[] = [];

  // The default place is copied on each call, so that a change to the record in the store cannot
  // reach the next test.
  const open = async (mode = 'couple', firstFlg = false, userPlace: PlaceRecord = { ...place }) => {
    globalThis.appType = mode;
    // Forgets the calls of earlier tests; the mocks of the database keep their resolved values.
    vi.clearAllMocks();
    counts.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          { app: AppReducer, appSearch: AppSearchReducer, coupleFreeWord: CoupleFreeWordReducer },
          { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
        ),
        provideEffects(CoupleFreeWordEffects),
        { provide: GetPlacesInfoService, useValue: {} },
        {
          provide: GetRoomAggregateMapListService,
          useValue: {
            // Only the zoom goes into the key, so a view at zoom 16 is answered as 'pins 16'.
            getTraceInputRoomAggregateMapListService: ({ ZOOM }: TraceInput) =>
              request(`pins ${ZOOM}`),
          },
        },
        { provide: PageStack, useValue: { topPage: {}, pages: [], pushPage, resetToPage } },
        { provide: NavigatorService, useValue: { redirectAfterEditPlanInfo } },
        { provide: AppDatabase, useValue: database },
      ],
    }).overrideComponent(TraceGoogleMapComponent, {
      remove: { imports: [GoogleMapBaseComponent] },
      add: { imports: [FakeMap] },
    });
    // Subscribes before the page exists, so that a count started while it is being created is not
    // missed.
    TestBed.inject(Actions)
      .pipe(ofType(LoadAvg))
      .subscribe(({ payload }) => counts.push(payload));
    // The action carries the search array besides the flag, so the current one is handed back.
    const searchArray = TestBed.inject(Store).selectSignal(AppSearchSelectors.getSearchArray)();
    dispatch(
      UpdateFirstFlg({ payload: { firstFlg, searchArray, searchIndex: 0 } }),
      SyncPlanShiku({ payload: { ...planShiku, updateFlag: false } }),
      SetUserPlace({ payload: { userPlace } }),
    );
    // Created only after the dispatches, so the page finds the flag, the cities and the place in
    // the store from the start.
    const fixture = TestBed.createComponent(TraceGoogleMapComponent);
    fixture.detectChanges();
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Renders first, so that `disabled` is up to date. Gives undefined when no button holds the
    // text.
    const button = (text: string) => {
      fixture.detectChanges();
      return [...element.querySelectorAll<HTMLElement & { disabled: boolean }>('ion-button')].find(
        ({ textContent }) => textContent.includes(text),
      );
    };
    return {
      /** Shows that follow at once would count as one. */
      show: () => {
        element.dispatchEvent(new Event('show'));
        return new Promise((resolve) => setTimeout(resolve, 250));
      },
      map: fixture.debugElement.query(({ name }) => name === 'app-google-map-base')
        .componentInstance as FakeMap,
      settled: () => fixture.whenStable(),
      button,
      tap: async (text: string) => {
        button(text)!.click();
        await fixture.whenStable();
      },
      title: () => {
        fixture.detectChanges();
        return element.querySelector('h1')!.textContent;
      },
      plan: TestBed.inject(Store).selectSignal(AppSearchSelectors.getPlan),
    };
  };

  it('counts the rooms in the outlines alone, also in a first setting with cities', async () => {
    const { map, settled, title, plan } = await open('couple', true);
    map.draw(outline(35));
    await settled();
    // One outline makes one count, although the store also holds a prefecture from the cities.
    expect(counts).toHaveLength(1);
    const [{ traceInput, ...others }] = counts;
    // The other four fields are null, so nothing but the outline narrows the search.
    expect(Object.values(others)).toEqual([null, null, null, null]);
    // Latitude comes before longitude with a blank between them, and commas separate the points.
    expect(traceInput!.TRACE_RANGE).toBe(
      '{"TRACE_RANGE_LIST":[{"LOCATION_LIST":[{"LOCATION":"35 139,36 140,37 141"}]}]}',
    );
    // Dashes stand in the title until the count arrives.
    expect(title()).toContain('--件');
    dispatch(LoadAvgSuccess({ payload: { avg: { ROOM_COUNT: '1234' } } }));
    expect(title()).toContain('1,234件');
    // Counting alone leaves the cities in the plan; they give way only on confirming.
    expect(plan().planShiku).toEqual(planShiku);
  });

  it('counts again for who comes back from the rent', async () => {
    const { map, settled, show } = await open('couple', true);
    await show();
    map.mapChanged.emit({ zoom: 16 });
    map.draw(outline(35));
    await settled();
    // Without this the key of the first view could satisfy the wait below.
    requests.clear();
    await show();
    // The request need not follow the event at once, so the test polls for it.
    await vi.waitFor(() => expect(requests.has('pins 16')).toBe(true));
    // One count for the drawing and one for the return, though the outline is the same.
    expect(counts).toHaveLength(2);
  });

  it('can be confirmed once the map has shown its first view', async () => {
    const { map, button, tap, plan, title, settled } = await open();
    // Until the first view is reported there are no bounds to confirm.
    expect(button('物件で確定')!.disabled).toBe(true);
    map.mapChanged.emit({ zoom: 16 });
    await settled();
    answer('pins 16', { room_count: '12', mapicon_list: { mapicon: [] } });
    expect(title()).toContain('12件');
    await tap('物件で確定');
    // With no area drawn, the view itself becomes the plan: its bounds and zoom are taken over,
    // the cities go, and TRACE_ID is null as nothing is stored.
    expect(plan()).toMatchObject({
      planShiku: null,
      planFreeWord: {
        selectPlace: { ...place, TRACE_ID: null },
        latMax: 36,
        lonMin: 139,
        zoom: 16,
      },
    });
    expect(redirectAfterEditPlanInfo).toHaveBeenCalledTimes(1);
    expect(database.mapTraceRegist).not.toHaveBeenCalled();
  });

  it('tells that there is no room, also when the server sends a number', async () => {
    const { map, title, settled } = await open();
    map.mapChanged.emit({ zoom: 16 });
    await settled();
    // A number instead of the usual text, and one that counts as false: it must not be taken for a
    // missing count.
    answer('pins 16', { room_count: 0, mapicon_list: { mapicon: [] } });
    expect(title()).toContain('0件');
  });

  // Mode, first setting and the page to open next; undefined stands for an edited plan, which
  // returns by redirectAfterEditPlanInfo instead.
  it.each([
    ['couple', true, 'PlanRentSettingComponent'],
    ['society', true, 'MyPageComponent'],
    ['couple', false, undefined],
  ])('stores the areas of a %s (first setting: %s) and leads on', async (mode, firstFlg, page) => {
    const { map, tap, plan } = await open(mode, firstFlg);
    map.mapChanged.emit({ zoom: 16 });
    map.draw(outline(35));
    map.draw(outline(34));
    await tap('物件で確定');
    // Both areas go into one call, in the order in which they were drawn.
    expect(database.mapTraceRegist).toHaveBeenCalledExactlyOnceWith(outline(35), outline(34));
    expect(plan().planFreeWord!.selectPlace.TRACE_ID).toBe(7);
    // The next page may be pushed or replace the stack; the test accepts either and looks only at
    // its name.
    const [opened] = [...pushPage.mock.calls, ...resetToPage.mock.calls];
    expect(opened?.[0]).toBe(page);
    expect(redirectAfterEditPlanInfo).toHaveBeenCalledTimes(page ? 0 : 1);
  });

  it('shows the areas of an earlier visit and replaces them', async () => {
    // The TRACE_ID marks a place whose areas are stored, so getMapTrace supplies them and the test
    // draws nothing.
    const { map, tap } = await open('society', false, { ...place, TRACE_ID: 7 });
    map.mapChanged.emit({ zoom: 16 });
    await tap('次へ進む');
    // Updates number 7 with the loaded outline and the empty second area rather than adding a new
    // trace.
    expect(database.mapTraceUpdate).toHaveBeenCalledExactlyOnceWith(7, outline(35), []);
  });

  it('stays when the areas could not be stored', async () => {
    const { map, tap, plan } = await open();
    // Rejects a single call, so the mock resolves to 7 again afterwards.
    database.mapTraceRegist.mockRejectedValueOnce(new Error('full'));
    // Keeps the expected error out of the test output.
    vi.spyOn(console, 'error').mockReturnValue();
    map.mapChanged.emit({ zoom: 16 });
    map.draw(outline(35));
    await tap('物件で確定');
    // The plan may change only after storing has succeeded; otherwise it would point to areas that
    // do not exist.
    expect(plan().planFreeWord).toBeNull();
    expect(redirectAfterEditPlanInfo).not.toHaveBeenCalled();
  });
});
