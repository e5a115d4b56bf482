import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, concatMap, filter, Subject, take, takeUntil } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { PlanArea, TraceRange } from '@app/core/model/plan-upload';
import type { PlanFreeWord, SearchPlan } from '@app/core/model/search-plan';
import type { UserRecord } from '@app/core/model/user';
import { UpdateUserInfo } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { SetPlanData, UpdateLocalStrageSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import { hasArea } from '@app/state/plan/plan-lists';
import { AppDatabase } from '@app/state/storage/app-database';

/** Saves the plans whenever they change, and keeps the server's copy of the one in use. */
@Injectable({ providedIn: 'root' })
export class PlanUploadService {
  private readonly store = inject(Store);
  private readonly database = inject(AppDatabase);
  private readonly uploads = new Subject<{ plan: SearchPlan; user: UserRecord }>();

  private readonly plans = this.store.selectSignal(getAppSearch);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);

  start(): void {
    this.uploads
      .pipe(
        concatMap(async ({ user, plan: search }) => ({
          user,
          search,
          plan: await this.createArea(search),
        })),
      )
      .subscribe(({ user, search, plan }) => {
        if (plan) this.store.dispatch(SetPlanData({ payload: { user, search, plan } }));
      });
    this.initPlanUpdate();
    this.setUpdate();
  }

  /** Once at the start the server gets the plan as it is: it may have missed the last change. */
  private initPlanUpdate(): void {
    combineLatest([
      this.store.select(AppSearchSelectors.getField('firstFlgLoading')),
      this.store.select(AppSelectors.getField('loadedStorage')),
    ])
      .pipe(
        filter(([loading, loaded]) => !loading && loaded),
        take(1),
        // A new user's first plan is saved before anything has been loaded.
        takeUntil(this.uploads),
      )
      .subscribe(() => {
        const { searchArray, currentSearchIndex } = this.plans();
        if (hasArea(searchArray[currentSearchIndex])) this.save();
      });
  }

  private setUpdate(): void {
    this.store
      .select(AppSearchSelectors.getPlanUpdateFlg)
      .pipe(filter(Boolean))
      .subscribe(() => this.save());
  }

  private save(): void {
    const { searchArray, currentSearchIndex: PLAN_SELECT_INDEX } = this.plans();
    const user = this.user();
    // A copy: reading a drawn area takes a moment, in which the plan may change.
    this.uploads.next({ plan: structuredClone(searchArray[PLAN_SELECT_INDEX]), user });
    this.store.dispatch(UpdateLocalStrageSearch());
    // All modes share the record of the position, but only students choose among plans. It goes with
    // their stored list: plans that were given up are left out of both.
    if (appType === AppType.Student) {
      this.store.dispatch(UpdateUserInfo({ payload: { user: { ...user, PLAN_SELECT_INDEX } } }));
    }
  }

  /** The area of a plan as the server takes it; nothing when there is none, or it can't be read. */
  private async createArea(plan: SearchPlan): Promise<PlanArea | null> {
    const { schoolInfo, planEkiRosen, planFreeWord, planRepeatPlace, planShiku } = plan;
    if (schoolInfo) return { schoolInfo, planEkiRosen, planRepeatPlace };
    if (planEkiRosen) return { planEkiRosen };
    if (planFreeWord) return this.createDrawnArea(planFreeWord).catch(() => null);
    if (planRepeatPlace) return { planRepeatPlace };
    return planShiku && { planShiku };
  }

  private async createDrawnArea(data: PlanFreeWord): Promise<PlanArea> {
    const { TRACE_ID } = data.selectPlace;
    const drawn = TRACE_ID ? await this.database.getMapTrace(TRACE_ID) : null;
    // When the phone has purged it, the plan's rooms are found without it, too.
    if (!drawn) return { planFreeWord: { data, traceRange: null } };
    const locationList = [...drawn.latLng1, ...drawn.latLng2].map(
      ({ lat, lng }): TraceRange['locationList'][number] => ({ lat: `${lat}`, lng: `${lng}` }),
    );
    return { planFreeWord: { data, traceRange: [{ locationList }] } };
  }
}
