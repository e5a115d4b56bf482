import { Injectable } from '@angular/core';
import type { Action } from '@ngrx/store';
import { CouplingStatus } from '@app/core/model/coupling';
import { GetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { PlanListLoader } from '../plan-list-loader';
import { GetedFailRoomList, GetRoomList, ResetRoomList } from './room-list.actions';
import { getCoupleRoomList } from './room-list.selectors';

@Injectable()
export class RoomListLoader extends PlanListLoader {
  private readonly list = this.store.selectSignal(getCoupleRoomList);
  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  /** How long the list was when a page was last asked for: it must grow before the next one. */
  private bukkenListCount: number | 'None' = 0;

  loadBukken({ newFlg }: { newFlg: boolean }): void {
    const count = this.list().roomMain.roomList.length || 'None';
    if (count === this.bukkenListCount) return;
    this.bukkenListCount = count;
    this.request(newFlg);
  }

  /** Asks again for the page that failed. */
  retry(): void {
    const newFlg = !this.list().roomMain.roomList.length;
    this.bukkenListCount = 0;
    this.loadBukken({ newFlg });
  }

  restart(): void {
    this.bukkenListCount = 0;
    this.store.dispatch(ResetRoomList());
    this.loadBukken({ newFlg: true });
  }

  /**
   * While the mode is paired, each page is compared with the partner's plan as it is then. After a start
   * the server may have yet to tell whether it is; it gives a plan only if so. The rooms don't wait for it.
   */
  protected async createRequest(newFlg: boolean): Promise<Action> {
    const search = this.plan();
    const uuid = this.user().UUID;
    const inputs = await this.inputs.createApiModelBySearch(search, this.sort.code);
    const coupleId = this.coupleId();
    const coupling = this.coupling();
    const mayBePaired = coupleId && (!coupling || coupling.status === CouplingStatus.PAIRED);
    const spacedInputs = await this.inputs.retAddSpaceKihonData(inputs, search);
    if (mayBePaired) this.store.dispatch(GetPartnerSearch({ payload: { uid: uuid, coupleId } }));
    return GetRoomList({
      payload: { ...spacedInputs, newFlg, uuid, search, coupleId, hasPartner: !!mayBePaired },
    });
  }

  protected createFailure(): Action {
    return GetedFailRoomList();
  }
}
