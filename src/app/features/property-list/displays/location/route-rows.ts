import { ConductorTypeConstants } from '@app/core/constants/common';
import type { GoalSetting, TransportType } from '@app/core/model/search-plan';
import type { ListedRoom } from '@app/features/rooms/room-summary';
import type { IconName } from '@app/shared/ui/icons/icons';

/** The way from a room to one goal of the plan. */
export interface RouteRow {
  /** The goal's position in the plan. */
  id: number;
  /** The map service finds ways on foot and by car, the app's own service the others. */
  travelMode: 'WALKING' | 'DRIVING' | null;
  requestMode: 'bicycling' | 'moped' | null;
  to: google.maps.LatLngLiteral;
  name: string;
  line: string | null;
  directions: string;
  icon: IconName;
  color: string;
  /** Both are there once the route is drawn. */
  time: string | null;
  distance: string | null;
}

type Way = Pick<RouteRow, 'travelMode' | 'requestMode' | 'directions' | 'icon'>;

const { conductorType } = ConductorTypeConstants;
const colors = ['#1565C0', '#21BF10'];
const onFoot: Way = {
  travelMode: 'WALKING',
  requestMode: null,
  directions: conductorType.walk,
  icon: 'walk',
};
const ways: Record<TransportType, Way> = {
  walk: onFoot,
  // The train takes over at the station.
  eki: onFoot,
  car: { ...onFoot, travelMode: 'DRIVING', directions: conductorType.car, icon: 'car' },
  bicycle: {
    travelMode: null,
    requestMode: 'bicycling',
    directions: conductorType.bicycle,
    icon: 'bicycle',
  },
  moped: { travelMode: null, requestMode: 'moped', directions: conductorType.moped, icon: 'moped' },
};

/** The ways to the goals, or without any the way to the nearest station. */
export const createRouteRows = (
  { station }: Pick<ListedRoom, 'station'>,
  goals: readonly GoalSetting[],
): RouteRow[] => {
  const toStation = {
    to: { lat: Number(station.lat), lng: Number(station.lon) },
    name: `${station.name}駅`,
    line: station.line || null,
  };
  const rowOf = (id: number, way: Way, goal: Pick<RouteRow, 'to' | 'name' | 'line'>): RouteRow => ({
    id,
    ...way,
    ...goal,
    color: colors[Math.min(id, 1)],
    time: null,
    distance: null,
  });
  const rows = goals.flatMap(({ place, type }, id) => {
    // Two goals by train begin with the same way.
    if (!place || (type === 'eki' && goals[id - 1]?.place && goals[id - 1].type === 'eki'))
      return [];
    const toGoal = {
      to: { lat: Number(place.LAT), lng: Number(place.LON) },
      name: place.NAME,
      line: null,
    };
    return rowOf(id, ways[type ?? 'walk'], type === 'eki' ? toStation : toGoal);
  });
  return rows.length ? rows : [rowOf(0, onFoot, toStation)];
};
