import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import type {
  BuildMenuBuilding,
  BuildMenuRoom,
  ConditionComparison,
  MapRoom,
  RoomAggregateItem,
  RoomKey,
} from '@app/core/model/rooms';
import { positionOf } from '@app/core/position';

/**
 * A room as screens show it, whichever reply or record tells of it. What that doesn't tell is an
 * empty text. The texts are ready for display.
 */
export interface RoomSummary {
  key: RoomKey;
  /** The building, in some replies with the number on the door. */
  name: string;
  /** The addresses of the two pictures. */
  photo: string;
  floorPlan: string;
  /** Without its unit, which is written smaller; "要確認" when the company withholds it. */
  price: string;
  kanrihi: string;
  shikikin: string;
  reikin: string;
  madori: string;
  tateMs: string;
  floor: string;
  chikunen: string;
  /** Markup, as is `access`. */
  addr: string;
  access: string;
  isNew: boolean;
  /** What `media-tag` takes. */
  panoType: string;
  lat: string;
  lon: string;
  /** Whether the place is known, and the company allows to show it. */
  isMapped: boolean;
  /** What the company says about the room, a line each. */
  appeals: readonly string[];
  company: string;
  /** How well the room matches the user's plan and the partner's, in per cent, once it is known. */
  rate?: number | string | null;
  partnerRate?: number | string | null;
}

const unknown: Omit<RoomSummary, 'key'> = {
  name: '',
  photo: '',
  floorPlan: '',
  price: '',
  kanrihi: '',
  shikikin: '',
  reikin: '',
  madori: '',
  tateMs: '',
  floor: '',
  chikunen: '',
  addr: '',
  access: '',
  isNew: false,
  panoType: '',
  lat: '',
  lon: '',
  isMapped: false,
  appeals: [],
  company: '',
};

/** The flag forbids it. */
const isMapped = (flag: string, lat: string, lon: string): boolean =>
  flag === '0' && !!positionOf(lat, lon);

const withoutUnit = (price: string): string => price.replace('万円', '') || '--';

/** A room of the plan's list, with what it makes of the conditions of the two plans. */
export type ListedRoom = RoomSummary &
  Partial<Record<'comparison' | 'partnerComparison', ConditionComparison>> & {
    station: Record<'name' | 'line' | 'lat' | 'lon', string>;
  };

export const fromRoomList = (room: RoomAggregateItem): ListedRoom => {
  const { roomId, roomInfo, tatemonoInfo: building } = room;
  const { kanrihi, shikikin, reikin, madori, tateMs, lat, lon } = roomInfo;
  return {
    ...unknown,
    kanrihi,
    shikikin,
    reikin,
    madori,
    tateMs,
    lat,
    lon,
    key: { bukkenId: roomInfo.cd, roomId, tatemonoId: building.tatemonoId },
    name: building.tatemonoNm,
    photo: building.img.shashin,
    floorPlan: roomInfo.img.mdr,
    price: withoutUnit(roomInfo.price),
    floor: roomInfo.floorRoom,
    chikunen: building.chikunen,
    addr: building.addr,
    access: building.access,
    isNew: roomInfo.newmark === '1',
    panoType: roomInfo.newPanoType,
    isMapped: isMapped(roomInfo.mapSfukaFl, lat, lon),
    rate: room.concordanceRate,
    partnerRate: room.partnerConcordanceRate,
    comparison: room.comparison,
    partnerComparison: room.partnerComparison,
    station: {
      name: building.nearestStationName,
      line: building.nearestStationRosen,
      lat: building.nearestStationLat,
      lon: building.nearestStationLon,
    },
  };
};

/** In the building list every text is a list of one. */
export const fromBuildingList = (building: BuildMenuBuilding, room: BuildMenuRoom): RoomSummary => {
  const place = building.STATUS[0];
  return {
    key: {
      bukkenId: room.CD[0],
      roomId: room.ROOM_ID[0],
      tatemonoId: building.NAYOSE_ID[0],
    },
    name: building.TATEMONO_NM[0],
    photo: building.IMG[0].SHASHIN[0],
    floorPlan: room.IMG[0].MDR[0],
    price: withoutUnit(room.PRICE[0]),
    kanrihi: room.KANRIHI[0],
    shikikin: room.SHIKIKIN[0],
    reikin: room.REIKIN[0],
    madori: room.MADORI[0],
    tateMs: room.TATE_MS[0],
    floor: room.FLOORROOM[0],
    chikunen: building.CHIKUNEN[0],
    addr: building.ADDR[0],
    access: building.ACCESS[0],
    isNew: room.NEWMARK[0] === '1',
    panoType: room.NEW_PANO_TYPE[0],
    lat: place.LAT[0],
    lon: place.LON[0],
    isMapped: isMapped(place.MAP_SFUKA_FL[0], place.LAT[0], place.LON[0]),
    appeals: room.APPEAL,
    company: room.KAIIN_NAME[0],
    // A degree of 0 means that there is none, also as text.
    rate: Number(room.concordanceRate) || null,
    partnerRate: Number(room.partnerConcordanceRate) || null,
  };
};

/** Also for the snapshots of favourites that have ended. */
export const fromFavourite = (room: FavoriteBukkenItem): RoomSummary => {
  const { name, kanrihi, addr, access, lat, lon } = room;
  return {
    ...unknown,
    name,
    kanrihi,
    addr,
    access,
    lat,
    lon,
    key: { bukkenId: room.cd, roomId: room.room_id, tatemonoId: room.tatemono_id },
    photo: room.img.shashin,
    floorPlan: room.img.mdr,
    price: withoutUnit(room.price),
    isNew: room.newmark === '1',
    panoType: room.new_pano_type,
    isMapped: isMapped(room.map_use_flg, lat, lon),
    appeals: room.appeal ? [room.appeal] : [],
    company: room.kaiin_name,
    rate: room.concordanceRate,
    partnerRate: room.partnerConcordanceRate,
  };
};

export const fromMapRoom = (room: MapRoom): RoomSummary => {
  const { kanrihi, shikikin, reikin, madori, chikunen, addr, access } = room;
  return {
    ...unknown,
    kanrihi,
    shikikin,
    reikin,
    madori,
    chikunen,
    addr,
    access,
    key: { bukkenId: room.cd, roomId: room.room_id, tatemonoId: room.tatemono_id },
    photo: room.img.shashin,
    floorPlan: room.img.mdr,
    price: withoutUnit(room.price),
    tateMs: room.tate_ms,
    isMapped: true,
    rate: room.concordanceRate,
    partnerRate: room.partnerConcordanceRate,
  };
};
