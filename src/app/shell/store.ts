import { makeEnvironmentProviders, type Type } from '@angular/core';
import { EFFECTS_ERROR_HANDLER, type EffectsErrorHandler, provideEffects } from '@ngrx/effects';
import { type ActionReducer, provideStore } from '@ngrx/store';
import { catchError } from 'rxjs';
import { TalkEffects } from '@app/features/pairing-talk/talk/talk.effects';
import { TalkReducer } from '@app/features/pairing-talk/talk/talk.reducer';
import { TalkConnectionEffects } from '@app/features/pairing-talk/talk/talk-connection.effects';
import { TalkRoomsEffects } from '@app/features/pairing-talk/talk/talk-rooms.effects';
import { SchoolInfoEffects } from '@app/features/school/info/school-info.effects';
import { SchoolInfoReducer } from '@app/features/school/info/school-info.reducer';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { AppActionTypes } from '@app/state/app/app.actions';
import { AppEffects } from '@app/state/app/app.effects';
import { AppReducer } from '@app/state/app/app.reducer';
import { UserDataEffects } from '@app/state/app/user-data.effects';
import { AppSearchEffects } from '@app/state/app-search/app-search.effects';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { CoupleIdEffects } from '@app/state/coupling/couple-id.effects';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { CouplingChangeEffects } from '@app/state/coupling/coupling-change.effects';
import { CouplingStateEffects } from '@app/state/coupling/coupling-state.effects';
import { PairingNotices } from '@app/state/coupling/pairing-notices';
import { provideSafeReducers } from '@app/state/effects';
import { KivoraInfoEffects } from '@app/state/notices/notices.effects';
import { InfoReducer } from '@app/state/notices/notices.reducer';

/** The slices that the first page reads. Those of all other pages stand in `late-slices.ts`. */
export const reducers = {
  app: AppReducer,
  talk: TalkReducer,
  coupling: CouplingReducer,
  appSearch: AppSearchReducer,
  kivoraInfo: InfoReducer,
  schoolInfo: SchoolInfoReducer,
};

/** The classes that answer the slices' actions with calls and further actions. */
const effects: Type<unknown>[] = [
  AppEffects,
  UserDataEffects,
  AppSearchEffects,
  CouplingStateEffects,
  CouplingChangeEffects,
  CoupleIdEffects,
  KivoraInfoEffects,
  SchoolInfoEffects,
  TalkRoomsEffects,
  TalkEffects,
  TalkConnectionEffects,
];

/** An exception is reported, and the effect goes on with the next action, however many there were. */
const keepListening: EffectsErrorHandler = (effect$, errorHandler) =>
  effect$.pipe(
    catchError((error, again) => {
      errorHandler.handleError(error);
      return again;
    }),
  );

/** A mode always starts from the initial states: nothing of the last one shines through. */
export const ResetStateMetaReducer =
  <State>(reducer: ActionReducer<State>): ActionReducer<State> =>
  (state, action) =>
    reducer(action.type === AppActionTypes.ResetStoreAction ? undefined : state, action);

export const provideAppStore = () =>
  makeEnvironmentProviders([
    provideStore(reducers, {
      metaReducers: [ResetStateMetaReducer],
      // Plan records are edited in place, which frozen ones would answer with an exception.
      runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false },
    }),
    provideSafeReducers(),
    { provide: EFFECTS_ERROR_HANDLER, useValue: keepListening },
    provideEffects(effects),
    { provide: PairingNotices, useExisting: PairingNoticesService },
  ]);
