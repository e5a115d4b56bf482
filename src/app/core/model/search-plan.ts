/**
 * One saved search. It is stored and uploaded with exactly these field names.
 *
 * Conditions are edited in place, so no two plans, and no constant table, may share a record.
 */
export interface SearchPlan {
  /** Sent to the server as `planId`. */
  id: string;
  /** 1 to 5, unique within the mode. */
  planNumber: number;
  planName: string;
  /** Where a student's search starts from. */
  schoolInfo: PlanSchoolInfo | null;
  planEkiRosen: PlanEkiRosen | null;
  planShiku: PlanShiku | null;
  planFreeWord: PlanFreeWord | null;
  planRepeatPlace: PlanRepeatPlace | null;
  /** Null only in the plan that exists before a mode is known. */
  joken: Joken | null;
  newPushFlg: number;
  visitedId: VisitedEntry[];
  favId: FavoriteEntry[];
  shareId: unknown[];
  /** Yen; 0 is no lower limit. */
  priceFrom: number | null;
  /** Yen; 340000 is no upper limit. */
  priceTo: number | null;
  /** `kanrihi`: the rent range counts the management fee. */
  priceOpt: { kanrihi: boolean };
  /** Rows that the user hid in the comparison of favourites. */
  comparisonConf: { NO_DISPLAY_CODE: string[] };
}

/** The seven groups of basic conditions, then the 25 preferences. */
export type Joken = [KihonJokenGroup[], KodawariJokenItem[]];

/** The server's XML past shows here: every text is a list of one. */
export interface KihonJokenGroup {
  NAME: string[];
  DISP_NAME: string[];
  ITEM_LIST: { ITEM: KihonJokenItem[] }[];
}

export interface KihonJokenItem {
  CD: string[];
  NAME: string[];
  /** `[1]` selected, `[0]` not. */
  SELECTED: number[];
}

export interface KodawariJokenItem {
  CD: string[];
  NAME: string[];
  /** 2 required, 1 if possible, 0 no preference: a plain number, unlike the basic items. */
  SELECTED: number;
}

export interface PlanEkiRosen {
  kenCd: string;
  /** Region; absent when an early version of the app stored an unknown prefecture. */
  areaCd?: string;
  /** The screen that made the choice. */
  type: 'list' | 'map';
  selectEnsen: SelectedEnsen[];
}

export interface SelectedEnsen {
  ensenCd: string;
  ensenNm: string;
  /** Only in lines that an early version of the app stored. */
  type?: 'list';
  selectEki: SelectedEki[];
}

export interface SelectedEki {
  ekiCd: string;
  ekiNm: string;
  valkenCd?: string;
  lat?: string;
  lon?: string;
}

export interface PlanShiku {
  kenCd: string;
  areaCd?: string;
  selectShiku: SelectedShiku[];
}

export interface SelectedShiku {
  kenCd: string;
  shikuCd: string;
  shikuNm: string;
  lat: string | number;
  lon: string | number;
  selectTown: unknown[];
}

export interface PlanFreeWord {
  inputWord: string | null;
  selectPlace: PlaceRecord;
  /** The bounds of the map when the area was drawn. */
  latMax: number;
  lonMax: number;
  latMin: number;
  lonMin: number;
  centerLat: number;
  centerLon: number;
  zoom: number;
}

export interface PlaceRecord {
  NAME: string;
  /** "station", "bus" or "other"; a school has none. */
  ICON_TYPE?: string;
  ADDRESS: string;
  KEN: string;
  KEN_NM?: string | null;
  LAT: string;
  LON: string;
  /** Names the drawn areas in the local database. */
  TRACE_ID?: number | null;
}

export interface PlanRepeatPlace {
  /** Always two; an empty slot has no place and no term. */
  goalSettings: GoalSetting[];
}

export type TransportType = 'walk' | 'bicycle' | 'moped' | 'car' | 'eki';

export interface GoalSetting {
  place: PlaceRecord | null;
  /** Minutes. */
  term: number | null;
  type: TransportType | null;
  /** The same minutes as text. */
  time: string | null;
  rideChangeCount: number | null;
  ekiList: GoalEki[];
  goalEkiList?: GoalEki[];
  scale: number | null;
}

/** Goals of plans from early versions of the app know only the codes and names of a station. */
export interface GoalEki {
  valkenCd: string | null;
  ekiCd: string;
  ekiName: string;
  ensenCd: string | null;
  ensenNm: string;
  /** Only the stations near a goal have a position. */
  ekiLat?: string | null;
  ekiLon?: string | null;
}

export interface PlanSchoolInfo {
  schoolId: string;
  campusId: string;
  schoolNm: string;
  /** Null for a school that lies in one place; a place has none. */
  campusNm?: string | null;
  /** False for a place that was chosen in a school's stead. */
  schoolFlg: boolean;
  place: PlaceRecord;
  nearestStation:
    { valkenCd: string; ekiCd: string; ekiName: string; ensenCd: string; ensenNm: string }[] | null;
}

export interface VisitedEntry {
  bukkenId: string;
  roomId: string;
  tatemonoId: string;
}

export interface FavoriteEntry {
  bukkenId: string;
  /** Null in a favourite from an early version of the app, like the building. */
  roomId: string | null;
  tatemonoId: string | null;
  /** The plan's kind of area when the favourite was added. */
  type: string;
  /** Column in the comparison table; 99 for an unplaced one. */
  comparsionOrder: number;
  /** The listing has ended. */
  dropFlg: boolean;
  /** Milliseconds. */
  updateTime: number;
}
