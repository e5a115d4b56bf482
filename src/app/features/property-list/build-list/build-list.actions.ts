import { createAction, props } from '@ngrx/store';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { BuildMenu, ConcordanceRateEntry } from '@app/core/model/rooms';

export enum CoupleBuildListActionTypes {
  GetBuildList = '[CoupleBuildList] Get Build List',
  GetedBuildList = '[CoupleBuildList] Geted Build List',
  GetedFailBuildList = '[CoupleBuildList] Geted Fail Build List',
  GetedConcordanceRate = '[CoupleBuildList] Geted Concordance Rate',
  GetedFailConcordanceRate = '[CoupleBuildList] Geted Fail Concordance Rate',
  ResetBuildList = '[CoupleBuildList] Reset Build List',
  EndBuildAction = '[CoupleBuildList] End Build Action',
}

/** One page of the buildings in which a plan has rooms. */
export interface BuildListQuery extends RequestInputs {
  /** True starts a new list, false asks for the next page. */
  newFlg: boolean;
  uuid: string;
  coupleId?: string | null;
}

/** The page on its way to its match degrees. */
type BuildListPage = Omit<BuildListQuery, 'newFlg'> & { buildMenu: BuildMenu };

export const GetBuildList = createAction(
  CoupleBuildListActionTypes.GetBuildList,
  props<{ payload: BuildListQuery }>(),
);
export const GetedBuildList = createAction(
  CoupleBuildListActionTypes.GetedBuildList,
  props<{ payload: BuildListPage }>(),
);
export const GetedFailBuildList = createAction(CoupleBuildListActionTypes.GetedFailBuildList);
export const GetedConcordanceRate = createAction(
  CoupleBuildListActionTypes.GetedConcordanceRate,
  props<{ payload: BuildListPage & { concordanceRates: ConcordanceRateEntry[] } }>(),
);
export const GetedFailConcordanceRate = createAction(
  CoupleBuildListActionTypes.GetedFailConcordanceRate,
);
export const ResetBuildList = createAction(CoupleBuildListActionTypes.ResetBuildList);
/** The plan has no area to look in. */
export const EndBuildAction = createAction(CoupleBuildListActionTypes.EndBuildAction);
