/*
 * Copies couple ids from pairing actions into the user record, one id per mode, by dispatching
 * UpdateUserInfo. Successful pairing actions set the id and a deletion clears it. Recovery takes
 * two steps: the server is first asked for the id of each wanted mode, and a later action adopts
 * the id that the coupling state holds by then.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, filter, forkJoin, map, mergeMap, switchMap } from 'rxjs';
import { GetCoupleIdService } from '@app/core/api/pairing.service';
import type { AppMode } from '@app/core/model/app-type';
import { UpdateUserInfo } from '../app/app.actions';
import { AppSelectors } from '../app/app.selectors';
import { injectEffectOf, injectGuarded } from '../effects';
import * as CouplingActions from './coupling.actions';
import { CouplingSelectors } from './coupling.selectors';

/**
 * Keeps the couple ids in the user's stored record: with them the pairings are read again after the
 * next start. A record that has lost one can ask the server for it.
 */
@Injectable()
export class CoupleIdEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly effectOf = injectEffectOf();
  private readonly guarded = injectGuarded();
  private readonly coupleIds = inject(GetCoupleIdService);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly couplings = this.store.selectSignal(CouplingSelectors.getCouplings);

  /**
   * Answers without an id are passed over, and so are those that name the id already kept. Reading
   * an unchanged pairing again therefore doesn't write the user record each time.
   */
  readonly updateCoupleId$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        CouplingActions.UpdateCouplingSuccessAction,
        CouplingActions.GetCouplingStateSuccessAction,
        CouplingActions.RequestCouplingSuccessAction,
      ),
      filter(({ payload: { appType, id } }) => !!id && this.user().COUPLE_ID[appType] !== id),
      map(({ payload: { appType, id } }) => this.keep(appType, id!)),
    ),
  );

  readonly deleteCoupleId$ = this.effectOf(
    CouplingActions.DeleteCouplingSuccessAction,
    ({ payload: { appType } }) => [this.keep(appType, null)],
  );

  /** Only the latest question counts. */
  readonly getUnknownCoupling$ = this.effectOf(
    CouplingActions.GetUnknownCouplingAction,
    ({ payload: { appType, uuid } }) =>
      forkJoin(
        [appType]
          .flat()
          .filter(Boolean)
          .map((mode) => this.ask(mode, uuid)),
      ).pipe(mergeMap((results) => results)),
    undefined,
    switchMap,
  );

  /** The pairing itself is read as soon as the user's record names it. */
  readonly retrieveUnknownCoupling$ = this.effectOf(
    CouplingActions.RetrieveUnknownCouplingAction,
    ({ payload: { appType } }) => {
      // Without a found id nothing is dispatched. Otherwise the id goes into the user record
      // first, and the success action follows without a couplingId.
      const { unknownCouplingId } = this.couplings()[appType];
      return unknownCouplingId
        ? [
            this.keep(appType, unknownCouplingId),
            CouplingActions.GetUnknownCouplingSuccessAction({ payload: { appType } }),
          ]
        : EMPTY;
    },
  );

  /**
   * Each mode has its own error handling, because `forkJoin` would fail as a whole if one question
   * did. If 'student' fails and 'couple' is answered, the result is one error action and one
   * success action, both sent once the slower of the two is done.
   */
  private ask(appType: AppMode, uuid: string) {
    const question = this.guarded(
      () =>
        this.coupleIds
          .getCoupleId(uuid, appType)
          .pipe(
            map((couplingId) =>
              CouplingActions.GetUnknownCouplingSuccessAction({ payload: { appType, couplingId } }),
            ),
          ),
      () => CouplingActions.GetUnknownCouplingErrorAction({ payload: { appType } }),
    );
    // The guarded function expects an input, but the question already has its mode and uuid from
    // the closure.
    return question(undefined);
  }

  /**
   * Builds the action but doesn't dispatch it; the effects do that by emitting it. Null clears the
   * mode's id.
   */
  private keep(appType: AppMode, id: string | null) {
    // The action carries the whole user, so the record is read at this moment: an older copy would
    // bring back outdated fields. Copies are made because objects in the store must not be changed
    // in place. Keeping 'b' for 'couple' turns { student: 'a', couple: null } into { student: 'a',
    // couple: 'b' }.
    const user = this.user();
    const COUPLE_ID = { ...user.COUPLE_ID, [appType]: id };
    return UpdateUserInfo({ payload: { user: { ...user, COUPLE_ID } } });
  }
}
