/** Shops around a property. */
export interface ConviniSuperLocate {
  convini_list: { lat: string; lon: string }[];
  super_list: { lat: string; lon: string }[];
}

export interface BusStop {
  BUSSTOP_ID: string;
  BUSSTOP_NAME: string;
}

export interface LocatedBusStop extends BusStop {
  LAT: string;
  LON: string;
  /** The lines that stop there. */
  LINK: { LINK_ID: string; LINK_NAME: string; COMPANY_NAME: string }[];
}

/** `TIME` is in minutes. */
export interface BusRide {
  TIME: string;
  DISTANCE: string;
}

export interface RouteInfo {
  /** Such as "1日 2時間3分". */
  TIME: string;
  DISTANCE: string;
  /** GeoJSON as text, longitude first. */
  SHAPE: string;
}

/** The parts of a train ride, each in minutes. */
export interface StationRoute {
  course: { route: Record<'timeOnBoard' | 'timeOther' | 'timeWalk', string> }[];
}
