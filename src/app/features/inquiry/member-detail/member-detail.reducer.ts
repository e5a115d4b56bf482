/*
 * Holds the shop asked for last, its pictures, and a loading flag for each of the two requests. A
 * request for a shop raises both flags, so whoever waits for the pictures doesn't stop in the gap
 * before they are asked for. A failed shop lowers both, since no picture request follows it.
 */
import { createReducer, on } from '@ngrx/store';
import type { EstateImageInfo, MemberDetailModel } from '@app/core/model/agents';
import * as MemberDetail from './member-detail.actions';

/** One agent's shop with its pictures; whoever asks last decides what every screen sees. */
export interface MemberDetailState {
  /**
   * Null before the first answer and after a failure; the loading flag tells whether a request is
   * under way.
   */
  memberDetailInfo: MemberDetailModel | null;
  memberDetailLoading: boolean;
  /** The shop asked for last. */
  kaiLinkNo?: string;
  estateImageInfo: EstateImageInfo[];
  getEstateImageInfoLoading: boolean;
}

export const MemberDetailInitialState: MemberDetailState = {
  memberDetailInfo: null,
  memberDetailLoading: false,
  estateImageInfo: [],
  getEstateImageInfoLoading: false,
};

/**
 * For shop and pictures, the flags of a full load run true/true, then false/true once the shop is
 * there, then false/false. A failed shop goes from true/true straight to false/false.
 */
export const MemberDetailReducer = createReducer(
  MemberDetailInitialState,
  // The last shop stays readable until the answer comes.
  on(MemberDetail.GetMemberDetail, (state, { payload }) => ({
    ...state,
    memberDetailLoading: true,
    getEstateImageInfoLoading: true,
    kaiLinkNo: payload.kailinkNo,
  })),
  on(MemberDetail.SucceedGetMemberDetail, (state, { payload }) => ({
    ...state,
    memberDetailLoading: false,
    memberDetailInfo: payload.memberDetailInfo,
  })),
  on(MemberDetail.FailedGetMemberDetail, (state) => ({
    ...state,
    memberDetailLoading: false,
    memberDetailInfo: null,
    getEstateImageInfoLoading: false,
  })),
  on(MemberDetail.GetEstateImages, (state) => ({
    ...state,
    estateImageInfo: [],
    getEstateImageInfoLoading: true,
  })),
  on(MemberDetail.SucceedGetEstateImages, (state, { payload }) => ({
    ...state,
    estateImageInfo: payload.estateImageInfo,
    getEstateImageInfoLoading: false,
  })),
  on(MemberDetail.FailedGetEstateImages, (state) => ({
    ...state,
    estateImageInfo: [],
    getEstateImageInfoLoading: false,
  })),
);
