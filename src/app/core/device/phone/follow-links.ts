import { App } from '@capacitor/app';

const followedKey = 'followedLaunchLink';

/** Hands over the links that open the app, the one that started it included. */
export const followLinks = async (): Promise<void> => {
  // Without a listener the shell itself goes back, in a history where the app keeps no pages.
  await App.addListener('backButton', () => undefined);
  await App.addListener('appUrlOpen', ({ url }) => handleOpenURL(url));
  const link = (await App.getLaunchUrl())?.url;
  // A page that is loaded anew is told the same link again.
  if (!link || sessionStorage.getItem(followedKey) === link) return;
  sessionStorage.setItem(followedKey, link);
  handleOpenURL(link);
};
