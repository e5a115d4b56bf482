/*
 * Holds the icons of the map and the rooms behind the tapped ones, and adds the match degrees to
 * those rooms when they arrive. The rooms have to be there first, since the degrees are written
 * into them and kept nowhere else in this state. Failures change nothing here.
 */
import { createReducer, on } from '@ngrx/store';
import type {
  ConcordanceRateEntry,
  MapIconMenu,
  MapRoom,
  RoomAggregateMap,
} from '@app/core/model/rooms';
import * as MapList from './app-map-list.actions';

/** The rooms of the selected plan on the map. */
export interface AppMapListState {
  /** One icon for each building. */
  mapiconMenu: MapIconMenu | null;
  /** The rooms behind the icons that the user has tapped. */
  aggregateMapList: RoomAggregateMap | null;
}

export const AppMapListInitialState: AppMapListState = {
  mapiconMenu: null,
  aggregateMapList: null,
};

const withRate = (room: MapRoom, rates: readonly ConcordanceRateEntry[]): MapRoom => {
  // A room can have several entries. Of '0' with 10, '1' with 70 and '1' with 20, in that order,
  // it gets 70.
  const entry = rates.find(({ bukkenNo, exists }) => bukkenNo === room.cd && exists === '1');
  if (!entry) return room;
  // A partner's degree of "0" or "" becomes null, while the room's own is taken as it comes.
  const { concordanceRate, partnerConcordanceRate } = entry;
  return {
    ...room,
    concordanceRate,
    partnerConcordanceRate: Number(partnerConcordanceRate) ? partnerConcordanceRate : null,
  };
};

export const AppMapListReducer = createReducer(
  AppMapListInitialState,

  on(MapList.GetedMarkerBukkenList, (state, { payload: { mapiconMenu } }) => ({
    ...state,
    mapiconMenu,
  })),
  on(MapList.GetedRoomAggregateMapList, (state, { payload: { aggregateMapList } }) => ({
    ...state,
    aggregateMapList,
  })),
  on(MapList.GetedConcordanceRate, (state, { payload: { concordanceRates } }) => {
    const { aggregateMapList: held } = state;
    // Degrees that arrive after the rooms were cleared have nothing to go into.
    if (!held) return state;
    const bukken = held.bukken_list.bukken.map((room) => withRate(room, concordanceRates));
    return { ...state, aggregateMapList: { ...held, bukken_list: { bukken } } };
  }),
  on(MapList.ClearBukkenListMap, () => AppMapListInitialState),
  on(MapList.ClearMapIcon, (state) => ({ ...state, mapiconMenu: null })),
);
