import type { Line, World } from './world';

const minutesPerStop = 2;
const minutesPerChange = 5;

/** A line's code and the stop's position on it. */
export const stationCode = ({ code, stops }: Line, place: string): string =>
  code + String(stops.indexOf(place) + 1).padStart(2, '0');

export const linesAt = (world: World, place: string): Line[] =>
  world.lines.filter(({ stops }) => stops.includes(place));

/** Shortest minutes by train from one station place to all that can be reached. */
export const trainTimes = (
  world: World,
  start: string,
  changes = Infinity,
): Map<string, number> => {
  const best = new Map<string, number>();
  /** Rides every line at the given places to its ends; yields the places reached sooner than so far. */
  const ride = (from: Map<string, number>, waiting: number): Map<string, number> => {
    const sooner = new Map<string, number>();
    for (const [place, time] of from) {
      for (const { stops } of linesAt(world, place)) {
        const boarded = stops.indexOf(place);
        stops.forEach((stop, position) => {
          const arrival = time + waiting + minutesPerStop * Math.abs(position - boarded);
          if (arrival < (best.get(stop) ?? Infinity)) {
            best.set(stop, arrival);
            sooner.set(stop, arrival);
          }
        });
      }
    }
    return sooner;
  };
  let reached = ride(new Map([[start, 0]]), 0);
  for (let change = 1; change <= changes && reached.size; change++) {
    reached = ride(reached, minutesPerChange);
  }
  return best;
};
