/*
 * Writes answers into a plan's `joken`, a pair of basic condition groups and preferences, by
 * running one of the two rule tables over it. The items are edited in place and nothing is
 * returned, so every holder of the plan sees the change. An update does not reset first: what no
 * matching rule names keeps its former value.
 */
import { Injectable } from '@angular/core';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { Joken, SearchPlan } from '@app/core/model/search-plan';
import {
  type BasicSelection,
  type JokenRule,
  societyJokenRules,
  studentJokenRules,
  unansweredJoken,
} from './joken-rules';
import type { PlanCheckState } from './plan-check.reducer';

const { need, possible, either } = PlanConditionConstants;

/** Turns the questionnaire's answers into conditions, in the plan's own record. */
@Injectable({ providedIn: 'root' })
export class PlanCheckJokenService {
  updateSocistyJoken(state: PlanCheckState): void {
    this.applyRules(state, societyJokenRules);
  }

  updateStudentJoken(state: PlanCheckState): void {
    this.applyRules(state, studentJokenRules);
  }

  /** Takes back what an earlier run or the user has set, so that the answers alone count. */
  resetJoken({ joken }: SearchPlan): void {
    if (!joken) return;
    joken[1].forEach((item) => (item.SELECTED = either));
    this.setBasicJoken(joken, unansweredJoken);
  }

  private applyRules({ appSearch, planningCheck }: PlanCheckState, rules: readonly JokenRule[]) {
    const joken = appSearch?.joken;
    if (!joken) return;
    // The filter keeps the table's order, on which the last word of later rules rests.
    for (const rule of rules.filter(({ when }) => when(planningCheck))) {
      this.setBasicJoken(joken, rule.basic);
      this.setKodawariJoken(joken, rule.need, need);
      this.setKodawariJoken(joken, rule.possible, possible);
      this.setKodawariJoken(joken, rule.either, either);
    }
  }

  private setBasicJoken([groups]: Joken, selection: BasicSelection = {}): void {
    for (const group of groups) {
      const codes = selection[group.NAME[0]];
      if (codes) {
        group.ITEM_LIST[0].ITEM.forEach((item) => {
          // Writes both ways, so the old choice goes: with `['kt071']` for MENSEKITO, kt071
          // becomes 1 and kt087 falls to 0.
          item.SELECTED[0] = codes.includes(item.CD[0]) ? 1 : 0;
        });
      }
    }
  }

  private setKodawariJoken([, preferences]: Joken, codes: readonly string[] = [], value: number) {
    for (const item of preferences) {
      if (codes.includes(item.CD[0])) item.SELECTED = value;
    }
  }
}
