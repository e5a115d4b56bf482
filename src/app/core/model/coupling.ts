import type { AppType } from './app-type';

export const CouplingStatus = { UNPAIRED: '9', PENDING: '0', PAIRED: '1' } as const;
export type CouplingStatus = (typeof CouplingStatus)[keyof typeof CouplingStatus];

/** One mode's pairing, or the invitation in hand. Replaced as a whole. */
export interface CouplingState {
  status?: CouplingStatus;
  id?: string;
  /** The id in the invitation link. */
  temporaryId?: string;
  /** End of the invitation's validity in milliseconds. */
  limitDate?: number;
  self?: CouplingPerson;
  partner?: CouplingPerson;
  appType?: AppType;
  /** Read or written through the server. */
  loaded?: boolean;
  /** A pairing that the server knows and this phone has lost. */
  unknownCouplingId?: string;
}

export interface CouplingPerson {
  isRequester?: boolean;
  uid?: string;
  name?: string;
}

/** What a refused remote call fails with. */
export interface ApiFailure {
  code: string;
  msg: string;
}

/** A pairing as the server keeps it. All eight fields always come, possibly empty. */
export interface CouplingInfo {
  COUPLING_STATUS: CouplingStatus;
  COUPLE_ID: string;
  /** The id in the invitation link. */
  TEMPORARY_COUPLE_ID: string;
  /** Local time, `YYYYMMDDHHmmss`. */
  REQUEST_DATE: string;
  FROM_UUID: string;
  FROM_NICK_NAME: string;
  TO_UUID: string;
  TO_NICK_NAME: string;
}
