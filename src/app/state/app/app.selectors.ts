/*
 * Reads the `app` feature state and derives values from it, without changing anything. Plain
 * entries are finished selectors, while those that accept a mode build a new chain on each call:
 * the mode is resolved first, then looked up in a constant table. Such a chain follows the store's
 * mode unless the caller names another, and a mode without a row in the coupling table counts as
 * one without coupling.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { AppTypeShortNames, CouplingDisplayParams } from '@app/core/constants/app-types';
import type { AppMode, AppType } from '@app/core/model/app-type';
import type { AppState } from './app.reducer';

/** Asks for another app type than the one in use. */
interface AppTypeProps {
  appType?: AppType | '';
}

const getState = createFeatureSelector<AppState>('app');
const getField = <K extends keyof AppState>(field: K) =>
  createSelector(getState, (state) => state[field]);

const getUser = getField('user');
/**
 * Undefined until the flag record is in the store, and also for a mode without a block in it,
 * which the cast hides from the type checker. Selectors built on this one need optional chaining
 * for that reason.
 */
const getAppFlag = createSelector(getState, ({ flag, appType }) => flag?.[appType as AppMode]);

/**
 * `||` instead of `??`, so that '' falls back to the store's mode just as undefined does: with
 * 'student' in the store, '' gives 'student' and 'couple' gives 'couple'.
 */
const typeOf = (props?: AppTypeProps) =>
  createSelector(getState, (state) => props?.appType || state.appType);
const getCouplingDisplayParams = (props?: AppTypeProps) =>
  createSelector(typeOf(props), (appType) => CouplingDisplayParams[appType]);

/** Selectors that take an app type are functions: `select(AppSelectors.getCouplingIcon())`. */
export const AppSelectors = {
  getState,
  /** A single field, for those that have no selector of their own. */
  getField,
  getUser,
  getAppType: getField('appType'),
  getAppTypeShortName: (props?: AppTypeProps) =>
    createSelector(typeOf(props), (appType) => AppTypeShortNames[appType]),
  getCouplingDisplayParams,
  isCouplingEnabled: (props?: AppTypeProps) =>
    createSelector(getCouplingDisplayParams(props), (params) => !!params),
  getCouplingPartnerTitle: (props?: AppTypeProps) =>
    createSelector(
      getCouplingDisplayParams(props),
      (params) => params?.partnerTitle ?? 'パートナー',
    ),
  getCouplingIcon: (props?: AppTypeProps) =>
    createSelector(getCouplingDisplayParams(props), (params) => params?.icon),
  getAppNavi: getField('appNavi'),
  getInquiryIds: getField('inquieryBukkenId'),
  getFlag: getField('flag'),
  getAppFlag,
  getEndScreen: createSelector(getAppFlag, (flags) => flags?.endScreen),
  getdarkModeFlg: getField('darkModeFlg'),
  getPushNotificationState: createSelector(getUser, (user) => user.Settings.pushNotification),
  getLocalNotifications: createSelector(getUser, (user) => user.Settings.localNotifications),
  getLoadUpdateNotificationsApi: getField('loadUpdateNotificationsApi'),
  getEndGetPushNotificationState: getField('endGetPushNotificationState'),
};
