/*
 * Turns actions about inquiries, notification settings and the reset of the app into calls to
 * storage, push and server, and answers with result actions. Inquiries and the push state are
 * handled on the phone, while local notification settings are sent to the server before success is
 * reported. The reset is the one long chain: the server's data go first, then the pairings, then
 * the phone's own records. User ids come from a signal on the app state, read when an action
 * arrives.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { exhaustMap, map, mergeMap, switchMap } from 'rxjs';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import { SetUserNotificationService } from '@app/core/api/notices.service';
import { MessageConstants } from '@app/core/constants/messages';
import { OsUtilService } from '@app/core/device/os-util.service';
import { AppType } from '@app/core/model/app-type';
import { PairingRequests } from '../coupling/pairing-requests';
import { injectEffectOf } from '../effects';
import { PlanQueue } from '../plan/plan-queue.service';
import { SetPlanDataService } from '../plan/set-plan-data.service';
import { AppDatabase } from '../storage/app-database';
import { LocalStorageService } from '../storage/local-storage.service';
import { PushService } from '../tracking/push.service';
import * as AppActions from './app.actions';
import { AppSelectors } from './app.selectors';

/** What the app remembers of the user's doings: inquiries, notifications; and forgets. */
@Injectable()
export class UserDataEffects {
  private readonly effectOf = injectEffectOf();
  private readonly errors = inject(ErrorHandler);
  private readonly storage = inject(LocalStorageService);
  private readonly push = inject(PushService);
  private readonly os = inject(OsUtilService);
  private readonly notifications = inject(SetUserNotificationService);
  private readonly plans = inject(SetPlanDataService);
  private readonly planQueue = inject(PlanQueue);
  private readonly pairings = inject(PairingRequests);
  private readonly database = inject(AppDatabase);
  private readonly app = inject(Store).selectSignal(AppSelectors.getState);

  readonly updateAllBukkenIds$ = this.effectOf(AppActions.UpdateBukkenToiIds, ({ payload }) => {
    // The order decides which entry survives, because the filter keeps the first one for each
    // bukkenId. With B in the payload and A and an older B in storage, the list is B, A, B, and B
    // (new), A remains. A list that was never stored counts as empty.
    const entries = [...payload.allBukkenIds, ...(this.storage.getInquiryList() ?? [])];
    // A new inquiry takes the place of an older one about the same property.
    const allBukkenIds = entries.filter(
      ({ bukkenId }, index) => entries.findIndex((entry) => entry.bukkenId === bukkenId) === index,
    );
    this.storage.setInquiryList(allBukkenIds);
    // Taken from the merged list and not from the payload alone, so modes of earlier inquiries are
    // reported again with the new ones. The set names each mode once, and entries without a mode
    // add nothing.
    const modes = new Set(allBukkenIds.map(({ appType }) => appType).filter((type) => !!type));
    this.push.setInquiryExperienceDetail([...modes]);
    return [AppActions.EndUpdateBukkenToiIds({ payload: { allBukkenIds } })];
  });

  readonly getBukkenToiIds$ = this.effectOf(AppActions.GetBukkenToiIds, () => [
    AppActions.EndGetBukkenToiIds({
      payload: { allBukkenIds: this.storage.getInquiryList() ?? [] },
    }),
  ]);

  readonly getPushNotificationState$ = this.effectOf(AppActions.GetPushNotificationState, () =>
    this.push
      .isEnabledNotification()
      .pipe(map((isEnabled) => AppActions.EndGetPushNotificationState({ payload: { isEnabled } }))),
  );

  readonly updateLocalNotifications$ = this.effectOf(
    AppActions.UpdateLocalNotifications,
    ({ payload: { notification } }) => {
      // The server gets the settings as a JSON string, while the success action carries the object
      // itself.
      const { UUID: uuid, PUSH_ID: pushId } = this.app().user;
      return this.notifications
        .setUserNotificationService({
          uuid,
          pushId,
          osPlatform: this.os.getOsPlatform(),
          notification: JSON.stringify(notification),
        })
        .pipe(
          map(() =>
            AppActions.SucceedUpdateLocalNotifications({
              payload: { notifications: notification },
            }),
          ),
        );
    },
    () => AppActions.FailedUpdateLocalNotifications(),
  );

  /** The phone forgets only what the server has forgotten: else nobody could delete it any more. */
  readonly resetApp$ = this.effectOf(
    AppActions.ResetAppAction,
    () => {
      // Both ids are read before anything is deleted, since the server needs them to find the
      // data. `exhaustMap` ignores further reset requests while one is still running.
      const { UUID: uuid, PUSH_ID: pushId } = this.app().user;
      // The phone is part of the request, so that no upload slips in between.
      return this.planQueue
        .reset(() =>
          this.plans.deletePlanData({ uuid, pushId }).pipe(
            switchMap((answer) => {
              // Throwing here ends the chain before the pairings are ended or anything on the
              // phone is deleted, so the user can try again with the same ids.
              if (answer.RETURN !== '1') throw answer;
              return this.pairings.endAll().pipe(map(() => answer));
            }),
            switchMap(async (answer) => {
              // Awaited, so that a failed database deletion also leaves the local storage as it
              // was, with the user record needed for another try.
              await this.database.AllDelete();
              this.storage.deleteAll();
              return answer;
            }),
          ),
        )
        .pipe(
          mergeMap(() => [
            AppActions.UseMode({ payload: { appType: AppType.None } }),
            AppActions.AfterResetAction(),
          ]),
        );
    },
    () => {
      // A lost connection has had its alert already, and only one shows at a time.
      this.errors.handleError(new AppError(ErrorLevel.ERROR, MessageConstants.resetFailed));
      return AppActions.FailedResetAction();
    },
    exhaustMap,
  );
}
