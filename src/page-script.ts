// Runs before the app's code, which finds these functions as globals: `core/model/globals.d.ts`.
import { isAppleDevice } from '@app/core/device/device-info';
import { browserPermissions } from '@app/core/device/permissions';
import { browserSharing } from '@app/core/device/sharing';
import { keepFocusedFieldVisible } from './page-script/keyboard';
import { closeHelp, showHelp, updateAction } from './page-script/outside-pages';
import { dialogClose, onSpeechRecognition } from './page-script/voice-input';

let settings: Partial<DeviceSettings> = {};

Object.assign(globalThis, {
  appType: '',
  getOS: () => (isAppleDevice() ? 'IOS' : 'Android'),
  onDeviceReady: (given: DeviceSettings) => {
    settings = given;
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
