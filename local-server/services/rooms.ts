/*
 * Answers a room search in three shapes: a page of single rooms, a page of buildings with their
 * rooms, and a bare count. The search is read from the call, matched against the world and, for
 * the two lists, sorted before it is cut into pages. Buildings are grouped between sorting and
 * paging, so a building stands where its best room stands. Totals come from the lists before the
 * cut, so they stay the same from page to page.
 */
import type { RoomAggregateItem } from '../../src/app/core/model/rooms';
import { dataReply, xmlReply } from '../replies';
import type { Context, Services } from '../service';
import { listPictures } from '../world/pictures';
import { findRooms, pageOf, readSearch, sorted } from '../world/search';
import { textsOf } from '../world/texts';
import type { Property } from '../world/world';

const roomsPerPage = 20;
const buildingsPerPage = 10;

/**
 * The flag is the reverse of `mapped`: 0 means that the position may be shown, 1 that it may not.
 */
const onMap = ({ mapped }: Property) => (mapped ? '0' : '1');

/**
 * Takes the context first so that the result fits `map`. The property needs at least one station,
 * because the line of the first is read without a test. Coordinates go out as text here, while the
 * building list sends the numbers to `xmlReply`.
 */
const roomEntry =
  ({ origin }: Context) =>
  (property: Property): RoomAggregateItem => {
    const { no, room, building, place, stations } = property;
    const texts = textsOf(property);
    const { front, plan } = listPictures(property, origin);
    return {
      roomId: room.id,
      roomInfo: {
        cd: no,
        price: texts.rent,
        kanrihi: texts.fee,
        shikikin: texts.deposit,
        reikin: texts.keyMoney,
        madori: texts.layout,
        tateMs: texts.area,
        floorRoom: texts.floor,
        newmark: texts.isNew,
        newPanoType: room.special.panorama ?? '',
        img: { mdr: plan },
        lat: String(building.lat),
        lon: String(building.lon),
        mapSfukaFl: onMap(property),
      },
      tatemonoInfo: {
        tatemonoId: building.id,
        tatemonoNm: building.name,
        img: { shashin: front },
        addr: building.address,
        access: texts.access,
        chikunen: texts.age,
        nearestStationName: place.name,
        nearestStationLat: String(place.lat),
        nearestStationLon: String(place.lon),
        nearestStationRosen: stations[0].line,
      },
    };
  };

/**
 * Unlike the single room list, this one gives the rent without its unit: 6.5万円 becomes 6.5.
 */
const buildingRoom =
  ({ origin }: Context) =>
  (property: Property) => {
    const { no, room, shop } = property;
    const texts = textsOf(property);
    return {
      CD: no,
      ROOM_ID: room.id,
      MADORI: texts.layout,
      TATE_MS: texts.area,
      FLOORROOM: texts.floor,
      IMG: { MDR: listPictures(property, origin).plan },
      NEWMARK: texts.isNew,
      NEW_PANO_TYPE: room.special.panorama ?? '',
      PRICE: texts.rent.replace('万円', ''),
      KANRIHI: texts.fee,
      SHIKIKIN: texts.deposit,
      REIKIN: texts.keyMoney,
      APPEAL: texts.appeals,
      KAIIN_NAME: shop.name,
    };
  };

/** An entry without a number, as the remote side sends them now and then: callers drop it. */
const emptyRoom = { CD: '' };
/**
 * Has no name, address or picture, so a reader of the reply must cope with their absence.
 */
const emptyBuilding = { NAYOSE_ID: 'T1309099', BUKKEN_LIST: { BUKKEN: [emptyRoom] } };

/**
 * Expects a group with at least one room, in sorted order: the first supplies the building's texts
 * and outside picture. It returns an array so that `flatMap` can take one entry or two.
 */
const buildingEntries = (context: Context) => (rooms: Property[]) => {
  const [best] = rooms;
  const { building } = best;
  const texts = textsOf(best);
  // One marked room is enough to add an entry without a number after the real rooms and an empty
  // building right after this one.
  const hasEmptyNeighbours = rooms.some(({ room }) => room.special.emptyNeighbours);
  const entry = {
    NAYOSE_ID: building.id,
    TATEMONO_NM: building.name,
    ADDR: building.address,
    ACCESS: texts.access,
    CHIKUNEN: texts.age,
    STOREY: texts.storeys,
    // As its icon: one room that may be shown is enough.
    STATUS: {
      MAP_SFUKA_FL: onMap(rooms.find(({ mapped }) => mapped) ?? best),
      LAT: building.lat,
      LON: building.lon,
    },
    IMG: { SHASHIN: listPictures(best, context.origin).front },
    BUKKEN_LIST: {
      BUKKEN: [...rooms.map(buildingRoom(context)), ...(hasEmptyNeighbours ? [emptyRoom] : [])],
    },
  };
  return hasEmptyNeighbours ? [entry, emptyBuilding] : [entry];
};

/** Rooms by building, in the order in which the buildings come up. */
export const byBuilding = (rooms: Property[]): Property[][] => [
  ...Map.groupBy(rooms, ({ building }) => building).values(),
];

export const roomServices: Services = {
  getRoomAggregateListService: (call, context) => {
    const search = readSearch(call, context);
    const rooms = sorted(findRooms(context, search), call.get('SORT'), search);
    // A call without a page gets the first. The text itself goes back in the reply, and just the
    // cut uses it as a number.
    const page = call.get('PAGENO') || '1';
    return dataReply({
      page,
      room_count: String(rooms.length),
      roomList: pageOf(rooms, Number(page), roomsPerPage).map(roomEntry(context)),
    });
  },

  getTatemonoBukkenListAppService: (call, context) => {
    const search = readSearch(call, context);
    const rooms = sorted(findRooms(context, search), call.get('SORT'), search);
    // Grouping must follow the sort, since the first appearance of a building sets its place.
    const buildings = byBuilding(rooms);
    const page = call.get('PAGENO') || '1';
    // Cutting by building keeps the rooms of one building on one page, however many they are.
    // `RTNCOUNT` is the length of this cut, so the empty buildings added later are not counted.
    const shown = pageOf(buildings, Number(page), buildingsPerPage);
    return xmlReply({
      MENU: {
        ROOM_COUNT: rooms.length,
        BUKKEN_COUNT: rooms.length,
        TATEMONO_COUNT: buildings.length,
        PAGE: page,
        JOUKEN: '',
        DETAIL_DOWN: '',
        SORT_TARGET: '',
        DESTINATION_NEAREST_EKI_TIME: '',
        TOIAWASE: '',
        RYUTSU_TOIAWASE_URL: '',
        LIST_NO: '',
        TATEMONO_LIST: {
          RTNCOUNT: shown.length,
          TATEMONO: shown.flatMap(buildingEntries(context)),
        },
      },
    });
  },

  getAvgPriceService: (call, context) => {
    // Order does not matter for a count, so the sort is left out.
    const rooms = findRooms(context, readSearch(call, context));
    // My page asks so for what it shows as new.
    const newOnly = call.get('JOHOKOKAI_CD') === 'kj004';
    // Three days still count as new, four do not. Despite its name, `count` holds the rooms
    // themselves.
    const count = newOnly ? rooms.filter(({ room }) => room.listedDaysAgo <= 3) : rooms;
    return dataReply({ ROOM_COUNT: String(count.length) }, '200');
  },
};
