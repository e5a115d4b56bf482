import { createAction, props } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import type { LineQuestion } from '../stations/line-loader';
import type { EnsenItem } from '../stations/lines';

export enum CoupleEkiRosenActionTypes {
  GetEnsen = '[CoupleEkiRosen] Get Ensen',
  GetEnsenFail = '[CoupleEkiRosen] Get Ensen Fail',
  GetEki = '[CoupleEkiRosen] Get Eki',
  GetEkiFail = '[CoupleEkiRosen] Get Eki Fail',
  CheckEki = '[CoupleEkiRosen] Check Eki',
  SetEnsen = '[CoupleEkiRosen] Set Ensen',
  LoadEnsen = '[CoupleEkiRosen] Load Ensen',
  InitAction = '[CoupleEkiRosen] Init',
}
const types = CoupleEkiRosenActionTypes;

export const InitAction = createAction(types.InitAction);

/** The lines of a prefecture. */
export const GetEnsen = createAction(types.GetEnsen, props<{ payload: { kenCd: string } }>());
export const GetEnsenFail = createAction(types.GetEnsenFail);
export const SetEnsen = createAction(
  types.SetEnsen,
  props<{ payload: { ensenList: EnsenItem[] } }>(),
);

/** The stations of a line. */
export const GetEki = createAction(types.GetEki, props<{ payload: LineQuestion }>());
export const GetEkiFail = createAction(types.GetEkiFail, props<{ payload: { EnsenCd: string } }>());

/** Takes the choice of a plan to edit it. */
export const LoadEnsen = createAction(
  types.LoadEnsen,
  props<{ payload: { planEkiRosen: SelectedEnsen[] } }>(),
);
/** Ticks or unticks a station of a line, or all of them. */
export const CheckEki = createAction(
  types.CheckEki,
  props<{ payload: { ensenCd: string; ekiCd: string | 'all'; checked: boolean } }>(),
);
