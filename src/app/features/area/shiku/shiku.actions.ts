import { createAction, props } from '@ngrx/store';
import type { ShikuKenEntry, StationCondition } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';

export enum CoupleShikuActionTypes {
  GetShiku = '[CoupleShiku] Get Shiku',
  GetShikuFail = '[CoupleShiku] Get Shiku Fail',
  SetShiku = '[CoupleShiku] Set Shiku',
  ShikuSelect = '[CoupleShiku] ShikuSelect',
  ShikuSelected = '[CoupleShiku] ShikuSelected',
  ConfirmShikuSelect = '[CoupleShiku] Confirm Shiku Select',
  SyncShikuSelect = '[CoupleShiku] Sync Shiku Select',
  ResetKenList = '[CoupleShiku] Reset Ken List',
  EndAction = '[CoupleShiku] End',
}

// Loading the cities.

export const ResetKenList = createAction(CoupleShikuActionTypes.ResetKenList);
/** Loads the cities of these prefectures, with the number of rooms that match the conditions. */
export const GetShiku = createAction(
  CoupleShikuActionTypes.GetShiku,
  props<{ payload: { prefectures: { cd: string; name: string }[]; model: StationCondition } }>(),
);
export const GetShikuFail = createAction(CoupleShikuActionTypes.GetShikuFail);
export const SetShiku = createAction(
  CoupleShikuActionTypes.SetShiku,
  props<{ payload: { shikuList: ShikuKenEntry[] } }>(),
);

// Ticking cities.

/** Starts the choice from the confirmed cities that lie in these prefectures, or from all. */
export const SyncShikuSelect = createAction(
  CoupleShikuActionTypes.SyncShikuSelect,
  props<{ payload: { kenCdList?: string[] } }>(),
);
export const ShikuSelect = createAction(
  CoupleShikuActionTypes.ShikuSelect,
  props<{ payload: { shikuCd: string; checked: boolean } }>(),
);
export const ShikuSelected = createAction(
  CoupleShikuActionTypes.ShikuSelected,
  props<{ payload: { shikuList: ShikuKenEntry[]; selectingShiku: SelectedShiku[] } }>(),
);

// Confirming the choice.

export const ConfirmShikuSelect = createAction(CoupleShikuActionTypes.ConfirmShikuSelect);

/** A tick that could not be applied. */
export const EndAction = createAction(CoupleShikuActionTypes.EndAction);
