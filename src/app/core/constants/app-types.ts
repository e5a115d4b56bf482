import { AppType } from '../model/app-type';
import type { UserRecord } from '../model/user';

/** The modes' names where one of them is confirmed in full. */
export const AppTypeDisplayInfo: Readonly<Partial<Record<AppType, { displayName: string }>>> = {
  [AppType.Student]: { displayName: '学生ひとり暮らし' },
  [AppType.Society]: { displayName: '社会人ひとり暮らし' },
  [AppType.Couple]: { displayName: 'カップルふたり暮らし' },
};

export const AppTypeShortNames: Readonly<Partial<Record<AppType, string>>> = {
  [AppType.Student]: '学生',
  [AppType.Society]: '社会人',
  [AppType.Couple]: 'カップル',
};

export interface CouplingDisplay {
  /** What the other person is called. */
  partnerTitle: string;
  icon: string;
}

/** Modes without an entry cannot be paired. */
export const CouplingDisplayParams: Readonly<Partial<Record<AppType, CouplingDisplay>>> = {
  [AppType.Student]: { partnerTitle: '相手', icon: 'broadcast-tower' },
  [AppType.Couple]: { partnerTitle: 'パートナー', icon: 'heart' },
};

/** A user without identifier counts as none: the start gives one to whoever has no record yet. */
export const createDefaultUser = (): UserRecord => ({
  UUID: '',
  PUSH_ID: '',
  APP_TYPE: AppType.None,
  COUPLE_ID: { student: null, society: null, couple: null },
  PLAN_SELECT_INDEX: 0,
  Settings: {
    pushNotification: true,
    localNotifications: {
      newArrival: true,
      favUpdate: true,
      favDrop: true,
      partnerSendTalk: true,
      partnerInquirySharedProperty: true,
    },
  },
});
