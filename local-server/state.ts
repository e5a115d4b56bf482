import type { AppMode } from '../src/app/core/model/app-type';
import { endedListings } from './world/special-rooms';

/** Everything that requests change. `reset` of the test switches replaces it by a new one. */
export interface State {
  plans: { mode: AppMode; uid: string; planId: string; plan: Record<string, string>; at: number }[];
  favourites: { mode: AppMode; uid: string; planId: string; numbers: string[] }[];
  pairings: { mode: AppMode; record: PairingRecord; reservedFor?: string }[];
  talks: TalkRoom[];
  notices: { uid: string; id: string; class?: string; read: boolean; at: number }[];
  notificationSwitches: Map<string, Record<string, boolean>>;
  tokens: Map<string, number>;
  requestNumbers: Set<string>;
  inquiries: object[];
  /** Property numbers whose listing has ended. */
  ended: Set<string>;
  schools: Map<string, { school: string; campus: string }>;
  maintenance: boolean;
}

export interface PairingRecord {
  COUPLING_STATUS: '0' | '1' | '9';
  COUPLE_ID: string;
  TEMPORARY_COUPLE_ID: string;
  REQUEST_DATE: string;
  FROM_UUID: string;
  FROM_NICK_NAME: string;
  TO_UUID: string;
  TO_NICK_NAME: string;
}

export interface TalkRoom {
  coupleId: string;
  propertyNo: string;
  creator: string;
  /** Milliseconds, always a whole second. */
  at: number;
  messages: TalkMessage[];
}

export interface TalkMessage {
  id: string;
  sender: string;
  type: '01' | '02' | '03';
  text: string;
  at: number;
  read: boolean;
}

export const newState = (): State => ({
  plans: [],
  favourites: [],
  pairings: [],
  talks: [],
  notices: [],
  notificationSwitches: new Map(),
  tokens: new Map(),
  requestNumbers: new Set(),
  inquiries: [],
  ended: new Set(endedListings),
  schools: new Map(),
  maintenance: false,
});
