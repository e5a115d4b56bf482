/*
 * Reads the rooms from the `coupleRoomList` slice of the store; the screen form is worked out
 * again only when the `roomList` array is replaced.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { fromRoomList } from '@app/features/rooms/room-summary';
import type { CoupleRoomListState } from './room-list.reducer';

export const getCoupleRoomList = createFeatureSelector<CoupleRoomListState>('coupleRoomList');

const getRoomList = createSelector(getCoupleRoomList, ({ roomMain }) => roomMain.roomList);
/** The rooms as screens show them. */
export const getListedRooms = createSelector(getRoomList, (rooms) => rooms.map(fromRoomList));
