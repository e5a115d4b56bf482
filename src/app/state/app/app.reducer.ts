/*
 * Holds the app's shared state and works out the next one for each action, without side effects.
 * The cases return copies that replace only the fields concerned, so slices of the state that
 * didn't change keep their identity for the selectors. Requests mostly raise or lower a progress
 * flag, while their answers bring the data. Storing is left to the effects, which run afterwards
 * and read the result from here.
 */
import { createReducer, on } from '@ngrx/store';
import { createDefaultUser } from '@app/core/constants/app-types';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { FlagRecord } from '@app/core/model/flag';
import type { PageNavigator } from '@app/core/model/page';
import type {
  InquiryListEntry,
  UpdateDecision,
  UserRecord,
  UserSettings,
} from '@app/core/model/user';
import * as AppActions from './app.actions';

/** What the whole app shares apart from the search plans. */
export interface AppState {
  /** Result of the last successful update check. */
  updateFlg: UpdateDecision | null;
  /**
   * Set together with the user's APP_TYPE when a mode is chosen. After a reset this one alone goes
   * back to None, and the user record is left as it is.
   */
  appType: AppType;
  /**
   * Holds the default user until LoadedStorageUserInfo arrives, so it is never null.
   */
  user: UserRecord;
  /** Whether `user` is the stored one. */
  loadedStorage: boolean;
  /**
   * Null until the start has brought the flags, so readers must allow for that.
   */
  flag: FlagRecord | null;
  appNavi: PageNavigator | null;
  /**
   * UpdateUserAppType builds the names of these three fields from the mode's value plus 'Navi'.
   * Renaming a field or a mode on its own would leave the navigator in a field that nobody reads.
   */
  studentNavi: PageNavigator | null;
  societyNavi: PageNavigator | null;
  coupleNavi: PageNavigator | null;
  /** Whether the start of that mode has been asked for. */
  coupleActionFlg: boolean;
  societyActionFlg: boolean;
  studentActionFlg: boolean;
  /** Handed to the mode that starts next. */
  changeFlg: boolean;
  /** All data of the user is being deleted; nothing may change meanwhile. */
  isResetting: boolean;
  /** Whether all data of the user has been deleted. */
  resetActionFlg: boolean;
  /**
   * Replaced as a whole by each answer, so the order is the one that the answer had.
   */
  inquieryBukkenId: InquiryListEntry[];
  darkModeFlg: boolean;
  /**
   * False while the permission is being queried. Only when it is true does pushNotification in the
   * user's settings reflect the latest answer.
   */
  endGetPushNotificationState: boolean;
  /**
   * True from the request to change the switches until its success or failure.
   */
  loadUpdateNotificationsApi: boolean;
}

/**
 * The default user is made once, when the module loads, and is shared by whoever starts from this
 * object, so it must not be edited in place.
 */
export const AppInitialState: AppState = {
  updateFlg: null,
  appType: AppType.None,
  user: createDefaultUser(),
  loadedStorage: false,
  flag: null,
  appNavi: null,
  studentNavi: null,
  societyNavi: null,
  coupleNavi: null,
  coupleActionFlg: false,
  societyActionFlg: false,
  studentActionFlg: false,
  changeFlg: false,
  isResetting: false,
  resetActionFlg: false,
  inquieryBukkenId: [],
  darkModeFlg: false,
  endGetPushNotificationState: false,
  loadUpdateNotificationsApi: false,
};

/**
 * Copies the user and the settings, and lays the given settings over the old ones. The merge is
 * one level deep: localNotifications is replaced as a whole, while pushNotification beside it
 * stays.
 */
const withSettings = (user: UserRecord, settings: Partial<UserSettings>): UserRecord => ({
  ...user,
  Settings: { ...user.Settings, ...settings },
});

/**
 * Actions without a case here, such as UpdateAppFlg, leave the state as it is. The mode's own
 * actions both mark the start as asked for and overwrite changeFlg, so that value belongs to the
 * latest start.
 */
export const AppReducer = createReducer(
  AppInitialState,
  on(AppActions.UpdateDarkModeFlg, (state, { payload }) => ({
    ...state,
    darkModeFlg: payload.darkModeFlg,
  })),
  on(AppActions.UpdatedInitAppType, (state, { payload }) => ({
    ...state,
    user: payload.user,
    flag: payload.flag,
    appType: payload.appType,
    inquieryBukkenId: payload.inquiryList ?? [],
  })),
  on(AppActions.LoadedAppPushVersion, (state, { payload }) => ({
    ...state,
    updateFlg: payload.updateFlg,
  })),
  on(AppActions.UpdateUserAppType, (state, { payload: { appType, initFlg } }) => ({
    ...state,
    user: { ...state.user, APP_TYPE: appType },
    appType,
    // Until the next start such a mode has no root page: its pages lie on the app's own navigator.
    ...(initFlg && appType !== AppType.None && { [`${appType}Navi`]: state.appNavi }),
  })),
  on(AppActions.UpdateUserInfo, (state, { payload }) => ({ ...state, user: payload.user })),
  on(AppActions.LoadStorageUserInfo, (state) => ({ ...state, loadedStorage: false })),
  on(AppActions.LoadedStorageUserInfo, (state, { payload }) => ({
    ...state,
    loadedStorage: true,
    user: payload.user,
  })),
  on(AppActions.UpdateEndScreen, (state, { payload }) => {
    // Goes by the stored mode of the user, not by appType. The cast hides that the user may have
    // no mode yet, which the check of the block below catches.
    const mode = state.user.APP_TYPE as AppMode;
    const block = state.flag?.[mode];
    // Returns the same state object if the flags aren't loaded or hold no block for the mode, so
    // nothing is notified. Otherwise just the end screen changes: for couple, the other fields of
    // its block and the blocks of student and society are carried over.
    return block
      ? {
          ...state,
          flag: { ...state.flag!, [mode]: { ...block, endScreen: payload.endScreen } },
        }
      : state;
  }),
  on(AppActions.UpdatedAppFlg, (state, { payload }) => ({ ...state, flag: payload.flag })),
  on(
    AppActions.UpdateAppNavi,
    AppActions.UpdateStudentNavi,
    AppActions.UpdateSocietyNavi,
    AppActions.UpdateCoupleNavi,
    (state, { payload }) => ({ ...state, ...payload }),
  ),
  on(AppActions.CoupleAction, (state, { payload: { flg, changeFlg } }) => ({
    ...state,
    coupleActionFlg: flg,
    changeFlg,
  })),
  on(AppActions.StudentAction, (state, { payload: { flg, changeFlg } }) => ({
    ...state,
    studentActionFlg: flg,
    changeFlg,
  })),
  on(AppActions.SocietyAction, (state, { payload: { flg, changeFlg } }) => ({
    ...state,
    societyActionFlg: flg,
    changeFlg,
  })),
  on(AppActions.EndUpdateBukkenToiIds, (state, { payload }) => ({
    ...state,
    inquieryBukkenId: payload.allBukkenIds,
  })),
  on(AppActions.EndGetBukkenToiIds, (state, { payload }) => ({
    ...state,
    inquieryBukkenId: payload.allBukkenIds,
  })),
  on(AppActions.ResetAppAction, (state) => ({ ...state, isResetting: true })),
  on(AppActions.FailedResetAction, (state) => ({ ...state, isResetting: false })),
  on(AppActions.AfterResetAction, (state) => ({
    ...state,
    appType: AppType.None,
    resetActionFlg: true,
  })),
  on(AppActions.GetPushNotificationState, (state) => ({
    ...state,
    endGetPushNotificationState: false,
  })),
  on(AppActions.EndGetPushNotificationState, (state, { payload }) => ({
    ...state,
    endGetPushNotificationState: true,
    user: withSettings(state.user, { pushNotification: payload.isEnabled }),
  })),
  on(AppActions.UpdateLocalNotifications, (state) => ({
    ...state,
    loadUpdateNotificationsApi: true,
  })),
  on(AppActions.SucceedUpdateLocalNotifications, (state, { payload }) => ({
    ...state,
    loadUpdateNotificationsApi: false,
    user: withSettings(state.user, { localNotifications: payload.notifications }),
  })),
  on(AppActions.FailedUpdateLocalNotifications, (state) => ({
    ...state,
    loadUpdateNotificationsApi: false,
  })),
);
