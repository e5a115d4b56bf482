/*
 * Runs PlanUploadService with the real reducers for app and plans, and mocks just the database
 * that holds the drawn areas. The start helper brings the store to the point where the app has
 * loaded, with one plan in it, and records the actions that pass: their types in order, and the
 * payloads of SetPlanData as uploads. Tests then change the plan through actions and wait with
 * settled before they look at either list.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { createDefaultUser } from '@app/core/constants/app-types';
import type { AppMode } from '@app/core/model/app-type';
import type { PlaceRecord, PlanShiku, SearchPlan } from '@app/core/model/search-plan';
import { LoadedStorageUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { AppSelectors } from '@app/state/app/app.selectors';
import {
  AppSearchActionTypes,
  type SetPlanData,
  SyncPlanShiku,
  UpdateFirstFlg,
  UpdatePrice,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { AppDatabase } from '@app/state/storage/app-database';
import { PlanUploadService } from './plan-upload.service';

const planShiku: PlanShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };
const point = (lat: number) => ({ lat, lng: 139.5 });
const sent = (lat: number) => ({ lat: `${lat}`, lng: '139.5' });

describe('PlanUploadService', () => {
  const getMapTrace = vi.fn();
  let store: Store;
  let types: string[];
  let uploads: ReturnType<typeof SetPlanData>['payload'][];

  const start = async (changes: Partial<SearchPlan>, mode: AppMode = 'student') => {
    // The service reads this global at each save to decide whether the position belongs to the
    // user's record, so it is set before anything is dispatched.
    globalThis.appType = mode;
    const plan = { ...new DefaultSearchPlan().defaultSearch, ...changes };
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          { app: AppReducer, appSearch: AppSearchReducer },
          { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
        ),
        { provide: AppDatabase, useValue: { getMapTrace } },
      ],
    });
    store = TestBed.inject(Store);
    types = [];
    uploads = [];
    // Subscribed before the service starts, so that the actions it dispatches at once are recorded
    // too.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => {
      types.push(action.type);
      if (action.type === AppSearchActionTypes.SetPlanData) {
        uploads.push((action as ReturnType<typeof SetPlanData>).payload);
      }
    });
    TestBed.inject(PlanUploadService).start();
    // A position of 3 can't fit the single plan below. It shows who wrote last: 0 after a
    // student's save, still 3 when the save left the record alone.
    const user = { ...createDefaultUser(), UUID: 'user', PLAN_SELECT_INDEX: 3 };
    // The upload at the start waits for loaded storage and for plans that are no longer loading;
    // these two dispatches lead up to that.
    store.dispatch(LoadedStorageUserInfo({ payload: { user } }));
    store.dispatch(
      UpdateFirstFlg({ payload: { firstFlg: false, searchArray: [plan], searchIndex: 0 } }),
    );
    await settled();
  };
  afterEach(() => (globalThis.appType = ''));
  // The area is built in promises, even for a plan without a drawn one. A timeout comes after all
  // promise callbacks that are already due, so the upload has been dispatched by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  it('uploads the selected plan at the start and after each change', async () => {
    await start({ planShiku });
    expect(uploads).toMatchObject([{ user: { UUID: 'user' }, plan: { planShiku } }]);
    // Fewer plans may have been loaded than were stored, so the position is saved with the list.
    expect(store.selectSignal(AppSelectors.getUser)().PLAN_SELECT_INDEX).toBe(0);

    types = [];
    store.dispatch(SyncPlanShiku({ payload: { ...planShiku, kenCd: '14', updateFlag: true } }));
    await settled();
    // The first type is the change itself. The service hands the plan to its upload queue before
    // it saves, yet SetPlanData comes last, because the area is awaited while the other two are
    // dispatched at once.
    expect(types.slice(1)).toEqual([
      '[AppSearch] Update LocalStrage Search',
      '[App] Update UserInfo',
      '[AppSearch] Set Plan Data',
    ]);
    expect(uploads[1]).toMatchObject({
      user: { UUID: 'user' },
      plan: { planShiku: { kenCd: '14' } },
    });
  });

  it('leaves the choice of a student alone in another mode', async () => {
    await start({ planShiku }, 'society');
    expect(uploads).toHaveLength(1);
    expect(store.selectSignal(AppSelectors.getUser)().PLAN_SELECT_INDEX).toBe(3);
  });

  // The start skips a plan without an area. A change of price does save it, but createArea then
  // has nothing to give, and no SetPlanData follows.
  it('saves a plan without an area, but uploads nothing', async () => {
    await start({});
    store.dispatch(
      UpdatePrice({ payload: { min: 0, max: 80000, kanrihi: true, updateFlag: true } }),
    );
    await settled();
    expect(types).toContain('[AppSearch] Update LocalStrage Search');
    expect(uploads).toEqual([]);
  });

  // The trace's id is the one field of the place that the service reads itself; the rest travels
  // along as it is.
  const planFreeWord = (TRACE_ID: string | null) =>
    ({ selectPlace: { TRACE_ID } as PlaceRecord }) as NonNullable<SearchPlan['planFreeWord']>;

  it('sends the points of both drawn areas in one list', async () => {
    getMapTrace.mockResolvedValue({ latLng1: [point(1), point(2)], latLng2: [point(3)] });
    await start({ planFreeWord: planFreeWord('7') });
    // Numbers go out as strings, so the point 1, 139.5 becomes '1', '139.5'. The points of the
    // first area precede those of the second.
    expect(uploads[0].plan.planFreeWord?.traceRange).toEqual([
      { locationList: [sent(1), sent(2), sent(3)] },
    ]);
  });

  // With null the database isn't asked; with '7' it is, and finds nothing. Neither counts as a
  // failure, so the plan is still uploaded.
  it.each([null, '7'])(
    'sends a place without a drawn area when there is none under %s',
    async (id) => {
      getMapTrace.mockResolvedValue(undefined);
      await start({ planFreeWord: planFreeWord(id) });
      expect(uploads[0].plan.planFreeWord?.traceRange).toBeNull();
    },
  );

  // A failed read must be caught for its own plan: an error that reached the upload queue would
  // end it, and the second change would upload nothing either.
  it('sends nothing while the drawn area cannot be read, and all of it later', async () => {
    getMapTrace.mockRejectedValueOnce(new Error('refused'));
    await start({ planFreeWord: planFreeWord('7') });
    expect(uploads).toEqual([]);
    getMapTrace.mockResolvedValue({ latLng1: [point(1)], latLng2: [] });
    store.dispatch(
      UpdatePrice({ payload: { min: 0, max: 80000, kanrihi: true, updateFlag: true } }),
    );
    await settled();
    expect(uploads[0].plan.planFreeWord?.traceRange).toEqual([{ locationList: [sent(1)] }]);
  });
});
