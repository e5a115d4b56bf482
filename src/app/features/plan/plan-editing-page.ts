import { Directive, ErrorHandler, inject } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { distinctUntilChanged, filter, map, skip, takeUntil } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { EditPlan, LoadAvg, LoadAvgFail } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';

/**
 * A page that edits the selected plan. Each change goes into a copy, by which the rooms are counted.
 * Only the page's own way on brings it into the plan; every other way to leave the page drops it,
 * be it the back key, a link or the menu. A new plan is edited itself and keeps what was chosen.
 */
@Directive()
export abstract class PlanEditingPage extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly steps = inject(PlanStepsService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly createApiModel = inject(CreateApiModelService);

  /** The mode in use; it stays the same while the page lives. */
  protected readonly selectedApp = appType;
  protected readonly appTypes = AppType;
  protected readonly search = this.store.selectSignal(AppSearchSelectors.getEditedPlan);
  protected readonly newPlanFlg = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);
  protected readonly roomCount = this.store.selectSignal(AppSearchSelectors.getAvgRoomCount);

  constructor() {
    super();
    this.store
      .select(AppSearchSelectors.getPlan)
      .pipe(
        map(({ id }) => id),
        distinctUntilChanged(),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.store.dispatch(EditPlan()));
    // The last count was for an edit that has been dropped, or for another page.
    this.onResume$
      .pipe(
        skip(1),
        filter(() => !this.newPlanFlg()),
      )
      .subscribe(() => this.countRooms());
    // On the first page of a mode the key would ask to leave the app.
    this.takeBackKey(() => this.popPage());
  }

  override onHidden(): void {
    this.store.dispatch(EditPlan());
  }

  protected popPage(): void {
    void this.pop({ animation: 'slide' });
  }

  protected abstract countRooms(): void;

  /** Asks how many rooms match the plan as it stands. */
  protected async createCount(): Promise<Action> {
    try {
      return LoadAvg({ payload: await this.createApiModel.createApiModelBySearch(this.search()) });
    } catch (error) {
      // A drawn area can't be read from the phone's database.
      this.errorHandler.handleError(error);
      return LoadAvgFail();
    }
  }
}
