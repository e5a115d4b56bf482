import { logCall } from './call-log';

/** The phone's screen around the app. */
export interface Screen {
  lockOrientation(orientation: 'portrait-primary'): void;
  unlockOrientation(): void;
  hideStatusBar(): void;
  showStatusBar(): void;
  /** Whether pages follow the text size of the phone's settings. */
  usePreferredTextZoom(follow: boolean): void;
}

/** A browser turns its window as it likes and has no status bar of ours. */
export const browserScreen: Screen = {
  lockOrientation: (orientation) => logCall('screen', 'lockOrientation', [orientation]),
  unlockOrientation: () => logCall('screen', 'unlockOrientation', []),
  hideStatusBar: () => logCall('screen', 'hideStatusBar', []),
  showStatusBar: () => logCall('screen', 'showStatusBar', []),
  usePreferredTextZoom: (follow) => logCall('screen', 'usePreferredTextZoom', [follow]),
};
