import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BukkenListConstants, type BukkenListSortKey } from '@app/core/constants/property-list';
import type { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { SearchService } from '@app/state/plan/search.service';
import { Store } from '@ngrx/store';
import { EMPTY, filter, firstValueFrom, Subject, switchMap } from 'rxjs';
import { GetedFailRoomList, GetRoomList, ResetRoomList } from './room-list.actions';
import { getCoupleRoomList } from './room-list.selectors';

/** Asks for the rooms of the selected plan page by page, on behalf of one list page. */
@Injectable()
export class RoomListLoader {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);
  private readonly searchService = inject(SearchService);
  private readonly list = this.store.selectSignal(getCoupleRoomList);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);

  /** What kind of area the plan has, or "None"; null until the first request. */
  type: string | null = null;
  /** How long the list was when a page was last asked for: it must grow before the next one. */
  private bukkenListCount: number | 'None' = 0;
  /** What `newFlg` the next request has; null calls off the one that is being put together. */
  private readonly requests = new Subject<boolean | null>();

  constructor() {
    const createRequest = injectGuarded()(
      async (newFlg: boolean) => GetRoomList({ payload: await this.createQuery(newFlg) }),
      () => GetedFailRoomList(),
    );
    this.requests
      .pipe(
        // A request for another plan must not be overtaken by one that takes longer to put together.
        switchMap((newFlg) => (newFlg === null ? EMPTY : createRequest(newFlg))),
        takeUntilDestroyed(inject(DestroyRef)),
      )
      .subscribe((action) => this.store.dispatch(action));
  }

  /** The order that the user chose, or the default one. */
  get sort() {
    const stored = this.flag()?.common.bukkenListSort as BukkenListSortKey | null | undefined;
    return BukkenListConstants.sort[stored || 'gattidoAsc'];
  }

  /** Asks for the first page or for the next one. */
  loadBukken({ newFlg }: { newFlg: boolean }): void {
    const count = this.list().roomMain.roomList.length || 'None';
    if (count === this.bukkenListCount) return;
    this.bukkenListCount = count;
    this.type = this.searchService.getType(this.plan());
    this.requests.next(this.type === 'None' ? null : newFlg);
  }

  /** Begins a new list. */
  restart(): void {
    this.bukkenListCount = 0;
    this.store.dispatch(ResetRoomList());
    this.loadBukken({ newFlg: true });
  }

  /** While the mode is paired, each page is compared with the partner's plan as it is then. */
  private async createQuery(newFlg: boolean) {
    const search = this.plan();
    const uuid = this.user().UUID;
    const inputs = await this.inputs.createApiModelBySearch(search, this.sort.code);
    const coupling = await firstValueFrom(
      this.store.select(CouplingSelectors.getCouplingData({ appType: appType as AppType })),
    );
    const isPaired = coupling?.status === CouplingStatus.PAIRED;
    return {
      ...(await this.inputs.retAddSpaceKihonData(inputs, search)),
      newFlg,
      uuid,
      search,
      coupleId: coupling?.id,
      partnerSearch: isPaired ? await this.getPartnerSearch(uuid, coupling.id!) : null,
    };
  }

  private async getPartnerSearch(uid: string, coupleId: string): Promise<SearchPlan | null> {
    this.store.dispatch(GetPartnerSearch({ payload: { uid, coupleId } }));
    const { partnerSearch } = await firstValueFrom(
      this.store.select(getAppSearch).pipe(filter((state) => !state.partnerSearchLoading)),
    );
    return partnerSearch;
  }
}
