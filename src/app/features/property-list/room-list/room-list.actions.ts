import { createAction, props } from '@ngrx/store';
import type { BukkenDetailSearchPrm, PropertyImage } from '@app/core/model/properties';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { ConcordanceRateEntry, RoomMain } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import type { ConviniSuperLocate, LocatedBusStop } from '@app/core/model/surroundings';
import type { ComparedRoom } from '@app/features/rooms/comparison/comparison-processing.service';

export enum CoupleRoomListActionTypes {
  GetRoomList = '[CoupleRoomList] Get Room List',
  GetedRoomList = '[CoupleRoomList] Geted Room List',
  GetedFailRoomList = '[CoupleRoomList] GetedFail Room List',
  GetedConcordanceRate = '[CoupleRoomList] Geted Concordance Rate',
  GetedFailConcordanceRate = '[CoupleRoomList] Geted Fail Concordance Rate',
  GetedComparison = '[CoupleRoomList] Geted Comparison',
  GetedFailComparison = '[CoupleRoomList] Geted Fail Comparison',
  GetConviniSuperLocate = '[CoupleRoomList] Get Convini Super Locate',
  GetedConviniSuperLocate = '[CoupleRoomList] Geted Convini Super Locate',
  GetBusStopLocate = '[CoupleRoomList] Get Bus Stop Locate',
  GetedBusStopLocate = '[CoupleRoomList] Geted Bus Stop Locate',
  ResetRoomList = '[CoupleRoomList] Reset Room List',
  // Two blanks after the bracket.
  GetAllImage = '[CoupleRoomList]  Get All Image',
  GetedAllImage = '[CoupleRoomList] Geted All Image',
  GetedFailAllImage = '[CoupleRoomList] Geted Fail All Image',
  LoadBukkenDetail = '[CoupleRoomList] Load BukkenDetail',
  LoadedBukkenDetail = '[CoupleRoomList] Loaded BukkenDetail',
}

/** One page of the rooms of a plan. */
export interface RoomListQuery extends RequestInputs {
  /** True starts a new list, false asks for the next page. */
  newFlg: boolean;
  uuid: string;
  search: SearchPlan;
  coupleId?: string | null;
  /** Whether the partner's plan has been asked for, to compare the rooms with it too. */
  hasPartner: boolean;
}

/** The page on its way through the further requests. */
export type RoomListPage = Omit<RoomListQuery, 'newFlg'> & { roomMain: RoomMain };

// A page of rooms: the rooms, then how well they match and what they make of each condition.

export const GetRoomList = createAction(
  CoupleRoomListActionTypes.GetRoomList,
  props<{ payload: RoomListQuery }>(),
);
export const GetedRoomList = createAction(
  CoupleRoomListActionTypes.GetedRoomList,
  props<{ payload: RoomListPage }>(),
);
export const GetedFailRoomList = createAction(CoupleRoomListActionTypes.GetedFailRoomList);
export const GetedConcordanceRate = createAction(
  CoupleRoomListActionTypes.GetedConcordanceRate,
  props<{ payload: RoomListPage & { concordanceRates: ConcordanceRateEntry[] } }>(),
);
export const GetedFailConcordanceRate = createAction(
  CoupleRoomListActionTypes.GetedFailConcordanceRate,
);
export const GetedComparison = createAction(
  CoupleRoomListActionTypes.GetedComparison,
  props<{ payload: { comparison: ComparedRoom[] } }>(),
);
export const GetedFailComparison = createAction(CoupleRoomListActionTypes.GetedFailComparison);
export const ResetRoomList = createAction(CoupleRoomListActionTypes.ResetRoomList);

// The photos of one room. Those of nearby places take their names from the room's detail.

export const GetAllImage = createAction(
  CoupleRoomListActionTypes.GetAllImage,
  props<{ payload: { bukkenId: string; search: SearchPlan } }>(),
);
export const GetedAllImage = createAction(
  CoupleRoomListActionTypes.GetedAllImage,
  props<{ payload: { bukkenId: string; propertyImage: PropertyImage[]; search: SearchPlan } }>(),
);
export const GetedFailAllImage = createAction(
  CoupleRoomListActionTypes.GetedFailAllImage,
  // Without `failed` the server has answered that there are none.
  props<{ payload: { bukkenId: string; failed?: boolean } }>(),
);
export const LoadBukkenDetail = createAction(
  CoupleRoomListActionTypes.LoadBukkenDetail,
  props<{ payload: { searchPrm: BukkenDetailSearchPrm } }>(),
);
export const LoadedBukkenDetail = createAction(
  CoupleRoomListActionTypes.LoadedBukkenDetail,
  props<{ payload: { propertyDetailInfo: PropertyDetailModel } }>(),
);

// What lies around the room on the map.

export const GetConviniSuperLocate = createAction(
  CoupleRoomListActionTypes.GetConviniSuperLocate,
  props<{ payload: { model: Record<'LATMIN' | 'LATMAX' | 'LONMIN' | 'LONMAX', string> } }>(),
);
/** Null when the server refuses. */
export const GetedConviniSuperLocate = createAction(
  CoupleRoomListActionTypes.GetedConviniSuperLocate,
  props<{ payload: { conviniSuperLocate: ConviniSuperLocate | null } }>(),
);
/** `coord` is "latitude,longitude". */
export const GetBusStopLocate = createAction(
  CoupleRoomListActionTypes.GetBusStopLocate,
  props<{ payload: { model: { coord: string; zoom: string } } }>(),
);
export const GetedBusStopLocate = createAction(
  CoupleRoomListActionTypes.GetedBusStopLocate,
  props<{ payload: { aryBusStopPos: LocatedBusStop[] } }>(),
);
