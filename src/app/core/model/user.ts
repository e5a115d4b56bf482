import type { AppMode, AppType } from './app-type';

/** How the user signed the last inquiry. */
export interface ContactFields {
  /** The surname. */
  FIRST_NAME?: string;
  /** The given name. */
  LAST_NAME?: string;
  EMAIL?: string;
  /** The three parts of a telephone number. */
  TEL1?: string | null;
  TEL2?: string | null;
  TEL3?: string | null;
}

export interface UserRecord extends ContactFields {
  UUID: string;
  /** The device's identifier for push. */
  PUSH_ID: string;
  APP_TYPE: AppType;
  COUPLE_ID: Record<AppMode, string | null>;
  PLAN_SELECT_INDEX: number;
  Settings: UserSettings;
}

export interface UserSettings {
  /** Whether the phone permitted notifications when last asked. */
  pushNotification: boolean;
  localNotifications: LocalNotifications;
}

export interface LocalNotifications {
  newArrival: boolean;
  favUpdate: boolean;
  favDrop: boolean;
  partnerSendTalk: boolean;
  partnerInquirySharedProperty: boolean;
}

/** A property that the user has inquired about; newest first, each property once. */
export interface InquiryListEntry {
  appType: AppType | '';
  tatemonoId: string;
  bukkenId: string;
  roomId: string;
  /** Milliseconds. */
  date: number;
}

export interface CampaignInfoEntry {
  code: string;
  isEnabled: boolean;
  isCompleted: boolean;
  typeCode: number;
}

export interface UpdateDecision {
  recommendFlg: boolean;
  forceFlg: boolean;
}
