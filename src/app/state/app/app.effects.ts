/*
 * Answers the app's actions with storage writes, a check of the versions and follow-up actions.
 * NgRx hands an action to effects after the reducers have handled it, so an effect that reads the
 * state finds the change already made. The start depends on this: each of its steps puts into the
 * state what the next one reads.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, tap } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { injectEffectOf } from '../effects';
import { LocalStorageService } from '../storage/local-storage.service';
import * as AppActions from './app.actions';
import { AppSelectors } from './app.selectors';
import { AppPushVersionService } from './app-push-version.service';
import { FlagService } from './flag.service';
import { UserStartService } from './user-start.service';

/**
 * AppType.None has no entry, so a lookup with it gives undefined and no mode is started.
 */
const modeStarts = {
  [AppType.Couple]: AppActions.CoupleAction,
  [AppType.Society]: AppActions.SocietyAction,
  [AppType.Student]: AppActions.StudentAction,
};

/** Starts the app and its modes, and stores the records of the user and their flags. */
@Injectable()
export class AppEffects {
  private readonly actions$ = inject(Actions);
  private readonly effectOf = injectEffectOf();
  private readonly storage = inject(LocalStorageService);
  private readonly flags = inject(FlagService);
  private readonly userStart = inject(UserStartService);
  private readonly versions = inject(AppPushVersionService);
  /**
   * A signal, read inside the effects at the time of each action, so it gives the current state
   * and not that of construction.
   */
  private readonly app = inject(Store).selectSignal(AppSelectors.getState);

  /** The only place that writes the global. */
  readonly useMode$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppActions.UseMode),
        tap(({ payload }) => (globalThis.appType = payload.appType)),
      ),
    { dispatch: false },
  );

  readonly loadStorageUser$ = this.effectOf(AppActions.LoadStorageUserInfo, () => [
    AppActions.LoadedStorageUserInfo({ payload: { user: this.storage.getUser() } }),
  ]);

  readonly loadedStorageUserInfo$ = this.effectOf(AppActions.LoadedStorageUserInfo, () => [
    AppActions.UpdateInitAppType(),
  ]);

  /**
   * Takes the user that LoadedStorageUserInfo has just put into the state; dispatched earlier, it
   * would start with the default user.
   */
  readonly updateInitAppType$ = this.effectOf(AppActions.UpdateInitAppType, () => [
    AppActions.UpdatedInitAppType({ payload: this.userStart.start(this.app().user) }),
  ]);

  readonly updateUserAppType$ = this.effectOf(
    AppActions.UpdateUserAppType,
    ({ payload: { appType, initFlg, changeFlg = true } }) => {
      // The user already carries the new APP_TYPE here, because the reducer has set it.
      const { user, flag } = this.app();
      this.storage.setUser(user);
      // A mode with new plans isn't started from here. Its end screen is saved instead, provided
      // the flags are loaded.
      if (initFlg) {
        if (flag) this.flags.saveFlg(this.flags.updateAppTypeEndScreen(flag, appType));
        return [AppActions.EndAction()];
      }
      // The cast lets None through as well; start is then undefined and the answer is EndAction.
      // Couple, for example, gives CoupleAction with flg true.
      const start = modeStarts[appType as keyof typeof modeStarts];
      return [start?.({ payload: { flg: true, changeFlg } }) ?? AppActions.EndAction()];
    },
  );

  readonly modeAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppActions.CoupleAction, AppActions.StudentAction, AppActions.SocietyAction),
      map(() => AppActions.EndAction()),
    ),
  );

  /**
   * Stores the user from the state rather than from the payloads, since two of these actions carry
   * only a part of the settings.
   */
  readonly storeUser$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AppActions.UpdateUserInfo,
          AppActions.EndGetPushNotificationState,
          AppActions.SucceedUpdateLocalNotifications,
        ),
        tap(() => this.storage.setUser(this.app().user)),
      ),
    { dispatch: false },
  );

  /**
   * The reducer has already placed the screen in the flags, so saving them is enough and no action
   * follows.
   */
  readonly updateEndScreen$ = this.effectOf(AppActions.UpdateEndScreen, () => {
    const { flag } = this.app();
    if (flag) this.flags.saveFlg(flag);
    return [];
  });

  /**
   * Saves the payload and not the state, which still holds the old flags until UpdatedAppFlg
   * arrives.
   */
  readonly updateFlg$ = this.effectOf(AppActions.UpdateAppFlg, ({ payload }) => {
    this.flags.saveFlg(payload.flag);
    return [AppActions.UpdatedAppFlg({ payload })];
  });

  /**
   * A null decision becomes the failure action, so LoadedAppPushVersion never carries null. Null
   * also comes from a file that can't be parsed.
   */
  readonly appPushVersion$ = this.effectOf(
    AppActions.LoadAppPushVersion,
    () =>
      this.versions
        .checkUpdate()
        .pipe(
          map((updateFlg) =>
            updateFlg
              ? AppActions.LoadedAppPushVersion({ payload: { updateFlg } })
              : AppActions.LoadFailedAppPushVersion(),
          ),
        ),
    () => AppActions.LoadFailedAppPushVersion(),
  );
}
