import { type Device, device } from '../device';
import { followLinks } from './follow-links';
import { hasAttributionSdk, phoneAttribution } from './phone-attribution';
import { phoneContacts, phonePermissions } from './phone-contacts';
import { phoneInAppBrowser } from './phone-in-app-browser';
import { readPhoneInfo } from './phone-info';
import { phonePush } from './phone-push';
import { phoneScreen, showKeyboardBar } from './phone-screen';
import { phoneSharing } from './phone-sharing';
import { phoneSpeech } from './phone-speech';
import { phoneSqlite } from './phone-sqlite';

/**
 * Puts the plug-ins in the place of the browser's means. Of the SDKs only the one for
 * attribution has a plug-in that is kept up: a deployment that has others adds its adapters here.
 */
export const connectPhone = async (): Promise<void> => {
  // First, so that the link that started the app is there when the app starts.
  await followLinks();
  const plugins: Partial<Device> = {
    sqlite: phoneSqlite,
    contacts: phoneContacts,
    permissions: phonePermissions,
    sharing: phoneSharing,
    push: phonePush,
    screen: phoneScreen,
    speech: phoneSpeech,
    inAppBrowser: phoneInAppBrowser,
    ...(hasAttributionSdk() && { attribution: phoneAttribution }),
    info: await readPhoneInfo(),
  };
  Object.assign(device, plugins);
  showKeyboardBar();
};
