/*
 * Checks the choice and order of near stations through names alone, with a tick for the chosen
 * ones.
 */
import type { GoalStation } from '@app/core/model/commute';
import { nearestStations, stationRows } from './near-stations';

const station = (name: string, VALKEN_CD = name) =>
  ({ EKI_NM: name, KEN_ENSENEKI_CD: name, VALKEN_CD }) as GoalStation;

/**
 * A2 shares its second code with A and drops out, and D is past the limit of three, so A, B and C
 * remain.
 */
const near = nearestStations([
  station('A'),
  station('A2', 'A'),
  station('B'),
  station('C'),
  station('D'),
]);
const rows = (times: string[], chosen: string[] = [], takesFirst = true) =>
  stationRows(near, times, chosen, takesFirst).map(
    ({ EKI_NM, CHECKED }) => EKI_NM + (CHECKED ? '✓' : ''),
  );

// Times belong to A, B and C in that order.
it.each([
  { times: ['12分', '5分', '1時間3分'], expected: ['B✓', 'A', 'C'] },
  { times: ['', '1時間', '59分'], expected: ['C✓', 'B', 'A'] },
  { times: ['12分', '5分', '8分'], chosen: ['A'], expected: ['B', 'C', 'A✓'] },
  { times: ['12分', '5分', '8分'], takesFirst: false, expected: ['B', 'C', 'A'] },
])(
  'lists the nearest stations by their walk: $times',
  ({ times, chosen, takesFirst, expected }) => {
    expect(rows(times, chosen, takesFirst)).toEqual(expected);
  },
);
