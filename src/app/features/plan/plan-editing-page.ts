import { Directive, ErrorHandler, inject } from '@angular/core';
import { Store, type Action } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import {
  GetLocalStrageSearch,
  LoadAvg,
  LoadAvgFail,
} from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';

/**
 * A page that edits the selected plan. Each change goes into the plan at once, so that the rooms
 * can be counted. How the user leaves the page decides whether the changes are saved, wait for the
 * next step of a new plan, or are dropped.
 */
@Directive()
export abstract class PlanEditingPage extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly navigatorService = inject(NavigatorService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly createApiModel = inject(CreateApiModelService);

  /** The mode in use; it stays the same while the page lives. */
  protected readonly selectedApp = appType;
  protected readonly appTypes = AppType;
  protected readonly search = this.store.selectSignal(AppSearchSelectors.getPlan);
  protected readonly newPlanFlg = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);
  protected readonly roomCount = this.store.selectSignal(AppSearchSelectors.getAvgRoomCount);
  private readonly planUpdateFlg = this.store.selectSignal(AppSearchSelectors.getPlanUpdateFlg);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);

  constructor() {
    super();
    // The plain way back would keep changes that the user gave up, and the next save store them.
    this.takeBackKey(() => this.popPage());
  }

  /** Drops the changes of a saved plan; a new one keeps them for the page before. */
  protected popPage(): void {
    if (!this.planUpdateFlg() && !this.newPlanFlg()) {
      const selectSearchIndex = this.user().PLAN_SELECT_INDEX;
      this.store.dispatch(GetLocalStrageSearch({ payload: { selectSearchIndex } }));
    }
    void this.pop({ animation: 'slide' });
  }

  /** Asks how many rooms match the plan as it stands. */
  protected async createCount(): Promise<Action> {
    try {
      return LoadAvg({ payload: await this.createApiModel.createApiModelBySearch(this.search()) });
    } catch (error) {
      // A drawn area can't be read from the phone's database.
      this.errorHandler.handleError(error);
      return LoadAvgFail({ payload: { connectionError: { offline: false, other: true } } });
    }
  }
}
