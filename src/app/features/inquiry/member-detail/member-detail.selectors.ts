import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { MemberDetailState } from './member-detail.reducer';

/** Pictures that tell nothing about the shop itself. */
const hidden = { oldLogo: '1', map: '2', panorama: '7' };
const newLogo = '6';

const getState = createFeatureSelector<MemberDetailState>('memberDetail');
const getPresentationEstateImageInfo = createSelector(getState, ({ estateImageInfo }) =>
  estateImageInfo.filter(({ serial_no }) => !Object.values(hidden).includes(serial_no)),
);

export const MemberDetailSelectors = {
  getMemberDetail: createSelector(getState, ({ memberDetailInfo }) => memberDetailInfo),
  getKaiLinkNo: createSelector(getState, ({ kaiLinkNo }) => kaiLinkNo),
  getLoadingGetEstateImageInfo: createSelector(
    getState,
    ({ getEstateImageInfoLoading }) => getEstateImageInfoLoading,
  ),
  getPresentationEstateImageInfo,
  /** The logo stands behind the photos. */
  getOrderedPresentationEstateImageInfo: createSelector(
    getPresentationEstateImageInfo,
    (images) => [
      ...images.filter(({ serial_no }) => serial_no !== newLogo),
      ...images.filter(({ serial_no }) => serial_no === newLogo),
    ],
  ),
};
