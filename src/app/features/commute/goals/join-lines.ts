import type { ReachableLine } from '@app/core/model/commute';

/**
 * The lines of several goals as one list, each line and each of its stations once. All are new
 * records: what is marked on them says nothing of a single goal.
 */
export const joinLines = (lines: readonly ReachableLine[]): ReachableLine[] => {
  const codes = new Set(lines.map(({ CODE }) => CODE));
  return [...codes].map((code) => {
    const same = lines.filter(({ CODE }) => CODE === code);
    const stations = new Map(
      same
        .flatMap(({ EKI }) => EKI)
        .reverse() // The first one met stays.
        .map((station) => [station.CODE, { ...station }] as const),
    );
    const EKI = [...stations.values()].sort((a, b) => (a.CODE < b.CODE ? -1 : 1));
    return { ...same[0], EKI };
  });
};
