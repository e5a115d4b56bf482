/*
 * Asks for the match rates and the comparison table once the page's property has loaded, and
 * offers both as signals. The two requests run on separate subscriptions, so neither waits for the
 * other. Requests, results and failures pass through the store under the stackId of the page's
 * DetailRoom, which keeps detail pages apart.
 */
import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { filter, mergeMap, switchMap } from 'rxjs';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import {
  LoadComparisonTable,
  LoadConcordanceRate,
  LoadedFailedBukkenKodawari,
  LoadedFailedComparisonTable,
  LoadedFailedConcordanceRate,
} from '../bukken-detail/bukken-detail.actions';
import { BukkenDetailSelectors } from '../bukken-detail/bukken-detail.selectors';
import { ComparisonRequests } from '../comparison/comparison-requests.service';
import { DetailRoom } from './detail-room.service';

/** How well the page's property matches the plans of the user and the partner. */
@Injectable()
export class RoomMatch {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);
  private readonly requests = inject(ComparisonRequests);
  private readonly stackId = inject(DetailRoom).stackId;
  /**
   * Stands before the signals below because fields are initialised in order and their selectors
   * need it.
   */
  private readonly entry = { id: this.stackId };

  /**
   * DetailTabs reads this when it counts a view and sends whatever has come by then.
   */
  readonly rates = this.store.selectSignal(
    BukkenDetailSelectors.getConcordanceRateInfo(this.entry),
  );
  readonly table = this.store.selectSignal(
    BukkenDetailSelectors.getComparisonTableInfo(this.entry),
  );
  /** Whether what is missing will not come. */
  readonly hasFailed = signal(false);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  constructor() {
    // Listens before anything is asked for, so even an immediate failure is noticed. One failure
    // of the three kinds is enough, and this class never takes it back.
    inject(Actions)
      .pipe(
        ofType(
          LoadedFailedConcordanceRate,
          LoadedFailedComparisonTable,
          LoadedFailedBukkenKodawari,
        ),
        filter(({ payload }) => payload.stackId === this.stackId),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.hasFailed.set(true));
    const { stackId } = this;
    const loaded$ = inject(DetailRoom).whenLoaded();
    // The failed action made here carries this page's stackId. Once dispatched it passes the
    // filter above and sets hasFailed, just like a failure reported from elsewhere.
    loaded$
      .pipe(
        // The phone may fail to read a drawn area.
        mergeMap(
          injectGuarded()(
            ({ room, plan }) => this.askForRates(room, plan),
            () => LoadedFailedConcordanceRate({ payload: { stackId } }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((action) => this.store.dispatch(action));
    // The stream of the room ends by itself, but the requests made from it may come later; the
    // operator after switchMap ends those with the page.
    loaded$
      .pipe(
        switchMap(({ room, plan }) => this.requests.of(room, plan)),
        takeUntilDestroyed(),
      )
      .subscribe((request) =>
        this.store.dispatch(LoadComparisonTable({ payload: { stackId, ...request } })),
      );
  }

  /**
   * Returns the action instead of dispatching it, so that nothing is sent if the page is destroyed
   * during the wait.
   */
  private async askForRates(room: PropertyDetailModel, plan: SearchPlan): Promise<Action> {
    const inputs = await this.inputs.createApiModelBySearch(plan);
    // The user and the couple are read after the wait, so they are the ones current when the
    // request is made.
    const ids = {
      bukkenId: room.bukkenCd ?? '',
      uuid: this.user().UUID,
      coupleId: this.coupleId(),
    };
    return LoadConcordanceRate({ payload: { stackId: this.stackId, ...inputs, ids } });
  }
}
