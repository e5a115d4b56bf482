import type { Place, Property } from './world';

/** One way to the trains: on foot, or by bus and then on foot. */
export interface Access {
  line: string;
  place: Place;
  walk: number;
  /** Minutes on the bus. */
  ride?: number;
}

const busRide = 10;
const walkFromBus = 3;

export const wayOf = ({ ride, walk }: Access): string =>
  ride ? `バス${ride}分 停歩${walk}分` : `徒歩${walk}分`;

/** The nearest station first. */
export const accessesOf = ({ room, building, byBus, stations }: Property): Access[] => {
  const { busFirst, complete } = room.special;
  return stations.slice(0, complete ? 3 : 2).map(({ line, place }, index) => {
    const onFoot = index === 0 ? !byBus : busFirst;
    return {
      line,
      place,
      walk: index === 0 || busFirst ? building.walk : walkFromBus,
      ...(!onFoot && { ride: busRide }),
    };
  });
};
