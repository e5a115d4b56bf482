/*
 * Carries out the side effects of the plan actions: it asks the server for room counts,
 * favourites, uploads, deletions and the partner's plan, and writes plans and user to storage. An
 * action comes in, the effect calls a service or storage, and a result action takes the outcome to
 * the reducers. Replies can be late, so what has to belong to the request, such as the plan id and
 * the mode, is noted when the action arrives, while the plans and the user are read again when the
 * reply is there. Uploads and deletions of plans go through one queue.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  exhaustMap,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
} from 'rxjs';
import {
  DelFavoriteBukkenStudentService,
  SetFavoriteBukkenStudentService,
} from '@app/core/api/favourites.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import { NetworkService } from '@app/core/device/network.service';
import { OsUtilService } from '@app/core/device/os-util.service';
import type { AppMode } from '@app/core/model/app-type';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { AveragePrice } from '@app/core/model/rooms';
import type { FavoriteEntry, SearchPlan, VisitedEntry } from '@app/core/model/search-plan';
import { UpdateUserInfo } from '../app/app.actions';
import { AppSelectors } from '../app/app.selectors';
import { injectEffectOf, injectGuarded } from '../effects';
import { CreateApiModelService } from '../plan/create-api-model.service';
import { createPlanData } from '../plan/create-plan-data';
import { GetPlanDataForCoupleService } from '../plan/get-plan-data-for-couple.service';
import {
  addVisited,
  findFavourites,
  hasArea,
  orderFavourites,
  shownPlans,
} from '../plan/plan-lists';
import { PlanQueue } from '../plan/plan-queue.service';
import { SearchService } from '../plan/search.service';
import { SetPlanDataService } from '../plan/set-plan-data.service';
import { LocalStorageService } from '../storage/local-storage.service';
import { PushService } from '../tracking/push.service';
import * as AppSearch from './app-search.actions';
import { indexAfterDeletion } from './app-search.reducer';
import { getAppSearch } from './app-search.selectors';
import { FavouriteSnapshots } from './favourite-snapshots';
import { savedPlans } from './plan-being-made';

/**
 * The injected fields have to stay above the effects. Field initialisers run from top to bottom,
 * and the effects use effectOf and actions$ while they are being created.
 */
@Injectable()
export class AppSearchEffects {
  private readonly actions$ = inject(Actions);
  private readonly averagePrice = inject(GetAveragePriceService);
  private readonly createApiModel = inject(CreateApiModelService);
  private readonly setFavorite = inject(SetFavoriteBukkenStudentService);
  private readonly delFavorite = inject(DelFavoriteBukkenStudentService);
  /**
   * Null where no snapshots are provided; the calls below then do nothing.
   */
  private readonly snapshots = inject(FavouriteSnapshots, { optional: true });
  private readonly searchService = inject(SearchService);
  private readonly planData = inject(SetPlanDataService);
  private readonly planQueue = inject(PlanQueue);
  private readonly partnerPlan = inject(GetPlanDataForCoupleService);
  private readonly storage = inject(LocalStorageService);
  private readonly push = inject(PushService);
  private readonly osUtil = inject(OsUtilService);
  private readonly network = inject(NetworkService);
  /**
   * Builds an effect from an action, a function that gives the resulting actions, and optionally
   * the action to send after a failure and the operator that decides what happens to overlapping
   * requests.
   */
  private readonly effectOf = injectEffectOf();
  /**
   * The same protection for a single step of a hand-built stream; updateFav$ needs it inside its
   * groups.
   */
  private readonly guarded = injectGuarded();

  /** The slice at this very moment: a reply may come long after its request. */
  private readonly state = inject(Store).selectSignal(getAppSearch);
  /**
   * Read when a reply arrives, so that details learned since the request, such as a new pairing,
   * are not overwritten with older ones.
   */
  private readonly user = inject(Store).selectSignal(AppSelectors.getUser);

  // Only the newest count is of interest: a slow reply must not replace it.
  readonly loadAvg$ = this.effectOf(
    AppSearch.LoadAvg,
    ({ payload }) =>
      this.countRooms(payload).pipe(
        map((avg) => AppSearch.LoadAvgSuccess({ payload: { avg } })),
        defaultIfEmpty(AppSearch.EndAction()),
      ),
    () => AppSearch.LoadAvgFail(),
    switchMap,
  );

  /**
   * Has its own switchMap, so a count of new rooms replaces an older one of its kind but does not
   * cancel the ordinary count. Inputs that give no request end in EndAction, through
   * defaultIfEmpty.
   */
  readonly getNewRoomCount$ = this.effectOf(
    AppSearch.GetNewRoomCount,
    ({ payload: { model, johokokaiCd } }) =>
      this.countRooms(model, johokokaiCd).pipe(
        map(({ ROOM_COUNT: roomCount }) =>
          AppSearch.SucceedGetNewRoomCount({ payload: { roomCount } }),
        ),
        defaultIfEmpty(AppSearch.EndAction()),
      ),
    AppSearch.FailedGetNewRoomCount,
    switchMap,
  );

  /**
   * Changing a condition does not count by itself; it raises a flag for the open screen. Offline
   * it sends LoadAvgFail instead, so no count is started that could not be answered.
   */
  readonly updateSearchCondition$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AppSearch.UpdateCheckSearchBasic,
        AppSearch.UpdateSelectSearchBasic,
        AppSearch.UpdateSelectSearchKodawari,
      ),
      map(() => (this.network.isOnline ? AppSearch.UpdateLoadAvgFlg() : AppSearch.LoadAvgFail())),
    ),
  );

  // Different properties side by side, but one change of each at a time: a double tap adds once.
  readonly updateFav$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppSearch.UpdateFav),
      groupBy(({ payload }) => `${payload.planId} ${payload.bukkenId}`),
      mergeMap((changes$) =>
        changes$.pipe(
          exhaustMap(
            this.guarded(
              ({ payload }) => this.changeFavourite(payload),
              (_, { payload }) => AppSearch.UpdatedFailFav({ payload }),
            ),
          ),
        ),
      ),
    ),
  );

  /**
   * The changed plans are worked out here and handed to the reducer as a whole array, so the slice
   * and storage are given the same visit.
   */
  readonly updateVisit$ = this.effectOf(AppSearch.UpdateVisitId, ({ payload }) => {
    const searchArray = this.changePlan(this.selectedPlan.id, ({ visitedId }) => ({
      visitedId: addVisited(visitedId, payload),
    }));
    // The mode's first plan is saved when it is complete.
    if (!this.state().firstFlg) this.save(searchArray);
    return [AppSearch.UpdatedVisitId({ payload: { searchArray } })];
  });

  /**
   * Stores the new order of the favourites and the hidden rows together. The list of hidden rows
   * replaces the earlier one; it is not merged with it.
   */
  readonly addSaveInfo$ = this.effectOf(AppSearch.AddFavSaveInfo, ({ payload }) => {
    const search = this.savePlan(this.selectedPlan.id, ({ favId }) => ({
      favId: orderFavourites(favId, payload.saveBukkenList),
      comparisonConf: { NO_DISPLAY_CODE: payload.saveCodeList },
    }));
    return [AppSearch.AddedFavSaveInfo({ payload: { search } })];
  });

  /**
   * With equal indexes no plan is being added, and UpdateFirstFlg works out afresh whether some
   * plan has an area. With a third plan being added the indexes are 2 and 1, and the action ends
   * without touching the slice.
   */
  readonly updatelocalStrageSearch$ = this.effectOf(AppSearch.UpdateLocalStrageSearch, () => {
    const { searchArray, selectSearchIndex, currentSearchIndex } = this.state();
    this.save(searchArray);
    this.push.setAppTypeExperience(this.storage.getApptypeWithPlan());
    // A plan that is being added stays the selected one, and goes on being new.
    return selectSearchIndex === currentSearchIndex
      ? [updateFirstFlg(searchArray, selectSearchIndex)]
      : [AppSearch.EndAction()];
  });

  // The mode's start waits for the answer, so plans that can't be read count as none.
  readonly getFirstFlag$ = this.effectOf(
    AppSearch.GetFirstFlg,
    ({ payload: { user } }) => {
      // The index is translated twice: first from the stored position to a position among the
      // plans that were read, then by shownPlans for those it leaves out. If the middle one of
      // three goes, a selected 2 becomes 1.
      const selected = this.storage.findPlan(user.PLAN_SELECT_INDEX);
      const stored = shownPlans(this.storage.getAppSearch(), selected);
      return [updateFirstFlg(stored.searchArray, stored.selectSearchIndex)];
    },
    () => updateFirstFlg(null, 0),
  );

  // Comparisons wait for the partner's plan, so every failure has to count as "no plan". An older
  // answer may come from another mode, with another partner.
  readonly getPartnerSearch$ = this.effectOf(
    AppSearch.GetPartnerSearch,
    ({ payload: { uid, coupleId } }) =>
      this.partnerPlan.getPartnerPlanDataService(uid, coupleId).pipe(map(gotPartnerSearch)),
    () => gotPartnerSearch(null),
    switchMap,
  );

  /**
   * Remembers the selected plan with the user in storage. The slice is not changed from here, so
   * the effect ends with EndAction.
   */
  readonly changePlan$ = this.effectOf(AppSearch.ChangePlan, ({ payload }) => {
    this.storage.setUser({ ...payload.user, PLAN_SELECT_INDEX: payload.selectIndex });
    return [AppSearch.EndAction()];
  });

  /**
   * Deletes on the server first and touches the slice and storage after its yes, so a refusal or a
   * failed call leaves the plan where it was. The index must point at an existing plan.
   */
  readonly deletePlan$ = this.effectOf(
    AppSearch.DeletePlan,
    ({ payload: { user, selectIndex } }) => {
      // The id is taken at once, because the index may mean another plan by the time the reply
      // comes.
      const planId = this.state().searchArray[selectIndex].id;
      const mode = appType as AppMode;
      const send = () =>
        this.planData.deletePlanData({ uuid: user.UUID, pushId: user.PUSH_ID, planId }, mode);
      // The request is passed as a function, so it is sent when the queue calls it and not before.
      // An error is caught in this stream, where the plan's id is still known for the failure
      // action.
      return this.planQueue.delete(planId, send).pipe(
        mergeMap(({ RETURN }): Action[] => {
          // An earlier deletion may have moved the plan, and a change of mode taken it away.
          const deletedIndex = this.state().searchArray.findIndex(({ id }) => id === planId);
          // Any value other than '1' counts as a refusal.
          if (RETURN === '1' && deletedIndex >= 0) {
            // The user comes from the store and not from the request, as pairing may have finished
            // in between.
            const payload = { user: this.user(), deletedIndex };
            return [AppSearch.SucceedDeletePlan({ payload })];
          }
          // Also sent when the server did delete the plan but the slice no longer holds it. The
          // stored copy is then removed first, and the user's index is corrected before this
          // action.
          const failed = AppSearch.FailedSetPlanData(planId);
          return RETURN === '1' ? [...this.deleteStored(mode, planId), failed] : [failed];
        }),
        catchError(() => of(AppSearch.FailedSetPlanData(planId))),
      );
    },
  );

  /**
   * NgRx passes an action to the effects after the reducers have handled it, so the plans read
   * here are already without the deleted one. The stored selection goes back to the first plan.
   */
  readonly succeedDeletePlan$ = this.effectOf(AppSearch.SucceedDeletePlan, ({ payload }) => {
    this.storage.setUser({ ...payload.user, PLAN_SELECT_INDEX: 0 });
    const { searchArray, firstFlg } = this.state();
    // The mode's first plan is stored when it is complete.
    this.save(firstFlg ? [] : searchArray);
    return [AppSearch.EndAction()];
  });

  /**
   * The upload gets copies made now, because it may have to wait for its turn and must send the
   * plan as it was when the action came.
   */
  readonly setPlanData$ = this.effectOf(AppSearch.SetPlanData, ({ payload }) => {
    const { user, search, plan } = payload;
    // By its turn the plan may have changed, and the mode too.
    const data = structuredClone(createPlanData(user, search, this.osUtil.getOsPlatform()));
    const area = structuredClone(plan);
    const mode = appType as AppMode;
    // Queued under the plan's id, like a deletion. A refused upload fails without an id, which is
    // how it differs from a refused deletion.
    return this.planQueue
      .upload(search.id, () => this.planData.setPlanData(data, area, mode))
      .pipe(
        map(({ RETURN }) =>
          RETURN === '1' ? AppSearch.SucceedSetPlanData() : AppSearch.FailedSetPlanData(),
        ),
      );
  });

  /**
   * Needs selectSearchIndex to point into the array; the effects that use it read the id straight
   * away.
   */
  private get selectedPlan(): SearchPlan {
    const { searchArray, selectSearchIndex } = this.state();
    return searchArray[selectSearchIndex];
  }

  /**
   * Undefined means that the plan has gone, which callers use to tell whether a late reply still
   * has a target.
   */
  private findPlan(id: string): SearchPlan | undefined {
    return this.state().searchArray.find((plan) => plan.id === id);
  }

  /** All plans with a changed copy of one, for the slice. */
  private changePlan(id: string, change: (plan: SearchPlan) => Partial<SearchPlan>): SearchPlan[] {
    // Plans other than the named one stay the same objects. An unknown id changes nothing and
    // still gives a new array.
    return this.state().searchArray.map((plan) =>
      plan.id === id ? { ...plan, ...change(plan) } : plan,
    );
  }

  /**
   * Returns the whole list for the slice, including a plan that save may have left out of storage.
   */
  private savePlan(...change: Parameters<typeof this.changePlan>): SearchPlan[] {
    const plans = this.changePlan(...change);
    this.save(plans);
    return plans;
  }

  /** Takes a plan from the stored ones of a mode that the user has left; another may stay selected. */
  private deleteStored(mode: AppMode, planId: string): Action[] {
    // A negative position means that nothing was found, so the user's index stays. With plan 1
    // selected and a deletion at position 0, the index becomes 0.
    const position = this.storage.deletePlan(mode, planId);
    if (position < 0) return [];
    const user = this.user();
    const PLAN_SELECT_INDEX = indexAfterDeletion(user.PLAN_SELECT_INDEX, position);
    return [UpdateUserInfo({ payload: { user: { ...user, PLAN_SELECT_INDEX } } })];
  }

  /**
   * The one place in this class that writes the plans of the current mode. savedPlans compares
   * them with the slice, so that a plan still being added is not stored: of three plans with the
   * last one unfinished, two are written.
   */
  private save(plans: SearchPlan[]): void {
    this.storage.setAppSearch(savedPlans(this.state(), plans));
  }

  /** Gives nothing for a plan without an area. */
  private countRooms(inputs: RequestInputs, johokokaiCd?: string): Observable<AveragePrice> {
    // Without an input no request is made. The empty stream sends no action of its own, which is
    // why both callers add defaultIfEmpty.
    const input = this.createApiModel.returnUseInput(inputs);
    return input ? this.averagePrice.getAvg(input, johokokaiCd) : EMPTY;
  }

  /**
   * Turns a tap into an addition or a removal. The choice is made from the favourites at the time
   * of the request, and the reply must then carry out that same choice.
   */
  private changeFavourite(property: ReturnType<typeof AppSearch.UpdateFav>['payload']) {
    const { uuid, planId, bukkenId } = property;
    const mode = appType;
    // These numbers can differ from the tapped one, since a favourite may match by its room, and
    // can repeat: two entries of property 1 give "1,1".
    const removed = findFavourites(this.findPlan(planId)?.favId ?? [], property).map(
      (favourite) => favourite.bukkenId,
    );
    const reply$ = removed.length
      ? this.delFavorite.delFavoriteBukken(uuid, planId, removed.join(','))
      : this.setFavorite.setFavoriteBukken(uuid, planId, bukkenId);
    // A reply of '0' is a refusal here, unlike the plan calls, which ask for '1'.
    return reply$.pipe(
      map(({ RETURN }) => {
        // Meanwhile the user may have changed the mode or deleted the plan.
        if (RETURN === '0' || appType !== mode || !this.findPlan(planId)) {
          return AppSearch.UpdatedFailFav({ payload: property });
        }
        // The change is applied to the plan as it is now, not as it was at the tap. If 1 and 2 are
        // tapped and 2 is answered first, the list becomes 2, 1 and neither is lost.
        const searchArray = this.savePlan(planId, (plan) => ({
          favId: removed.length
            ? plan.favId.filter((favourite) => !removed.includes(favourite.bukkenId))
            : [...plan.favId, this.createFavourite(plan, property)],
        }));
        // The snapshots follow after the plans have been saved, one call for each removed entry.
        if (removed.length) removed.forEach((id) => this.snapshots?.coupleDelLocalDB(id, planId));
        else this.snapshots?.coupleAddLocalDB(bukkenId, planId);
        return AppSearch.UpdatedFav({ payload: { searchArray } });
      }),
    );
  }

  /**
   * Built when the server has agreed, so type and order fit the plan of that moment: with one
   * favourite present, the new one gets order 2.
   */
  private createFavourite(plan: SearchPlan, property: VisitedEntry): FavoriteEntry {
    const { bukkenId, roomId, tatemonoId } = property;
    return {
      bukkenId,
      roomId,
      tatemonoId,
      type: this.searchService.getType(plan),
      comparsionOrder: plan.favId.length + 1,
      dropFlg: false,
      updateTime: Date.now(),
    };
  }
}

/**
 * Used for an answer and for a failure alike; null stands for a partner without a plan and ends
 * the wait too.
 */
const gotPartnerSearch = (partnerSearch: SearchPlan | null) =>
  AppSearch.SucceedGetPartnerSearch({ payload: { partnerSearch } });

/**
 * firstFlg stays true until at least one plan has an area. Null and an empty list give true; one
 * complete plan among several gives false.
 */
const updateFirstFlg = (searchArray: SearchPlan[] | null, searchIndex: number) =>
  AppSearch.UpdateFirstFlg({
    payload: { firstFlg: !searchArray?.some(hasArea), searchArray, searchIndex },
  });
