/*
 * Holds the lines of a prefecture beside the stations ticked in them. GetEnsen empties the list
 * but leaves the ticks; SetEnsen then replaces the list and drops the ticks that no longer fit it.
 * LoadEnsen overwrites the ticks, CheckEki changes those of one line, and InitAction resets
 * everything.
 */
import { createReducer, on } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import { type EnsenItem, type LineListState, noteFailure, tickInLine } from '../stations/lines';
import * as EkiRosen from './eki-rosen.actions';

/** The choice of lines and stations from lists. */
export interface CoupleEkiRosenState {
  /** The choice being edited. */
  beforeSavingSelectEnsen: SelectedEnsen[];
  ensenList: EnsenItem[];
  ensenLoading: LineListState;
}

export const CoupleEkiRosenInitialState: CoupleEkiRosenState = {
  beforeSavingSelectEnsen: [],
  ensenList: [],
  ensenLoading: 'none',
};

/**
 * Lines and stations are closed or renamed. A choice of one could neither be seen nor taken back. What
 * stands on a line is known once its stations have come.
 */
const withoutClosed = (
  selection: SelectedEnsen[],
  lines: readonly EnsenItem[],
): SelectedEnsen[] => {
  // An empty list says nothing about what is closed, so the choice stays whole.
  if (!lines.length) return selection;
  return selection
    .map((entry) => {
      const line = lines.find(({ CD }) => CD === entry.ensenCd);
      // A line that is missing from the list makes all its stations closed, while a line without
      // stations so far keeps them all. If the line has the stations 1 and 2, a choice of 2 and 3
      // shrinks to 2.
      const isOpen = (code: string) =>
        line && (!line.EKI?.length || line.EKI.some(({ CODE }) => CODE === code));
      return { ...entry, selectEki: entry.selectEki.filter(({ ekiCd }) => isOpen(ekiCd)) };
    })
    .filter(({ selectEki }) => selectEki.length);
};

export const CoupleEkiRosenReducer = createReducer(
  CoupleEkiRosenInitialState,
  on(EkiRosen.InitAction, () => CoupleEkiRosenInitialState),

  on(EkiRosen.GetEnsen, (state) => ({
    ...state,
    ensenList: [],
    ensenLoading: 'ensen' as const,
  })),
  on(EkiRosen.SetEnsen, (state, { payload: { ensenList } }) => ({
    ...state,
    ensenList,
    ensenLoading: 'done' as const,
    beforeSavingSelectEnsen: withoutClosed(state.beforeSavingSelectEnsen, ensenList),
  })),
  on(EkiRosen.GetEnsenFail, (state) => ({ ...state, ensenLoading: 'failed' as const })),
  on(EkiRosen.GetEki, EkiRosen.GetEkiFail, (state, { type, payload: { EnsenCd } }) => ({
    ...state,
    ensenList: noteFailure(state.ensenList, EnsenCd, type === EkiRosen.GetEkiFail.type),
  })),

  on(EkiRosen.LoadEnsen, (state, { payload: { planEkiRosen } }) => ({
    ...state,
    beforeSavingSelectEnsen: planEkiRosen,
  })),
  on(EkiRosen.CheckEki, (state, { payload: { ensenCd, ekiCd, checked } }) => {
    const line = state.ensenList.find(({ CD }) => CD === ensenCd);
    // A single code picks its own station, 'all' picks the whole line. Stations that have not been
    // loaded count as none.
    const stations = (line?.EKI ?? []).filter(({ CODE }) => ekiCd === 'all' || CODE === ekiCd);
    // A tick for a line that is not in the list changes nothing.
    if (!line) return state;
    const { beforeSavingSelectEnsen: selection } = state;
    return {
      ...state,
      beforeSavingSelectEnsen: tickInLine(selection, line, stations, checked),
    };
  }),
);
