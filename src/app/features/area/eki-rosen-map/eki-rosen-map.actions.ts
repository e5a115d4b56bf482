/*
 * Defines the messages by which the map page, its reducer and its effects talk to each other. A
 * Load action asks for data, and the effects answer it with a Loaded action that carries the
 * result or with a failure. The reducer turns these answers into state, which the page reads
 * through selectors. InitAction, CheckEki and GetSelectEnsen start no request in the effects; they
 * change the state at once.
 */
import { createAction, props } from '@ngrx/store';
import type { StationCondition } from '@app/core/model/areas';
import type { EkiInput } from '@app/core/model/request-inputs';
import type { AveragePrice } from '@app/core/model/rooms';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import type { LineQuestion } from '../stations/line-loader';
import type { EnsenItem, MapStation } from '../stations/lines';

/**
 * Reducers and effects recognize an action by this text, so two members with the same text would
 * set off each other's handlers.
 */
export enum CoupleEkiRosenMapActionTypes {
  InitAction = '[CoupleEkiRosenMap] Init',
  LoadEnsen = '[CoupleEkiRosenMap] Load Ensen',
  LoadedEnsen = '[CoupleEkiRosenMap] Loaded Ensen',
  LoadEnsenFail = '[CoupleEkiRosenMap] Load Ensen Fail',
  LoadScreenEki = '[CoupleEkiRosenMap] Load Screen Eki',
  LoadedScreenEki = '[CoupleEkiRosenMap] Loaded Screen Eki',
  LoadedFailScreenEki = '[CoupleEkiRosenMap] Loaded Fail Screen Eki',
  LoadListEki = '[CoupleEkiRosenMap] Load List Eki',
  LoadedListEki = '[CoupleEkiRosenMap] Loaded List Eki',
  LoadEkiFail = '[CoupleEkiRosenMap] Load Eki Fail',
  CheckEki = '[CoupleEkiRosenMap] Check Eki',
  LoadSameEki = '[CoupleEkiRosenMap] Load Same Eki',
  LoadedSameEki = '[CoupleEkiRosenMap] Loaded Same Eki',
  GetSelectEnsen = '[CoupleEkiRosenMap] Get Select Ensen',
  LoadSelectEkiBukkenNum = '[CoupleEkiRosenMap] Load Select Eki Bukken Num',
  LoadedSelectEkiBukkenNum = '[CoupleEkiRosenMap] Loaded Select Eki Bukken Num',
  LoadedFailSelectEkiBukkenNum = '[CoupleEkiRosenMap] Loaded Fail Select Eki Bukken Num',
}
const types = CoupleEkiRosenMapActionTypes;

/**
 * Clears the edited choice along with the lists, so a saved choice has to be sent after it.
 */
export const InitAction = createAction(types.InitAction);

/**
 * Besides asking for lines, it ends the station requests of the list that are still under way.
 */
export const LoadEnsen = createAction(types.LoadEnsen, props<{ payload: { kenCd: string } }>());
export const LoadedEnsen = createAction(
  types.LoadedEnsen,
  props<{ payload: { ensenList: EnsenItem[] } }>(),
);
export const LoadEnsenFail = createAction(types.LoadEnsenFail);

/** The stations inside the map's bounds. */
export const LoadScreenEki = createAction(
  types.LoadScreenEki,
  props<{
    payload: { kenCd: string; model: StationCondition } & Record<
      'LATMIN' | 'LATMAX' | 'LONMIN' | 'LONMAX',
      number
    >;
  }>(),
);
/**
 * The page also sends this itself, with an empty list, when the map is zoomed out too far.
 */
export const LoadedScreenEki = createAction(
  types.LoadedScreenEki,
  props<{ payload: { ekiList: MapStation[] } }>(),
);
/**
 * The reducer empties the map's stations on this, so none remain from an earlier view.
 */
export const LoadedFailScreenEki = createAction(types.LoadedFailScreenEki);

/** The stations of a line that was opened in the list. */
export const LoadListEki = createAction(types.LoadListEki, props<{ payload: LineQuestion }>());
/**
 * Carries the whole list of lines, not just the one that was opened, and replaces the old list.
 */
export const LoadedListEki = createAction(
  types.LoadedListEki,
  props<{ payload: { ensenList: EnsenItem[] } }>(),
);
/**
 * EnsenCd names the line whose stations failed to load; a failed LoadSameEki concerns no single
 * line and leaves it out.
 */
export const LoadEkiFail = createAction(
  types.LoadEkiFail,
  props<{ payload: { EnsenCd?: string } }>(),
);

/** Ticks come from the list with their line, from the map without one. */
export const CheckEki = createAction(
  types.CheckEki,
  props<{ payload: { ensenCd?: string; places: string[]; checked: boolean } }>(),
);
/**
 * Replaces the edited choice as a whole, where CheckEki adds or removes places.
 */
export const GetSelectEnsen = createAction(
  types.GetSelectEnsen,
  props<{ payload: { selectEnsen: SelectedEnsen[] } }>(),
);

/** The lines that serve the chosen stations. */
export const LoadSameEki = createAction(
  types.LoadSameEki,
  props<{ payload: { kenCd: string; valkenCd: string; model: StationCondition } }>(),
);
/**
 * The reducer spreads this payload into the state, so its key has to match the state's field.
 * Lines A and B arrive as { A: true, B: true }.
 */
export const LoadedSameEki = createAction(
  types.LoadedSameEki,
  props<{ payload: { lightEnsenList: Record<string, true> } }>(),
);

/** The rooms near the chosen stations; without input there are none to ask about. */
export const LoadSelectEkiBukkenNum = createAction(
  types.LoadSelectEkiBukkenNum,
  props<{ payload: { input: EkiInput | null } }>(),
);
/**
 * Partial because an empty choice is answered with an empty object, which the reducer counts as 0
 * rooms.
 */
export const LoadedSelectEkiBukkenNum = createAction(
  types.LoadedSelectEkiBukkenNum,
  props<{ payload: { avg: Partial<AveragePrice> } }>(),
);
/**
 * Leaves the count at null, unknown, rather than at 0.
 */
export const LoadedFailSelectEkiBukkenNum = createAction(types.LoadedFailSelectEkiBukkenNum);
