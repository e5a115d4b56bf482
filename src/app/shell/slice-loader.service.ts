import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { Actions, provideEffects } from '@ngrx/effects';
import {
  type Action,
  type ActionReducer,
  createAction,
  props,
  ReducerManager,
  ScannedActionsSubject,
  Store,
} from '@ngrx/store';
import { mergeMap } from 'rxjs';
import { AppActionTypes } from '@app/state/app/app.actions';

/** Gives the late slices all that has happened before they came. */
const CatchUp = createAction('[App] Catch Up', props<{ payload: { earlier: Action[] } }>());

const unfold = (action: Action): Action[] =>
  action.type === CatchUp.type ? (action as ReturnType<typeof CatchUp>).payload.earlier : [action];

const catchingUp =
  (reducer: ActionReducer<unknown>): ActionReducer<unknown> =>
  (state, action) =>
    unfold(action).reduce(reducer, state);

/**
 * Brings the slices that no first page needs. Whoever speaks to them needn't know whether they are
 * there: on a slow phone the side menu may ask for inquiries before that slice can answer.
 */
@Injectable({ providedIn: 'root' })
export class SliceLoaderService {
  private readonly store = inject(Store);
  private readonly reducers = inject(ReducerManager);
  private readonly injector = inject(EnvironmentInjector);
  private earlier: Action[] = [];
  private readonly listening = inject(Actions).subscribe((action) => {
    if (action.type === AppActionTypes.ResetStoreAction) this.earlier = [];
    else this.earlier.push(action);
  });
  private loaded?: Promise<void>;

  load(): Promise<void> {
    this.loaded ??= this.addSlices().catch((error) => {
      this.loaded = undefined; // The next page that needs them tries again.
      throw error;
    });
    return this.loaded;
  }

  private async addSlices(): Promise<void> {
    const { effects, reducers } = await import('./late-slices');
    const slices = Object.entries(reducers) as [string, ActionReducer<unknown>][];
    this.reducers.addReducers(
      Object.fromEntries(slices.map(([key, reducer]) => [key, catchingUp(reducer)])),
    );
    createEnvironmentInjector(
      [
        {
          provide: Actions,
          useFactory: () => new Actions(inject(ScannedActionsSubject).pipe(mergeMap(unfold))),
        },
        provideEffects(effects),
      ],
      this.injector,
    );
    this.listening.unsubscribe();
    this.store.dispatch(CatchUp({ payload: { earlier: this.earlier } }));
    this.earlier = [];
  }
}
