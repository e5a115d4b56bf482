import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { AppMode, AppType } from '@app/core/model/app-type';
import type { TalkRoom } from '@app/core/model/talk';
import { AppSelectors } from '@app/state/app/app.selectors';
import type { TalkStoreState } from './talk.reducer';

interface ModeProps {
  appType: AppType;
}

const getState = createFeatureSelector<TalkStoreState>('talk');

/** Only rooms that the server has told of: others are still without their property. */
export const roomsOf = ({ rooms }: TalkStoreState, appType: AppType): TalkRoom[] =>
  (rooms[appType as AppMode] ?? []).filter(({ creationDate }) => creationDate);

const getRooms = ({ appType }: ModeProps) =>
  createSelector(getState, (state) => roomsOf(state, appType));

const getCurrentRooms = createSelector(getState, AppSelectors.getAppType, roomsOf);

export const TalkSelectors = {
  getState,
  isOnline: createSelector(getState, ({ online }) => online),
  getRooms,
  /** Those of the mode in use. */
  getCurrentRooms,
  /** The same, but nothing while the server has yet to tell of them. Who has no partner has none. */
  getKnownRooms: createSelector(
    getState,
    getCurrentRooms,
    AppSelectors.getAppType,
    AppSelectors.getUser,
    ({ loaded }, rooms, appType, { COUPLE_ID }): TalkRoom[] | undefined =>
      loaded.includes(appType as AppMode) || !COUPLE_ID[appType as AppMode] ? rooms : undefined,
  ),
  /** `id` and `propertyId` both are the property's number. */
  getRoom: ({ appType, id, propertyId }: ModeProps & { id?: string; propertyId?: string }) =>
    createSelector(getRooms({ appType }), (rooms) =>
      rooms.find((room) => room.id === id || room.propertyId === propertyId),
    ),
};
