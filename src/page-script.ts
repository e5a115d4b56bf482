// Runs before the app's code, which finds these functions as globals: `core/model/globals.d.ts`.
import { isAppleDevice } from '@app/core/device/device-info';
import { browserPermissions } from '@app/core/device/permissions';
import { browserScreen } from '@app/core/device/screen';
import { browserSharing } from '@app/core/device/sharing';
import { hideIconsFromReaders } from './page-script/icons';
import { keepFocusedFieldVisible } from './page-script/keyboard';
import { closeHelp, showHelp, updateAction } from './page-script/outside-pages';
import { dialogClose, onSpeechRecognition } from './page-script/voice-input';

let settings: Partial<DeviceSettings> = {};

hideIconsFromReaders();

/** Screens are laid out for their own text sizes. */
const keepTextSize = () => {
  if (isAppleDevice()) return;
  try {
    browserScreen.usePreferredTextZoom(false);
  } catch (error) {
    console.error('The text size could not be set.', error);
  }
};

Object.assign(globalThis, {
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
  clipBoardCopy: (text: string) => browserSharing.copy(text),
  openSocialsharing: (message: string, subject: string) => browserSharing.share(message, subject),
  sendNotificationSetting: () => browserPermissions.openSettings(),
});
