/*
 * Builds the payload of one page request from the search plan, the sort code, the user and the
 * coupling. The steps run one after another; for a paired coupling the partner's plan is asked for
 * through the store and awaited there too, so the caller gets the query only once it is complete.
 */
import { inject, Injectable } from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import type { RoomListQuery } from './room-list.actions';

/** Puts together what a page of a plan's rooms is asked for with. */
@Injectable({ providedIn: 'root' })
export class RoomListQueryService {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);

  /** While the mode is paired, each page is compared with the partner's plan as it is then. */
  async create(search: SearchPlan, sortCode: string, newFlg: boolean): Promise<RoomListQuery> {
    const mode = { appType: appType as AppType };
    const uuid = this.user().UUID;
    const inputs = await this.inputs.createApiModelBySearch(search, sortCode);
    const coupling = await firstValueFrom(
      this.store.select(CouplingSelectors.getCouplingData(mode)),
    );
    // The properties are worked out in order, so the partner's plan is asked for after the inputs
    // are ready. Without a coupling, `coupleId` is undefined and `partnerSearch` null.
    return {
      ...(await this.inputs.retAddSpaceKihonData(inputs, search)),
      newFlg,
      uuid,
      search,
      coupleId: coupling?.id,
      partnerSearch:
        coupling?.status === CouplingStatus.PAIRED
          ? await this.getPartnerSearch(uuid, coupling.id!)
          : null,
    };
  }

  /**
   * The dispatch has to come before the wait: the first state that isn't loading ends it, so with
   * the flag not yet raised an earlier plan would be returned.
   */
  private async getPartnerSearch(uid: string, coupleId: string): Promise<SearchPlan | null> {
    this.store.dispatch(GetPartnerSearch({ payload: { uid, coupleId } }));
    const { partnerSearch } = await firstValueFrom(
      this.store.select(getAppSearch).pipe(filter((state) => !state.partnerSearchLoading)),
    );
    return partnerSearch;
  }
}
