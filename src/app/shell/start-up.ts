import { passOnBrowserEvents } from '@app/core/device/app-events';
import { device } from '@app/core/device/device';
import { isAppleDevice } from '@app/core/device/device-info';
import { announceBrowserAsDevice, deviceReady } from '@app/core/device/device-ready';
import { isInPhoneShell } from '@app/core/device/phone-shell';
import { followOtherTabs, takeKeptLink } from '@app/state/storage/other-tabs';
import { needsMirror, restoreFromMirror } from '@app/state/storage/restore-from-mirror';
import { environment } from '@environments/environment';

/** Does what has to happen before the first component, then starts the app: once, whatever fails. */
export const startUp = async (startApp: () => unknown): Promise<void> => {
  followOtherTabs();
  keepLinksForLater();
  createTracker();
  passOnBrowserEvents();
  if (environment.mode !== 'local') await prepareDevice();
  startApp();
};

/** The deep-link service takes over as soon as it is there, and follows the last link. */
const keepLinksForLater = (): void => {
  globalThis.handleOpenURL = (url) => {
    globalThis.handleOpenURL_LastURL = url;
  };
  const kept = takeKeptLink();
  if (kept) globalThis.handleOpenURL(kept);
  if (environment.production) return;
  // No link with one of our schemes opens a browser, so development hands it over in the address.
  const address = new URL(location.href);
  const link = address.searchParams.get('link');
  if (!link) return;
  globalThis.handleOpenURL(link);
  address.searchParams.delete('link');
  history.replaceState(history.state, '', address);
};

const createTracker = (): void => {
  const { GA_TRACKING_IOS_ID, GA_TRACKING_ANDROID_ID, GA_APP_NAME } = environment;
  device.analytics.create(isAppleDevice() ? GA_TRACKING_IOS_ID : GA_TRACKING_ANDROID_ID, {
    cookieDomain: 'auto',
    checkProtocol: false,
    forceSSL: true,
    appName: GA_APP_NAME,
  });
};

/** They load on phones only. The app also runs without them, as it does in a browser. */
const connectPlugins = async (): Promise<void> => {
  try {
    const { connectPhone } = await import('@app/core/device/phone/connect-phone');
    await connectPhone();
  } catch (error) {
    console.error('The plug-ins could not be connected.', error);
  }
};

const prepareDevice = async (): Promise<void> => {
  // Read before anything can write.
  const isMirrorNeeded = needsMirror();
  const { repro, adjust, sqlite } = environment;
  if (isInPhoneShell()) await connectPlugins();
  void deviceReady.then(() => onDeviceReady({ repro, adjust }));
  announceBrowserAsDevice();
  await deviceReady;
  if (isMirrorNeeded) await restoreFromMirror(device.sqlite, sqlite);
};
