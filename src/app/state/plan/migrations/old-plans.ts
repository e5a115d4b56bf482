import type { Joken, SearchPlan, TransportType } from '@app/core/model/search-plan';

/**
 * How early versions of the app stored plans, as far as they are still read. A record may lack any
 * of its lists and inner records.
 */
interface OldPlan {
  ID: string;
  PRICEFROM: number;
  PRICETO: number;
  PRICEOPT: SearchPlan['priceOpt'];
  COMPARISON_CONF: SearchPlan['comparisonConf'];
  JOKEN?: Joken;
  BUKKEN_FAV?: OldFavourite[];
}

/** The one plan that a working adult had. */
export interface OldSocietyPlan extends OldPlan {
  KEN: string;
  AREA_SETTING?: {
    TYPE: 'eki' | 'town' | 'keyword';
    ENSEN?: OldLine[];
    SHIKU?: OldCity[];
    PLACE?: OldPlace;
    LATMAX: number;
    LONMAX: number;
    LATMIN: number;
    LONMIN: number;
    CENTER_LAT: number;
    CENTER_LON: number;
    ZOOM: number;
  };
  GOAL?: OldCommute & { PLACE?: OldPlace | null; SCALE: number | string };
}

/** A student's plan: a school and the way to it. */
export interface OldStudentPlan extends OldPlan, OldCommute {
  NAME: string;
  KEN: string[] | null;
  SCHOOL?: OldSchool | null;
  /** "ensenSelect" for chosen stations; "recommend" and "commuting" look for the trains. */
  TRAINTYPE?: string;
  ZOOM: number | string;
}

export interface OldCommute {
  TYPE: TransportType;
  TERM?: number | string | null;
  TRAIN_ACT_TIME?: number | string | null;
  RIDE_CHANGE_COUNT: number | string | null;
  ENSEN?: OldLine[];
  NEAREST_VALKEN_CD: string;
  NEAREST_KEN_ENSENEKI_CD: string;
  NEAREST_STATION: string | null;
  NEAREST_ENSEN: string;
}

export interface OldLine {
  ensen_cd: string;
  ensen_nm: string;
  eki: { eki_cd: string; eki_nm: string }[];
}

export interface OldCity {
  shiku_cd: string;
  shiku_nm: string;
  lat: string;
  lon: string;
}

export interface OldPlace {
  name: string;
  icon_type: string;
  address: string;
  ken: string;
  ken_nm: string | null;
  lat: string;
  lon: string;
  trace_id?: number | null;
}

/** The school search's own record: every value is a list of one. */
export interface OldSchool {
  AC_ID: string[];
  CAMPUS_ID: string[];
  NAME: string[];
  CAMPUS?: string[];
  ADDR: string[];
  KEN_CODE: string[];
  LAT: string[];
  LON: string[];
  TRAFFIC_LIST?: { TRAFFIC?: OldNearestStation[] }[];
}

export interface OldNearestStation {
  VALKEN_CD: string[];
  KEN_ENSENEKI_CD: string[];
  EKI_NM: string[];
  ENSEN_CD: string[];
  ENSEN_NM: string[];
}

export interface OldFavourite {
  MARVO_BUKKENCD: string;
  TYPE: string;
  Comparsion_Order: number;
  DROP_FLG: boolean;
  UPDATE_TIME: number;
}
