import type { InfoClass } from '../src/app/core/constants/notices';
import type { TalkMessageType } from '../src/app/core/constants/talk';
import type { AppMode } from '../src/app/core/model/app-type';
import type { CouplingInfo } from '../src/app/core/model/coupling';
import { endedListings } from './world/special-rooms';

/** Everything that requests change. `reset` of the test switches replaces it by a new one. */
export interface State {
  plans: { mode: AppMode; uid: string; planId: string; plan: Record<string, string>; at: number }[];
  favourites: { mode: AppMode; uid: string; planId: string; numbers: string[] }[];
  pairings: Pairing[];
  talks: TalkRoom[];
  notices: Notice[];
  /** The last number given to a notice or a talk message. */
  lastId: number;
  notificationSwitches: Map<string, Record<string, boolean>>;
  tokens: Map<string, number>;
  requestNumbers: Set<string>;
  inquiries: object[];
  /** Property numbers whose listing has ended. */
  ended: Set<string>;
  schools: Map<string, { school: string; campus: string }>;
  maintenance: boolean;
}

export interface Pairing {
  mode: AppMode;
  record: PairingRecord;
  /** The device that asked for the couple id and has sent no invitation yet. */
  reservedFor?: string;
  /** Ids of invitation links that newer ones have replaced. */
  deadLinks: string[];
}

export type PairingRecord = CouplingInfo;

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
  type: TalkMessageType;
  text: string;
  at: number;
  read: boolean;
}

/** A personal notice, or without a class one user's read mark of a public one. */
export interface Notice {
  uid: string;
  id: string;
  class?: InfoClass;
  read: boolean;
  at: number;
}

export const newState = (): State => ({
  plans: [],
  favourites: [],
  pairings: [],
  talks: [],
  notices: [],
  lastId: 500,
  notificationSwitches: new Map(),
  tokens: new Map(),
  requestNumbers: new Set(),
  inquiries: [],
  ended: new Set(endedListings),
  schools: new Map(),
  maintenance: false,
});
