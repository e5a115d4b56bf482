/*
 * Gives a plan one search type by testing its areas in a fixed order.
 */
import { Injectable } from '@angular/core';
import { SearchTypeConstants } from '@app/core/constants/search-type';
import { AppType } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';

/** Names the kind of area that a plan has. */
@Injectable({ providedIn: 'root' })
export class SearchService {
  /**
   * The first match wins: a plan with both planFreeWord and planShiku gives type.keyword, and one
   * without areas gives 'None'.
   */
  getType(plan: SearchPlan): string {
    const { type } = SearchTypeConstants;
    if (plan.planFreeWord) return type.keyword;
    if (plan.planRepeatPlace) return appType === AppType.Student ? type.eki : type.repeat;
    if (plan.planShiku) return type.town;
    return plan.planEkiRosen ? type.eki : 'None';
  }
}
