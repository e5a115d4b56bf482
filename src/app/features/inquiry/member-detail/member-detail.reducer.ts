import { createReducer } from '@ngrx/store';
import type { EstateImageInfo, MemberDetailModel } from '@app/core/model/agents';

/** One agent's shop with its pictures; whoever asks last decides what every screen sees. */
export interface MemberDetailState {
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

export const MemberDetailReducer = createReducer(MemberDetailInitialState);
