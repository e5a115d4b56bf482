import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { Store } from '@ngrx/store';
import { EMPTY, Subject, switchMap } from 'rxjs';
import { BuildListLoader } from '../build-list/build-list-loader';
import {
  ClearBukkenListMap,
  GetedFailMarkerBukkenList,
  GetedFailRoomAggregateMapList,
  GetMarkerBukkenList,
  GetRoomAggregateMapList,
} from './app-map-list.actions';

/** Asks for what the map of the plan's rooms shows. */
@Injectable()
export class MapListLoader {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);
  private readonly list = inject(BuildListLoader);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  private readonly iconRequests = new Subject<void>();
  /** The ids of the tapped icons. */
  private readonly taps = new Subject<readonly string[]>();

  constructor() {
    const guarded = injectGuarded();
    this.iconRequests
      .pipe(
        switchMap(
          guarded(
            async () => GetMarkerBukkenList({ payload: await this.createInputs() }),
            () => GetedFailMarkerBukkenList(),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((action) => this.store.dispatch(action));

    const createRequest = guarded(
      async (ids: readonly string[]) => {
        const who = { uuid: this.user().UUID, coupleId: this.coupleId() };
        const payload = { ...(await this.createInputs()), ...who, mapiconId: ids.join(',') };
        return GetRoomAggregateMapList({ payload });
      },
      () => GetedFailRoomAggregateMapList(),
    );
    this.taps
      .pipe(
        switchMap((ids) => (ids.length ? createRequest(ids) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((action) => this.store.dispatch(action));
  }

  loadIcons(): void {
    this.iconRequests.next();
  }

  /** Drops the rooms that are shown and asks for those behind the icons, if there are any. */
  loadRooms(ids: readonly string[]): void {
    this.store.dispatch(ClearBukkenListMap());
    this.taps.next(ids);
  }

  private createInputs() {
    return this.inputs.createApiModelBySearch(this.plan(), this.list.sort.code);
  }
}
