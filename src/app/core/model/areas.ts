import type { JokenModel } from './request-inputs';
import type { PlaceRecord } from './search-plan';

/** A railway line of a prefecture. */
export interface EnsenReplyItem {
  CD: string;
  NAME: string;
  /** A CSS colour. */
  COLOR_CD: string;
}

/** Lines that are shown together. */
export interface EnsenReplyGroup {
  ENSEN: EnsenReplyItem[];
}

/** What stations and cities are counted by. */
export type StationCondition = Pick<JokenModel, 'KIHON' | 'KODAWARI'>;

/** Lines with their stations, in which every text is a list of one. */
export interface StationListReply {
  ENSEN_LIST: { ENSEN: StationListEnsen[] }[];
}

export interface StationListEnsen extends Record<'CODE' | 'NAME', string[]> {
  EKI_LIST: { EKI: StationListEki[] }[];
}

export type StationListEki = Record<
  'CODE' | 'NAME' | 'ROOM_COUNT' | 'VALKEN_CD' | 'LAT' | 'LON',
  string[]
>;

/** A prefecture as the choice of cities shows it. */
export interface ShikuKenEntry {
  CD: string;
  NAME: string;
  /** Empty until the prefecture's cities have arrived. */
  AREA_LIST: ShikuAreaEntry[];
  /** Whether one of its cities is ticked. */
  SELECTED?: boolean;
}

/** A part of a prefecture with its cities. */
export interface ShikuAreaEntry {
  CD: string;
  NAME: string;
  SHIKU_LIST: { SHIKU: ShikuCityEntry[] };
}

/** A city, ward or district. */
export interface ShikuCityEntry {
  CD: string;
  NAME: string;
  LAT: number;
  LON: number;
  /** Rooms that match the conditions. */
  ROOM_COUNT: number;
  /** Ours, not the server's: the user has ticked the city. */
  checked?: boolean;
}

/** A page of found places. The token leads to the next one and is empty on the last. */
export interface PlaceSearchResult {
  NEXT_PAGE_TOKEN: string | null;
  PLACE_LIST: PlaceRecord[];
}
