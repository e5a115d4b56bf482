import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  filter,
  map,
  merge,
  type Observable,
  type OperatorFunction,
  pipe,
  toArray,
} from 'rxjs';
import { ApiResultCode } from '@app/core/api/coupling-maintenance.interceptor';
import { GetCouplingInfoService, SetCouplingInfoService } from '@app/core/api/pairing.service';
import type { RequestParameters } from '@app/core/api/parameters';
import { type AppMode, appModes } from '@app/core/model/app-type';
import { type ApiFailure, type CouplingInfo, CouplingStatus } from '@app/core/model/coupling';
import { AppSelectors } from '../app/app.selectors';
import type { CouplingFailure, CouplingOfMode, OfMode } from './coupling.actions';
import { CouplingSelectors } from './coupling.selectors';
import { toCouplingState } from './to-coupling-state';

/** What a request asks the server to do with a pairing. */
export const CheckMode = { invite: '1', accept: '2', end: '3', rename: '4' } as const;

/** Asks the server about pairings, and yields each as the payload of an action. */
@Injectable({ providedIn: 'root' })
export class PairingRequests {
  private readonly reading = inject(GetCouplingInfoService);
  private readonly writing = inject(SetCouplingInfoService);
  private readonly user = inject(Store).selectSignal(AppSelectors.getUser);
  private readonly couplings = inject(Store).selectSignal(CouplingSelectors.getCouplings);

  read(appType: AppMode, parameters: RequestParameters): Observable<{ payload: CouplingOfMode }> {
    return this.reading.getCouplingInfo(parameters, appType).pipe(this.asSeenHere(appType));
  }

  /** `CHK_MODE` says what happens. */
  write(appType: AppMode, parameters: RequestParameters): Observable<{ payload: CouplingOfMode }> {
    return this.writing.setCouplingInfo(parameters, appType).pipe(this.asSeenHere(appType));
  }

  /** Cancels an invitation, or ends a pairing for both sides. */
  end(appType: AppMode): Observable<unknown> {
    const id = this.idOf(appType);
    return this.write(appType, {
      COUPLE_ID: id,
      TEMPORARY_COUPLE_ID: id,
      CHK_MODE: CheckMode.end,
      COUPLING_STATUS: CouplingStatus.UNPAIRED,
    });
  }

  /** Ends what there is in these modes, and yields once. */
  endAll(modes: readonly AppMode[] = appModes): Observable<unknown> {
    const paired = modes.filter((mode) => this.idOf(mode));
    return merge(...paired.map((mode) => this.end(mode).pipe(catchError(passRefusal)))).pipe(
      toArray(),
    );
  }

  /** A pairing that wasn't read since the start is known by the user's record alone. */
  private idOf(appType: AppMode): string | null {
    return this.couplings()[appType].id ?? this.user().COUPLE_ID[appType];
  }

  /** An answer that comes after a reset was meant for somebody who is gone. */
  private asSeenHere(
    appType: AppMode,
  ): OperatorFunction<CouplingInfo, { payload: CouplingOfMode }> {
    const { UUID } = this.user();
    return pipe(
      filter(() => this.user().UUID === UUID),
      map((info) => ({ payload: { ...toCouplingState(UUID, info), appType } })),
    );
  }
}

/**
 * A pairing that the server refuses to end is one that it knows no more. Without an answer, or in the
 * maintenance, the partner may still be paired.
 */
const passRefusal = (error: Partial<ApiFailure>): Observable<never> => {
  if (!error.code || error.code === ApiResultCode.CouplingMaintenanceMode) throw error;
  return EMPTY;
};

/** What a failure action tells: a refusal has a code, a lost connection has none. */
export const toFailure = (
  error: unknown,
  { payload: { appType } }: { payload: OfMode },
): { payload: CouplingFailure } => {
  const { code = '', msg = '' } = error as Partial<ApiFailure>;
  return { payload: { appType, code, msg } };
};
