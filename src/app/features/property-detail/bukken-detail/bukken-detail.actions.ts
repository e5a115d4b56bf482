/*
 * Declares the messages by which a property detail page asks for data and receives it. Payloads
 * carry the `stackId` of their page, with one failure action as the exception, so that effects and
 * reducer can keep open pages apart. The effects answer a request with a success or a failure
 * action, and the reducer stores the successes. Two requests run in steps: LoadComparisonTable
 * leads to LoadBukkenKodawari and then to SetComparisonTable, and a train ride whose walk is
 * unknown passes through GetWalkingTime.
 */
import { createAction, props } from '@ngrx/store';
import type { ConditionComparisonPrm } from '@app/core/api/match.service';
import type { BukkenDetailSearchPrm, PropertyIds, PropertyImage } from '@app/core/model/properties';
import type { MemberInfoEntry, PropertyDetailModel } from '@app/core/model/property-detail';
import type { KodawariBlock, RequestInputs } from '@app/core/model/request-inputs';
import type { ComparisonListEntry, ConcordanceRateEntry } from '@app/core/model/rooms';
import type { DestinationAccess } from '../access/destination-access';
import type { ComparisonTableInfo } from '../comparison/comparison-table';

/**
 * NgRx matches reducers and effects by these strings alone, so each has to be unique.
 */
export enum BukkenDetailActionTypes {
  LoadBukkenDetail = '[BukkenDetail] Load BukkenDetail',
  LoadedBukkenDetail = '[BukkenDetail] Loaded BukkenDetail',
  LoadedFailedBukkenDetail = '[BukkenDetail] Loaded Failed BukkenDetail',
  DeleteBukkenDetail = '[BukkenDetail] Delete Bukken Detail',
  LoadConcordanceRate = '[BukkenDetail] Load Concordance Rate',
  LoadedConcordanceRate = '[BukkenDetail] Loaded Concordance Rate',
  LoadedFailedConcordanceRate = '[BukkenDetail] Loaded Failed Concordance Rate',
  LoadComparisonTable = '[BukkenDetail] Load Comparison Table',
  LoadedFailedComparisonTable = '[BukkenDetail] Loaded Failed Comparison Table',
  LoadBukkenKodawari = '[BukkenDetail] Load Bukken Kodawari',
  LoadedFailedBukkenKodawari = '[BukkenDetail] Loaded Failed Bukken Kodawari',
  // A small letter after the bracket.
  SetComparisonTable = '[BukkenDetail] set Comparison Table',
  CreateAccessTrain = '[BukkenDetail] Create Access Train',
  CreateAccessTrainSuccess = '[BukkenDetail] Create Access Train Success',
  CreateAccessTrainFailed = '[BukkenDetail] Create Access Train Failed',
  CreateAccessOthers = '[BukkenDetail] Create Access Others',
  CreateAccessOthersSuccess = '[BukkenDetail] Create Access Others Success',
  CreateAccessOthersFailed = '[BukkenDetail] Create Access Others Failed',
  SetDestinationAccess = '[BukkenDetail] Set Destination Access',
  GetWalkingTime = '[BukkenDetail] Get Walking Time',
  LoadMemberInfoList = '[BukkenDetail] Load Member Info List',
  LoadedMemberInfoList = '[BukkenDetail] Loaded Member Info List',
  LoadedFailedMemberInfoList = '[BukkenDetail] Loaded Failed Member Info List',
  AddMemberInfo = '[BukkenDetail] Add Member Info',
  AddedMemberInfo = '[BukkenDetail] Added Member Info',
  LoadGetAllImage = '[BukkenDetail] Load Get All Image',
  LoadedGetAllImage = '[BukkenDetail] Loaded Get All Image',
  LoadedGetFailedAllImage = '[BukkenDetail] Loaded Get Feiled All Image',
}

/** Names the page that an action belongs to. Several pages may show one property. */
interface OfPage {
  /**
   * Reducer and effects compare it with `===`, so an answer has to carry the very id of its
   * request.
   */
  stackId: string;
}

// The property. Its answer makes the page's entry, which ends with the page.

export const LoadBukkenDetail = createAction(
  BukkenDetailActionTypes.LoadBukkenDetail,
  props<{ payload: OfPage & { searchPrm: BukkenDetailSearchPrm } }>(),
);
/**
 * Creates the page's entry in the store and makes the effects ask for all pictures. Answers that
 * arrive before it find no entry and are dropped, so it has to come first.
 */
export const LoadedBukkenDetail = createAction(
  BukkenDetailActionTypes.LoadedBukkenDetail,
  props<{ payload: OfPage & { propertyDetailInfo: PropertyDetailModel } }>(),
);
/** `isUnknown`: the server has no such property any more, so that no further try helps. */
export const LoadedFailedBukkenDetail = createAction(
  BukkenDetailActionTypes.LoadedFailedBukkenDetail,
  props<{ payload: OfPage & { isUnknown: boolean } }>(),
);
/**
 * Works in two places: the reducer drops the entry, and `untilEndOf` in the effects cancels the
 * requests still running for the same `stackId`.
 */
export const DeleteBukkenDetail = createAction(
  BukkenDetailActionTypes.DeleteBukkenDetail,
  props<{ payload: OfPage }>(),
);

/**
 * Sent by the effects once the property has come, with its `bukkenCd` as `bukkenId`.
 */
export const LoadGetAllImage = createAction(
  BukkenDetailActionTypes.LoadGetAllImage,
  props<{ payload: OfPage & { bukkenId: string } }>(),
);
/**
 * The reducer merges this list with the nearby places of the stored property before it becomes
 * `imgAll`.
 */
export const LoadedGetAllImage = createAction(
  BukkenDetailActionTypes.LoadedGetAllImage,
  props<{ payload: OfPage & { propertyImage: PropertyImage[] } }>(),
);
/**
 * Ends the wait for pictures too: the reducer sets `imagesLoaded`, and the pictures that came with
 * the property show instead.
 */
export const LoadedGetFailedAllImage = createAction(
  BukkenDetailActionTypes.LoadedGetFailedAllImage,
  props<{ payload: OfPage }>(),
);

// How well it matches, then what it makes of each preference, which takes two requests.

export const LoadConcordanceRate = createAction(
  BukkenDetailActionTypes.LoadConcordanceRate,
  props<{ payload: OfPage & RequestInputs & { ids: PropertyIds } }>(),
);
/**
 * The reducer reads the first element alone; an empty list or an empty rate is stored as null.
 */
export const LoadedConcordanceRate = createAction(
  BukkenDetailActionTypes.LoadedConcordanceRate,
  props<{ payload: OfPage & { concordanceRateList: ConcordanceRateEntry[] } }>(),
);
export const LoadedFailedConcordanceRate = createAction(
  BukkenDetailActionTypes.LoadedFailedConcordanceRate,
  props<{ payload: OfPage }>(),
);

/** The preferences of the two plans, and whether the user has none yet. */
export interface ComparedPlans {
  /**
   * The second request sends its `KODAWARI`; the table takes the whole block.
   */
  kodawari: KodawariBlock;
  partnerKodawari: KodawariBlock | null;
  firstFlg: boolean;
}

/**
 * First of the two steps. It also cancels the steps still running for the same page, so that a
 * table of older preferences can't replace a newer one.
 */
export const LoadComparisonTable = createAction(
  BukkenDetailActionTypes.LoadComparisonTable,
  props<{ payload: OfPage & ComparedPlans & { requestPrm: ConditionComparisonPrm } }>(),
);
export const LoadedFailedComparisonTable = createAction(
  BukkenDetailActionTypes.LoadedFailedComparisonTable,
  props<{ payload: OfPage }>(),
);
/**
 * Second step, sent by the effect of the first. It brings the comparison and the preferences
 * along, because the table needs both and the page's entry keeps neither.
 */
export const LoadBukkenKodawari = createAction(
  BukkenDetailActionTypes.LoadBukkenKodawari,
  props<{
    payload: OfPage &
      ComparedPlans & {
        requestPrm: { item: string; art: string; bukkenNo: string; kodawari: string };
        /**
         * The first step's answer. It needs no `bukkenNo`, since `requestPrm` holds that already.
         */
        comparisonList: Omit<ComparisonListEntry, 'bukkenNo'>;
      };
  }>(),
);
export const LoadedFailedBukkenKodawari = createAction(
  BukkenDetailActionTypes.LoadedFailedBukkenKodawari,
  props<{ payload: OfPage }>(),
);
export const SetComparisonTable = createAction(
  BukkenDetailActionTypes.SetComparisonTable,
  props<{ payload: OfPage & { comparisonTableInfo: ComparisonTableInfo } }>(),
);

// The ways to the plan's goals.

export interface AccessOfGoal extends OfPage {
  /**
   * The goal's slot in the page's lists, counted from 0. Together with `stackId` it decides which
   * running requests a new choice cancels.
   */
  destinationIndex: number;
  /**
   * Each step passes on a copy with its result filled in, so that the last action holds the
   * complete way.
   */
  destinationAccess: DestinationAccess;
}

/**
 * Needs `destinationAccess.train` with both stations, whose `valCd` the effect reads unchecked. A
 * known `walkingTimeDestination` saves the second request.
 */
export const CreateAccessTrain = createAction(
  BukkenDetailActionTypes.CreateAccessTrain,
  props<{ payload: AccessOfGoal }>(),
);
export const CreateAccessTrainSuccess = createAction(
  BukkenDetailActionTypes.CreateAccessTrainSuccess,
  props<{ payload: AccessOfGoal }>(),
);
/**
 * Stands for a failure of the ride as well as of the walk; in the second case the payload already
 * holds the ride time.
 */
export const CreateAccessTrainFailed = createAction(
  BukkenDetailActionTypes.CreateAccessTrainFailed,
  props<{ payload: AccessOfGoal }>(),
);
/** The ride is known, the walk from the goal's station is not. */
export const GetWalkingTime = createAction(
  BukkenDetailActionTypes.GetWalkingTime,
  props<{ payload: AccessOfGoal }>(),
);
/**
 * The start is looked up through the stored property, so the page's entry must exist; without one
 * neither success nor failure follows.
 */
export const CreateAccessOthers = createAction(
  BukkenDetailActionTypes.CreateAccessOthers,
  props<{ payload: AccessOfGoal }>(),
);
export const CreateAccessOthersSuccess = createAction(
  BukkenDetailActionTypes.CreateAccessOthersSuccess,
  props<{ payload: AccessOfGoal }>(),
);
/**
 * Also follows when no start can be found for the property.
 */
export const CreateAccessOthersFailed = createAction(
  BukkenDetailActionTypes.CreateAccessOthersFailed,
  props<{ payload: AccessOfGoal }>(),
);
/** Everything about the way is known already. */
export const SetDestinationAccess = createAction(
  BukkenDetailActionTypes.SetDestinationAccess,
  props<{ payload: AccessOfGoal }>(),
);

// The companies that list the property; more about their shops is asked for with their page.

export const LoadMemberInfoList = createAction(
  BukkenDetailActionTypes.LoadMemberInfoList,
  props<{ payload: OfPage & { prm: { item: string; art: string; propertyId: string } } }>(),
);
export const LoadedMemberInfoList = createAction(
  BukkenDetailActionTypes.LoadedMemberInfoList,
  props<{ payload: OfPage & { memberInfoList: MemberInfoEntry[] } }>(),
);
/**
 * Answers both LoadMemberInfoList and AddMemberInfo, and names no page.
 */
export const LoadedFailedMemberInfoList = createAction(
  BukkenDetailActionTypes.LoadedFailedMemberInfoList,
);
/** `kaiLinkNo` names all companies, joined by ",". */
export const AddMemberInfo = createAction(
  BukkenDetailActionTypes.AddMemberInfo,
  props<{ payload: OfPage & { kaiLinkNo: string } }>(),
);
/**
 * Has to hold the complete list, since the reducer puts it in place of the stored one.
 */
export const AddedMemberInfo = createAction(
  BukkenDetailActionTypes.AddedMemberInfo,
  props<{ payload: OfPage & { memberInfoList: MemberInfoEntry[] } }>(),
);
