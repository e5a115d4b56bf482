import { logCall } from './call-log';

export type PermissionStatus = 'GRANTED' | 'NOT_REQUESTED' | 'DENIED_ONCE' | 'DENIED_ALWAYS';

/** Asks about, and asks for, what the phone lets the app do. Every question can fail. */
export interface Permissions {
  requestContacts(): Promise<PermissionStatus>;
  contactsStatus(): Promise<PermissionStatus>;
  /** Opens the phone's settings on the app's own screen. */
  openSettings(): void;
}

/** The browser's contacts are samples, so nobody has to be asked. */
export const browserPermissions: Permissions = {
  requestContacts: async () => 'GRANTED',
  contactsStatus: async () => 'GRANTED',
  openSettings: () => logCall('permissions', 'openSettings', []),
};
