/*
 * Turns the actions of the room list into server requests, and the replies into further actions
 * that the reducer files in the store. `GetedRoomList` carries its query along with the rooms, so
 * that match rates and comparisons start from the same plan as the page itself. Photos follow a
 * chain of their own: first the images, then the room's detail that completes them. For shops and
 * bus stops a newer request replaces the one before.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  distinctUntilChanged,
  filter,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
  takeWhile,
} from 'rxjs';
import {
  GetConcordanceRateService,
  GetConditionComparisonListService,
} from '@app/core/api/match.service';
import { silently } from '@app/core/api/parameters';
import { GetRoomAggregateListService } from '@app/core/api/plan-rooms.service';
import {
  GetBukkenImageInfoAllService,
  PropertyDetailAppService,
} from '@app/core/api/property.service';
import {
  GetBusStopLocationService,
  GetConviniSuperLocateService,
} from '@app/core/api/surroundings.service';
import type { PropertyIds } from '@app/core/model/properties';
import type { SearchPlan } from '@app/core/model/search-plan';
import { BukkenDetailService } from '@app/features/property-detail/bukken-detail.service';
import { ComparisonProcessingService } from '@app/features/rooms/comparison/comparison-processing.service';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { injectEffectOf } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import * as RoomList from './room-list.actions';
import { getCoupleRoomList } from './room-list.selectors';

/**
 * A page of rooms takes three requests. The rooms show from the first on, and the other two complete
 * them, neither waiting for the other. All of them end with the list they belong to, so that no late
 * reply shows up in the next list.
 */
@Injectable()
export class CoupleRoomListEffects {
  private readonly rooms = inject(GetRoomAggregateListService);
  private readonly rates = inject(GetConcordanceRateService);
  private readonly comparisons = inject(GetConditionComparisonListService);
  private readonly processing = inject(ComparisonProcessingService);
  private readonly shops = inject(GetConviniSuperLocateService);
  private readonly busStops = inject(GetBusStopLocationService);
  private readonly images = inject(GetBukkenImageInfoAllService);
  private readonly details = inject(PropertyDetailAppService);
  private readonly detailService = inject(BukkenDetailService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly effectOf = injectEffectOf();
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(getCoupleRoomList);

  private readonly actions$ = inject(Actions);
  /**
   * Emits when the list is reset or begun anew. A `GetRoomList` with `newFlg` false must not pass,
   * or asking for page 3 would cut off the rates and comparisons still under way for page 2.
   * `ResetRoomList` has no payload, hence the check for one.
   */
  private readonly listEnds$ = this.actions$.pipe(
    ofType(RoomList.GetRoomList, RoomList.ResetRoomList),
    filter((action) => !('payload' in action) || action.payload.newFlg),
  );

  readonly loadRoomList$ = this.effectOf(
    RoomList.GetRoomList,
    ({ payload: { newFlg: _, ...query } }) => {
      const input = this.inputs.returnUseInput(query);
      if (!input) return [RoomList.GetedFailRoomList()];
      // Reducers run before effects, so `pageNo` already counts this request: with page 1 shown,
      // `newFlg` false has raised it to 2, and page 2 is fetched. After a failure the reducer
      // takes it back to 1, and a retry asks for 2 again.
      return this.rooms.getRoomList(input, this.state().pageNo).pipe(
        map((roomMain) => RoomList.GetedRoomList({ payload: { ...query, roomMain } })),
        takeUntil(this.listEnds$),
      );
    },
    () => RoomList.GetedFailRoomList(),
  );

  readonly getedRoomList$ = this.effectOf(
    RoomList.GetedRoomList,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      if (!input) return [RoomList.GetedFailConcordanceRate()];
      // Asks about the rooms of this page alone. The payload goes on with the rates, because the
      // reducer needs its rooms to tell which ones to complete. It has no case for the failure, so
      // the rooms then stay as they are.
      return this.rates.getConcordanceRate(input, idsOfPage(payload)).pipe(
        map((concordanceRates) =>
          RoomList.GetedConcordanceRate({ payload: { ...payload, concordanceRates } }),
        ),
        takeUntil(this.listEnds$),
      );
    },
    () => RoomList.GetedFailConcordanceRate(),
  );

  readonly getedComparison$ = this.effectOf(
    RoomList.GetedRoomList,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      if (!input) return [RoomList.GetedFailComparison()];
      const { KIHON: kihon, KODAWARI: kodawari } = input;
      // May give two results for one page. While the partner's plan is still loading, the rooms
      // are compared with `partners` undefined, and once it is there the same reply is processed
      // again; the later result replaces the earlier in the store.
      return this.comparisons.getComparison({ kihon, kodawari }, idsOfPage(payload)).pipe(
        switchMap((reply) =>
          this.partnerPlan(payload.hasPartner).pipe(
            map((partners) => this.processing.comparisonFix(payload.search, partners, reply)),
          ),
        ),
        map((comparison) => RoomList.GetedComparison({ payload: { comparison } })),
        takeUntil(this.listEnds$),
      );
    },
    () => RoomList.GetedFailComparison(),
  );

  /**
   * The reply is filed under its `bukkenId`, so requests for several rooms don't mix. A failure
   * also ends the loading of that room; `failed` is true only for an HTTP error.
   */
  readonly GetAllImage$ = this.effectOf(
    RoomList.GetAllImage,
    ({ payload }) =>
      this.images
        .do(payload.bukkenId)
        .pipe(
          map((propertyImage) =>
            RoomList.GetedAllImage({ payload: { ...payload, propertyImage } }),
          ),
        ),
    (error, { payload }) => noImages(payload, error instanceof HttpErrorResponse),
  );

  // The photos show nearby places whose names only the detail knows.
  readonly GetedAllImage$ = this.effectOf(
    RoomList.GetedAllImage,
    ({ payload: { search, bukkenId } }) => {
      const searchPrm = this.detailService.createBukkenDetailSearchPrm(search, bukkenId);
      return [RoomList.LoadBukkenDetail({ payload: { searchPrm } })];
    },
  );

  /**
   * An empty reply gives no action: the photos are in the store by then, and just stay without
   * what the nearby places would add.
   */
  readonly LoadBukkenDetail$ = this.effectOf(RoomList.LoadBukkenDetail, ({ payload }) =>
    this.details.callPropertyDetailAppService(payload.searchPrm, silently).pipe(
      filter((reply) => !!reply),
      map((reply) => this.detailService.convertPropertyDetailModel(reply)),
      map((propertyDetailInfo) => RoomList.LoadedBukkenDetail({ payload: { propertyDetailInfo } })),
    ),
  );

  readonly getConviniLocate$ = this.effectOf(
    RoomList.GetConviniSuperLocate,
    ({ payload }) =>
      this.shops
        .getLocateInfo(payload.model)
        .pipe(
          map((conviniSuperLocate) =>
            RoomList.GetedConviniSuperLocate({ payload: { conviniSuperLocate } }),
          ),
        ),
    undefined,
    // Only what lies around the room in front is of use.
    switchMap,
  );

  /**
   * The store keeps one set of stops, so a late reply for an earlier position would overwrite the
   * current one.
   */
  readonly getBusStop$ = this.effectOf(
    RoomList.GetBusStopLocate,
    ({ payload }) =>
      this.busStops
        .getLocateInfo(payload.model)
        .pipe(map((aryBusStopPos) => RoomList.GetedBusStopLocate({ payload: { aryBusStopPos } }))),
    undefined,
    switchMap,
  );

  /** Undefined for as long as it's awaited; then null when there is none. */
  private partnerPlan(hasPartner: boolean): Observable<SearchPlan | null | undefined> {
    // With no partner there is nothing to await, and the comparison is made once. Otherwise the
    // inclusive `takeWhile` lets the first loaded state through and then completes. Loading,
    // loading, loaded thus gives undefined once, then the plan.
    if (!hasPartner) return of(null);
    return this.store.select(getAppSearch).pipe(
      takeWhile(({ partnerSearchLoading }) => partnerSearchLoading, true),
      map(({ partnerSearch, partnerSearchLoading }) =>
        partnerSearchLoading ? undefined : partnerSearch,
      ),
      distinctUntilChanged(),
    );
  }
}

/**
 * The ids go as one string: rooms "A" and "B" become "A,B".
 */
const idsOfPage = ({ roomMain, uuid, coupleId }: RoomList.RoomListPage): PropertyIds => ({
  bukkenId: roomMain.roomList.map(({ roomInfo }) => roomInfo.cd).join(','),
  uuid,
  coupleId,
});

const noImages = ({ bukkenId }: { bukkenId: string }, failed = false) =>
  RoomList.GetedFailAllImage({ payload: { bukkenId, failed } });
