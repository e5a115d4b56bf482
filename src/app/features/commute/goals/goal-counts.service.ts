import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import type { ReachableLine } from '@app/core/model/commute';
import type { GoalEki, GoalSetting } from '@app/core/model/search-plan';
import { deepEqual } from '@app/shared/ui/dialog/deep-equal';
import {
  GetAveragePriceRepeatPlaceService,
  GetSchoolTravelTimeStation,
  GetStationWithinTime,
  InitApiCallInfo,
  SetStationWithinTimeMerge,
} from '../repeat-place/repeat-place.actions';
import type { CoupleRepeatPlaceState } from '../repeat-place/repeat-place.reducer';
import { isTrainGoal, RepeatPlaceService } from '../repeat-place/repeat-place.service';
import { joinLines } from './join-lines';

/** The count for all goals together. */
const union = 2;

const noLines: ReachableLine[] = [];

/**
 * Counts the rooms within reach of each goal and of all. The slice gathers the replies; this tells
 * what can be asked next, and asks nothing twice. A page provides it and hands it each state.
 */
@Injectable()
export class GoalCounts {
  private readonly store = inject(Store);
  private readonly repeatPlace = inject(RepeatPlaceService);

  /** The lines of all train goals, on which only stations that all of them allow can be chosen. */
  readonly unionRoomEnsenList = signal<ReachableLine[]>([]);

  private goals: readonly GoalSetting[] = [];
  private merged: unknown[] = [];
  private counted: unknown[] = [];
  private together: unknown[] = [];

  /** Asks for everything anew, and forgets what was asked before, also by earlier pages. */
  start(): void {
    this.goals = [];
    this.together = [];
    this.store.dispatch(InitApiCallInfo({ payload: { index: union } }));
  }

  follow(state: CoupleRepeatPlaceState): void {
    const { goalSettingsList: goals } = state;
    const replies = [state.firstEnsenList, state.secondEnsenList];
    // A goal that was just cleared has its lines still.
    const lines = [state.firstMergeEnsenList, state.secondMergeEnsenList].map((list, index) =>
      goals[index] && isTrainGoal(goals[index]) ? list : noLines,
    );
    // First of all: each question changes the state, which may come back here at once.
    const asked = this.goals;
    this.goals = goals;
    goals.forEach((goal, index) => {
      // The other goal's rooms don't change with this one.
      if (!deepEqual(goal, asked[index])) this.ask(goal, index);
      else if (isTrainGoal(goal)) {
        this.merge(goal, replies[index], index);
        this.countStations(goal, lines[index], index);
      }
    });
    this.countTogether(goals, lines);
  }

  private ask(goal: GoalSetting, index: number): void {
    this.store.dispatch(InitApiCallInfo({ payload: { index } }));
    if (!goal.type) return;
    if (!isTrainGoal(goal)) {
      this.count([goal], index);
      return;
    }
    const repeatInput = this.repeatPlace.createRepeatInput([goal]);
    const { LAT: lat = '', LON: lon = '' } = goal.place ?? {};
    for (const ekiInfo of goal.goalEkiList ?? []) {
      const valkenCd = ekiInfo.valkenCd ?? '';
      if (repeatInput) {
        this.store.dispatch(
          GetStationWithinTime({ payload: { valkenCd, goalSettings: goal, repeatInput, index } }),
        );
      }
      this.store.dispatch(
        GetSchoolTravelTimeStation({ payload: { lat, lon, mode: 'walking', index, ekiInfo } }),
      );
    }
  }

  /** Once every station near the goal has been answered for. */
  private merge(
    { goalEkiList = [] }: GoalSetting,
    replies: ReachableLine[][],
    index: number,
  ): void {
    if (!replies.length || replies.length < goalEkiList.length) return;
    if (replies === this.merged[index]) return;
    this.merged[index] = replies;
    const ensenList = this.repeatPlace.getEnsenList(replies);
    this.store.dispatch(SetStationWithinTimeMerge({ payload: { ensenList, index } }));
  }

  private countStations(goal: GoalSetting, lines: ReachableLine[], index: number): void {
    if (!lines.length || lines === this.counted[index]) return;
    this.counted[index] = lines;
    this.count([goal], index, this.repeatPlace.cvtEkiInfoFromTensen(lines, true));
  }

  /** As soon as the stations of all train goals are known. */
  private countTogether(goals: readonly GoalSetting[], lines: ReachableLine[][]): void {
    const known = [...goals, ...lines];
    const isUnchanged = known.every((each, index) => each === this.together[index]);
    if (isUnchanged || !goals.some(({ type }) => type)) return;
    if (goals.some((goal, index) => isTrainGoal(goal) && !lines[index].length)) return;
    this.together = known;
    this.count([...goals], union, this.getIntersectionStations(goals, lines));
  }

  private getIntersectionStations(
    goals: readonly GoalSetting[],
    lines: ReachableLine[][],
  ): GoalEki[] {
    const trainGoals = goals.filter(isTrainGoal).length;
    const joined = joinLines(lines.flat());
    this.unionRoomEnsenList.set(joined);
    if (trainGoals < 2) return this.repeatPlace.cvtEkiInfoFromTensen(joined, true);
    const shared = this.repeatPlace.getIntersectionEkiInfoList(lines[0], lines[1]);
    this.repeatPlace.updUnionTensenDisable(shared, joined);
    return shared;
  }

  private count(goals: GoalSetting[], index: number, stations?: GoalEki[]): void {
    const repeatInput = this.repeatPlace.createRepeatInput(goals, stations);
    if (!repeatInput) return;
    this.store.dispatch(GetAveragePriceRepeatPlaceService({ payload: { repeatInput, index } }));
  }
}
