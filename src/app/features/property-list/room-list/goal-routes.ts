import { inject, Injectable } from '@angular/core';
import type { RouteInfo } from '@app/core/model/surroundings';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  AsyncSubject,
  concatMap,
  defer,
  EMPTY,
  filter,
  map,
  merge,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  type Observable,
} from 'rxjs';
import {
  EndAction,
  GetedRouteInfo,
  GetRouteInfo,
  ResetRouteInfo,
  type RouteRequest,
} from './room-list.actions';

interface WaitingRoute {
  requestParam: RouteRequest;
  answer: AsyncSubject<RouteInfo | null>;
}

/**
 * Fetches the routes from a room to the goals of the plan. The store holds one route, so each
 * waits for the one before; a failed one lets the next go on.
 */
@Injectable({ providedIn: 'root' })
export class GoalRoutes {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly resets = new Subject<void>();
  private readonly routes = new Subject<WaitingRoute>();

  constructor() {
    this.resets
      .pipe(
        startWith(undefined),
        switchMap(() => this.routes.pipe(concatMap((route) => this.fetch(route)))),
      )
      .subscribe();
  }

  /** Gives null when there is no route to be had, and nothing after a reset. */
  getRoute(requestParam: RouteRequest): Observable<RouteInfo | null> {
    const answer = new AsyncSubject<RouteInfo | null>();
    this.routes.next({ requestParam, answer });
    return answer;
  }

  /** Gives up all routes that were asked for. */
  reset(): void {
    this.resets.next();
    this.store.dispatch(ResetRouteInfo());
  }

  private fetch({ requestParam, answer }: WaitingRoute): Observable<RouteInfo | null> {
    const reply$ = merge(
      this.actions$.pipe(
        ofType(GetedRouteInfo),
        map(({ payload }) => payload.response),
      ),
      this.actions$.pipe(
        ofType(EndAction),
        filter(({ payload }) => payload.failed === GetRouteInfo.type),
        map(() => null),
      ),
    ).pipe(
      take(1),
      tap(() => this.store.dispatch(ResetRouteInfo())),
      tap(answer),
    );
    const request$ = defer(() => {
      this.store.dispatch(GetRouteInfo({ payload: { requestParam } }));
      return EMPTY;
    });
    return merge(reply$, request$);
  }
}
