import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { type PlanSection, planSections } from '@app/core/constants/plan-display';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** With which page a section of a new plan begins. */
const firstPageOf = (section: PlanSection, mode: AppMode) => {
  if (section === 'price') return 'PlanRentSettingComponent';
  if (section === 'area')
    return mode === AppType.Student ? 'TrafficMenuComponent' : 'AreaSettingComponent';
  return mode === AppType.Couple ? 'PlanConditionSettingComponent' : 'PlanningSelectComponent';
};

/** The section that follows in a new plan; nothing after the last one. */
export const nextStep = (mode: AppMode, section: PlanSection): PlanSection | undefined =>
  planSections[mode][planSections[mode].indexOf(section) + 1];

/** Leads on from the pages that set a section of a plan, be the plan new or not. */
@Injectable({ providedIn: 'root' })
export class PlanStepsService {
  private readonly isNewPlan = inject(Store).selectSignal(AppSearchSelectors.getNewPlanFlg);
  private readonly navigators = inject(NavigatorService);

  /**
   * Ends the section on this page. `save` is told whether the plan is complete: only then it is
   * stored and uploaded. A new plan goes on to its next section, and home after the last; an edited
   * one returns to where its editing began.
   */
  finish(page: BaseComponent, section: PlanSection, save: (isComplete: boolean) => void): void {
    const mode = appType as AppMode;
    const isNew = this.isNewPlan();
    const next = isNew ? nextStep(mode, section) : undefined;
    save(!next);
    if (next) page.push(firstPageOf(next, mode));
    else if (isNew) page.resetToPage('MyPageComponent');
    else this.navigators.redirectAfterEditPlanInfo();
  }
}
