import { createReducer, on } from '@ngrx/store';
import type { ShikuKenEntry } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';
import { AddPlan, ChangePlan, UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import * as Shiku from './shiku.actions';

/** The choice of cities. */
export interface CoupleShikuState {
  areaId: string | null;
  kenCd: string | null;
  /** The choice as it was last confirmed for the selected plan. */
  selectShiku: SelectedShiku[];
  /** The cities being chosen. */
  selectingShiku: SelectedShiku[];
  /** The chosen prefecture and its neighbours with their cities. */
  shikuList: ShikuKenEntry[];
  shikuLoading: boolean;
  /** City loads that have ended. */
  shikuLoadCount: number;
}

export const CoupleShikuInitialState: CoupleShikuState = {
  areaId: null,
  kenCd: null,
  selectShiku: [],
  selectingShiku: [],
  shikuList: [],
  shikuLoading: false,
  shikuLoadCount: 0,
};

export const CoupleShikuReducer = createReducer(
  CoupleShikuInitialState,

  on(Shiku.ResetKenList, (state) => ({ ...state, shikuList: [], shikuLoadCount: 0 })),
  on(Shiku.GetShiku, (state, { payload: { prefectures } }) => ({
    ...state,
    shikuList: prefectures.map(({ cd, name }) => ({ CD: cd, NAME: name, AREA_LIST: [] })),
    shikuLoading: true,
  })),
  on(Shiku.SetShiku, (state, { payload: { shikuList } }) => ({
    ...state,
    shikuList,
    shikuLoading: false,
    shikuLoadCount: state.shikuLoadCount + 1,
  })),
  // Without cities on screen nobody could see or change a choice.
  on(Shiku.GetShikuFail, (state) => ({
    ...state,
    selectingShiku: [],
    shikuLoading: false,
    shikuLoadCount: state.shikuLoadCount + 1,
  })),

  on(Shiku.SyncShikuSelect, (state, { payload: { kenCdList } }) => ({
    ...state,
    selectingShiku: state.selectShiku.filter(({ kenCd }) => kenCdList?.includes(kenCd) ?? true),
  })),
  on(Shiku.ShikuSelected, (state, { payload }) => ({ ...state, ...payload })),

  on(Shiku.AreaSelectAction, (state, { payload: { areaId } }) => ({ ...state, areaId })),
  on(Shiku.PrefectureSelectAction, (state, { payload: { kenCd } }) => ({ ...state, kenCd })),
  on(Shiku.ConfirmShikuSelect, (state) => ({ ...state, selectShiku: state.selectingShiku })),
  // Another plan starts from its own cities.
  on(UpdateDefaultSearch, AddPlan, ChangePlan, (state) => ({ ...state, selectShiku: [] })),
);
