import { createAction, props } from '@ngrx/store';
import type { PlanArea } from '@app/core/model/plan-upload';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { AveragePrice } from '@app/core/model/rooms';
import type {
  FavoriteEntry,
  Joken,
  PlaceRecord,
  PlanEkiRosen,
  PlanRepeatPlace,
  PlanSchoolInfo,
  PlanShiku,
  SearchPlan,
  VisitedEntry,
} from '@app/core/model/search-plan';
import type { UserRecord } from '@app/core/model/user';

export enum AppSearchActionTypes {
  SyncPlanShiku = '[AppSearch] Sync Plan Shiku',
  UpdateEki = '[AppSearch] Update Eki',
  LoadAvg = '[AppSearch] Load Avg',
  UpdateLoadAvgFlg = '[AppSearch] Update LoadAvg Flg',
  LoadAvgSuccess = '[AppSearch] Load Avg Success',
  LoadAvgFail = '[AppSearch] Load Avg Fail',
  SavePlaceTrace = '[AppSearch] Save Place Trace',
  SaveRepeatPlaceLocalStorage = '[AppSearch] Save Repeat Place LocalStorage',
  UpdateVisitId = '[AppSearch] Update Visit',
  UpdatedVisitId = '[AppSearch] Updated Visit',
  UpdateFav = '[AppSearch] Update Fav',
  UpdatedFav = '[AppSearch] Updated Fav',
  UpdatedFailFav = '[AppSearch] Updated Fail Fav',
  OverwriteFav = '[AppSearch] Overwrite Fav',
  AddSchool = '[AppSearch] Add School',
  CreatedPlanInit = '[AppSearch]Created Plan Init',
  UpdateLocalStrageSearch = '[AppSearch] Update LocalStrage Search',
  GetFirstFlg = '[AppSearch] Get FirstFlg',
  UpdateFirstFlg = '[AppSearch] Update FirstFlg',
  UpdatePrice = '[AppSearch] Update Price',
  UpdateJoken = '[AppSearch] Update Joken',
  UpdateCheckSearchBasic = '[AppSearch] Update Check Search Basic',
  UpdateSelectSearchBasic = '[AppSearch] Update Select Search Basic',
  UpdateSelectSearchKodawari = '[AppSearch] UpdateSelect Search Kodawari',
  GetPartnerSearch = '[AppSearch] Get Partner Search',
  SucceedGetPartnerSearch = '[AppSearch] Succeed Get Partner Search',
  GetNewRoomCount = '[AppSearch] Get New RoomCount',
  // The next two have an ideographic space (U+3000) after the bracket.
  SucceedGetNewRoomCount = '[AppSearch]\u3000Succeed Get New RoomCount',
  FailedGetNewRoomCount = '[AppSearch]\u3000Failed Get New RoomCount',
  AddFavSaveInfo = '[SocietySearch] Add Fav Save Info',
  AddedFavSaveInfo = '[SocietySearch] Added Fav Save Info',
  EditPlan = '[AppSearch] Edit Plan',
  UpdatePlanName = '[AppSearch] Update Plan Name',
  AddPlan = '[AppSearch] Add Plan',
  ChangePlan = '[AppSearch] Change Plan',
  DeletePlan = '[AppSearch] Delete Plan',
  SucceedDeletePlan = '[AppSearch] Succeed Delete Plan',
  ResetSelectSearchIndex = '[AppSearch] Reset Select Search Index',
  SetPlanData = '[AppSearch] Set Plan Data',
  SucceedSetPlanData = '[AppSearch] Succeed Set Plan Data',
  FailedSetPlanData = '[AppSearch] Failed Set Plan Data',
  UpdateDefaultSearch = '[AppSearch] Update Default Search',
  EndAction = '[AppSearch] End Action',
}

/** True saves and uploads the plans; false while a new plan is still being set up. */
interface UpdateFlag {
  updateFlag: boolean;
}

// The area of the selected plan. Each of these takes the place of any other kind.

export const SyncPlanShiku = createAction(
  AppSearchActionTypes.SyncPlanShiku,
  props<{ payload: PlanShiku & UpdateFlag }>(),
);
export const UpdateEki = createAction(
  AppSearchActionTypes.UpdateEki,
  props<{ payload: PlanEkiRosen & UpdateFlag }>(),
);
export const SavePlaceTrace = createAction(
  AppSearchActionTypes.SavePlaceTrace,
  props<{
    payload: {
      reqParam: {
        place: PlaceRecord;
        latmax: number;
        latmin: number;
        lonmax: number;
        lonmin: number;
        zoom: number;
        centerLat: number;
        centerLon: number;
      };
    } & UpdateFlag;
  }>(),
);
export const SaveRepeatPlaceLocalStorage = createAction(
  AppSearchActionTypes.SaveRepeatPlaceLocalStorage,
  props<{ payload: { planRepeatPlace: PlanRepeatPlace } & UpdateFlag }>(),
);
export const AddSchool = createAction(
  AppSearchActionTypes.AddSchool,
  props<{ payload: { schoolInfo: PlanSchoolInfo } }>(),
);

/**
 * Begins an edit of the selected plan, and ends one that was given up. The conditions below change
 * the plan being edited; the selected plan changes when the user confirms.
 */
export const EditPlan = createAction(AppSearchActionTypes.EditPlan);

// Name, rent and conditions of the selected plan.

export const UpdatePlanName = createAction(
  AppSearchActionTypes.UpdatePlanName,
  props<{ payload: { search: SearchPlan; updateFlg: boolean } }>(),
);
export const UpdatePrice = createAction(
  AppSearchActionTypes.UpdatePrice,
  props<{ payload: { min: number; max: number; kanrihi: boolean } & UpdateFlag }>(),
);
export const UpdateJoken = createAction(
  AppSearchActionTypes.UpdateJoken,
  props<{ payload: { joken: Joken } & UpdateFlag }>(),
);
/** `all` 1 selects the items with these codes, 0 takes them out, none turns each one over. */
export const UpdateCheckSearchBasic = createAction(
  AppSearchActionTypes.UpdateCheckSearchBasic,
  props<{ payload: { index: number; cds: string[]; all?: number } }>(),
);
/** Selects one item of a group in place of any other. */
export const UpdateSelectSearchBasic = createAction(
  AppSearchActionTypes.UpdateSelectSearchBasic,
  props<{ payload: { jokenIndex: number; itemIndex: number } }>(),
);
export const UpdateSelectSearchKodawari = createAction(
  AppSearchActionTypes.UpdateSelectSearchKodawari,
  props<{ payload: { index: number; select: number } }>(),
);

// Room counts.

export const LoadAvg = createAction(
  AppSearchActionTypes.LoadAvg,
  props<{ payload: RequestInputs }>(),
);
export const LoadAvgSuccess = createAction(
  AppSearchActionTypes.LoadAvgSuccess,
  props<{ payload: { avg: AveragePrice } }>(),
);
export const LoadAvgFail = createAction(AppSearchActionTypes.LoadAvgFail);
/** Asks the open screen to count the rooms again. */
export const UpdateLoadAvgFlg = createAction(AppSearchActionTypes.UpdateLoadAvgFlg);
export const GetNewRoomCount = createAction(
  AppSearchActionTypes.GetNewRoomCount,
  props<{ payload: { model: RequestInputs; johokokaiCd: string } }>(),
);
export const SucceedGetNewRoomCount = createAction(
  AppSearchActionTypes.SucceedGetNewRoomCount,
  props<{ payload: { roomCount: string } }>(),
);
export const FailedGetNewRoomCount = createAction(AppSearchActionTypes.FailedGetNewRoomCount);

// Visited properties and favourites.

export const UpdateVisitId = createAction(
  AppSearchActionTypes.UpdateVisitId,
  props<{ payload: VisitedEntry }>(),
);
export const UpdatedVisitId = createAction(
  AppSearchActionTypes.UpdatedVisitId,
  props<{ payload: { searchArray: SearchPlan[] } }>(),
);
/** Adds a property to the favourites of a plan, or removes it when it is one. */
export const UpdateFav = createAction(
  AppSearchActionTypes.UpdateFav,
  props<{
    payload: VisitedEntry & { uuid: string; planId: string; registCheckType: 'room' | 'bukken' };
  }>(),
);
export const UpdatedFav = createAction(
  AppSearchActionTypes.UpdatedFav,
  props<{ payload: { searchArray: SearchPlan[] } }>(),
);
export const UpdatedFailFav = createAction(
  AppSearchActionTypes.UpdatedFailFav,
  props<{ payload: { planId: string; bukkenId: string } }>(),
);
/** Of the selected plan, unless `planId` names another. A plan that is gone stays gone. */
export const OverwriteFav = createAction(
  AppSearchActionTypes.OverwriteFav,
  props<{ payload: { bukkenFavArray: FavoriteEntry[]; planId?: string } }>(),
);
/** Property numbers in the order of the comparison table, and the rows hidden there. */
export const AddFavSaveInfo = createAction(
  AppSearchActionTypes.AddFavSaveInfo,
  props<{ payload: { saveBukkenList: string[]; saveCodeList: string[] } }>(),
);
export const AddedFavSaveInfo = createAction(
  AppSearchActionTypes.AddedFavSaveInfo,
  props<{ payload: { search: SearchPlan[] } }>(),
);

// The list of plans.

export const AddPlan = createAction(AppSearchActionTypes.AddPlan);
export const CreatedPlanInit = createAction(AppSearchActionTypes.CreatedPlanInit);
export const ChangePlan = createAction(
  AppSearchActionTypes.ChangePlan,
  props<{ payload: { user: UserRecord; selectIndex: number } }>(),
);
export const DeletePlan = createAction(
  AppSearchActionTypes.DeletePlan,
  props<{ payload: { user: UserRecord; selectIndex: number } }>(),
);
export const SucceedDeletePlan = createAction(
  AppSearchActionTypes.SucceedDeletePlan,
  props<{ payload: { user: UserRecord; deletedIndex: number } }>(),
);
export const ResetSelectSearchIndex = createAction(AppSearchActionTypes.ResetSelectSearchIndex);
export const UpdateDefaultSearch = createAction(AppSearchActionTypes.UpdateDefaultSearch);

// Storage and upload.

export const UpdateLocalStrageSearch = createAction(AppSearchActionTypes.UpdateLocalStrageSearch);
export const GetFirstFlg = createAction(
  AppSearchActionTypes.GetFirstFlg,
  props<{ payload: { user: UserRecord } }>(),
);
export const UpdateFirstFlg = createAction(
  AppSearchActionTypes.UpdateFirstFlg,
  props<{
    payload: { firstFlg: boolean; searchArray: SearchPlan[] | null; searchIndex: number };
  }>(),
);
/** Uploads a plan as it is now, with its area in the server's form. */
export const SetPlanData = createAction(
  AppSearchActionTypes.SetPlanData,
  props<{ payload: { user: UserRecord; search: SearchPlan; plan: PlanArea } }>(),
);
export const SucceedSetPlanData = createAction(AppSearchActionTypes.SucceedSetPlanData);
/** `planId` names a plan that the server would not delete; an upload has none. */
export const FailedSetPlanData = createAction(
  AppSearchActionTypes.FailedSetPlanData,
  (planId?: string) => ({ planId }),
);

// The plan of the pairing partner.

export const GetPartnerSearch = createAction(
  AppSearchActionTypes.GetPartnerSearch,
  props<{ payload: { uid: string; coupleId: string } }>(),
);
export const SucceedGetPartnerSearch = createAction(
  AppSearchActionTypes.SucceedGetPartnerSearch,
  props<{ payload: { partnerSearch: SearchPlan | null } }>(),
);

/** An effect ended without a result. */
export const EndAction = createAction(AppSearchActionTypes.EndAction);
