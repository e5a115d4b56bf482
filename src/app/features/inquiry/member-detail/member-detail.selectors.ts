import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { MemberDetailState } from './member-detail.reducer';

/** The kinds of pictures that aren't just photos. */
export const EstateImageSerialNo = { oldLogo: '1', map: '2', newLogo: '6', panorama: '7' };
const { oldLogo, map, newLogo, panorama } = EstateImageSerialNo;
/** Those that tell nothing about the shop itself, or have a place of their own. */
const hidden = [oldLogo, map, panorama];

export const getMemberDetailState = createFeatureSelector<MemberDetailState>('memberDetail');
const getPresentationEstateImageInfo = createSelector(getMemberDetailState, ({ estateImageInfo }) =>
  estateImageInfo.filter(({ serial_no }) => !hidden.includes(serial_no)),
);

export const MemberDetailSelectors = {
  getMemberDetail: createSelector(getMemberDetailState, ({ memberDetailInfo }) => memberDetailInfo),
  getKaiLinkNo: createSelector(getMemberDetailState, ({ kaiLinkNo }) => kaiLinkNo),
  getPanorama: createSelector(getMemberDetailState, ({ estateImageInfo }) =>
    estateImageInfo.find(({ serial_no }) => serial_no === panorama),
  ),
  getLoadingGetEstateImageInfo: createSelector(
    getMemberDetailState,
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
