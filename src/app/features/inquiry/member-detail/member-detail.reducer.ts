import { createReducer } from '@ngrx/store';

/** One agent's shop with its pictures; whoever asks last decides what every screen sees. */
export interface MemberDetailState {
  memberDetailInfo: unknown;
  memberDetailLoading: boolean;
  /** The shop asked for last. */
  kaiLinkNo?: string;
  estateImageInfo: unknown[];
  getEstateImageInfoLoading: boolean;
}

export const MemberDetailInitialState: MemberDetailState = {
  memberDetailInfo: null,
  memberDetailLoading: false,
  estateImageInfo: [],
  getEstateImageInfoLoading: false,
};

export const MemberDetailReducer = createReducer(MemberDetailInitialState);
