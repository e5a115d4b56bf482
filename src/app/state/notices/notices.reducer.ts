/*
 * Keeps the fetched notices and the state of their fetch. A request only raises the loading flag;
 * its success replaces both lists and the count, while its failure empties them. Confirmed read
 * marks change the notices in place of a new fetch, but leave the count alone.
 */
import { createReducer, on } from '@ngrx/store';
import type { PrivateInfo, PublicInfo } from '@app/core/model/notice';
import * as InfoActions from './notices.actions';

/** The operator's notices as the server last delivered them. */
export interface KivoraInfoState {
  infoPrivateList: PrivateInfo[];
  infoPublicList: PublicInfo[];
  /** Unread notices as the server counted them: marks set since then don't change it. */
  appInfoCnt: number;
  /**
   * True from a request until its success or failure. Meanwhile the old lists, the count and
   * `failedApp` stay as they were.
   */
  apiLoadingApp: boolean;
  /** Whether the lists are empty because the last fetch failed. */
  failedApp: boolean;
}

export const KivoraInfoInitialState: KivoraInfoState = {
  infoPrivateList: [],
  infoPublicList: [],
  appInfoCnt: 0,
  apiLoadingApp: false,
  failedApp: false,
};

export const InfoReducer = createReducer(
  KivoraInfoInitialState,
  on(InfoActions.SetKivoraInfoReadSucceed, (state, { payload: { response } }) => {
    // The server answers for each notice, so only ids with '1' count. A refused id is left out and
    // its notice keeps its state.
    const marked = new Set(
      response.MAIN.filter(({ ISSUCCESS }) => ISSUCCESS === '1').map(({ INFO_ID }) => INFO_ID),
    );
    // A notice that was read stays read, even if the server refuses to mark it again. Each one is
    // copied, because the state must not be changed in place.
    const mark = <T extends PrivateInfo | PublicInfo>(notice: T): T => ({
      ...notice,
      infoRead: notice.infoRead || marked.has(notice.infoId),
    });
    return {
      ...state,
      infoPrivateList: state.infoPrivateList.map(mark),
      infoPublicList: state.infoPublicList.map(mark),
    };
  }),
  on(InfoActions.GetAppInfos, (state) => ({ ...state, apiLoadingApp: true })),
  on(InfoActions.GetAppInfosSucceed, (state, { payload }) => ({
    ...state,
    infoPrivateList: payload.infoPrivateList,
    infoPublicList: payload.infoPublicList,
    appInfoCnt: payload.appInfoCnt,
    apiLoadingApp: false,
    failedApp: false,
  })),
  on(InfoActions.GetAppInfosError, (state) => ({
    ...state,
    infoPrivateList: [],
    infoPublicList: [],
    appInfoCnt: 0,
    apiLoadingApp: false,
    failedApp: true,
  })),
);
