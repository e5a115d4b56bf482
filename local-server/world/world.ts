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
  /** What lists show: each room once, with its first company, by rising number. */
  properties: Property[];
  /** Every property number, further companies of the same flat included. */
  byNumber: Map<string, Property>;
}

export interface Position {
  lat: number;
  lon: number;
}

export interface Prefecture {
  code: string;
  name: string;
  areas: { code: string; name: string; cities: string[] }[];
}

export interface City extends Position {
  code: string;
  name: string;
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
  stops: BusStop[];
}

export interface BusStop extends Position {
  id: string;
  name: string;
}

export interface Building extends Position {
  id: string;
  name: string;
  city: string;
  address: string;
  /** The nearest station place. */
  place: string;
  byBus: boolean;
  /** Minutes on foot to the station, or from the bus stop. */
  walk: number;
  floors: number;
  units: number;
  years: number;
  /** Codes of the building's kind and structure. */
  kind: string;
  structure: string;
  /** Whether the building may be shown on the map. */
  mapped: boolean;
}

export interface Room {
  id: string;
  building: string;
  floor: number;
  /** Number on the door. */
  door: string;
  /** Code of the floor plan. */
  layout: string;
  area: number;
  rent: number;
  fee: number;
  /** Deposit and key money in months of rent. */
  deposit: number;
  keyMoney: number;
  direction: string;
  listedDaysAgo: number;
  preferences: Set<string>;
  /** Photos, the front included and the floor plan not; 0 = no pictures at all. */
  pictures: number;
  /** One flat may be offered by several companies; lists show the first. */
  listings: { no: string; shop: string }[];
  special: Special;
}

/** What sets a room apart from the rules, for the cases that are hard to meet by chance. */
export interface Special {
  /** Every field of the detail is filled. */
  complete?: boolean;
  moneyWithheld?: boolean;
  /** The nearest station is reached by bus, the next one on foot. */
  busFirst?: boolean;
  unmapped?: boolean;
  /** "2" panorama, "3" photo movie, "4" VR. */
  panorama?: '2' | '3' | '4';
  /** How the company can be asked, where its shop offers more. */
  contact?: 'none' | 'mail' | 'telephone';
  /** Fields of the favourites list that say what has changed. */
  changes?: string[];
  endsInDays?: number;
  favouriteRefused?: boolean;
  inquiryRefused?: boolean;
  /** The match degrees leave the room out, or give it no rate. */
  rate?: 'missing' | 'empty';
  /** The list by building has entries without a number beside it. */
  emptyNeighbours?: boolean;
  unlocated?: boolean;
}

/** A flat as one company offers it, joined with all that searches and texts look up. */
export interface Property {
  no: string;
  room: Room;
  building: Building;
  city: City;
  /** The nearest station place. */
  place: Place;
  /** Where trains can be taken, with the line, the nearest place first. */
  stations: { line: string; place: Place }[];
  shop: Shop;
  byBus: boolean;
  mapped: boolean;
  telephone: boolean;
  mail: boolean;
}

export interface Shop {
  code: string;
  memberNo: string;
  name: string;
  address: string;
  access: string;
  licence: string;
  association: string;
  hours: string;
  closed: string;
  mail: boolean;
  /** Free-call number; null = not offered, empty = offered but out of order. */
  phone: string | null;
  /** Whether the service for agents knows the shop, so that its page has something to show. */
  page: boolean;
  /** Whether the list of member companies has it; the app then knows more than its name. */
  listed: boolean;
  /** Serial numbers of its pictures: 1 old logo, 2 map, 3 and 4 photos, 6 logo, 7 panorama. */
  images: string[];
}

export interface School {
  id: string;
  name: string;
  campuses: Campus[];
}

export interface Campus extends Position {
  id: string;
  name: string;
  address: string;
  /** Station codes, one for each line of the nearest place. */
  stations: string[];
  /** Whether the school information has a page for it. */
  page: boolean;
}

/** Something that the free search finds. */
export interface Spot extends Position {
  name: string;
  kind: 'station' | 'bus' | 'other';
  address: string;
  prefecture: string;
}
