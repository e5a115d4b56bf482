/*
 * Supplies the building list's own part of the loading that PlanListLoader runs. It builds the
 * action that asks for a page, names the action for a failure, and offers the calls to load and to
 * start over.
 */
import { Injectable } from '@angular/core';
import type { Action } from '@ngrx/store';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { PlanListLoader } from '../plan-list-loader';
import { GetBuildList, GetedFailBuildList, ResetBuildList } from './build-list.actions';

@Injectable()
export class BuildListLoader extends PlanListLoader {
  /**
   * The base class sets up store before the fields of this class are initialised, so it can be
   * used here.
   */
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  loadBuildBukken(newFlg: boolean): void {
    this.request(newFlg);
  }

  restart(): void {
    // The old list is cleared before the new one is asked for. The other way round, the reset
    // would come after the new request has begun.
    this.store.dispatch(ResetBuildList());
    this.loadBuildBukken(true);
  }

  /** Conditions without a choice stay empty here, which means the same as all choices. */
  protected async createRequest(newFlg: boolean): Promise<Action> {
    const inputs = await this.inputs.createApiModelBySearch(this.plan(), this.sort.code);
    const who = { uuid: this.user().UUID, coupleId: this.coupleId() };
    // The flag and the ids are spread after the inputs and win over fields of the same name.
    return GetBuildList({ payload: { ...inputs, newFlg, ...who } });
  }

  protected createFailure(): Action {
    return GetedFailBuildList();
  }
}
