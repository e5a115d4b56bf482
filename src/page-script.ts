// Runs before the app's code, which finds these functions as globals: `core/model/globals.d.ts`.
import { browserDevice } from '@app/core/device/browser-device';
import { isAppleDevice } from '@app/core/device/device-info';
import { hideIconsFromReaders } from './page-script/icons';
import { keepFocusedFieldVisible } from './page-script/keyboard';
import { closeHelp, showHelp, updateAction } from './page-script/outside-pages';
import { dialogClose, onSpeechRecognition } from './page-script/voice-input';

/**
 * Empty until `onDeviceReady` brings the settings; `getKvEnv` hands out this same object.
 */
let settings: Partial<DeviceSettings> = {};

// Has to run before the icons are defined, because it replaces `customElements.define` and cannot
// change elements defined earlier.
hideIconsFromReaders();

/** Screens are laid out for their own text sizes. */
const keepTextSize = () => {
  if (isAppleDevice()) return;
  try {
    // A failure is caught here so that `onDeviceReady` still goes on to the keyboard handling.
    device.screen.usePreferredTextZoom(false);
  } catch (error) {
    console.error('The text size could not be set.', error);
  }
};

// `device` must be a global before any of these functions is called, since they look it up at each
// call and not while this object is built.
Object.assign(globalThis, {
  device: browserDevice,
  appType: '',
  getOS: () => (isAppleDevice() ? 'IOS' : 'Android'),
  onDeviceReady: (given: DeviceSettings) => {
    settings = given;
    keepTextSize();
    keepFocusedFieldVisible();
  },
  getKvEnv: () => settings,
  showHelp,
  closeHelp,
  updateAction,
  onSpeechRecognition,
  dialogClose,
  clipBoardCopy: (text: string) => device.sharing.copy(text),
  openSocialsharing: (message: string, subject: string) => device.sharing.share(message, subject),
  sendNotificationSetting: () => device.permissions.openSettings(),
});
