import { createFeatureSelector, createSelector } from '@ngrx/store';
import { fromMapRoom } from '@app/features/rooms/room-summary';
import type { AppMapListState } from './app-map-list.reducer';

export const getAppMapList = createFeatureSelector<AppMapListState>('appMapList');

const getAggregateMapList = createSelector(getAppMapList, (state) => state.aggregateMapList);
/** The rooms that the user has tapped, as screens show them; null while there are none to show. */
export const getTappedRooms = createSelector(
  getAggregateMapList,
  (list) => list && list.bukken_list.bukken.map(fromMapRoom),
);
