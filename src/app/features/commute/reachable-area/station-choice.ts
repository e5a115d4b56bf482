import { computed, signal } from '@angular/core';
import { CommonConstants } from '@app/core/constants/common';
import type { ReachableLine, ReachableStation } from '@app/core/model/commute';
import type { GoalEki } from '@app/core/model/search-plan';
import type { CheckMarkerItem } from '@app/shared/map/check-marker/check-marker-item';

/** From so many stations on, those of one or two lines are left off the map from farther away. */
const crowded = 50;

/**
 * The stations to choose from, by line. One that several lines serve is one place: its records have
 * one state, and it counts once.
 */
export class StationChoice {
  /** The marks are set on the records themselves, so each change is told by a new list. */
  private readonly list = signal<readonly ReachableLine[]>([]);
  private readonly groups = new Map<string, ReachableStation[]>();

  readonly lines = this.list.asReadonly();
  private readonly stations = computed(() => this.list() && [...this.groups.values()]);
  readonly selectable = computed(() => this.stations().filter(([first]) => !first.DISABLE));
  readonly selected = computed(() => this.stations().filter(([first]) => first.CHECKED));
  readonly boxes = computed(() => this.stations().map(([station]) => toBox(station)));

  /** Takes the lines as its own. */
  open(lines: ReachableLine[]): void {
    this.groups.clear();
    for (const station of lines.flatMap(({ EKI }) => EKI)) {
      const group = this.groups.get(station.VALKEN_CD);
      if (group) group.push(station);
      else this.groups.set(station.VALKEN_CD, [station]);
      station.CHECKED = false;
    }
    this.list.set(lines);
    this.update();
  }

  /** Leaves only the places for which the test holds. */
  limit(isReached: (station: ReachableStation) => boolean): void {
    for (const group of this.groups.values()) {
      const DISABLE = !isReached(group[0]);
      group.forEach((station) => Object.assign(station, { DISABLE }));
    }
    this.update();
  }

  /**
   * Ticks the places that a plan has saved, as far as they can still be chosen. Plans from early
   * versions of the app know only the code that a station has on its line.
   */
  selectSaved(saved: readonly GoalEki[]): void {
    const isSaved = (station: ReachableStation) =>
      saved.some(({ valkenCd, ekiCd }) =>
        valkenCd ? valkenCd === station.VALKEN_CD : ekiCd === station.CODE,
      );
    this.select(this.selectable().filter((group) => group.some(isSaved)));
  }

  /** Ticks the nearest places. */
  selectNearest(count: number, distance: (station: ReachableStation) => number): void {
    const byDistance = this.selectable()
      .map((group) => ({ group, far: distance(group[0]) }))
      .sort((a, b) => a.far - b.far);
    this.select(byDistance.slice(0, count).map(({ group }) => group));
  }

  /** False when there would be too many; nothing changes then. */
  tick(codes: readonly string[], checked: boolean): boolean {
    const groups = codes
      .map((code) => this.groups.get(code))
      .filter((group) => group && !group[0].DISABLE && !!group[0].CHECKED !== checked);
    const places = new Set(groups as ReachableStation[][]);
    if (checked && this.selected().length + places.size > CommonConstants.ekiMax) return false;
    places.forEach((group) => mark(group, { CHECKED: checked, HIDDEN: false }));
    this.update();
    return true;
  }

  private select(chosen: ReachableStation[][]): void {
    const isCrowded = this.groups.size >= crowded;
    for (const group of this.groups.values()) {
      const CHECKED = chosen.includes(group);
      mark(group, { CHECKED, HIDDEN: isCrowded && group.length < 3 && !CHECKED });
    }
    this.update();
  }

  private update(): void {
    this.list.update((lines) =>
      lines.map((line) => {
        const choosable = line.EKI.filter(({ DISABLE }) => !DISABLE);
        return Object.assign(line, {
          DISABLE: !choosable.length,
          CHECKED: choosable.every(({ CHECKED }) => CHECKED),
          SELECTED: line.EKI.some(({ CHECKED }) => CHECKED),
        });
      }),
    );
  }
}

const mark = (group: ReachableStation[], marks: Partial<ReachableStation>) =>
  group.forEach((station) => Object.assign(station, marks));

const toBox = (station: ReachableStation): CheckMarkerItem => ({
  lat: Number(station.VAL_AVERAGE_LAT),
  lng: Number(station.VAL_AVERAGE_LON),
  config: {
    type: 'eki',
    code: station.VALKEN_CD,
    name: station.NAME,
    ken_cd: null,
    ensen_cd: station.ENSEN_CD,
    checked: !!station.CHECKED,
    disable: station.DISABLE,
    hidden: station.HIDDEN,
  },
});
