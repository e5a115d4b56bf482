import { createReducer, on } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import {
  type EnsenItem,
  type LineListState,
  type MapStation,
  noteFailure,
  placeOf,
  tickOnMap,
  untickOnMap,
} from '../stations/lines';
import * as EkiMap from './eki-rosen-map.actions';

/** The choice of stations on a map of one prefecture. */
export interface CoupleEkiRosenMapState {
  /** The choice being edited: one entry for each ticked place. */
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

/**
 * A station of each place: from the list if it stands there, else from the map. One that is no longer
 * to be found can't be chosen.
 */
const findStations = (
  { ensenList, mapEkiList }: CoupleEkiRosenMapState,
  places: readonly string[],
  ensenCd?: string,
): MapStation[] => {
  const listed = ensenList
    .filter(({ CD }) => !ensenCd || CD === ensenCd)
    .flatMap((line) => (line.EKI ?? []).map((station) => ({ ...station, line })));
  const known = [...listed, ...mapEkiList];
  return places.flatMap((place) => known.find((station) => placeOf(station) === place) ?? []);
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

  on(EkiMap.CheckEki, (state, { payload: { ensenCd, places, checked } }) => {
    const { beforeSavingSelectEnsen: selection } = state;
    return {
      ...state,
      beforeSavingSelectEnsen: checked
        ? tickOnMap(selection, findStations(state, places, ensenCd))
        : untickOnMap(selection, places),
    };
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
