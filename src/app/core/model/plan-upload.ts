import type {
  FavoriteEntry,
  Joken,
  PlanEkiRosen,
  PlanFreeWord,
  PlanRepeatPlace,
  PlanSchoolInfo,
  PlanShiku,
  VisitedEntry,
} from './search-plan';

/** What the server keeps of a plan, except its area. */
export interface PlanData {
  uuid: string;
  pushId: string;
  osPlatform: number;
  appVersion: string;
  planId: string;
  planName: string;
  planNo: number;
  joken: Joken | null;
  /** 1 while the user wants to hear of new properties, else 0. */
  newPushFlg: number;
  priceTo: string;
  priceFrom: string;
  priceOpt: { kanrihi: boolean };
  visitedId: VisitedEntry[] | null;
  shareId: unknown[] | null;
  favId: FavoriteEntry[] | null;
}

/** The area of a plan as it is uploaded: one kind, or a school with the way to it. */
export interface PlanArea {
  schoolInfo?: PlanSchoolInfo | null;
  planEkiRosen?: PlanEkiRosen | null;
  planFreeWord?: { data: PlanFreeWord; traceRange: TraceRange[] | null } | null;
  planRepeatPlace?: PlanRepeatPlace | null;
  planShiku?: PlanShiku | null;
}

/** The points of the drawn areas, those of the first before those of the second. */
export interface TraceRange {
  locationList: { lat: string; lng: string }[];
}
