import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { deepEqual } from '../ui/dialog/deep-equal';

/**
 * What the plan asks of its rooms beside the area. A new plan gets it on the pages above those for the
 * area, from where the user may come back: rooms that were counted before have to be counted anew. Each
 * page provides its own.
 */
@Injectable()
export class PlanConditions {
  private readonly apiModels = inject(CreateApiModelService);
  private readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);
  private held = this.read();

  get model() {
    return this.held;
  }

  /** Reads them anew, and tells whether they have changed. */
  renew(): boolean {
    const held = this.read();
    if (deepEqual(held, this.held)) return false;
    this.held = held;
    return true;
  }

  private read() {
    return this.apiModels.createJokenModel(this.plan());
  }
}
