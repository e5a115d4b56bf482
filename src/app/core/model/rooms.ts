import type { VisitedEntry } from './search-plan';

/** What the average-price service says about a plan's area. */
export interface AveragePrice {
  ROOM_COUNT: string;
}

/** One page of a plan's rooms, or the pages joined. Only a list without any page has no numbers. */
export interface RoomMain {
  page: string | null;
  /** All rooms that match, on whatever page. */
  room_count: string | null;
  roomList: RoomAggregateItem[];
}

/** Names one room wherever lists, visits and favourites meet; `bukkenId` is the property number. */
export type RoomKey = VisitedEntry;

/**
 * A room as the list page shows it. Texts are ready for display unless told otherwise. What the
 * last four fields hold arrives after the room itself, or never.
 */
export interface RoomAggregateItem {
  roomId: string;
  roomInfo: {
    /** The property number. */
    cd: string;
    price: string;
    kanrihi: string;
    shikikin: string;
    reikin: string;
    madori: string;
    tateMs: string;
    floorRoom: string;
    /** "1" marks a new listing. */
    newmark: string;
    /** "2" panorama, "3" photo movie, "4" VR. */
    newPanoType: string;
    img: { mdr: string };
    lat: string;
    lon: string;
    /** "0" allows to show the place on a map. */
    mapSfukaFl: string;
  };
  tatemonoInfo: {
    tatemonoId: string;
    tatemonoNm: string;
    img: { shashin: string };
    /** Markup, as is `access`. */
    addr: string;
    access: string;
    chikunen: string;
    nearestStationName: string;
    nearestStationLat: string;
    nearestStationLon: string;
    nearestStationRosen: string;
  };
  /** How well the room matches the user's plan and the partner's, in per cent. */
  concordanceRate?: number | null;
  partnerConcordanceRate?: number | null;
  comparison?: ConditionComparison;
  partnerComparison?: ConditionComparison;
}

/** What a room makes of each condition of a plan, by the condition's code. */
export type ConditionComparison = Record<
  string,
  { cd: string; comparisonResult: ComparisonResult }
>;
/** One of `PlanConditionConstants.comparisonRollNo`. */
export type ComparisonResult = 0 | 1 | 2 | 3 | 4;

/** A plan's rooms by building. In a reply every text is a list of one; an empty menu holds nulls. */
export interface BuildMenu {
  BUKKEN_COUNT: string[] | null;
  ROOM_COUNT: string[] | null;
  TATEMONO_LIST: { TATEMONO: BuildMenuBuilding[] }[];
}

export interface BuildMenuBuilding extends Record<
  'NAYOSE_ID' | 'TATEMONO_NM' | 'ADDR' | 'ACCESS' | 'CHIKUNEN' | 'STOREY',
  string[]
> {
  /** `MAP_SFUKA_FL` "0" allows to show the building on a map. */
  STATUS: Record<'MAP_SFUKA_FL' | 'LAT' | 'LON', string[]>[];
  IMG: { SHASHIN: string[] }[];
  BUKKEN_LIST: { BUKKEN: BuildMenuRoom[] }[];
}

export interface BuildMenuRoom extends Record<
  | 'CD'
  | 'ROOM_ID'
  | 'MADORI'
  | 'TATE_MS'
  | 'FLOORROOM'
  | 'NEWMARK'
  | 'NEW_PANO_TYPE'
  | 'PRICE'
  | 'KANRIHI'
  | 'SHIKIKIN'
  | 'REIKIN'
  | 'KAIIN_NAME',
  string[]
> {
  /** What the company says about the room, a line each. */
  APPEAL: string[];
  IMG: { MDR: string[] }[];
  /** How well the room matches the user's plan and the partner's, once that is known. */
  concordanceRate?: string;
  partnerConcordanceRate?: string | null;
}

export interface MapIcon {
  id: string;
  lat: string;
  lon: string;
  /** Rooms of the building. */
  count: string;
}

export interface MapIconMenu {
  mapicon_list: { mapicon: MapIcon[] };
}

/** The rooms behind icons, or the icons of a box. */
export interface RoomAggregateMap extends MapIconMenu {
  room_count: string;
  bukken_list: { bukken: MapRoom[] };
}

export interface MapRoom extends Record<
  | 'cd'
  | 'tatemono_id'
  | 'room_id'
  | 'madori'
  | 'tate_ms'
  | 'price'
  | 'kanrihi'
  | 'shikikin'
  | 'reikin'
  | 'chikunen'
  | 'addr'
  | 'access',
  string
> {
  img: { shashin: string; mdr: string };
  /** How well the room matches the user's plan and the partner's, once that is known. */
  concordanceRate?: string;
  partnerConcordanceRate?: string | null;
}

/** How well a property fits the user's plan and the partner's, in per cent. */
export interface ConcordanceRateEntry {
  bukkenNo: string;
  /** "1" when there is a rate. */
  exists: string;
  concordanceRate: string;
  partnerConcordanceRate: string;
}

/** Which conditions a property meets. */
export interface ComparisonListEntry {
  bukkenNo: string;
  comparisonTable: ComparisonRow[];
  /** Empty without a partner's plan. */
  partnerComparisonTable: ComparisonRow[];
}

/** A row is known by its code, or by its tag when it has none. */
export interface ComparisonRow {
  jokenCode: string;
  jokenTagName: string;
  comparisonResult: 'true' | 'false';
}
