import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  defaultIfEmpty,
  EMPTY,
  filter,
  forkJoin,
  map,
  merge,
  mergeMap,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { GetTalkStatusService } from '@app/core/api/pairing.service';
import { silently } from '@app/core/api/parameters';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { ResetStoreAction } from '../app/app.actions';
import { AppSelectors } from '../app/app.selectors';
import { injectEffectOf, injectGuarded, untilRestart } from '../effects';
import { LocalStorageService } from '../storage/local-storage.service';
import { PushService } from '../tracking/push.service';
import * as CouplingActions from './coupling.actions';
import { CouplingSelectors } from './coupling.selectors';
import { PairingNotices } from './pairing-notices';
import { PairingRequests, toFailure } from './pairing-requests';

/** The server's answer about an invitation that nobody has accepted in time. */
const expiredCode = 'AP_0088E';

/** Keeps the pairings in step with the server, where the partner changes them too. */
@Injectable()
export class CouplingStateEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly effectOf = injectEffectOf();
  private readonly guarded = injectGuarded();
  private readonly requests = inject(PairingRequests);
  private readonly talkStatus = inject(GetTalkStatusService);
  private readonly push = inject(PushService);
  private readonly notices = inject(PairingNotices);
  private readonly storage = inject(LocalStorageService);

  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly currentMode = this.store.selectSignal(AppSelectors.getAppType);
  private readonly couplings = this.store.selectSignal(CouplingSelectors.getCouplings);

  /**
   * The modes are asked at once, and told of in their order when the last one has answered. Nothing is
   * told once the store is reset: it would be written to a user who isn't loaded yet.
   */
  readonly getCouplingState$ = this.effectOf(
    CouplingActions.GetCouplingStateAction,
    ({ payload }) =>
      this.user().UUID
        ? forkJoin([payload.appType].flat().map((mode) => this.read(mode))).pipe(
            mergeMap((results) => results.filter((result) => !!result)),
          )
        : EMPTY,
    undefined,
    untilRestart(this.actions$.pipe(ofType(ResetStoreAction)), mergeMap),
  );

  readonly getServiceStatus$ = this.effectOf(
    CouplingActions.GetServiceStatusAction,
    () =>
      this.talkStatus.getStatus().pipe(
        map((isAvailable) => ({ payload: { maintenanceMode: !isAvailable } })),
        map(CouplingActions.SetMaintenanceModeAction),
      ),
    undefined,
    switchMap,
  );

  /** An invitation outlives the app, so that its acceptance is news after a start, too. */
  readonly rememberInvitation$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          CouplingActions.RequestCouplingSuccessAction,
          CouplingActions.GetCouplingStateSuccessAction,
          CouplingActions.DeleteCouplingSuccessAction,
        ),
        tap(({ payload: { appType } }) => {
          const { status, id } = this.couplings()[appType];
          const invitations = this.storage.getOpenInvitations();
          const open = status === CouplingStatus.PENDING ? id : undefined;
          if (invitations[appType] === open) return;
          this.storage.setOpenInvitations({ ...invitations, [appType]: open });
        }),
      ),
    { dispatch: false },
  );

  /** Questions may overtake each other: a later one that was answered makes the earlier ones old. */
  private readonly answered$ = new Subject<{ appType: AppMode; question: number }>();
  private questions = 0;

  private readonly read = (appType: AppMode) => {
    const question = ++this.questions;
    const isOld$ = this.answered$.pipe(
      filter((other) => other.appType === appType && other.question > question),
    );
    const { UUID, COUPLE_ID } = this.user();
    const id = COUPLE_ID[appType];
    const mode = this.currentMode();
    const ask = this.guarded(
      () =>
        this.requests.read(appType, { ...(id ? { COUPLE_ID: id } : { UUID }), ...silently }).pipe(
          tap(() => this.answered$.next({ appType, question })),
          map((answer) => this.toResult(answer.payload)),
        ),
      (error) => this.toFailedResult(toFailure(error, { payload: { appType } }), appType === mode),
    );
    return ask(undefined).pipe(
      takeUntil(merge(this.changesOf(appType), isOld$)),
      defaultIfEmpty<Action, undefined>(undefined),
    );
  };

  /** What the user has changed meanwhile is newer than the answer to an earlier question. */
  private readonly changesOf = (appType: AppMode) =>
    this.actions$.pipe(
      ofType(
        CouplingActions.RequestCouplingSuccessAction,
        CouplingActions.UpdateCouplingSuccessAction,
        CouplingActions.DeleteCouplingSuccessAction,
      ),
      filter(({ payload }) => payload.appType === appType),
    );

  private toResult(payload: CouplingActions.CouplingOfMode): Action {
    const { appType, status, id, partner } = payload;
    if (status === CouplingStatus.UNPAIRED) {
      return CouplingActions.DeleteCouplingSuccessAction({ payload: { appType } });
    }
    const wasOpen = !!id && this.storage.getOpenInvitations()[appType] === id;
    if (wasOpen && status === CouplingStatus.PAIRED) {
      this.push.setCouplingExperience();
      this.notices.openPairingCompleteModal(partner?.name ?? '');
    }
    return CouplingActions.GetCouplingStateSuccessAction({ payload });
  }

  /** An invitation of another mode stays until the user is there to be told. */
  private toFailedResult(failure: ReturnType<typeof toFailure>, isCurrentMode: boolean): Action {
    const { appType, code } = failure.payload;
    if (code !== expiredCode || !isCurrentMode) {
      return CouplingActions.GetCouplingStateErrorAction(failure);
    }
    this.notices.openCouplingExpiredModal();
    return CouplingActions.DeleteCouplingSuccessAction({
      payload: { appType: appType as AppMode },
    });
  }
}
