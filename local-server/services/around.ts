import { dataReply } from '../replies';
import type { Services } from '../service';
import { byDistance, metres, moved, readPosition } from '../world/geometry';
import type { BusLine, BusStop, Position } from '../world/world';

/** Round the one flat of this city there is nothing at all. */
const emptyCity = '13104';

/** Shops on a spiral round a point: more of them than the app shows. */
const spiral = (centre: Position, count: number, first: number, turn: number) =>
  Array.from({ length: count }, (_, index) => {
    const way = first + 70 * index;
    const angle = turn + index * 2;
    const { lat, lon } = moved(centre, way * Math.cos(angle), way * Math.sin(angle));
    return { lat: String(lat), lon: String(lon) };
  });

const stopEntry = ({ id, name }: BusStop) => ({ BUSSTOP_ID: id, BUSSTOP_NAME: name });

const lineEntry = ({ id, name }: BusLine) => ({
  LINK_ID: id,
  LINK_NAME: name,
  COMPANY_NAME: '見本バス',
});

/** Empty text stands for "none found". */
const stopsReply = (stops: object[]) => ({ DATA: stops.length ? { BUSSTOP: stops } : '' });

export const aroundServices: Services = {
  getConviniSuperLocateService: (call, { world }) => {
    const [latMax, latMin, lonMax, lonMin] = ['LATMAX', 'LATMIN', 'LONMAX', 'LONMIN'].map((name) =>
      Number(call.get(name)),
    );
    const centre = { lat: (latMax + latMin) / 2, lon: (lonMax + lonMin) / 2 };
    const isEmpty = world.buildings.some(
      (building) => building.city === emptyCity && metres(building, centre) < 200,
    );
    return dataReply({
      convini_list: isEmpty ? [] : spiral(centre, 8, 120, 0),
      super_list: isEmpty ? [] : spiral(centre, 7, 180, 1),
    });
  },

  getBusStopLocationService: (call, { world }) => {
    const centre = readPosition(call.get('coord'));
    const near = byDistance(
      world.busLines.flatMap(({ stops }) => stops),
      centre,
    ).filter((stop) => metres(stop, centre) <= 400);
    return stopsReply(
      near.map((stop) => ({
        ...stopEntry(stop),
        LAT: String(stop.lat),
        LON: String(stop.lon),
        LINK: world.busLines.filter(({ stops }) => stops.includes(stop)).map(lineEntry),
      })),
    );
  },

  getBusStopLinkInfoService: (call, { world }) =>
    stopsReply(
      world.busLines.find(({ id }) => id === call.get('link_id'))?.stops.map(stopEntry) ?? [],
    ),

  getTimeBetweenBusStopsService: (call, { world }) => {
    const line = world.busLines.find(({ id }) => id === call.get('link_id'));
    const [start, goal] = ['start_id', 'goal_id'].map((name) =>
      line?.stops.findIndex(({ id }) => id === call.get(name)),
    );
    if (start === undefined || goal === undefined || start < 0 || goal < 0) return { DATA: '' };
    const stops = Math.abs(goal - start);
    return { DATA: { TIME: String(2 * stops), DISTANCE: String(400 * stops) } };
  },
};
