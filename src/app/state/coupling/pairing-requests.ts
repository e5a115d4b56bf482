import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, type Observable, type OperatorFunction } from 'rxjs';
import { GetCouplingInfoService, SetCouplingInfoService } from '@app/core/api/pairing.service';
import type { RequestParameters } from '@app/core/api/parameters';
import type { AppMode } from '@app/core/model/app-type';
import type { ApiFailure, CouplingInfo } from '@app/core/model/coupling';
import { AppSelectors } from '../app/app.selectors';
import type { CouplingFailure, CouplingOfMode, OfMode } from './coupling.actions';
import { toCouplingState } from './to-coupling-state';

/** Asks the server about pairings, and yields each as the payload of an action. */
@Injectable({ providedIn: 'root' })
export class PairingRequests {
  private readonly reading = inject(GetCouplingInfoService);
  private readonly writing = inject(SetCouplingInfoService);
  private readonly user = inject(Store).selectSignal(AppSelectors.getUser);

  read(appType: AppMode, parameters: RequestParameters): Observable<{ payload: CouplingOfMode }> {
    return this.reading.getCouplingInfo(parameters, appType).pipe(this.asSeenHere(appType));
  }

  /** `CHK_MODE` says what happens. */
  write(appType: AppMode, parameters: RequestParameters): Observable<{ payload: CouplingOfMode }> {
    return this.writing.setCouplingInfo(parameters, appType).pipe(this.asSeenHere(appType));
  }

  private asSeenHere(
    appType: AppMode,
  ): OperatorFunction<CouplingInfo, { payload: CouplingOfMode }> {
    const { UUID } = this.user();
    return map((info) => ({ payload: { ...toCouplingState(UUID, info), appType } }));
  }
}

/** What a failure action tells: a refusal has a code, a lost connection has none. */
export const toFailure = (
  error: unknown,
  { payload: { appType } }: { payload: OfMode },
): { payload: CouplingFailure } => {
  const { code = '', msg = '' } = error as Partial<ApiFailure>;
  return { payload: { appType, code, msg } };
};
