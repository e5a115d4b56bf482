/*
 * Reads the notice state for pages and effects. The plain selectors hand out single fields, while
 * `getInfo` builds a selector for given ids that searches both lists.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { KivoraInfoState } from './notices.reducer';

/**
 * The reducer must be registered under this very key, or the selectors find no state.
 */
const getState = createFeatureSelector<KivoraInfoState>('kivoraInfo');

export const KivoraInfoSelectors = {
  getAppInfoCnt: createSelector(getState, (state) => state.appInfoCnt),
  getAppPrivateInfoList: createSelector(getState, (state) => state.infoPrivateList),
  getAppPublicInfoList: createSelector(getState, (state) => state.infoPublicList),
  /** The notices with these ids, public ones first. */
  getInfo: ({ infoId }: { infoId: string | string[] }) =>
    createSelector(getState, ({ infoPublicList, infoPrivateList }) => {
      // Accepts one id as well as several: '7' becomes ['7'], and ['3', '7'] stays as it is.
      const ids = [infoId].flat();
      // Ids without a notice are left out, so the result may be shorter than the request, or
      // empty.
      return [...infoPublicList, ...infoPrivateList].filter((notice) =>
        ids.includes(notice.infoId),
      );
    }),
  getAppApiLoading: createSelector(getState, (state) => state.apiLoadingApp),
  hasAppApiFailed: createSelector(getState, (state) => state.failedApp),
};
