import { createReducer } from '@ngrx/store';
import type { RoomMain } from '@app/core/model/rooms';

/** The rooms of the selected plan. */
export interface CoupleRoomListState {
  /** The rooms shown so far. */
  roomMain: RoomMain;
  /** All rooms found, by the last reply. */
  roomCount: string;
  /** The page just fetched, until match degrees and comparisons are merged in. */
  tmpRoomMain: RoomMain | null;
  loadingRoomFlg: boolean;
  /** The page asked for last. */
  pageNo: number;
  /** Whether the last request started a new search. */
  newFlg: boolean;
  conviniSuperLocate: { convini_list: unknown[]; super_list: unknown[] };
  busStop: unknown[];
  getRouteInfoData: unknown;
  /** The photos loaded for each room. */
  roomImgList: { bukkenNo: string; imgAll: unknown[]; imagesLoaded: boolean }[];
}

export const CoupleRoomListInitialState: CoupleRoomListState = {
  roomMain: { page: null, room_count: null, roomList: [] },
  roomCount: '0',
  tmpRoomMain: null,
  loadingRoomFlg: false,
  pageNo: 1,
  newFlg: true,
  conviniSuperLocate: { convini_list: [], super_list: [] },
  busStop: [],
  getRouteInfoData: null,
  roomImgList: [],
};

export const CoupleRoomListReducer = createReducer(CoupleRoomListInitialState);
