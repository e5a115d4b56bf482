import { createReducer, on } from '@ngrx/store';
import type { ShikuKenEntry } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';
import { AddPlan, ChangePlan, UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import * as Shiku from './shiku.actions';

/** The choice of cities. */
export interface CoupleShikuState {
  /** The choice as it was last confirmed for the selected plan. */
  selectShiku: SelectedShiku[];
  /** The cities being chosen. */
  selectingShiku: SelectedShiku[];
  /** The chosen prefecture and its neighbours with their cities. */
  shikuList: ShikuKenEntry[];
  shikuLoading: boolean;
}

export const CoupleShikuInitialState: CoupleShikuState = {
  selectShiku: [],
  selectingShiku: [],
  shikuList: [],
  shikuLoading: false,
};

export const CoupleShikuReducer = createReducer(
  CoupleShikuInitialState,

  on(Shiku.ResetKenList, (state) => ({ ...state, shikuList: [] })),
  on(Shiku.GetShiku, (state, { payload: { prefectures } }) => ({
    ...state,
    shikuList: prefectures.map(({ cd, name }) => ({ CD: cd, NAME: name, AREA_LIST: [] })),
    shikuLoading: true,
  })),
  on(Shiku.SetShiku, (state, { payload: { shikuList } }) => ({
    ...state,
    shikuList,
    shikuLoading: false,
  })),
  // Without cities on screen nobody could see or change a choice.
  on(Shiku.GetShikuFail, (state) => ({
    ...state,
    selectingShiku: [],
    shikuLoading: false,
  })),

  on(Shiku.SyncShikuSelect, (state, { payload: { kenCdList } }) => ({
    ...state,
    selectingShiku: state.selectShiku.filter(({ kenCd }) => kenCdList?.includes(kenCd) ?? true),
  })),
  on(Shiku.ShikuSelected, (state, { payload }) => ({ ...state, ...payload })),

  on(Shiku.ConfirmShikuSelect, (state) => ({ ...state, selectShiku: state.selectingShiku })),
  // Another plan starts from its own cities.
  on(UpdateDefaultSearch, AddPlan, ChangePlan, (state) => ({ ...state, selectShiku: [] })),
);
