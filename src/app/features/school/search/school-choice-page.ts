import { Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import type { PlanSchoolInfo } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { AddSchool } from '@app/state/app-search/app-search.actions';

/** A page on which a student decides where the new plan starts from. */
@Directive()
export abstract class SchoolChoicePage extends BaseComponent {
  protected readonly store = inject(Store);

  /** The plan is saved later, when it is complete. */
  protected decide(schoolInfo: PlanSchoolInfo): void {
    this.store.dispatch(AddSchool({ payload: { schoolInfo } }));
    this.push('PlanningSelectComponent', { animation: 'slide' });
  }
}
