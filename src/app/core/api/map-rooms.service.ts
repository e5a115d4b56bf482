/*
 * Asks for what the map shows: icons for buildings, the rooms behind chosen icons, or the
 * buildings inside the map's bounds. Each request merges the plan's conditions with a map range,
 * and the order of the spreads decides which value wins when a key occurs twice. The two room
 * requests share one private method and differ in their parameters and in the reader they pass to
 * it. Icons are read by the same reader everywhere, under menu for the icon list and directly
 * beside the rooms otherwise.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { RequestInput, TraceInput } from '@app/core/model/request-inputs';
import type { MapIcon, MapIconMenu, MapRoom, RoomAggregateMap } from '@app/core/model/rooms';
import { ApiServiceId } from './api-service-id';
import { type RequestParameters, whenSet } from './parameters';
import { answer, countOf, digits, list, type Reader, record, text, texts, within } from './readers';
import { AREA, areaOf, defaultSort, KEIYAKU, preferences, rental } from './search-parameters';
import { dataMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

const icon = record<MapIcon>({ ...texts('id', 'lat', 'lon'), count: digits });
const icons = record<MapIconMenu>({
  mapicon_list: record({ mapicon: answer(list(icon, ({ id }) => id)) }),
});

/**
 * The list further down hands over cd as the key of a room, as the icons do with their id.
 */
const room = record<MapRoom>({
  ...texts('cd', 'tatemono_id', 'room_id', 'madori', 'tate_ms', 'price', 'kanrihi', 'shikikin'),
  ...texts('reikin', 'chikunen', 'addr', 'access'),
  img: record(texts('shashin', 'mdr')),
});
const rooms = record<Omit<RoomAggregateMap, keyof MapIconMenu>>({
  room_count: text,
  bukken_list: record({ bukken: answer(list(room, ({ cd }) => cd)) }),
});

/** Only the rooms of icons come; those of a box are just counted. */
const readIcons: Reader<RoomAggregateMap> = (value) => ({ ...rooms(value), ...icons(value) });
/**
 * Used for the rooms of icons, where the rooms themselves are expected and countOf gets the count
 * together with the list. Its answer is dropped, so room_count stays the text that was read.
 * Requests by bounds use readIcons instead, since their count comes without matching rooms.
 */
const readRooms: Reader<RoomAggregateMap> = (value) => {
  const found = readIcons(value);
  countOf(found.room_count, found.bukken_list.bukken);
  return found;
};

/** The whole country at the closest zoom: the plan decides, not what the map shows. */
const wholeMap = { LONMAX: 160, LONMIN: 0, LATMAX: 60, LATMIN: 0, SCALE: 19 };

/** One icon for each building with rooms of the plan. */
@Injectable({ providedIn: 'root' })
export class MapIconListService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * An arrow function in a field keeps its `this`, so the method can be handed over as a callback.
   */
  readonly getIconList = (input: RequestInput): Observable<MapIconMenu> => {
    const { DOWN, area } = areaOf(input);
    // SCALE is set again at the end, so it is 19 whatever the preferences or the area bring along.
    // KEIYAKU follows KIHON for the same reason: a value of that name in KIHON loses. An empty
    // SORT falls back to defaultSort.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.MapIconListService,
        DOWN,
        KEN: input.KEN,
        SORT: input.SORT || defaultSort,
        ...rental,
        ...input.KIHON,
        KEIYAKU,
        heyaNayoseFlg: 1,
        ...wholeMap,
        ...preferences(input),
        ...area,
        SCALE: wholeMap.SCALE,
      },
      { successSelector: dataMain(within(['menu'], icons)) },
    );
  };
}

/** The rooms behind icons, or what there is to pin on the drawing map. */
@Injectable({ providedIn: 'root' })
export class GetRoomAggregateMapListService {
  private readonly api = inject(StudentApiFacadeService);

  /** `MAPICON` may name several icons, joined by ",". */
  readonly getRoomAggregateMapList = (
    input: RequestInput,
    MAPICON: string,
  ): Observable<RoomAggregateMap> => {
    const { DOWN, area } = areaOf(input, 'none');
    // Asks for page 1 with a COUNT of 200 and doesn't go on to further pages.
    return this.request(readRooms, {
      ...rental,
      DOWN,
      PAGENO: 1,
      COUNT: 200,
      KEN: input.KEN,
      SORT: input.SORT || defaultSort,
      ...wholeMap,
      MAPICON,
      ...input.KIHON,
      KEIYAKU,
      ...preferences(input),
      ...area,
    });
  };

  /** The buildings inside the map's bounds, without regard to the areas drawn so far. */
  getTraceInputRoomAggregateMapListService(input: TraceInput): Observable<RoomAggregateMap> {
    const { KEN, SORT, ZOOM, LATMIN, LATMAX, LONMIN, LONMAX, KIHON } = input;
    // The bounds stay outside whenSet, because a latitude or longitude of 0 is a real value that
    // it would drop. Conditions go through it, so empty ones are left out here, while
    // getRoomAggregateMapList sends them as they are. Without a SORT the key is missing too; no
    // default takes its place.
    return this.request(readIcons, {
      ...rental,
      DOWN: 6,
      ...whenSet({ SORT }),
      PAGENO: 1,
      COUNT: 200,
      AREA,
      KEN,
      SCALE: ZOOM,
      LATMIN,
      LATMAX,
      LONMIN,
      LONMAX,
      ...whenSet({ ...KIHON, KEIYAKU, ...preferences(input) }),
    });
  }

  /**
   * The reader comes from the caller because one service id answers both kinds of request, and
   * only the caller knows whether rooms should be in the reply.
   */
  private request(
    read: Reader<RoomAggregateMap>,
    parameters: RequestParameters,
  ): Observable<RoomAggregateMap> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetRoomAggregateMapListService, ...parameters },
      { successSelector: dataMain(read) },
    );
  }
}
