import { createReducer } from '@ngrx/store';
import { AppType, type AppMode } from '@app/core/model/app-type';
import type { TalkRoom } from '@app/core/model/talk';

/** What the app knows of the partners' talk. */
export interface TalkStoreState {
  /** Whether the live connection is subscribed. */
  online: boolean;
  /** One room for each property that a partner has shared. */
  rooms: Record<AppMode, TalkRoom[]>;
}

export const TalkInitialState: TalkStoreState = {
  online: false,
  rooms: { [AppType.Couple]: [], [AppType.Student]: [], [AppType.Society]: [] },
};

export const TalkReducer = createReducer(TalkInitialState);
