import { InjectionToken } from '@angular/core';
import { browserAnalyticsTracker, type AnalyticsTracker } from './analytics-tracker';
import { browserAttributionSdk, type AttributionSdk } from './attribution-sdk';
import { browserSqlite } from './browser-sqlite';
import { browserContacts, type Contacts } from './contacts';
import { browserDeviceInfo, type DeviceInfo } from './device-info';
import { browserEngagementSdk, type EngagementSdk } from './engagement-sdk';
import { browserPermissions, type Permissions } from './permissions';
import { browserPush, type Push } from './push';
import { browserScreen, type Screen } from './screen';
import { browserSharing, type Sharing } from './sharing';
import { browserSocialNetworkSdk, type SocialNetworkSdk } from './social-network-sdk';
import type { Sqlite } from './sqlite';

/**
 * Everything that the app asks of the phone. A phone's plug-ins take the place of the browser's means
 * here. Speech and the in-app browser belong to the page script, whose functions everybody calls.
 */
export interface Device {
  info: DeviceInfo;
  sqlite: Sqlite;
  contacts: Contacts;
  permissions: Permissions;
  sharing: Sharing;
  push: Push;
  screen: Screen;
  engagement: EngagementSdk;
  attribution: AttributionSdk;
  socialNetwork: SocialNetworkSdk;
  analytics: AnalyticsTracker;
}

/** For the start, which runs before there is any injection. All others inject `DEVICE`. */
export const device: Device = {
  info: browserDeviceInfo,
  sqlite: browserSqlite,
  contacts: browserContacts,
  permissions: browserPermissions,
  sharing: browserSharing,
  push: browserPush,
  screen: browserScreen,
  engagement: browserEngagementSdk,
  attribution: browserAttributionSdk,
  socialNetwork: browserSocialNetworkSdk,
  analytics: browserAnalyticsTracker,
};

export const DEVICE = new InjectionToken<Device>('device', {
  providedIn: 'root',
  factory: () => device,
});
