/*
 * Turns the requests of the detail pages into server calls, and their answers into further
 * actions. An effect that calls the server ends in a success action, in a failure action, or in
 * nothing once its page has closed. Actions also link the steps of a chain: the loaded property
 * triggers the request for its pictures, a comparison goes on to the preferences, and a ride may
 * go on to a walk. Comparison tables and ways other than by train read the property from the
 * store, so its answer must have arrived before them.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  filter,
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import {
  GetConcordanceRateService,
  GetConditionComparisonListService,
} from '@app/core/api/match.service';
import {
  GetAggregatedPropertyInfoService,
  GetBukkenImageInfoAllService,
  GetBukkenKodawariJokenService,
  GetMemberListService,
  PropertyDetailAppService,
} from '@app/core/api/property.service';
import { failure } from '@app/core/api/selectors';
import {
  GetRouteInfoService,
  GetStationRouteInfoService,
} from '@app/core/api/surroundings.service';
import type { ApiFailure } from '@app/core/model/coupling';
import type { BukkenDetailSearchPrm } from '@app/core/model/properties';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { textOfPosition } from '@app/core/position';
import { injectEffectOf } from '@app/state/effects';
import { hourToMinute, type OtherAccess, type TrainAccess } from '../access/destination-access';
import { findRoom } from '../access/find-room';
import { BukkenDetailService } from '../bukken-detail.service';
import { createComparisonTable } from '../comparison/comparison-table';
import * as Detail from './bukken-detail.actions';
import { BukkenDetailSelectors } from './bukken-detail.selectors';

/**
 * The fields are unknown because coordinates may come as numbers or as text; only their text form
 * is used.
 */
interface Point {
  lat?: unknown;
  lon?: unknown;
}

/**
 * `{ lat: '3', lon: '4' }` gives "3,4". Both have to be set, as a missing one would turn into the
 * text "undefined".
 */
const latLon = ({ lat, lon }: Point): string => `${lat},${lon}`;

/**
 * The code by which the failure handler of `LoadBukkenDetail$` recognises what `loadDetail`
 * throws.
 */
const unknownProperty = 'unknown property';

/** Server texts that can't be read count as refusals; else they would show as "NaN分". */
const readable = (minutes: number): number => {
  // One missing part is enough to make a sum NaN. The callers run inside `map`, so the throw fails
  // the stream and the effect's failure handler answers.
  if (!Number.isFinite(minutes)) throw failure('unreadable', minutes);
  return minutes;
};

/**
 * Loads what the detail pages show. Pages are served side by side, and none waits for another; what a
 * page has asked for ends with it.
 */
@Injectable()
export class BukkenDetailEffects {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  /**
   * Builds an effect from an action, a function that gives the resulting actions and, where a
   * failure needs an answer, one that makes the failure action.
   */
  private readonly effectOf = injectEffectOf();
  private readonly details = inject(PropertyDetailAppService);
  private readonly images = inject(GetBukkenImageInfoAllService);
  private readonly rates = inject(GetConcordanceRateService);
  private readonly comparisons = inject(GetConditionComparisonListService);
  private readonly preferences = inject(GetBukkenKodawariJokenService);
  private readonly rides = inject(GetStationRouteInfoService);
  private readonly routes = inject(GetRouteInfoService);
  private readonly companies = inject(GetAggregatedPropertyInfoService);
  private readonly shops = inject(GetMemberListService);
  private readonly service = inject(BukkenDetailService);

  /**
   * `untilEndOf` matters most here: the reducer adds an entry without asking whether the page is
   * still open, so a late answer would leave one that no DeleteBukkenDetail removes any more.
   */
  readonly LoadBukkenDetail$ = this.effectOf(
    Detail.LoadBukkenDetail,
    ({ payload: { stackId, searchPrm } }) =>
      this.loadDetail(searchPrm).pipe(
        map((propertyDetailInfo) =>
          Detail.LoadedBukkenDetail({ payload: { stackId, propertyDetailInfo } }),
        ),
        this.untilEndOf(stackId),
      ),
    (error, { payload: { stackId } }) => {
      // Only the failure thrown in `loadDetail` has this code; a request that fails otherwise
      // gives false.
      const isUnknown = (error as ApiFailure).code === unknownProperty;
      return Detail.LoadedFailedBukkenDetail({ payload: { stackId, isUnknown } });
    },
  );

  /**
   * NgRx runs the reducers before effects see an action, so the entry exists by the time the
   * pictures are asked for, and their answer finds it unless the page has closed.
   */
  readonly LoadedBukkenDetail$ = this.effectOf(
    Detail.LoadedBukkenDetail,
    ({ payload: { stackId, propertyDetailInfo } }) => [
      Detail.LoadGetAllImage({ payload: { stackId, bukkenId: propertyDetailInfo.bukkenCd! } }),
    ],
  );

  /**
   * A failure must lead to an action as well, since the selectors hide the pictures until
   * `imagesLoaded` is set.
   */
  readonly GetAllImage$ = this.effectOf(
    Detail.LoadGetAllImage,
    ({ payload: { stackId, bukkenId } }) =>
      this.images.do(bukkenId).pipe(
        map((propertyImage) => Detail.LoadedGetAllImage({ payload: { stackId, propertyImage } })),
        this.untilEndOf(stackId),
      ),
    (_, { payload: { stackId } }) => Detail.LoadedGetFailedAllImage({ payload: { stackId } }),
  );

  readonly LoadConcordanceRate$ = this.effectOf(
    Detail.LoadConcordanceRate,
    ({ payload }) => {
      const { stackId, shikuInput, ekiInput, traceInput, repeatInput, commutingInput, ids } =
        payload;
      return this.rates
        .callGetConcordanceRateService(
          shikuInput,
          ekiInput,
          traceInput,
          repeatInput,
          commutingInput,
          ids,
        )
        .pipe(
          map((concordanceRateList) =>
            Detail.LoadedConcordanceRate({ payload: { stackId, concordanceRateList } }),
          ),
          this.untilEndOf(stackId),
        );
    },
    (_, { payload: { stackId } }) => Detail.LoadedFailedConcordanceRate({ payload: { stackId } }),
  );

  // A pairing that begins asks anew, and only the last table counts.
  readonly LoadComparisonTable$ = this.effectOf(
    Detail.LoadComparisonTable,
    ({ payload: { requestPrm, ...payload } }) =>
      this.comparisons.callConditionComparisonListService(requestPrm).pipe(
        map(({ comparisonList: [comparisonList] }) => {
          // Taken from the first request and not from its answer, so that the second one surely
          // asks about the same property.
          const { item, art, bukkenNo } = requestPrm;
          // The next request wants only this part of the preferences; the whole block travels on
          // in `...payload` for the table.
          const { KODAWARI: kodawari } = payload.kodawari;
          return Detail.LoadBukkenKodawari({
            payload: {
              ...payload,
              requestPrm: { item, art, bukkenNo, kodawari },
              comparisonList,
            },
          });
        }),
        this.untilEndOf(payload.stackId, Detail.LoadComparisonTable),
      ),
    (_, { payload: { stackId } }) => Detail.LoadedFailedComparisonTable({ payload: { stackId } }),
  );

  /**
   * Takes the room from the store, then asks for the property's preferences, because the table is
   * made of both. Without an entry for the page `roomOf` gives nothing, so no request is sent and
   * no action follows. A new LoadComparisonTable cancels this step too, or the table of older
   * preferences could arrive after the newer one.
   */
  readonly LoadBukkenKodawari$ = this.effectOf(
    Detail.LoadBukkenKodawari,
    ({ payload }) => {
      const { stackId, requestPrm, kodawari, partnerKodawari, comparisonList, firstFlg } = payload;
      return this.roomOf(stackId).pipe(
        switchMap((room) =>
          this.preferences
            .callGetBukkenKodawariJokenService(requestPrm)
            .pipe(
              map(({ BUKKEN: [offered] }) =>
                createComparisonTable(
                  room,
                  offered,
                  kodawari,
                  partnerKodawari,
                  comparisonList.comparisonTable,
                  comparisonList.partnerComparisonTable,
                  firstFlg,
                ),
              ),
            ),
        ),
        map((comparisonTableInfo) =>
          Detail.SetComparisonTable({ payload: { stackId, comparisonTableInfo } }),
        ),
        this.untilEndOf(stackId, Detail.LoadComparisonTable),
      );
    },
    (_, { payload: { stackId } }) => Detail.LoadedFailedBukkenKodawari({ payload: { stackId } }),
  );

  /**
   * Asks for the ride between the two stations, and for the walk only if it is missing: with a
   * walk of 5 the chain ends in CreateAccessTrainSuccess, with null it goes on to GetWalkingTime.
   */
  readonly CreateAccessTrain$ = this.effectOf(
    Detail.CreateAccessTrain,
    ({ payload }) => {
      const { bukkenNearestStation: start, destinationNearestStation: goal } =
        payload.destinationAccess.train!;
      // Stations "A" and "goal" give "A:goal". One answer is enough, as only the first course is
      // read.
      const viaList = `${start.valCd}:${goal.valCd}`;
      return this.rides
        .callGetStationRouteInfoService({ viaList, sort: 'time', answerCount: 1 })
        .pipe(
          map(({ course }) => {
            // Without this an empty list would fail at `course[0].route` with an error that
            // doesn't name the stations.
            if (!course.length) throw failure('no ride', viaList);
            const { timeOnBoard, timeOther, timeWalk } = course[0].route;
            // The parts may be text, so each is converted before the sum: '10', 2 and '3' give 15,
            // where a bare + would join them to "1023".
            const rideTime = Number(timeOnBoard) + Number(timeOther) + Number(timeWalk);
            return withTrain(payload, { rideTime: readable(rideTime) });
          }),
          map((ridden) =>
            ridden.destinationAccess.train!.walkingTimeDestination
              ? Detail.CreateAccessTrainSuccess({ payload: ridden })
              : Detail.GetWalkingTime({ payload: ridden }),
          ),
          this.untilNewWay(payload),
        );
    },
    (_, { payload }) => Detail.CreateAccessTrainFailed({ payload }),
  );

  /**
   * Second step of a train ride. A failed walk fails the whole way, although the ride is known,
   * because a way is stored only when it is complete.
   */
  readonly getWalkingTime$ = this.effectOf(
    Detail.GetWalkingTime,
    ({ payload }) => {
      const { train, destination } = payload.destinationAccess;
      // The walk leads from the goal's station to the goal itself, so the property's side plays no
      // part.
      const start = latLon(train!.destinationNearestStation);
      return this.routes
        .callGetRouteInfoService({ start, goal: latLon(destination), mode: 'walking' })
        .pipe(
          map(({ TIME }) =>
            withTrain(payload, { walkingTimeDestination: readable(hourToMinute(TIME)) }),
          ),
          map((complete) => Detail.CreateAccessTrainSuccess({ payload: complete })),
          this.untilNewWay(payload),
        );
    },
    (_, { payload }) => Detail.CreateAccessTrainFailed({ payload }),
  );

  /**
   * The payload names only the page, so the start comes from the stored property through
   * `findRoom`. A choice made while that is still running cancels the lookup and the request
   * alike, since `untilNewWay` stands at the end of the pipe.
   */
  readonly createAccessOthers$ = this.effectOf(
    Detail.CreateAccessOthers,
    ({ payload }) => {
      const { destination, userSelectType } = payload.destinationAccess;
      return this.roomOf(payload.stackId).pipe(
        switchMap(findRoom),
        switchMap((start) => {
          // Ends in CreateAccessOthersFailed before a request without a start could be sent.
          if (!start) throw failure('unknown address', payload.stackId);
          return this.routes.callGetRouteInfoService({
            start: textOfPosition(start),
            goal: latLon(destination),
            mode: this.routes.convertMode(userSelectType),
          });
        }),
        map(({ TIME, DISTANCE: distance }) =>
          withOthers(payload, { travelTime: readable(hourToMinute(TIME)), distance }),
        ),
        map((complete) => Detail.CreateAccessOthersSuccess({ payload: complete })),
        this.untilNewWay(payload),
      );
    },
    (_, { payload }) => Detail.CreateAccessOthersFailed({ payload }),
  );

  readonly LoadMemberInfoList$ = this.effectOf(
    Detail.LoadMemberInfoList,
    ({ payload: { stackId, prm } }) =>
      this.companies.callGetAggregatedPropertyInfoService(prm).pipe(
        map((reply) => this.service.convertAggregatedPropertyInfo(reply)),
        map((memberInfoList) =>
          Detail.LoadedMemberInfoList({ payload: { stackId, memberInfoList } }),
        ),
        this.untilEndOf(stackId),
      ),
    () => Detail.LoadedFailedMemberInfoList(),
  );

  /**
   * Extends the list that the page already has; a page without one counts as having no members.
   * `take(1)` is needed because AddedMemberInfo changes that same list: the store would emit
   * again, and each emission would ask the server once more.
   */
  readonly AddMemberInfo$ = this.effectOf(
    Detail.AddMemberInfo,
    ({ payload: { stackId, kaiLinkNo } }) =>
      this.store.select(BukkenDetailSelectors.getMemberInfoList({ id: stackId })).pipe(
        take(1),
        switchMap((members = []) =>
          this.shops
            .callGetMemberListService({ kaiLinkNo })
            .pipe(map((reply) => this.service.addMemberList(members, reply))),
        ),
        map((memberInfoList) => Detail.AddedMemberInfo({ payload: { stackId, memberInfoList } })),
        this.untilEndOf(stackId),
      ),
    () => Detail.LoadedFailedMemberInfoList(),
  );

  private loadDetail(searchPrm: BukkenDetailSearchPrm): Observable<PropertyDetailModel> {
    return this.details.callPropertyDetailAppService(searchPrm).pipe(
      map((reply) => {
        // An empty answer means that the server doesn't know the property. It has to become a
        // failure here, ahead of the conversion, which needs a record.
        if (!reply) throw failure(unknownProperty, searchPrm.bukken_no);
        return this.service.convertPropertyDetailModel(reply);
      }),
    );
  }

  /**
   * The property as it stands now, given once. `take(1)` comes before `filter`, so a page without
   * an entry gives an empty stream at once instead of waiting for an entry. Its `imgAll` is empty
   * while the pictures are still loading, as the selector holds them back.
   */
  private roomOf(stackId: string): Observable<PropertyDetailModel> {
    return this.store.select(BukkenDetailSelectors.getBukkenDetailInfo({ id: stackId })).pipe(
      take(1),
      filter((room) => !!room),
    );
  }

  /** Gives up what a page has asked for when it closes, or when it does what makes it useless. */
  private untilEndOf<Value>(
    stackId: string,
    ...further: (typeof Detail.LoadComparisonTable)[]
  ): MonoTypeOperatorFunction<Value> {
    // The actions stream doesn't replay, so a LoadComparisonTable ends the earlier runs of its
    // page and not the one that it starts itself.
    return takeUntil(
      this.actions$.pipe(
        ofType(Detail.DeleteBukkenDetail, ...further),
        filter(({ payload }) => payload.stackId === stackId),
      ),
    );
  }

  /** The way to a goal that the user has chosen last is the one that shows. */
  private untilNewWay<Value>({
    stackId,
    destinationIndex,
  }: Detail.AccessOfGoal): MonoTypeOperatorFunction<Value> {
    // GetWalkingTime is left out, since it carries the current choice on. The index is compared so
    // that requests for the page's other goals keep running.
    const newWay$ = this.actions$.pipe(
      ofType(Detail.CreateAccessTrain, Detail.CreateAccessOthers, Detail.SetDestinationAccess),
      filter(
        ({ payload }) =>
          payload.stackId === stackId && payload.destinationIndex === destinationIndex,
      ),
    );
    return (source) => source.pipe(takeUntil(newWay$), this.untilEndOf(stackId));
  }
}

/**
 * Copies every level it changes, because actions and state must not be altered in place. `times`
 * comes last and so wins: `{ rideTime: 15 }` sets the ride time and leaves the stations as they
 * are.
 */
const withTrain = (
  payload: Detail.AccessOfGoal,
  times: Partial<TrainAccess>,
): Detail.AccessOfGoal => {
  const { destinationAccess: access } = payload;
  return { ...payload, destinationAccess: { ...access, train: { ...access.train!, ...times } } };
};

/**
 * `others` may still be empty here: spreading null or undefined adds nothing, and the result holds
 * just the fields of `trip`.
 */
const withOthers = (
  payload: Detail.AccessOfGoal,
  trip: Partial<OtherAccess>,
): Detail.AccessOfGoal => {
  const { destinationAccess: access } = payload;
  return { ...payload, destinationAccess: { ...access, others: { ...access.others!, ...trip } } };
};
