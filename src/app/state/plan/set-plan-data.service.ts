/*
 * Builds the requests that store or delete a plan on the server. For an upload, the area is
 * translated first, because a plan without one must not cause a request; then the plan's general
 * parameters are added and both go through one shared call. That call adds the service id, picks
 * the reply's RETURN and passes the mode on. Structured values are sent as JSON text, with places
 * renamed from the app's upper-case fields to the request's names. The translating functions at
 * the end keep no state and depend only on their arguments.
 */
import { inject, Injectable } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { ApiServiceId } from '@app/core/api/api-service-id';
import { type RequestParameters, whenSet } from '@app/core/api/parameters';
import { record, texts } from '@app/core/api/readers';
import { upperMain } from '@app/core/api/selectors';
import { StudentApiFacadeService } from '@app/core/api/student-api-facade.service';
import type { AppType } from '@app/core/model/app-type';
import type { PlanArea, PlanData } from '@app/core/model/plan-upload';
import type {
  GoalSetting,
  PlaceRecord,
  PlanRepeatPlace,
  PlanSchoolInfo,
} from '@app/core/model/search-plan';

/** `RETURN` is "1" when the server did as asked. */
export interface PlanDataAnswer {
  RETURN: string;
}

export interface PlanDeletion {
  uuid: string;
  pushId: string;
  /** Without one all plans of the user go, in every mode. */
  planId?: string;
}

/** Keeps the server's copy of the plans, for the partner's phone and for news of properties. */
@Injectable({ providedIn: 'root' })
export class SetPlanDataService {
  private readonly api = inject(StudentApiFacadeService);

  /** Sends nothing for a plan without an area. `mode` is that of the plan, by default the one in use. */
  setPlanData(plan: PlanData, area: PlanArea, mode?: AppType): Observable<PlanDataAnswer> {
    // Null here means that the plan has no area. The caller then gets EMPTY, which completes
    // without emitting, so code that waits for an answer must cope with none.
    const areaParameters = createArea(area);
    return areaParameters
      ? this.call({ ...createInitParams(plan), ...areaParameters }, mode)
      : EMPTY;
  }

  deletePlanData(
    { uuid, pushId, planId }: PlanDeletion,
    mode?: AppType,
  ): Observable<PlanDataAnswer> {
    // Without a planId the parameter is absent and not sent as an empty value, and that absence is
    // what widens the deletion to all plans.
    return this.call({ uid: uuid, pushId, ...whenSet({ planId }) }, mode);
  }

  private call(parameters: RequestParameters, mode?: AppType): Observable<PlanDataAnswer> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.SetPlanDataService, ...parameters },
      { successSelector: upperMain(record<PlanDataAnswer>(texts('RETURN'))) },
      mode,
    );
  }
}

/**
 * Optional values pass through whenSet, which leaves out the empty ones. newPushFlg and price
 * stand outside it because they have to be sent in any case.
 */
const createInitParams = (plan: PlanData): RequestParameters => {
  const { priceFrom, priceTo, priceOpt, visitedId, shareId, newPushFlg } = plan;
  // Copies only the listed members, so ids of room and building stay behind. An order of 0 becomes
  // null, while 3 stays 3.
  const favId = plan.favId?.map(({ bukkenId, type, comparsionOrder, dropFlg, updateTime }) => ({
    bukkenId,
    type,
    comparsionOrder: comparsionOrder || null,
    dropFlg,
    updateTime,
  }));
  // An empty list makes `length && …` yield 0, which whenSet drops; a list with one id gives the
  // JSON text instead.
  return {
    uid: plan.uuid,
    pushId: plan.pushId,
    ...whenSet({
      planNo: plan.planNo,
      planName: plan.planName,
      osPlatform: plan.osPlatform,
      appVersion: plan.appVersion,
      planId: plan.planId,
      visitedInfo: visitedId?.length && JSON.stringify({ visitedId }),
      SHARE_INFO: shareId?.length && JSON.stringify({ shareId }),
      favoriteInfo: favId?.length && JSON.stringify({ favId }),
      joken: plan.joken && JSON.stringify(plan.joken),
    }),
    // 0 is news too: the user no longer wants to hear of new properties.
    newPushFlg,
    price: JSON.stringify({ priceFrom, priceTo, priceOpt: { kanrihi: priceOpt.kanrihi } }),
  };
};

/** The first kind of area that the plan has, under the server's names. */
const createArea = (area: PlanArea): RequestParameters | null => {
  // The order of the checks decides when a plan has several areas: with both planEkiRosen and
  // planShiku, only planEkiRosen is sent. A school comes first because it is the one kind that is
  // sent together with another.
  const { schoolInfo, planEkiRosen, planFreeWord, planRepeatPlace, planShiku } = area;
  if (schoolInfo) {
    // The second call has no schoolInfo, so it cannot recurse further. Goals take precedence over
    // planEkiRosen, and when both are missing it returns null, whose spread adds nothing, leaving
    // schoolInfo alone.
    return {
      schoolInfo: createSchool(schoolInfo),
      ...createArea(planRepeatPlace ? { planRepeatPlace } : { planEkiRosen }),
    };
  }
  if (planEkiRosen) return { planEkiRosen: JSON.stringify(planEkiRosen) };
  if (planFreeWord) return { planFreeWord: createFreeWord(planFreeWord) };
  if (planRepeatPlace) return { planRepeatPlace: createGoals(planRepeatPlace) };
  if (planShiku) return { planShiku: JSON.stringify(planShiku) };
  return null;
};

/**
 * Leaves out TRACE_ID, which callers add under traceId where the request has a use for it.
 */
const createPlace = (place: PlaceRecord) => ({
  name: place.NAME,
  iconType: place.ICON_TYPE,
  address: place.ADDRESS,
  ken: place.KEN,
  kenNm: place.KEN_NM,
  lat: place.LAT,
  lon: place.LON,
});

const createSchool = (school: PlanSchoolInfo) =>
  JSON.stringify({
    schoolId: school.schoolId,
    campusId: school.campusId,
    schoolNm: school.schoolNm,
    campusNm: school.campusNm,
    schoolFlg: school.schoolFlg,
    place: createPlace(school.place),
    nearestStation: school.nearestStation,
  });

/**
 * The outline comes beside the plan's data, not inside it, and is nested into selectPlace here. It
 * stays in the text as null when nothing was drawn.
 */
const createFreeWord = ({ data, traceRange }: NonNullable<PlanArea['planFreeWord']>) =>
  JSON.stringify({
    inputWord: data.inputWord,
    selectPlace: {
      ...createPlace(data.selectPlace),
      traceId: data.selectPlace.TRACE_ID,
      traceRangeList: traceRange,
    },
    latMax: data.latMax,
    lonMax: data.lonMax,
    latMin: data.latMin,
    lonMin: data.lonMin,
    centerLat: data.centerLat,
    centerLon: data.centerLon,
    zoom: data.zoom,
  });

/** An empty slot keeps its position, as null. */
const createGoals = ({ goalSettings }: PlanRepeatPlace) =>
  JSON.stringify({
    goalSettings: goalSettings.map((goal) => (goal.term ? createGoal(goal) : null)),
  });

/**
 * The fields about trains are collected in `train` and sent only for the type 'eki'; otherwise the
 * spread of false adds nothing. A missing TRACE_ID becomes null because JSON.stringify would drop
 * an undefined one.
 */
const createGoal = ({ place, term, type, scale, ...train }: GoalSetting) => ({
  place: place && { ...createPlace(place), traceId: place.TRACE_ID ?? null },
  term,
  type,
  scale,
  ...(type === 'eki' && {
    rideChangeCount: train.rideChangeCount,
    ekiList: train.ekiList,
    goalEkiList: train.goalEkiList,
  }),
});
