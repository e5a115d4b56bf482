import { createReducer, on } from '@ngrx/store';
import type { DetailImage, PropertyImage } from '@app/core/model/properties';
import type { ConcordanceRateEntry, RoomAggregateItem, RoomMain } from '@app/core/model/rooms';
import type { ConviniSuperLocate, LocatedBusStop } from '@app/core/model/surroundings';
import { mergeImages } from '@app/features/property-detail/bukken-detail/merge-images';
import { environment } from '@environments/environment';
import * as RoomList from './room-list.actions';

/** The rooms of the selected plan. */
export interface CoupleRoomListState {
  /** The rooms shown so far. */
  roomMain: RoomMain;
  /** All rooms found, by the last reply. */
  roomCount: string;
  loadingRoomFlg: boolean;
  /** Whether the last page is missing. */
  failedRoomFlg: boolean;
  /** The page asked for last. */
  pageNo: number;
  /** What lies around the room in front; null when the server refuses to tell. */
  conviniSuperLocate: ConviniSuperLocate | null;
  busStop: LocatedBusStop[];
  /** The photos loaded for each room. */
  roomImgList: RoomImageEntry[];
}

export interface RoomImageEntry {
  bukkenNo: string;
  imgAll: DetailImage[];
  /** As the server sent them: only with the detail are the nearby places known that some of them show. */
  sent?: PropertyImage[];
  /** Whether the request has ended, with or without photos. */
  imagesLoaded: boolean;
  /** Whether the server couldn't be reached. */
  failed: boolean;
}

export const CoupleRoomListInitialState: CoupleRoomListState = {
  roomMain: { page: null, room_count: null, roomList: [] },
  roomCount: '0',
  loadingRoomFlg: false,
  failedRoomFlg: false,
  pageNo: 1,
  conviniSuperLocate: { convini_list: [], super_list: [] },
  busStop: [],
  roomImgList: [],
};

const { marvoApiHost } = environment;
const { roomMain: noRooms } = CoupleRoomListInitialState;

/** The rooms of a further page join the list, whose numbers stay those of the first one. */
const join = (list: RoomMain, page: RoomMain): RoomMain =>
  list.roomList.length ? { ...list, roomList: [...list.roomList, ...page.roomList] } : page;

/** Completes rooms of the list with what came after them; those that it leaves alone stay the same. */
const complete = (
  state: CoupleRoomListState,
  change: (room: RoomAggregateItem) => RoomAggregateItem,
): CoupleRoomListState => ({
  ...state,
  roomMain: { ...state.roomMain, roomList: state.roomMain.roomList.map(change) },
});

const withRate = (
  room: RoomAggregateItem,
  rates: readonly ConcordanceRateEntry[],
): RoomAggregateItem => {
  const entry = rates.find(({ bukkenNo, exists }) => bukkenNo === room.roomInfo.cd && exists);
  return {
    ...room,
    concordanceRate: entry ? Number(entry.concordanceRate) : null,
    partnerConcordanceRate: entry?.partnerConcordanceRate
      ? Number(entry.partnerConcordanceRate)
      : null,
  };
};

const setImages = (
  state: CoupleRoomListState,
  bukkenNo: string,
  imgAll: DetailImage[],
  { imagesLoaded = true, failed = false, sent }: Partial<RoomImageEntry> = {},
): CoupleRoomListState => ({
  ...state,
  roomImgList: [
    ...state.roomImgList.filter((entry) => entry.bukkenNo !== bukkenNo),
    { bukkenNo, imgAll, imagesLoaded, failed, sent },
  ],
});

export const CoupleRoomListReducer = createReducer(
  CoupleRoomListInitialState,

  on(RoomList.GetRoomList, (state, { payload: { newFlg } }) => ({
    ...state,
    loadingRoomFlg: true,
    failedRoomFlg: false,
    ...(newFlg ? { pageNo: 1, roomMain: noRooms, roomImgList: [] } : { pageNo: state.pageNo + 1 }),
  })),
  // Rooms show at once: match degrees and comparisons may come late, or never.
  on(RoomList.GetedRoomList, (state, { payload: { roomMain } }) => ({
    ...state,
    loadingRoomFlg: false,
    roomMain: join(state.roomMain, roomMain),
    roomCount: roomMain.room_count ?? '0',
  })),
  // The next request asks for the missing page again: nobody could see that it was left out.
  on(RoomList.GetedFailRoomList, (state) => ({
    ...state,
    loadingRoomFlg: false,
    failedRoomFlg: true,
    // Where no request came about, none was counted.
    pageNo: state.loadingRoomFlg ? state.pageNo - 1 : state.pageNo,
    roomMain: state.roomMain.roomList.length
      ? state.roomMain
      : { page: '0', room_count: '0', roomList: [] },
  })),
  on(RoomList.GetedConcordanceRate, (state, { payload: { roomMain, concordanceRates } }) => {
    const page = new Set(roomMain.roomList.map(({ roomInfo }) => roomInfo.cd));
    return complete(state, (room) =>
      page.has(room.roomInfo.cd) ? withRate(room, concordanceRates) : room,
    );
  }),
  on(RoomList.GetedComparison, (state, { payload }) =>
    complete(state, (room) => {
      const compared = payload.comparison.find(({ bukkenNo }) => bukkenNo === room.roomInfo.cd);
      if (!compared) return room;
      const { comparison, partnerComparison } = compared;
      return { ...room, comparison, partnerComparison };
    }),
  ),
  // The requests of the list end with it, so nothing else would end the loading.
  on(RoomList.ResetRoomList, (state) => ({
    ...state,
    loadingRoomFlg: false,
    failedRoomFlg: false,
    roomMain: noRooms,
  })),

  on(RoomList.GetAllImage, (state, { payload: { bukkenId } }) =>
    setImages(state, bukkenId, [], { imagesLoaded: false }),
  ),
  on(RoomList.GetedAllImage, (state, { payload: { bukkenId, propertyImage } }) =>
    setImages(state, bukkenId, mergeImages(propertyImage, [], marvoApiHost), {
      sent: propertyImage,
    }),
  ),
  on(RoomList.GetedFailAllImage, (state, { payload: { bukkenId, failed } }) =>
    setImages(state, bukkenId, [], { failed }),
  ),
  on(RoomList.LoadedBukkenDetail, (state, { payload: { propertyDetailInfo } }) => {
    const { bukkenCd, circumferenceInstitutionList: places } = propertyDetailInfo;
    return {
      ...state,
      roomImgList: state.roomImgList.map((entry) =>
        entry.bukkenNo === bukkenCd && entry.sent
          ? { ...entry, imgAll: mergeImages(entry.sent, places, marvoApiHost) }
          : entry,
      ),
    };
  }),

  on(RoomList.GetedConviniSuperLocate, (state, { payload: { conviniSuperLocate } }) => ({
    ...state,
    conviniSuperLocate,
  })),
  on(RoomList.GetedBusStopLocate, (state, { payload: { aryBusStopPos } }) => ({
    ...state,
    busStop: aryBusStopPos,
  })),
);
