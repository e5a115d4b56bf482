/*
 * Serves the map view with icons, one for each building, and with the rooms behind chosen icons.
 * Both services read the same search from the call, let findRooms apply it and keep only rooms
 * marked as mapped. The icons then come from grouping the rooms by building, while the room
 * records gather texts and pictures from the world modules. Nothing is stored between calls, so
 * each request repeats the search.
 */
import type { MapIcon, MapRoom } from '../../src/app/core/model/rooms';
import { dataReply } from '../replies';
import type { Context, Services } from '../service';
import { splitCodes } from '../world/area';
import { listPictures } from '../world/pictures';
import { findRooms, readSearch, sorted } from '../world/search';
import { textsOf } from '../world/texts';
import type { Property } from '../world/world';
import { byBuilding } from './rooms';

/** As many rooms as the map's carousel holds. */
const roomsOfIcons = 200;

const iconsOf = (rooms: Property[]): MapIcon[] =>
  byBuilding(rooms).map((found) => {
    // The rooms of a group share their building, so the first one can speak for all of them.
    const [{ building }] = found;
    return {
      id: building.id,
      lat: String(building.lat),
      lon: String(building.lon),
      count: String(found.length),
    };
  });

/**
 * Takes the context first, so that the result can be passed straight to map; only the origin for
 * the picture addresses is needed from it.
 */
const mapRoom =
  ({ origin }: Context) =>
  (property: Property): MapRoom => {
    const texts = textsOf(property);
    const { front, plan } = listPictures(property, origin);
    return {
      cd: property.no,
      tatemono_id: property.building.id,
      room_id: property.room.id,
      img: { shashin: front, mdr: plan },
      madori: texts.layout,
      tate_ms: texts.area,
      price: texts.rent,
      kanrihi: texts.fee,
      shikikin: texts.deposit,
      reikin: texts.keyMoney,
      chikunen: texts.age,
      addr: property.building.address,
      access: texts.access,
    };
  };

export const mapRoomServices: Services = {
  mapIconListService: (call, context) => {
    const rooms = findRooms(context, readSearch(call, context)).filter(({ mapped }) => mapped);
    return dataReply({ menu: { mapicon_list: { mapicon: iconsOf(rooms) } } });
  },

  /** With icons it gives their rooms, without them the icons of the box. */
  getRoomAggregateMapListService: (call, context) => {
    const search = readSearch(call, context);
    const found = findRooms(context, search);
    const onMap = found.filter(({ mapped }) => mapped);
    const icons = splitCodes(call.get('MAPICON'));
    if (!icons.length) {
      // room_count includes found rooms that are not on the map, so it can exceed the sum of the
      // icon counts.
      return dataReply({
        room_count: String(found.length),
        bukken_list: { bukken: [] },
        mapicon_list: { mapicon: iconsOf(onMap) },
      });
    }
    const rooms = onMap.filter(({ building }) => icons.includes(building.id));
    // Sorting comes before the cut, so the first rooms in the chosen order survive. With 250
    // matches the list holds 200, while room_count still says 250.
    const shown = sorted(rooms, call.get('SORT'), search).slice(0, roomsOfIcons);
    return dataReply({
      room_count: String(rooms.length),
      bukken_list: { bukken: shown.map(mapRoom(context)) },
      mapicon_list: { mapicon: [] },
    });
  },
};
