import { createReducer, on } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import {
  noteFailure,
  selectedCodes,
  tickOnMap,
  type EkiItem,
  type EnsenItem,
  type LineListState,
} from '../stations/lines';
import * as EkiMap from './eki-rosen-map.actions';

/** A station in view, with the line under which it is chosen. */
export interface MapStation extends EkiItem {
  line: Pick<EnsenItem, 'CD' | 'NAME'>;
}

/** The choice of stations on a map of one prefecture. */
export interface CoupleEkiRosenMapState {
  /** The choice being edited: one entry for each ticked station. */
  beforeSavingSelectEnsen: SelectedEnsen[];
  ensenList: EnsenItem[];
  ensenLoading: LineListState;
  /** The stations inside the map's bounds. */
  mapEkiList: MapStation[];
  /** Rooms that the edited choice matches; null while that is unknown. */
  room_count: string | number | null;
  /** Lines that serve a selected station, by their code. */
  lightEnsenList: Record<string, true>;
}

export const CoupleEkiRosenMapInitialState: CoupleEkiRosenMapState = {
  beforeSavingSelectEnsen: [],
  ensenList: [],
  ensenLoading: 'none',
  mapEkiList: [],
  room_count: 0,
  lightEnsenList: {},
};

/** The chosen stations with their line: from the list if they stand there, else from the map. */
const findStations = (
  { ensenList, mapEkiList }: CoupleEkiRosenMapState,
  codes: readonly string[],
  ensenCd?: string,
): MapStation[] => {
  const listed = ensenList
    .filter(({ CD }) => !ensenCd || CD === ensenCd)
    .flatMap((line) => (line.EKI ?? []).map((station) => ({ ...station, line })));
  return codes.flatMap(
    (code) =>
      listed.find(({ CODE }) => CODE === code) ??
      mapEkiList.find(({ CODE }) => CODE === code) ??
      // To take a station away its code will do.
      ({ CODE: code, line: {} } as MapStation),
  );
};

export const CoupleEkiRosenMapReducer = createReducer(
  CoupleEkiRosenMapInitialState,
  on(EkiMap.InitAction, () => CoupleEkiRosenMapInitialState),

  on(EkiMap.LoadEnsen, (state) => ({ ...state, ensenLoading: 'ensen' as const })),
  on(EkiMap.LoadedEnsen, EkiMap.LoadedListEki, (state, { payload: { ensenList } }) => ({
    ...state,
    ensenList,
    ensenLoading: 'done' as const,
  })),
  on(EkiMap.LoadEnsenFail, (state) => ({ ...state, ensenLoading: 'failed' as const })),
  on(EkiMap.LoadListEki, EkiMap.LoadEkiFail, (state, { type, payload: { EnsenCd = '' } }) => ({
    ...state,
    ensenList: noteFailure(state.ensenList, EnsenCd, type === EkiMap.LoadEkiFail.type),
  })),
  on(EkiMap.LoadedScreenEki, (state, { payload }) => ({ ...state, mapEkiList: payload.ekiList })),
  on(EkiMap.LoadedFailScreenEki, (state) => ({ ...state, mapEkiList: [] })),

  on(EkiMap.CheckEki, (state, { payload: { ensenCd, ekiCdList, checked } }) => {
    const known = selectedCodes(state.beforeSavingSelectEnsen);
    const stations = findStations(state, ekiCdList, ensenCd).filter(
      // A station that is no longer to be found can't be chosen.
      ({ CODE, line }) => !checked || (line.CD && !known.includes(CODE)),
    );
    const selection = stations.reduce(
      (list, station) => tickOnMap(list, station.line, [station], checked),
      state.beforeSavingSelectEnsen,
    );
    return { ...state, beforeSavingSelectEnsen: selection };
  }),
  on(EkiMap.GetSelectEnsen, (state, { payload: { selectEnsen } }) => ({
    ...state,
    beforeSavingSelectEnsen: selectEnsen,
  })),

  on(EkiMap.LoadedSameEki, (state, { payload }) => ({ ...state, ...payload })),
  on(EkiMap.LoadSelectEkiBukkenNum, EkiMap.LoadedFailSelectEkiBukkenNum, (state) => ({
    ...state,
    room_count: null,
  })),
  on(EkiMap.LoadedSelectEkiBukkenNum, (state, { payload: { avg } }) => ({
    ...state,
    room_count: avg.ROOM_COUNT ?? 0,
  })),
);
