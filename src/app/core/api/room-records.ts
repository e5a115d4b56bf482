/*
 * Reads one page of rooms, either flat or grouped by building, and settles the count that goes
 * with it. The record readers first bring the reply into form and drop entries without a code.
 * Then `readRoomPage` and `readBuildings` compare what was listed before with the reply's own
 * count, to tell a page behind the end from one whose entries are lost.
 */
import type {
  BuildMenu,
  BuildMenuBuilding,
  BuildMenuRoom,
  RoomAggregateItem,
  RoomMain,
} from '@app/core/model/rooms';
import { alone, aloneTexts, answer, countOf, list, record, text, texts } from './readers';

const room = record<RoomAggregateItem>({
  roomId: text,
  roomInfo: record({
    ...texts('cd', 'price', 'kanrihi', 'shikikin', 'reikin', 'madori', 'tateMs', 'floorRoom'),
    ...texts('newmark', 'newPanoType', 'lat', 'lon', 'mapSfukaFl'),
    img: record(texts('mdr')),
  }),
  tatemonoInfo: record({
    ...texts('tatemonoId', 'tatemonoNm', 'addr', 'access', 'chikunen', 'nearestStationName'),
    ...texts('nearestStationLat', 'nearestStationLon', 'nearestStationRosen'),
    img: record(texts('shashin')),
  }),
});

const roomPage = record<RoomMain & { room_count: string }>({
  ...texts('page', 'room_count'),
  roomList: answer(list(room, ({ roomInfo }) => roomInfo.cd)),
});

/** Behind the last page the rooms are still counted, but `before` it there were as many. */
export const readRoomPage = (value: unknown, before: number): RoomMain => {
  const page = roomPage(value);
  // With a count of "45", page 3 has 40 rooms before it, so an empty page fails; page 4 has 60 and
  // may be empty. A missing count reads as 0, and `countOf` then counts the entries.
  const isDue = before < Number(page.room_count);
  return { ...page, room_count: countOf(page.room_count, page.roomList, isDue) };
};

const buildingRoom = record<BuildMenuRoom>({
  ...aloneTexts('CD', 'ROOM_ID', 'MADORI', 'TATE_MS', 'FLOORROOM', 'NEWMARK', 'NEW_PANO_TYPE'),
  ...aloneTexts('PRICE', 'KANRIHI', 'SHIKIKIN', 'REIKIN', 'KAIIN_NAME'),
  APPEAL: list(text),
  IMG: alone(record(aloneTexts('MDR'))),
});

/**
 * Test `CD[0]` and not `CD`: `aloneTexts` gives a list even for a missing code, and `[""]` would
 * pass the filter.
 */
const building = record<BuildMenuBuilding>({
  ...aloneTexts('NAYOSE_ID', 'TATEMONO_NM', 'ADDR', 'ACCESS', 'CHIKUNEN', 'STOREY'),
  STATUS: alone(record(aloneTexts('MAP_SFUKA_FL', 'LAT', 'LON'))),
  IMG: alone(record(aloneTexts('SHASHIN'))),
  BUKKEN_LIST: alone(record({ BUKKEN: list(buildingRoom, ({ CD }) => CD[0]) })),
});

const buildings = record<BuildMenu & Record<'ROOM_COUNT' | 'TATEMONO_COUNT', string[]>>({
  ...aloneTexts('BUKKEN_COUNT', 'ROOM_COUNT', 'TATEMONO_COUNT'),
  TATEMONO_LIST: alone(
    record({
      // Buildings are known by their rooms: one without any is none.
      TATEMONO: answer(list(building, ({ BUKKEN_LIST }) => BUKKEN_LIST[0].BUKKEN.length)),
    }),
  ),
});

/** As `readRoomPage`, with the buildings before. */
export const readBuildings = (value: unknown, before: number): BuildMenu => {
  const menu = buildings(value);
  // The first page is due even when `TATEMONO_COUNT` is missing. Otherwise 0 < 0 would let a reply
  // pass that counts 80 rooms and brings none.
  const isDue = !before || before < Number(menu.TATEMONO_COUNT[0]);
  // `ROOM_COUNT` counts rooms, not buildings, so the rooms of all buildings are joined: without a
  // count, buildings with 3 and 2 rooms give "5".
  const rooms = menu.TATEMONO_LIST[0].TATEMONO.flatMap(({ BUKKEN_LIST }) => BUKKEN_LIST[0].BUKKEN);
  return { ...menu, ROOM_COUNT: [countOf(menu.ROOM_COUNT[0], rooms, isDue)] };
};
