import { createFeatureSelector } from '@ngrx/store';
import type { CoupleRoomListState } from './room-list.reducer';

export const getCoupleRoomList = createFeatureSelector<CoupleRoomListState>('coupleRoomList');
