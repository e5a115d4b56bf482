import { App } from '@capacitor/app';

/**
 * Hands over the links that open the app. The shell keeps the one that started it until somebody
 * listens, and tells of each only once; what it names as launch link would come again with every reload.
 */
export const followLinks = async (): Promise<void> => {
  // Without a listener the shell itself goes back, in a history where the app keeps no pages.
  await App.addListener('backButton', () => undefined);
  await App.addListener('appUrlOpen', ({ url }) => handleOpenURL(url));
};
