import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { RequestInput, TraceInput } from '@app/core/model/request-inputs';
import type { MapIcon, MapIconMenu, MapRoom, RoomAggregateMap } from '@app/core/model/rooms';
import { positionOf } from '../position';
import { ApiServiceId } from './api-service-id';
import { type RequestParameters, whenSet } from './parameters';
import { digits, list, type Reader, record, required, text, texts, within } from './readers';
import { AREA, areaOf, defaultSort, KEIYAKU, preferences, rental } from './search-parameters';
import { dataMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** Without a position there is nothing to put on the map. */
const icons = list(
  record<MapIcon>({ ...texts('id', 'lat', 'lon'), count: digits }),
  ({ id, lat, lon }) => id && positionOf(lat, lon),
);
const iconList = (mapicon: Reader<MapIcon[]>) => ({ mapicon_list: record({ mapicon }) });

const rooms = list(
  record<MapRoom>({
    ...texts('cd', 'tatemono_id', 'room_id', 'madori', 'tate_ms', 'price', 'kanrihi', 'shikikin'),
    ...texts('reikin', 'chikunen', 'addr', 'access'),
    img: record(texts('shashin', 'mdr')),
  }),
  ({ cd }) => cd,
);
const roomList = (bukken: Reader<MapRoom[]>) => ({ bukken_list: record({ bukken }) });

const readRooms = record<RoomAggregateMap>({
  room_count: text,
  ...roomList(required(rooms)),
  ...iconList(icons),
});
const readIcons = record<RoomAggregateMap>({
  room_count: text,
  ...roomList(rooms),
  ...iconList(required(icons)),
});

/** The whole country at the closest zoom: the plan decides, not what the map shows. */
const wholeMap = { LONMAX: 160, LONMIN: 0, LATMAX: 60, LATMIN: 0, SCALE: 19 };

/** One icon for each building with rooms of the plan. */
@Injectable({ providedIn: 'root' })
export class MapIconListService {
  private readonly api = inject(StudentApiFacadeService);

  readonly getIconList = (input: RequestInput): Observable<MapIconMenu> => {
    const { DOWN, area } = areaOf(input);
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
      { successSelector: dataMain(within(['menu'], record(iconList(required(icons))))) },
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
