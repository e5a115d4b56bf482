/*
 * Defines the actions by which notices are fetched and marked as read: a request for each job,
 * which an effect answers with a success or an error. The successes carry what the reducer stores,
 * the errors carry nothing.
 */
import { createAction, props } from '@ngrx/store';
import type { PrivateInfo, PublicInfo, ReadMarkReply } from '@app/core/model/notice';

export enum InfoActionTypes {
  SetKivoraInfoRead = '[Info] Set Kivora Info Read',
  SetKivoraInfoReadSucceed = '[Info] Set Kivora Info Read Succeed',
  SetKivoraInfoReadError = '[Info] Set Kivora Info Read Error',
  GetAppInfos = '[Info] Get App Infos',
  GetAppInfosSucceed = '[Info] Get App Infos Succeed',
  GetAppInfosError = '[Info] Get App Infos Error',
}

/**
 * If none of the ids belongs to an unread notice, the effect asks for nothing and neither answer
 * follows, so don't wait for one.
 */
export const SetKivoraInfoRead = createAction(
  InfoActionTypes.SetKivoraInfoRead,
  props<{ payload: { uuid: string; infoId: string | string[] } }>(),
);
/**
 * Tells only that the server has replied: whether a single mark was accepted stands in the
 * `ISSUCCESS` of its entry.
 */
export const SetKivoraInfoReadSucceed = createAction(
  InfoActionTypes.SetKivoraInfoReadSucceed,
  props<{ payload: { response: ReadMarkReply } }>(),
);
export const SetKivoraInfoReadError = createAction(InfoActionTypes.SetKivoraInfoReadError);

export const GetAppInfos = createAction(
  InfoActionTypes.GetAppInfos,
  props<{ payload: { uuid: string } }>(),
);
/**
 * `appInfoCnt` is the server's own `unreadCount`, not a number derived from the two lists.
 */
export const GetAppInfosSucceed = createAction(
  InfoActionTypes.GetAppInfosSucceed,
  props<{
    payload: { infoPrivateList: PrivateInfo[]; infoPublicList: PublicInfo[]; appInfoCnt: number };
  }>(),
);
export const GetAppInfosError = createAction(InfoActionTypes.GetAppInfosError);
