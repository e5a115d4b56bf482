import { Injectable } from '@angular/core';
import type { ComparisonList } from '@app/core/api/match.service';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { ComparedCondition, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { ComparisonResult, ComparisonRow, ConditionComparison } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';

const { need, possible, comparisonRollNo, requestKensakuList, requestKodawariList } =
  PlanConditionConstants;
const codes = [...requestKensakuList, ...requestKodawariList].map(({ cd }) => cd);

/** What one property makes of the user's conditions and of the partner's. */
export interface ComparedRoom {
  bukkenNo: string;
  comparison: ConditionComparison;
  partnerComparison?: ConditionComparison;
}

/** How much each condition matters to the owner of a plan, by the condition's code. */
type Importance = Partial<Record<string, number>>;

/** Grades how properties meet the conditions of a plan. */
@Injectable({ providedIn: 'root' })
export class ComparisonProcessingService {
  /**
   * Throws when the reply holds no comparison. Without its plan, which may be on its way, the partner's
   * side is left out; null means that there is none.
   */
  comparisonFix(
    search: SearchPlan,
    partnerSearch: SearchPlan | null | undefined,
    { comparisonList }: ComparisonList,
  ): ComparedRoom[] {
    const own = importanceOf(search);
    const partners = partnerSearch === null ? {} : partnerSearch && importanceOf(partnerSearch);
    return comparisonList.map(({ bukkenNo, comparisonTable, partnerComparisonTable }) => ({
      bukkenNo,
      comparison: compare(own, comparisonTable),
      partnerComparison: partners && compare(partners, partnerComparisonTable),
    }));
  }

  favListComparisonFix(
    search: SearchPlan,
    favourites: readonly FavoriteComparisonRow[],
  ): FavoriteComparisonRow[] {
    const importance = importanceOf(search);
    if ([importance['MENSEKIFROM'], importance['MENSEKITO']].includes(need)) {
      importance['MENSEKI'] = need;
    }
    const graded = <Conditions extends Record<string, ComparedCondition>>(conditions: Conditions) =>
      Object.fromEntries(
        Object.entries(conditions).map(([code, condition]) => [
          code,
          { ...condition, FINALLY_RESULT: grade(importance[code], condition.RESULT === '1') },
        ]),
      ) as Conditions;
    return favourites.map((favourite) => ({
      ...favourite,
      BSC_COND: graded(favourite.BSC_COND),
      DTL_COND: graded(favourite.DTL_COND),
    }));
  }
}

/** A plan keeps all choices of a basic condition, so each that it has at all counts as required. */
const importanceOf = ({ joken }: SearchPlan): Importance => {
  const [groups, preferences] = joken ?? [[], []];
  const importance: Importance = Object.fromEntries([
    ...groups.map(({ NAME, ITEM_LIST }) => [NAME[0], ITEM_LIST[0].ITEM.length ? need : 0]),
    ...preferences.map(({ CD, SELECTED }) => [CD[0], SELECTED]),
  ]);
  // The comparison of favourites has its own name for it.
  return { ...importance, STRUCTURE: importance['TATEKOUZOU'] };
};

const grade = (importance: number | undefined, isMet: boolean): ComparisonResult => {
  if (importance === need) return isMet ? comparisonRollNo.needExist : comparisonRollNo.needNon;
  if (importance !== possible) return comparisonRollNo.either;
  return isMet ? comparisonRollNo.possibleExist : comparisonRollNo.possibleNon;
};

const compare = (importance: Importance, rows: readonly ComparisonRow[]): ConditionComparison => {
  const met = new Map(
    rows.map(({ jokenCode, jokenTagName, comparisonResult }) => [
      jokenCode || jokenTagName,
      comparisonResult === 'true',
    ]),
  );
  const comparison: ConditionComparison = Object.fromEntries(
    codes.map((cd) => [cd, { cd, comparisonResult: grade(importance[cd], !!met.get(cd)) }]),
  );
  // The two limits of the floor area are one condition on screen.
  const limits = ['MENSEKIFROM', 'MENSEKITO'].map((cd) => comparison[cd].comparisonResult);
  const { needNon, needExist, either } = comparisonRollNo;
  comparison['MENSEKI'] = {
    cd: 'MENSEKI',
    comparisonResult: [needNon, needExist].find((result) => limits.includes(result)) ?? either,
  };
  return comparison;
};
