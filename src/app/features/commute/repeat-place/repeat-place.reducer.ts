import { createReducer } from '@ngrx/store';
import type { GoalSetting, PlaceRecord, TransportType } from '@app/core/model/search-plan';

/** The commute goals being edited, and what the server says about them. */
export interface CoupleRepeatPlaceState {
  /** Markers of the requests that are running. */
  loading: number[];
  /** The goal being edited: its number as text. */
  goalSettingsNo: '0' | '1' | null;
  goalSettingsList: GoalSetting[];
  userPlace: PlaceRecord | null;
  transportation: TransportType | null;
  /** The stations near `userPlace`. */
  stationList: unknown[] | null;
  /** Each goal's ticked stations with their walking time. */
  firstStationList: unknown[];
  secondStationList: unknown[];
  /** Each goal's reachable stations: one reply for each ticked station, then merged. */
  firstEnsenList: unknown[][];
  secondEnsenList: unknown[][];
  firstMergeEnsenList: unknown[];
  secondMergeEnsenList: unknown[];
  /** The reachable stations of both goals together. */
  ensenList: unknown[];
  firstAvg: unknown;
  secondAvg: unknown;
  unionAvg: unknown;
  roomCount: string | null;
  /** Replies received since the last full reset. */
  apiCallNum: number;
  travelTime: unknown;
  transferNumber: unknown;
  range: unknown;
  rangeList: unknown[];
  goalSettings: unknown;
  walkTime: unknown;
  repeatInput: unknown;
  valkenCd: string;
  keyword: string;
  ensengroup: unknown[];
}

export const CoupleRepeatPlaceInitialState: CoupleRepeatPlaceState = {
  loading: [],
  goalSettingsNo: null,
  goalSettingsList: [],
  userPlace: null,
  transportation: null,
  stationList: null,
  firstStationList: [],
  secondStationList: [],
  firstEnsenList: [],
  secondEnsenList: [],
  firstMergeEnsenList: [],
  secondMergeEnsenList: [],
  ensenList: [],
  firstAvg: null,
  secondAvg: null,
  unionAvg: null,
  roomCount: null,
  apiCallNum: 0,
  travelTime: null,
  transferNumber: null,
  range: null,
  rangeList: [],
  goalSettings: null,
  walkTime: null,
  repeatInput: null,
  valkenCd: '',
  keyword: '',
  ensengroup: [],
};

export const CoupleRepeatPlaceReducer = createReducer(CoupleRepeatPlaceInitialState);
