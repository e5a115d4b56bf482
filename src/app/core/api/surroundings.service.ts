/*
 * Asks the remote services for what lies around a property and how to get there: shops, bus stops,
 * bus and train rides, and routes. Each service posts one request through the shared client and
 * gives it a selector, built from the readers declared above it, that turns the raw reply into a
 * typed record. The services keep no state and don't depend on one another's calls. They differ in
 * how they treat a reply without a result: the shop search yields null, the bus stop searches fail
 * with an empty list, and the bus ride fails with the server's error.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TransportType } from '@app/core/model/search-plan';
import type {
  BusRide,
  BusStop,
  ConviniSuperLocate,
  LocatedBusStop,
  RouteInfo,
  StationRoute,
} from '@app/core/model/surroundings';
import { positionOf } from '../position';
import { ApiServiceId } from './api-service-id';
import { whenSet } from './parameters';
import { list, type Reader, record, required, text, texts, within } from './readers';
import { acceptedMain, dataMain, type DataReply, failure } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/**
 * The two texts of an entry are joined into one position, which `list` gets through its second
 * function.
 */
const positions = list(record(texts('lat', 'lon')), ({ lat, lon }) => positionOf(lat, lon));
const shops = record<ConviniSuperLocate>({ convini_list: positions, super_list: positions });

/** Convenience stores and supermarkets inside a box; nothing when the server refuses. */
@Injectable({ providedIn: 'root' })
export class GetConviniSuperLocateService {
  private readonly api = inject(StudentApiFacadeService);

  getLocateInfo(
    box: Record<'LATMAX' | 'LONMAX' | 'LATMIN' | 'LONMIN', string | number>,
  ): Observable<ConviniSuperLocate | null> {
    // Picks the four edges by name, so that further properties of the caller's object are not sent
    // along.
    const { LATMAX, LONMAX, LATMIN, LONMIN } = box;
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetConviniSuperLocateService,
        LATMAX,
        LONMAX,
        LATMIN,
        LONMIN,
        SEARCH_KBN: '0,1',
      },
      {
        // `ret` is looked at before the main part is read, so a refusal becomes the value null and
        // not an error. Callers must tell null from a record with empty lists.
        successSelector: (reply: Partial<DataReply<unknown>>) =>
          reply.data?.ret ? null : dataMain(shops)(reply),
      },
    );
  }
}

const stop = texts('BUSSTOP_ID', 'BUSSTOP_NAME');
const stopsOfLine = list(record<BusStop>(stop), ({ BUSSTOP_ID }) => BUSSTOP_ID);
/**
 * A stop needs both an id and a position to be of use on a map: without the id, the second
 * function stops before it looks at the coordinates.
 */
const stopsAround = list(
  record<LocatedBusStop>({
    ...stop,
    ...texts('LAT', 'LON'),
    LINK: list(record(texts('LINK_ID', 'LINK_NAME', 'COMPANY_NAME')), ({ LINK_ID }) => LINK_ID),
  }),
  ({ BUSSTOP_ID, LAT, LON }) => BUSSTOP_ID && positionOf(LAT, LON),
);

/** Fails with an empty list when there are no stops, or none can be had. */
const busStops =
  <Stop>(read: Reader<Stop[]>) =>
  ({ ERROR, DATA }: { ERROR?: unknown; DATA?: unknown }): Stop[] => {
    // A reported error outweighs the data, which is then not even read.
    const stops = ERROR ? [] : within(['BUSSTOP'], read)(DATA);
    // The thrown value is the empty array itself and not an Error, so it has no message or stack.
    // A list that is emitted has at least one stop.
    if (!stops.length) throw [];
    return stops;
  };

/** The bus stops around a point, nearest first. */
@Injectable({ providedIn: 'root' })
export class GetBusStopLocationService {
  private readonly api = inject(StudentApiFacadeService);

  getLocateInfo({ coord, zoom }: { coord: string; zoom: string }): Observable<LocatedBusStop[]> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetBusStopLocationService, coord, zoom },
      { successSelector: busStops(stopsAround) },
    );
  }
}

/** All stops of a bus line in order. */
@Injectable({ providedIn: 'root' })
export class GetBusStopLinkInfoService {
  private readonly api = inject(StudentApiFacadeService);

  getLinkInfo(link_id: string): Observable<BusStop[]> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetBusStopLinkInfoService, link_id },
      { successSelector: busStops(stopsOfLine) },
    );
  }
}

const ride = record<BusRide>({ TIME: required(text), DISTANCE: text });

/** The ride between two stops of one line. */
@Injectable({ providedIn: 'root' })
export class GetTimeBetweenBusStopService {
  private readonly api = inject(StudentApiFacadeService);

  getTime({
    start_id,
    goal_id,
    link_id,
  }: {
    start_id: string;
    goal_id: string;
    link_id: string;
  }): Observable<BusRide> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetTimeBetweenBusStopService, start_id, goal_id, link_id },
      {
        // The data decides here: if there is any, ERROR is ignored. Without data the call fails
        // with ERROR as the code and no message.
        successSelector: ({ ERROR, DATA }: { ERROR?: string; DATA?: unknown }) => {
          if (!DATA) throw failure(ERROR, '');
          return ride(DATA);
        },
      },
    );
  }
}

/** A ride without its time is none. */
const trainRides = record<StationRoute>({
  course: list(
    record({ route: record(texts('timeOnBoard', 'timeOther', 'timeWalk')) }),
    ({ route }) => route.timeOnBoard,
  ),
});

/** Train rides between stations. */
@Injectable({ providedIn: 'root' })
export class GetStationRouteInfoService {
  private readonly api = inject(StudentApiFacadeService);

  /** `viaList` holds the codes of the stations as places, joined by ":". */
  callGetStationRouteInfoService({
    viaList,
    sort,
    answerCount,
    searchType,
  }: {
    viaList: string;
    sort?: string;
    answerCount?: number;
    searchType?: string;
  }): Observable<StationRoute> {
    // The three optional settings go through `whenSet`, while `viaList` is sent as the caller has
    // joined it.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetStationRouteInfoService,
        viaList,
        ...whenSet({ sort, answerCount, searchType }),
      },
      { successSelector: dataMain(trainRides) },
    );
  }
}

/**
 * `satisfies` makes the compiler demand an entry for each TransportType, so a new means of
 * transport can't be forgotten here.
 */
const routeModes = {
  walk: 'walking',
  bicycle: 'bicycling',
  moped: 'moped',
  car: 'driving',
  // Only the way to the station is a route; the ride is the other service's business.
  eki: 'walking',
} satisfies Record<TransportType, string>;
type RouteMode = (typeof routeModes)[TransportType];

/** A way that can't be drawn: its time is worth telling all the same. */
const noShape = JSON.stringify({ type: 'FeatureCollection', features: [] });
/**
 * Accepts a text only if it is JSON with an array of features, and then returns that text
 * unchanged. '{"features":[]}' stays as it is, while '{"features":1}' and an empty text become
 * `noShape`.
 */
const shape: Reader<string> = (value) => {
  try {
    // The destructuring belongs inside the try: the text "null" is valid JSON, but taking
    // `features` from it throws, and that too must end in `noShape`.
    const { features } = JSON.parse(text(value)) as { features?: unknown };
    return Array.isArray(features) ? text(value) : noShape;
  } catch {
    return noShape;
  }
};
/**
 * Only the time is required. A broken shape is replaced by the reader above, so it can't cost the
 * caller the time and distance.
 */
const way = record<RouteInfo>({ TIME: required(text), DISTANCE: text, SHAPE: shape });

/** Both points are "latitude,longitude". */
export interface RouteRequest {
  start: string;
  goal: string;
  mode: RouteMode;
}

/** The way between two points. */
@Injectable({ providedIn: 'root' })
export class GetRouteInfoService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * `mode` is expected in the server's words; `convertMode` gives them for a means of transport.
   */
  callGetRouteInfoService({ start, goal, mode }: RouteRequest): Observable<RouteInfo> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetRouteInfoService, START: start, GOAL: goal, MODE: mode },
      { successSelector: acceptedMain(way) },
    );
  }

  /**
   * Both "walk" and "eki" give "walking", so the means of transport can't be told from the result.
   */
  convertMode(transport: TransportType): RouteMode {
    return routeModes[transport];
  }
}
