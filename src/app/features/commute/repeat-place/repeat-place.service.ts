import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { RangeSearchService } from '@app/core/api/commute.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import type {
  ReachableArea,
  ReachableLine,
  ReachableStation,
  WalkedStation,
} from '@app/core/model/commute';
import type { RepeatInput } from '@app/core/model/request-inputs';
import type { AveragePrice } from '@app/core/model/rooms';
import type { GoalEki, GoalSetting, SearchPlan } from '@app/core/model/search-plan';
import { positionOf } from '@app/core/position';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';

/** A point of a map. */
export interface Point {
  latitude: number;
  longitude: number;
}

export const isTrainGoal = ({ type }: Pick<GoalSetting, 'type'>): boolean => type === 'eki';

/** What the commute screens and the property map work out from goals and from reachable lines. */
@Injectable({ providedIn: 'root' })
export class RepeatPlaceService {
  private readonly rangeSearch = inject(RangeSearchService);
  private readonly averagePrice = inject(GetAveragePriceService);
  private readonly createApiModel = inject(CreateApiModelService);
  private readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);

  /** The rooms within reach of the goals; " - " while none is set. */
  async getRoomCount(goals: GoalSetting[], stations?: GoalEki[]): Promise<string> {
    if (!goals.some(({ term }) => term)) return ' - ';
    if (stations?.length === 0 && goals.some(isTrainGoal)) return '0';
    return String((await this.getAvg(goals, stations)).ROOM_COUNT);
  }

  async getAvg(goals: GoalSetting[], stations?: GoalEki[]): Promise<AveragePrice> {
    const input = this.createRepeatInput(goals, stations);
    if (!input) throw new Error('These goals are not counted by the commute.');
    return firstValueFrom(this.averagePrice.getAvg(input));
  }

  /** The question for the rooms of the selected plan within reach of these goals. */
  createRepeatInput(goals: GoalSetting[], stations?: GoalEki[]): RepeatInput | null {
    return this.createApiModel.createRepeatInputBySearch(this.getSearch(goals, stations));
  }

  /** The selected plan with these goals. Train goals take the given stations, or those they share. */
  getSearch(goals: GoalSetting[], stations?: GoalEki[]): SearchPlan {
    const ekiList = stations ?? this.getSelectableEkiList(goals);
    const goalSettings = goals.map((goal) =>
      isTrainGoal(goal) ? { ...goal, ekiList } : { ...goal },
    );
    return {
      ...this.plan(),
      planEkiRosen: null,
      planShiku: null,
      planFreeWord: null,
      planRepeatPlace: { goalSettings },
    };
  }

  /** The stations of the train goal, or those that both train goals have. */
  getSelectableEkiList(goals: Pick<GoalSetting, 'type' | 'ekiList'>[]): GoalEki[] {
    const trainGoals = goals.filter(isTrainGoal);
    const stations = trainGoals.flatMap(({ ekiList }) => ekiList);
    if (trainGoals.length < 2) return stations;
    const met = new Set<string>();
    return stations.filter(({ ensenCd, ekiCd }) => {
      const key = `${ensenCd} ${ekiCd}`;
      const isShared = met.has(key);
      met.add(key);
      return isShared;
    });
  }

  /** What each goal reaches without a train, asked one after another. */
  async getRangeList(goals: GoalSetting[]): Promise<ReachableArea[]> {
    const areas: ReachableArea[] = [];
    for (const goal of goals) {
      if (goal.type && !isTrainGoal(goal)) {
        areas.push(await firstValueFrom(this.rangeSearch.getService(goal)));
      }
    }
    return areas;
  }

  /**
   * Merges the replies for one goal, one for each of its own stations, into one list of lines. The
   * records stay the same ones; each station learns by which of the goal's stations it is reached.
   */
  getEnsenList(replies: ReachableLine[][]): ReachableLine[] {
    const lines = new Map<string, ReachableLine>();
    const stations = new Map<string, ReachableStation>();
    replies.forEach((reply, goalNo) => {
      for (const line of reply) {
        const taken = lines.get(line.CODE) ?? line;
        lines.set(line.CODE, taken);
        for (const station of line.EKI) {
          const key = `${line.CODE} ${station.CODE}`;
          const known = stations.get(key);
          if (known) {
            known.GoalNoList!.push(goalNo);
            continue;
          }
          stations.set(key, station);
          Object.assign(station, { HIDDEN: false, DISABLE: false, GoalNoList: [goalNo] });
          if (taken !== line) taken.EKI.push(station);
        }
      }
    });
    return [...lines.values()];
  }

  /** The middle of some points. */
  getAvgLocation(points: Point[]): Point | null {
    if (!points.length) return null;
    const mean = (values: number[]) => values.reduce((sum, value) => sum + value) / values.length;
    return {
      latitude: mean(points.map(({ latitude }) => Number(latitude))),
      longitude: mean(points.map(({ longitude }) => Number(longitude))),
    };
  }

  /** Where an area's outline, the goals' places or the lines' stations lie, as far as it is known. */
  getLocationList(list: ReachableArea | GoalSetting[] | ReachableLine[]): Point[] {
    return list.flatMap((entry, index) => {
      if ('ITEMS' in entry) {
        // Only the first outline counts.
        return index
          ? []
          : entry.ITEMS.flatMap(({ COORD: [{ LAT, LON }] }) => pointAt(LAT[0], LON[0]));
      }
      if ('EKI' in entry) {
        return entry.EKI.flatMap((eki) => pointAt(eki.VAL_AVERAGE_LAT, eki.VAL_AVERAGE_LON));
      }
      return pointAt(entry.place?.LAT, entry.place?.LON);
    });
  }

  getStationList(walkTime: string, station: GoalEki): WalkedStation {
    return {
      KEN_CD: null,
      ENSEN_CD: station.ensenCd,
      ENSEN_NM: station.ensenNm,
      VALKEN_CD: station.valkenCd,
      KEN_ENSENEKI_CD: station.ekiCd,
      EKI_NM: station.ekiName,
      WALK_TIME: walkTime,
      CHECKED: true,
    };
  }

  /** Leaves only the given stations of the lines to be chosen. */
  updUnionTensenDisable(stations: GoalEki[], lines: ReachableLine[]): void {
    const choosable = new Set(stations.map(({ valkenCd }) => valkenCd));
    for (const station of lines.flatMap(({ EKI }) => EKI)) {
      station.DISABLE = !choosable.has(station.VALKEN_CD);
    }
  }

  /** The stations that two lists of lines have in common. */
  getIntersectionEkiInfoList(lines0: ReachableLine[], lines1: ReachableLine[]): GoalEki[] {
    return this.getSelectableEkiList(
      [lines0, lines1].map((lines) => ({
        type: 'eki' as const,
        ekiList: this.cvtEkiInfoFromTensen(lines, true),
      })),
    );
  }

  /** The ticked stations of the lines, or all, as goals keep them. */
  cvtEkiInfoFromTensen(lines: ReachableLine[], all: boolean): GoalEki[] {
    return lines.flatMap((line) =>
      line.EKI.filter(({ CHECKED }) => all || CHECKED).map((station) => ({
        valkenCd: station.VALKEN_CD,
        ekiCd: station.CODE,
        ekiName: station.NAME,
        ensenCd: line.CODE,
        ensenNm: line.NAME,
      })),
    );
  }

  /** Tells which of several near points is the nearest; in degrees of latitude. */
  getDistance(lat1: number, lon1: number, lat2: number | string, lon2: number | string): number {
    const narrowing = Math.cos((lat1 * Math.PI) / 180);
    return Math.hypot(Number(lat2) - lat1, (Number(lon2) - lon1) * narrowing);
  }
}

const pointAt = (...degrees: Parameters<typeof positionOf>): Point[] => {
  const position = positionOf(...degrees);
  return position ? [{ latitude: position.lat, longitude: position.lng }] : [];
};
