/*
 * Runs `GoalRoutes` with a real store and effects, while the route service and the error handler
 * are replaced. Asking for a route leaves an open subject in `requests`, ending it by an answer or
 * an error lets the queue go on, and `routes` collects what the askers hear.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GetRouteInfoService } from '@app/core/api/surroundings.service';
import type { RouteInfo } from '@app/core/model/surroundings';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { GoalRoutes } from './goal-routes';
import { GetBusStopLocate, type RouteRequest } from './room-list.actions';
import { CoupleRoomListEffects } from './room-list.effects';
import { CoupleRoomListReducer } from './room-list.reducer';
import { getCoupleRoomList } from './room-list.selectors';

/** The requests that have been sent, by their goal. */
let requests: Map<string, Subject<RouteInfo>>;
let routes: Record<string, string | null>;

/**
 * A failed route is recorded as null, while a goal that has heard nothing has no entry at all.
 */
const ask = (goal: string) =>
  TestBed.inject(GoalRoutes)
    .getRoute({ start: 'room', goal, mode: 'bicycling' })
    .subscribe((route) => (routes[goal] = route && route.TIME));
/**
 * The request must have been sent already: a goal that still waits its turn has no subject here.
 */
const answer = (goal: string) =>
  requests.get(goal)!.next({ TIME: `to ${goal}`, DISTANCE: '', SHAPE: '' });

beforeEach(() => {
  requests = new Map();
  routes = {};
  TestBed.configureTestingModule({
    providers: [
      provideStore({ coupleRoomList: CoupleRoomListReducer }),
      provideEffects(CoupleRoomListEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: GetRouteInfoService,
        useValue: {
          callGetRouteInfoService: ({ goal }: RouteRequest) => {
            requests.set(goal, new Subject());
            return requests.get(goal);
          },
        },
      },
    ],
  });
  TestBed.inject(Store);
});

it('gives the second goal its own route when the first one fails', () => {
  ask('school');
  ask('office');
  expect([...requests.keys()]).toEqual(['school']);
  // Bus stops fail in the same way, and have nothing to do with it.
  TestBed.inject(Store).dispatch(GetBusStopLocate({ payload: { model: null! } }));
  expect(routes).toEqual({});
  requests.get('school')!.error({});
  answer('office');
  expect(routes).toEqual({ school: null, office: 'to office' });
  // `GoalRoutes` dispatches `ResetRouteInfo` after each reply it takes, so no route may be left in
  // the store.
  expect(TestBed.inject(Store).selectSignal(getCoupleRoomList)().getRouteInfoData).toBeNull();
});

it('takes no route that was given up for the one asked for next', () => {
  ask('school');
  ask('office');
  TestBed.inject(GoalRoutes).reset();
  ask('gym');
  // This reply comes while the gym is awaited, and must not be recorded for either goal.
  answer('school');
  answer('gym');
  expect(routes).toEqual({ gym: 'to gym' });
});
