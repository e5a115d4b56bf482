import { browserAnalyticsTracker } from './analytics-tracker';
import { browserAttributionSdk } from './attribution-sdk';
import { browserSqlite } from './browser-sqlite';
import { browserContacts } from './contacts';
import type { Device } from './device';
import { browserDeviceInfo } from './device-info';
import { browserEngagementSdk } from './engagement-sdk';
import { browserInAppBrowser } from './in-app-browser';
import { browserPermissions } from './permissions';
import { browserPush } from './push';
import { browserScreen } from './screen';
import { browserSharing } from './sharing';
import { browserSocialNetworkSdk } from './social-network-sdk';
import { browserSpeech } from './speech';

/** What a browser can do of it. SDKs that aren't there are told everything all the same. */
export const browserDevice: Device = {
  info: browserDeviceInfo,
  sqlite: browserSqlite,
  contacts: browserContacts,
  permissions: browserPermissions,
  sharing: browserSharing,
  push: browserPush,
  screen: browserScreen,
  speech: browserSpeech,
  inAppBrowser: browserInAppBrowser,
  engagement: browserEngagementSdk,
  attribution: browserAttributionSdk,
  socialNetwork: browserSocialNetworkSdk,
  analytics: browserAnalyticsTracker,
};
