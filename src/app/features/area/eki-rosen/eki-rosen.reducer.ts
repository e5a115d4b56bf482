import { createReducer, on } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import { AddPlan, ChangePlan, UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import { tickInLine, type EnsenItem } from '../stations/lines';
import * as EkiRosen from './eki-rosen.actions';

/** The choice of lines and stations from lists. */
export interface CoupleEkiRosenState {
  areaId: string | null;
  kenCd: string | null;
  /** The choice as it was last confirmed. */
  selectEnsen: SelectedEnsen[];
  /** The choice being edited. */
  beforeSavingSelectEnsen: SelectedEnsen[];
  ensenList: EnsenItem[];
  /** What is being loaded: lines, or the stations of one. */
  ensenLoading: 'none' | 'ensen' | 'eki' | 'done';
}

export const CoupleEkiRosenInitialState: CoupleEkiRosenState = {
  areaId: null,
  kenCd: null,
  selectEnsen: [],
  beforeSavingSelectEnsen: [],
  ensenList: [],
  ensenLoading: 'none',
};

export const CoupleEkiRosenReducer = createReducer(
  CoupleEkiRosenInitialState,
  on(EkiRosen.InitAction, (state) => ({ ...state, ensenList: [] })),

  on(EkiRosen.GetEnsen, (state, { payload: { kenCd } }) => ({
    ...state,
    ...(state.kenCd !== null &&
      state.kenCd !== kenCd && { selectEnsen: [], beforeSavingSelectEnsen: [] }),
    ensenList: [],
    ensenLoading: 'ensen' as const,
  })),
  on(EkiRosen.UpdateEnsen, (state) => ({
    ...state,
    ensenList: [],
    beforeSavingSelectEnsen: [],
    ensenLoading: 'ensen' as const,
  })),
  on(EkiRosen.SetEnsen, (state, { payload: { ensenList } }) => ({
    ...state,
    ensenList,
    ensenLoading: 'done' as const,
  })),
  on(EkiRosen.GetEki, (state) => ({ ...state, ensenLoading: 'eki' as const })),
  on(EkiRosen.GetEnsenFail, EkiRosen.GetEkiFail, (state) => ({
    ...state,
    ensenLoading: 'done' as const,
  })),

  on(EkiRosen.LoadEnsen, (state, { payload: { planEkiRosen } }) => ({
    ...state,
    selectEnsen: planEkiRosen,
    beforeSavingSelectEnsen: planEkiRosen,
  })),
  on(EkiRosen.CheckEki, (state, { payload: { ensenCd, ekiCd, checked } }) => {
    const line = state.ensenList.find(({ CD }) => CD === ensenCd);
    const stations = (line?.EKI ?? []).filter(({ CODE }) => ekiCd === 'all' || CODE === ekiCd);
    if (!line) return state;
    const { beforeSavingSelectEnsen: selection } = state;
    return {
      ...state,
      beforeSavingSelectEnsen: tickInLine(selection, line, stations, checked),
    };
  }),

  on(EkiRosen.SelectEki, (state) => ({ ...state, selectEnsen: state.beforeSavingSelectEnsen })),
  on(EkiRosen.AreaSelectAction, EkiRosen.PrefectureSelectAction, (state, { payload }) => ({
    ...state,
    ...payload,
  })),
  // Another plan starts from its own stations.
  on(UpdateDefaultSearch, AddPlan, ChangePlan, (state) => ({
    ...state,
    selectEnsen: [],
    beforeSavingSelectEnsen: [],
  })),
);
