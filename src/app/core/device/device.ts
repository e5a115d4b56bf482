import { InjectionToken } from '@angular/core';
import type { AnalyticsTracker } from './analytics-tracker';
import type { AttributionSdk } from './attribution-sdk';
import type { Contacts } from './contacts';
import type { DeviceInfo } from './device-info';
import type { EngagementSdk } from './engagement-sdk';
import type { InAppBrowser } from './in-app-browser';
import type { Permissions } from './permissions';
import type { Push } from './push';
import type { Screen } from './screen';
import type { Sharing } from './sharing';
import type { SocialNetworkSdk } from './social-network-sdk';
import type { Speech } from './speech';
import type { Sqlite } from './sqlite';

/** Everything that the app asks of the phone. */
export interface Device {
  info: DeviceInfo;
  sqlite: Sqlite;
  contacts: Contacts;
  permissions: Permissions;
  sharing: Sharing;
  push: Push;
  screen: Screen;
  speech: Speech;
  inAppBrowser: InAppBrowser;
  engagement: EngagementSdk;
  attribution: AttributionSdk;
  socialNetwork: SocialNetworkSdk;
  analytics: AnalyticsTracker;
}

/**
 * For the start, which runs before there is any injection. All others inject `DEVICE`. The page script
 * makes it with the browser's means; in the phone's shell `connectPhone` puts the plug-ins in their place.
 */
export const device: Device = globalThis.device;

export const DEVICE = new InjectionToken<Device>('device', {
  providedIn: 'root',
  factory: () => device,
});
