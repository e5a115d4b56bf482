/*
 * Checks which stations GoalWays shows while it looks for ways and after a search fails. The
 * reducers are real, but no effect answers the requests, so the test dispatches success and
 * failure itself and decides when a search ends.
 */
import { TestBed } from '@angular/core/testing';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { of } from 'rxjs';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { dispatch } from '@app/state/requests.fixture';
import type { TrainAccess } from '../access/destination-access';
import {
  type AccessOfGoal,
  CreateAccessTrain,
  CreateAccessTrainFailed,
  CreateAccessTrainSuccess,
  LoadedBukkenDetail,
} from '../bukken-detail/bukken-detail.actions';
import { BukkenDetailReducer } from '../bukken-detail/bukken-detail.reducer';
import { DetailRoom } from './detail-room.service';
import { GoalWays } from './goal-ways.service';

/**
 * The stations' positions are what choose() takes: 0 is A, 1 is B and 2 is C.
 */
const room = {
  access: '線 A駅',
  accessValkenCd: 'A',
  access2: '線 B駅',
  access2ValkenCd: 'B',
  access3: '線 C駅',
  access3ValkenCd: 'C',
} as PropertyDetailModel;
const goal = { type: 'eki', place: { LAT: '35', LON: '139' }, goalEkiList: [{ valkenCd: 'goal' }] };
const plan = { favId: [], planRepeatPlace: { goalSettings: [goal] } } as unknown as SearchPlan;

/** What was asked for last. */
let asked: AccessOfGoal;
const askedStation = () => asked.destinationAccess.train?.bukkenNearestStation.valCd;
let ways: GoalWays;
const choose = (property: number) => ways.changeRoute(0, { property, destination: 0 });
const chosen = () => ways.sheets()[0]?.selectedPropertyNearestStation;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({ appSearch: AppSearchReducer, bukkenDetail: BukkenDetailReducer }),
      provideEffects(),
      GoalWays,
      {
        provide: DetailRoom,
        useValue: { stackId: 'page', detail: () => room, whenLoaded: () => of({ room, plan }) },
      },
    ],
  });
  // Has to listen before GoalWays is created, since the constructor already asks for the first
  // way.
  TestBed.inject(Actions)
    .pipe(ofType(CreateAccessTrain))
    .subscribe(({ payload }) => (asked = payload));
  // With the first flag still set, the constructor would ask for nothing. The plan is needed in
  // the store too, because changeRoute() reads it there and not from the room.
  dispatch(
    UpdateFirstFlg({ payload: { firstFlg: false, searchArray: [plan], searchIndex: 0 } }),
    LoadedBukkenDetail({ payload: { stackId: 'page', propertyDetailInfo: room } }),
  );
  ways = TestBed.inject(GoalWays);
});

it('goes back to the stations of the way that shows when none of the later ones can be had', () => {
  // Awaited means that the way is still the one noted when asking; here both are undefined. The
  // success puts a new way into the store, which ends the wait.
  expect(ways.isAwaited(0)).toBe(true);
  const train = { ...asked.destinationAccess.train, rideTime: 9 } as TrainAccess;
  const payload = { ...asked, destinationAccess: { ...asked.destinationAccess, train } };
  dispatch(CreateAccessTrainSuccess({ payload }));
  expect(ways.isAwaited(0)).toBe(false);

  // Notes the way that shows together with station 0. The next choice comes while this one is
  // awaited and leaves that note alone, so the failure goes back to 0, not to 1.
  choose(1);
  choose(2);
  expect([askedStation(), chosen(), ways.isAwaited(0)]).toEqual(['C', 2, true]);
  dispatch(CreateAccessTrainFailed({ payload: asked }));
  expect([chosen(), ways.isAwaited(0)]).toEqual([0, false]);
  // Station 1 was asked for before, but it isn't the chosen one now, so changeRoute() asks again.
  choose(1);
  expect(askedStation()).toBe('B');
});
