/*
 * Names the messages by which the rest of the app, the effects and the reducer change the shared
 * state of the app. Many come as a request and its answer: effects take the request to storage or
 * a server, and the reducer takes the answer's payload into the state. The start is a chain in
 * which LoadStorageUserInfo leads through LoadedStorageUserInfo and UpdateInitAppType to
 * UpdatedInitAppType. Payload keys matter, since the reducer copies some payloads into the state
 * as they are.
 */
import { createAction, props } from '@ngrx/store';
import type { AppType } from '@app/core/model/app-type';
import type { EndScreenInfo, FlagRecord } from '@app/core/model/flag';
import type { PageNavigator } from '@app/core/model/page';
import type {
  InquiryListEntry,
  LocalNotifications,
  UpdateDecision,
  UserRecord,
} from '@app/core/model/user';

/**
 * NgRx tells actions apart by these strings alone. Two members with the same string would set off
 * each other's reducer cases and effects, so a new one needs a text of its own.
 */
export enum AppActionTypes {
  UpdateDarkModeFlg = '[App] Update Dark Mode Flg',
  UpdateInitAppType = '[App] Update Init App Type',
  UpdatedInitAppType = '[App] Updated Init App Type',
  LoadAppPushVersion = '[App] Load App Push Version',
  LoadedAppPushVersion = '[App] Loaded App Push Version',
  LoadFailedAppPushVersion = '[App] Load Failed App Push Version',
  UseMode = '[App] Use Mode',
  UpdateUserAppType = '[App] Update User App Type',
  UpdateUserInfo = '[App] Update UserInfo',
  LoadStorageUserInfo = '[App] Load Storage UserInfo',
  LoadedStorageUserInfo = '[App] Loaded Storage UserInfo',
  EndAction = '[App] End',
  UpdateEndScreen = '[App] Update EndScreen',
  UpdateAppFlg = '[App] Update App Flg',
  UpdatedAppFlg = '[App] Updated App Flg',
  UpdateAppNavi = '[App] Update App Navi',
  UpdateStudentNavi = '[App] Update App Student Navi',
  UpdateSocietyNavi = '[App] Update App Society Navi',
  UpdateCoupleNavi = '[App] Update App Couple Navi',
  CoupleAction = '[App] Couple Action',
  StudentAction = '[App] Student Action',
  SocietyAction = '[App] Society Action',
  UpdateBukkenToiIds = '[App] Update Bukken Toi Ids',
  EndUpdateBukkenToiIds = '[App] End Update Bukken Toi Ids',
  GetBukkenToiIds = '[App] Get Bukken Toi Ids',
  EndGetBukkenToiIds = '[App] End Get Bukken Toi Ids',
  ResetStoreAction = 'App Reset Store Action',
  ResetAppAction = '[App] Reset App Action',
  AfterResetAction = '[App] After Reset App Action',
  FailedResetAction = '[App] Failed Reset App Action',
  GetPushNotificationState = '[App] Get Push Notification State',
  EndGetPushNotificationState = '[App] End Get Push Notification State',
  UpdateLocalNotifications = '[App] Update Local Notifications',
  SucceedUpdateLocalNotifications = '[App] Succeed Update Local Notifications',
  FailedUpdateLocalNotifications = '[App] Failed Update Local Notifications',
}

/** Asks for the start of a mode. */
export interface ModeStart {
  /**
   * Goes unchanged into the ActionFlg of the mode that the action names; the effect that answers
   * UpdateUserAppType sends true.
   */
  flg: boolean;
  /** Whether the user chose the mode, so that its first setting may open. */
  changeFlg: boolean;
}

export const UpdateDarkModeFlg = createAction(
  AppActionTypes.UpdateDarkModeFlg,
  props<{ payload: { darkModeFlg: boolean } }>(),
);

/**
 * Has no payload because its effect reads the user from the state. It must therefore follow
 * LoadedStorageUserInfo, whose reducer case puts the stored user there.
 */
export const UpdateInitAppType = createAction(AppActionTypes.UpdateInitAppType);
/**
 * Ends the start chain. User, flags, mode and inquiries reach the state in one step, so no reader
 * meets the new mode beside the old flags.
 */
export const UpdatedInitAppType = createAction(
  AppActionTypes.UpdatedInitAppType,
  props<{
    payload: {
      user: UserRecord;
      flag: FlagRecord;
      appType: AppType;
      /**
       * Null and a missing list both become an empty list in the state.
       */
      inquiryList?: InquiryListEntry[] | null;
    };
  }>(),
);

export const LoadAppPushVersion = createAction(AppActionTypes.LoadAppPushVersion);
/**
 * Carries a real decision in every case: when the check yields null, its effect sends
 * LoadFailedAppPushVersion instead.
 */
export const LoadedAppPushVersion = createAction(
  AppActionTypes.LoadedAppPushVersion,
  props<{ payload: { updateFlg: UpdateDecision } }>(),
);
/**
 * Also sent when the answer names no versions for this phone's system. AppReducer has no case for
 * it, so an earlier updateFlg stays as it was.
 */
export const LoadFailedAppPushVersion = createAction(AppActionTypes.LoadFailedAppPushVersion);

/**
 * Storage, requests and the tables of the plans go by this mode from now on. Dispatched by what begins or
 * ends a mode, before anything else.
 */
export const UseMode = createAction(
  AppActionTypes.UseMode,
  props<{ payload: { appType: AppType } }>(),
);
/** `initFlg`: the mode's plans are new, and the chooser itself goes on to the first setting. */
export const UpdateUserAppType = createAction(
  AppActionTypes.UpdateUserAppType,
  props<{ payload: { appType: AppType; initFlg: boolean; changeFlg?: boolean } }>(),
);
/**
 * Needs the complete record, because the reducer replaces the user with it and an effect then
 * stores the result. Fields left out would be lost in both places.
 */
export const UpdateUserInfo = createAction(
  AppActionTypes.UpdateUserInfo,
  props<{ payload: { user: UserRecord } }>(),
);
/**
 * Lowers loadedStorage until the answer has brought the stored user.
 */
export const LoadStorageUserInfo = createAction(AppActionTypes.LoadStorageUserInfo);
export const LoadedStorageUserInfo = createAction(
  AppActionTypes.LoadedStorageUserInfo,
  props<{ payload: { user: UserRecord } }>(),
);

/**
 * The answer of an effect that has nothing more to ask for. AppReducer doesn't react to it.
 */
export const EndAction = createAction(AppActionTypes.EndAction);

/**
 * Names no mode: the reducer files the screen under the user's APP_TYPE and leaves the state alone
 * if the flags have no block for it.
 */
export const UpdateEndScreen = createAction(
  AppActionTypes.UpdateEndScreen,
  props<{ payload: { endScreen: EndScreenInfo } }>(),
);
/** Takes the whole record, never a part of it. */
export const UpdateAppFlg = createAction(
  AppActionTypes.UpdateAppFlg,
  props<{ payload: { flag: FlagRecord } }>(),
);
/**
 * Follows once the record has been saved. The state takes the flags from this action, not from
 * UpdateAppFlg.
 */
export const UpdatedAppFlg = createAction(
  AppActionTypes.UpdatedAppFlg,
  props<{ payload: { flag: FlagRecord } }>(),
);

/**
 * For this and the next three actions the payload key must equal the field in AppState, since the
 * reducer spreads the payload into the state.
 */
export const UpdateAppNavi = createAction(
  AppActionTypes.UpdateAppNavi,
  props<{ payload: { appNavi: PageNavigator } }>(),
);
export const UpdateStudentNavi = createAction(
  AppActionTypes.UpdateStudentNavi,
  props<{ payload: { studentNavi: PageNavigator } }>(),
);
export const UpdateSocietyNavi = createAction(
  AppActionTypes.UpdateSocietyNavi,
  props<{ payload: { societyNavi: PageNavigator } }>(),
);
export const UpdateCoupleNavi = createAction(
  AppActionTypes.UpdateCoupleNavi,
  props<{ payload: { coupleNavi: PageNavigator } }>(),
);

/**
 * The three mode actions raise the flag of their mode and hand over changeFlg in the same step.
 */
export const CoupleAction = createAction(
  AppActionTypes.CoupleAction,
  props<{ payload: ModeStart }>(),
);
export const StudentAction = createAction(
  AppActionTypes.StudentAction,
  props<{ payload: ModeStart }>(),
);
export const SocietyAction = createAction(
  AppActionTypes.SocietyAction,
  props<{ payload: ModeStart }>(),
);

/** New entries only; the answer holds the whole list. */
export const UpdateBukkenToiIds = createAction(
  AppActionTypes.UpdateBukkenToiIds,
  props<{ payload: { allBukkenIds: InquiryListEntry[] } }>(),
);
/**
 * Holds the merged list and replaces the one in the state. If C and D are stored for properties 2
 * and 3, new entries A and B for 1 and 2 give A, B, D.
 */
export const EndUpdateBukkenToiIds = createAction(
  AppActionTypes.EndUpdateBukkenToiIds,
  props<{ payload: { allBukkenIds: InquiryListEntry[] } }>(),
);
export const GetBukkenToiIds = createAction(AppActionTypes.GetBukkenToiIds);
/**
 * Replaces the list in the state; with nothing stored the list is empty.
 */
export const EndGetBukkenToiIds = createAction(
  AppActionTypes.EndGetBukkenToiIds,
  props<{ payload: { allBukkenIds: InquiryListEntry[] } }>(),
);

/** Every slice returns to its initial state. */
export const ResetStoreAction = createAction(AppActionTypes.ResetStoreAction);
/** Deletes everything that the app and the server keep of the user. */
export const ResetAppAction = createAction(AppActionTypes.ResetAppAction);
export const AfterResetAction = createAction(AppActionTypes.AfterResetAction);
/** The server keeps the user's data, and so does the phone. */
export const FailedResetAction = createAction(AppActionTypes.FailedResetAction);

/**
 * Lowers endGetPushNotificationState first, so that a reader can tell the coming answer from an
 * earlier one.
 */
export const GetPushNotificationState = createAction(AppActionTypes.GetPushNotificationState);
export const EndGetPushNotificationState = createAction(
  AppActionTypes.EndGetPushNotificationState,
  props<{ payload: { isEnabled: boolean } }>(),
);
/**
 * Holds the wanted switches, which the state doesn't take yet: it merely marks the request as
 * running.
 */
export const UpdateLocalNotifications = createAction(
  AppActionTypes.UpdateLocalNotifications,
  props<{ payload: { notification: LocalNotifications } }>(),
);
/**
 * Note the plural key, unlike that of the request. The switches replace the former ones as a whole
 * and are then stored with the user.
 */
export const SucceedUpdateLocalNotifications = createAction(
  AppActionTypes.SucceedUpdateLocalNotifications,
  props<{ payload: { notifications: LocalNotifications } }>(),
);
/**
 * Needs no old values, because the request never changed the switches in the state.
 */
export const FailedUpdateLocalNotifications = createAction(
  AppActionTypes.FailedUpdateLocalNotifications,
);
