/*
 * Answers the save and load requests from local storage. Saving passes the items from the payload
 * to the storage and then reports completion; loading sends what the storage holds on to the
 * reducer by way of an action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import {
  type ContentsModel,
  LoadedLifeSimulationData,
  LoadLifeSimulationData,
  SavedLifeSimulationData,
  SaveLifeSimulationData,
} from './life-simulation.actions';

/** Keeps the budget simulator's items on the device, one record for all modes. */
@Injectable()
export class LifeSimulationEffects {
  private readonly actions$ = inject(Actions);
  private readonly storage = inject(LocalStorageService);

  readonly saveLifeData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveLifeSimulationData),
      map(({ payload }) => {
        // Writing comes before the answer, so a write that throws is never reported as saved.
        this.storage.setContents({ LIFE_SIMULATION_ITEMS: payload.lifeSimulationItems });
        return SavedLifeSimulationData();
      }),
    ),
  );

  readonly loadLifeData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoadLifeSimulationData),
      map(() => {
        // The type argument is a claim and no check: it's gone at run time, and a damaged record
        // passes through as it is.
        const contentsModel = this.storage.getContents<ContentsModel>();
        return LoadedLifeSimulationData({ payload: { contentsModel } });
      }),
    ),
  );
}
