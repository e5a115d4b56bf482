/*
 * Defines the NgRx actions that take the favourites page from a question to its answer. The list,
 * the comparison and the match degrees have a request that carries a ConsiderBoxQuery, one action
 * for success and one for failure; the effects turn the request into one of these two. The loader
 * sends the requests, reads the outcome from the store, and writes the finished cards and columns
 * back with the update actions.
 */
import { createAction, props } from '@ngrx/store';
import type {
  FavoriteBukkenItem,
  FavoriteBukkenMenu,
  FavoriteComparisonRow,
} from '@app/core/model/favourites';
import type { PropertyIds } from '@app/core/model/properties';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { ConcordanceRateEntry } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';

/**
 * NgRx tells actions apart by these strings at run time, so two members with the same text would
 * be mistaken for each other by reducers and effects.
 */
export enum CoupleConsiderBoxActionTypes {
  GetConsiderBox = '[CoupleConsiderBox] Get Consider Box',
  GetedConsiderBox = '[CoupleConsiderBox] Geted Consider Box',
  GetedFailedConsiderBox = '[CoupleConsiderBox] Geted Failed Consider Box',
  UpdateConsiderBox = '[CoupleConsiderBox] Update Consider Box',
  DelConsiderBoxAction = '[CoupleConsiderBox] Del Consider Box',
  GetConsiderBoxComparison = '[CoupleConsiderBox] Get Consider Box Comparison',
  GetedConsiderBoxComparison = '[CoupleConsiderBox] Geted Consider Box Comparison',
  GetedFailedConsiderBoxComparison = '[CoupleConsiderBox] Geted Failed Consider Box Comparison',
  UpdateConsiderBoxComparison = '[CoupleConsiderBox]] Update Consider Box Comparison',
  TempComparisonClear = '[CoupleConsiderBox] Temp Comparison Clear',
  GetConcordanceRate = '[CoupleConsiderBox] Get Concordance Rate',
  GetedConcordanceRate = '[CoupleConsiderBox] Geted Concordance Rate',
  GetedFailConcordanceRate = '[CoupleConsiderBox] Geted Fail Concordance Rate',
}

/** The favourites that are asked for, and the plan that they are judged by. */
export type ConsiderBoxQuery = RequestInputs & PropertyIds & { search: SearchPlan };

export const GetConsiderBox = createAction(
  CoupleConsiderBoxActionTypes.GetConsiderBox,
  props<{ payload: ConsiderBoxQuery }>(),
);
/**
 * The list may be shorter than the count in the store, and the loader compares the two: with a
 * count of 12 and 10 cards it completes them through addDropFav, with 12 cards through addDrop.
 */
export const GetedConsiderBox = createAction(
  CoupleConsiderBoxActionTypes.GetedConsiderBox,
  props<{ payload: { favList: FavoriteBukkenMenu } }>(),
);
export const GetedFailedConsiderBox = createAction(
  CoupleConsiderBoxActionTypes.GetedFailedConsiderBox,
);
/**
 * Carries the whole list and not a change to it: an empty array before a load, afterwards the
 * cards that are still favourites.
 */
export const UpdateConsiderBox = createAction(
  CoupleConsiderBoxActionTypes.UpdateConsiderBox,
  props<{ payload: { favList: FavoriteBukkenItem[] } }>(),
);
/**
 * Takes a single id, so the loader sends it once per removed favourite and filters the table's
 * columns separately.
 */
export const DelConsiderBoxAction = createAction(
  CoupleConsiderBoxActionTypes.DelConsiderBoxAction,
  props<{ payload: { bukkenId: string } }>(),
);

export const GetConsiderBoxComparison = createAction(
  CoupleConsiderBoxActionTypes.GetConsiderBoxComparison,
  props<{ payload: ConsiderBoxQuery }>(),
);
export const GetedConsiderBoxComparison = createAction(
  CoupleConsiderBoxActionTypes.GetedConsiderBoxComparison,
  props<{ payload: { favList: FavoriteComparisonRow[] } }>(),
);
export const GetedFailedConsiderBoxComparison = createAction(
  CoupleConsiderBoxActionTypes.GetedFailedConsiderBoxComparison,
);
/** What the comparison table shows, in the order of its columns. */
export const UpdateConsiderBoxComparison = createAction(
  CoupleConsiderBoxActionTypes.UpdateConsiderBoxComparison,
  props<{ payload: { favComparsionList: FavoriteComparisonRow[] } }>(),
);
/** Forgets the rows of an earlier comparison. */
export const TempComparisonClear = createAction(CoupleConsiderBoxActionTypes.TempComparisonClear);

export const GetConcordanceRate = createAction(
  CoupleConsiderBoxActionTypes.GetConcordanceRate,
  props<{ payload: ConsiderBoxQuery }>(),
);
/**
 * The query travels with the rates, so a receiver can tell which plan and properties they belong
 * to.
 */
export const GetedConcordanceRate = createAction(
  CoupleConsiderBoxActionTypes.GetedConcordanceRate,
  props<{ payload: ConsiderBoxQuery & { concordanceRates: ConcordanceRateEntry[] } }>(),
);
export const GetedFailConcordanceRate = createAction(
  CoupleConsiderBoxActionTypes.GetedFailConcordanceRate,
);
