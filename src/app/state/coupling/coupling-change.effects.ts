import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  map,
  mergeMap,
  startWith,
  switchMap,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import { silently } from '@app/core/api/parameters';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { AppSelectors } from '../app/app.selectors';
import { injectEffectOf, untilRestart } from '../effects';
import { PushService } from '../tracking/push.service';
import * as CouplingActions from './coupling.actions';
import { CouplingSelectors } from './coupling.selectors';
import { CheckMode, PairingRequests, toFailure } from './pairing-requests';

/** Makes, accepts, renames and ends pairings as the user wishes. */
@Injectable()
export class CouplingChangeEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly effectOf = injectEffectOf();
  private readonly requests = inject(PairingRequests);
  private readonly push = inject(PushService);

  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly couplings = this.store.selectSignal(CouplingSelectors.getCouplings);
  private readonly invitation = this.store.selectSignal(CouplingSelectors.getTemporaryCoupling);

  /**
   * The server first names the couple id for which the invitation can be made. Whoever opens a partner's
   * invitation meanwhile gives up the own one, or its late answer would take the place of that.
   */
  readonly requestInitCoupling$ = this.effectOf(
    CouplingActions.RequestCouplingInitAction,
    ({ payload: { appType, name } }) =>
      this.requests.read(appType, { UUID: this.user().UUID }).pipe(
        map(({ payload }) => ({ payload: { ...payload, self: { ...payload.self, name } } })),
        map(CouplingActions.RequestCouplingAction),
      ),
    (error, action) => CouplingActions.GetCouplingStateErrorAction(toFailure(error, action)),
    untilRestart(
      this.actions$.pipe(ofType(CouplingActions.GetTemporaryCouplingStateAction)),
      switchMap,
    ),
  );

  /**
   * The invitation becomes the mode's pairing only when it was sent. One that is being made when the
   * user begins anew would be sent in place of the next, which ends it, as a partner's does.
   */
  readonly requestCoupling$ = this.effectOf(
    CouplingActions.RequestCouplingAction,
    ({ payload: { appType, id, self } }) =>
      this.requests
        .write(appType, {
          COUPLE_ID: id,
          FROM_NICK_NAME: self?.name,
          CHK_MODE: CheckMode.invite,
          COUPLING_STATUS: CouplingStatus.PENDING,
        })
        .pipe(map(CouplingActions.GetTemporaryCouplingStateSuccessAction)),
    (error, action) => CouplingActions.RequestCouplingErrorAction(toFailure(error, action)),
    untilRestart(
      this.actions$.pipe(
        ofType(
          CouplingActions.RequestCouplingInitAction,
          CouplingActions.GetTemporaryCouplingStateAction,
        ),
      ),
      mergeMap,
    ),
  );

  /** Reads an invitation that came by link. */
  readonly getTemporaryCouplingState$ = this.effectOf(
    CouplingActions.GetTemporaryCouplingStateAction,
    ({ payload: { appType, coupleId } }) =>
      this.requests
        .read(appType, { TEMPORARY_COUPLE_ID: coupleId })
        .pipe(map(CouplingActions.GetTemporaryCouplingStateSuccessAction)),
    (error, action) => CouplingActions.GetCouplingStateErrorAction(toFailure(error, action)),
  );

  readonly completeCoupling$ = this.effectOf(
    CouplingActions.CompleteCouplingAction,
    ({ payload: { appType, name } }) => {
      const invitation = this.invitation();
      const accept = () =>
        this.requests
          .write(appType, {
            TO_UUID: this.user().UUID,
            TO_NICK_NAME: name,
            COUPLE_ID: invitation?.id,
            TEMPORARY_COUPLE_ID: invitation?.temporaryId,
            CHK_MODE: CheckMode.accept,
            COUPLING_STATUS: CouplingStatus.PAIRED,
            ...silently,
          })
          .pipe(
            catchError((error) => this.findAccepted(appType, invitation?.id, error)),
            tap(() => this.push.setCouplingExperience()),
            map(CouplingActions.UpdateCouplingSuccessAction),
          );
      return this.couplings()[appType].status === CouplingStatus.PAIRED
        ? this.leavePartner(appType, invitation?.temporaryId).pipe(
            switchMap((left) => accept().pipe(startWith(left))),
          )
        : accept();
    },
    (error, action) => CouplingActions.UpdateCouplingErrorAction(toFailure(error, action)),
  );

  /** For nothing but an invitation that is still open: its sender may have taken it back. */
  private leavePartner(appType: AppMode, TEMPORARY_COUPLE_ID: string | undefined) {
    return this.requests.read(appType, { TEMPORARY_COUPLE_ID }).pipe(
      switchMap(() => this.requests.endAll([appType])),
      map(() => CouplingActions.DeleteCouplingSuccessAction({ payload: { appType } })),
    );
  }

  /**
   * When an answer gets lost, the server may have paired the two all the same, and it refuses each
   * later try. Without a pairing the failure stands, and only now the user hears of it.
   */
  private findAccepted(appType: AppMode, COUPLE_ID: string | undefined, failure: unknown) {
    return this.requests.read(appType, { COUPLE_ID, ...silently }).pipe(
      filter(
        ({ payload: { status, self } }) =>
          status === CouplingStatus.PAIRED && self?.uid === this.user().UUID,
      ),
      catchError(() => EMPTY),
      throwIfEmpty(() =>
        failure instanceof HttpErrorResponse ? new AppError(ErrorLevel.FATAL) : failure,
      ),
    );
  }

  /** One after another, so that the name given last is the one that stays. */
  readonly updateCoupling$ = this.effectOf(
    CouplingActions.UpdateCouplingAction,
    ({ payload: { appType, self } }) => {
      const { id, self: stored } = this.couplings()[appType];
      const ownName = stored?.isRequester ? 'FROM_NICK_NAME' : 'TO_NICK_NAME';
      return this.requests
        .write(appType, { COUPLE_ID: id, CHK_MODE: CheckMode.rename, [ownName]: self.name })
        .pipe(map(CouplingActions.UpdateCouplingSuccessAction));
    },
    (error, action) => CouplingActions.UpdateCouplingErrorAction(toFailure(error, action)),
    concatMap,
  );

  /** Cancels an invitation, or ends a pairing for both sides. */
  readonly deleteCoupling$ = this.effectOf(
    CouplingActions.DeleteCouplingAction,
    ({ payload: { appType } }) =>
      this.requests
        .end(appType)
        .pipe(map(() => CouplingActions.DeleteCouplingSuccessAction({ payload: { appType } }))),
    (error, action) => CouplingActions.DeleteCouplingErrorAction(toFailure(error, action)),
  );
}
