/** The sample world: made once by fixed rules when the server starts, the same on every machine. */
export interface World {
  prefectures: Prefecture[];
  cities: City[];
  /** Stations as places: all lines that stop at one share its code. */
  places: Place[];
  lines: Line[];
  busLines: BusLine[];
  buildings: Building[];
  rooms: Room[];
  shops: Shop[];
  schools: School[];
  spots: Spot[];
}

export interface Prefecture {
  code: string;
  name: string;
  areas: { code: string; name: string; cities: string[] }[];
}

export interface City {
  code: string;
  name: string;
  lat: number;
  lon: number;
}

export type Place = City;

export interface Line {
  code: string;
  name: string;
  colour: string;
  group: number;
  /** Place codes in order; a station's own code is the line code and its position here. */
  stops: string[];
}

export interface BusLine {
  id: string;
  name: string;
  stops: { id: string; name: string; lat: number; lon: number }[];
}

export interface Building {
  id: string;
  name: string;
  city: string;
  lat: number;
  lon: number;
  /** The nearest station place. */
  place: string;
  byBus: boolean;
  /** Minutes on foot to the station, or from the bus stop. */
  walk: number;
  floors: number;
  years: number;
  kind: string;
  structure: string;
  /** Whether the building may be shown on the map. */
  mapped: boolean;
}

export interface Room {
  id: string;
  building: string;
  floor: number;
  layout: string;
  area: number;
  rent: number;
  fee: number;
  direction: string;
  listedDaysAgo: number;
  preferences: Set<string>;
  pictures: number;
  /** One flat may be offered by several companies; lists show the first. */
  listings: { no: string; shop: string }[];
  /** What sets a room apart from the rules, for the cases that are hard to meet by chance. */
  special?: Record<string, unknown>;
}

export interface Shop {
  code: string;
  memberNo: string;
  name: string;
  mail: boolean;
  phone: string | null;
  page: boolean;
  images: string[];
}

export interface School {
  id: string;
  name: string;
  campuses: {
    id: string;
    name: string;
    lat: number;
    lon: number;
    stations: string[];
    page: boolean;
  }[];
}

export interface Spot {
  name: string;
  kind: 'station' | 'bus' | 'other';
  address: string;
  lat: number;
  lon: number;
}
