import { Keyboard } from '@capacitor/keyboard';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { StatusBar } from '@capacitor/status-bar';
import { TextZoom } from '@capacitor/text-zoom';
import { isAppleDevice } from '../device-info';
import type { Screen } from '../screen';

/** Nobody waits for these, and a phone that refuses one of them can be used all the same. */
const attempt = (call: Promise<unknown>): void =>
  void call.catch((error) => console.warn('The phone refused to change its screen.', error));

const setTextZoom = async (follow: boolean): Promise<void> =>
  TextZoom.set(follow ? await TextZoom.getPreferred() : { value: 1 });

/** Number pads of iPhones have no key to end them. The bar above has one, but the plug-in hides it. */
export const showKeyboardBar = (): void => {
  if (isAppleDevice()) attempt(Keyboard.setAccessoryBarVisible({ isVisible: true }));
};

export const phoneScreen: Screen = {
  lockOrientation: (orientation) => attempt(ScreenOrientation.lock({ orientation })),
  unlockOrientation: () => attempt(ScreenOrientation.unlock()),
  hideStatusBar: () => attempt(StatusBar.hide()),
  showStatusBar: () => attempt(StatusBar.show()),
  usePreferredTextZoom: (follow) => attempt(setTextZoom(follow)),
};
