/* eslint-disable no-var -- globals that can be read through globalThis have to be declared so */

/** Globals of the page script, which runs before the app's code. */

/** What the app asks of the phone. The app's code finds it in `core/device`. */
declare var device: import('../device/device').Device;

/** The mode in use: an app type, or empty text until the start has found it. */
declare var appType: string;

/** "Android" also for desktop browsers. */
declare function getOS(): 'IOS' | 'Android';

/**
 * Opens an address outside the app: by the phone's own means for the four intentions, else in the
 * in-app browser. The reference tells by its "exit" event that the user has come back.
 */
declare function showHelp(
  url: string,
  intention?: 'mail' | 'store' | 'tel' | 'site' | null,
  options?: string,
): import('../device/in-app-browser').InAppBrowserReference;
declare function closeHelp(): void;

/** Opens the app's own page in the store. */
declare function updateAction(): void;

/**
 * Voice input. The recognised text appears in the element `<prefix>text` for the user and in
 * `<prefix>data` for the page, which learns of it by a click on `endId` ("none" for no click).
 */
declare function onSpeechRecognition(
  endId: string,
  prefix: string,
  dialogId: string,
  hopUpId: string,
  target?: 'value',
): void;
/** Ends voice input. */
declare function dialogClose(dialogId: string): void;

declare function clipBoardCopy(text: string): Promise<void>;
declare function openSocialsharing(message: string, subject: string): void;
/** Leads to the phone's settings, where the app's notifications are allowed. */
declare function sendNotificationSetting(): void;

declare function onDeviceReady(settings: DeviceSettings): void;
declare function getKvEnv(): Partial<DeviceSettings>;
type DeviceSettings = Pick<
  import('@environments/create-environment').Environment,
  'repro' | 'adjust'
>;

/** Takes the links that open the app. Set at the start, then by whoever follows them. */
declare var handleOpenURL: (url: string) => void;
/** The last link that came before somebody followed them. */
declare var handleOpenURL_LastURL: string | undefined;

/** What the browser's stand-ins were asked for and could not do. */
declare var deviceCalls: import('../device/call-log').DeviceCall[] | undefined;

/** A picture as text. */
declare module '*.svg' {
  const svg: string;
  export default svg;
}
