import { createReducer } from '@ngrx/store';
import type { BuildMenu } from '@app/core/model/rooms';

/** The rooms of the selected plan, grouped by building. */
export interface CoupleBuildListState {
  /** The buildings shown so far. */
  buildMenu: BuildMenu;
  /** Whether the last request started a new search. */
  newFlg: boolean;
  /** The page just fetched, until match degrees are merged in. */
  tmpBuildMenu: BuildMenu | null;
  loadingBuildFlg: boolean;
  /** The page asked for last. */
  pageno: number;
  checkedBukkenNoList: string[];
  /** Whether the last page has been merged. */
  loadBuildendFlg: boolean;
}

export const CoupleBuildListInitialState: CoupleBuildListState = {
  buildMenu: {
    DESTINATION_NEAREST_EKI_TIME: null,
    JOUKEN: null,
    DETAIL_DOWN: null,
    SORT_TARGET: null,
    BUKKEN_COUNT: null,
    ROOM_COUNT: null,
    TATEMONO_COUNT: null,
    PAGE: null,
    TOIAWASE: null,
    RYUTSU_TOIAWASE_URL: null,
    LIST_NO: null,
    TATEMONO_LIST: [{ RTNCOUNT: null, TATEMONO: [] }],
  },
  newFlg: true,
  tmpBuildMenu: null,
  loadingBuildFlg: false,
  pageno: 1,
  checkedBukkenNoList: [],
  loadBuildendFlg: false,
};

export const CoupleBuildListReducer = createReducer(CoupleBuildListInitialState);
