import type { GoalStation } from '@app/core/model/commute';
import type { GoalEki } from '@app/core/model/search-plan';

/** A station near the goal that the user may choose. */
export interface NearStation extends GoalStation {
  /** Such as "12分" or "1時間5分"; empty when it isn't known. */
  WALK_TIME: string;
  CHECKED: boolean;
}

const maxStations = 3;

/** The nearest stations, each once, however many lines it has. */
export const nearestStations = (stations: readonly GoalStation[]): GoalStation[] =>
  stations
    .filter(
      ({ VALKEN_CD }, index) =>
        stations.findIndex((other) => other.VALKEN_CD === VALKEN_CD) === index,
    )
    .slice(0, maxStations);

/** Minutes; unknown ways come last. */
const minutesOf = (time: string): number => {
  const [, hours, minutes] = /^(?:(\d+)時間)?(?:(\d+)分)?/.exec(time) ?? [];
  return hours || minutes ? Number(hours ?? 0) * 60 + Number(minutes ?? 0) : Infinity;
};

/** The stations by their walking time. Without a choice so far the shortest walk is taken. */
export const stationRows = (
  stations: readonly GoalStation[],
  walkTimes: readonly string[],
  chosen: readonly string[],
  takesFirst: boolean,
): NearStation[] => {
  const rows = stations
    .map((station, index) => ({
      ...station,
      WALK_TIME: walkTimes[index] ?? '',
      CHECKED: chosen.includes(station.KEN_ENSENEKI_CD),
    }))
    .sort((a, b) => {
      const [first, second] = [minutesOf(a.WALK_TIME), minutesOf(b.WALK_TIME)];
      return first === second ? 0 : first - second;
    });
  if (takesFirst && !chosen.length && rows[0]) rows[0].CHECKED = true;
  return rows;
};

export const toGoalEki = (station: NearStation): GoalEki => ({
  valkenCd: station.VALKEN_CD,
  ekiCd: station.KEN_ENSENEKI_CD,
  ekiName: station.EKI_NM,
  ensenCd: station.ENSEN_CD,
  ensenNm: station.ENSEN_NM,
  ekiLat: station.LAT,
  ekiLon: station.LON,
});
