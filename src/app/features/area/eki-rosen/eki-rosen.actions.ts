import { createAction, props } from '@ngrx/store';
import type { StationCondition } from '@app/core/model/areas';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import type { EnsenItem } from '../stations/lines';

export enum CoupleEkiRosenActionTypes {
  AreaSelectAction = '[CoupleEkiRosen] Area Select',
  PrefectureSelectAction = '[CoupleEkiRosen] Prefecture Select Action',
  GetEnsen = '[CoupleEkiRosen] Get Ensen',
  GetEnsenFail = '[CoupleEkiRosen] Get Ensen Fail',
  GetEki = '[CoupleEkiRosen] Get Eki',
  GetEkiFail = '[CoupleEkiRosen] Get Eki Fail',
  CheckEki = '[CoupleEkiRosen] Check Eki',
  SelectEki = '[CoupleEkiRosen] Select Eki',
  SetEnsen = '[CoupleEkiRosen] Set Ensen',
  LoadEnsen = '[CoupleEkiRosen] Load Ensen',
  UpdateEnsen = '[CoupleEkiRosen] Update Ensen',
  InitAction = '[CoupleEkiRosen] Init',
}
const types = CoupleEkiRosenActionTypes;

export const InitAction = createAction(types.InitAction);

/** The lines of a prefecture. Another one than that of the last choice begins without a choice. */
export const GetEnsen = createAction(types.GetEnsen, props<{ payload: { kenCd: string } }>());
export const GetEnsenFail = createAction(types.GetEnsenFail);
export const SetEnsen = createAction(
  types.SetEnsen,
  props<{ payload: { ensenList: EnsenItem[] } }>(),
);
/** The same prefecture once more, from the start. */
export const UpdateEnsen = createAction(types.UpdateEnsen, props<{ payload: { kenCd: string } }>());

/** The stations of a line. */
export const GetEki = createAction(
  types.GetEki,
  props<{ payload: { kenCd: string; EnsenCd: string; model: StationCondition } }>(),
);
export const GetEkiFail = createAction(types.GetEkiFail);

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

/** Confirms the choice. */
export const SelectEki = createAction(types.SelectEki);
export const AreaSelectAction = createAction(
  types.AreaSelectAction,
  props<{ payload: { areaId: string } }>(),
);
export const PrefectureSelectAction = createAction(
  types.PrefectureSelectAction,
  props<{ payload: { kenCd: string } }>(),
);
