import type { InAppBrowserReference } from '@app/core/device/in-app-browser';
import { environment } from '@environments/environment';

const systemIntentions = ['mail', 'store', 'tel', 'site'];
const defaultOptions = 'usewkwebview=yes,location=yes,hidden=yes';

let open: InAppBrowserReference | undefined;
let lastTap = { url: '', time: 0 };

export const showHelp: typeof globalThis.showHelp = (url, intention, options = defaultOptions) => {
  // A double tap means one page.
  if (open && url === lastTap.url && Date.now() < lastTap.time + 1000) return open;
  lastTap = { url, time: Date.now() };
  const target = systemIntentions.includes(intention ?? '') ? '_system' : '_blank';
  const browser = device.inAppBrowser.open(url, target, completeOptions(options));
  open = browser;
  // Hidden until its page comes, so that nobody looks at an empty one.
  browser.addEventListener('loadstart', () => browser.show());
  browser.addEventListener('loaderror', (event) => {
    if (event.url) return;
    alert('エラーが発生しました');
    closeHelp();
  });
  return browser;
};

export const closeHelp = (): void => {
  open?.close();
  open = undefined;
};

export const updateAction = (): void => {
  const { iOSUrl, androidUrl } = environment.appStore;
  showHelp(getOS() === 'IOS' ? iOSUrl : androidUrl, 'store');
};

/** Apple's phones show no address bar; everywhere the browser starts hidden, in the newer web view. */
const completeOptions = (text: string): string => {
  const options = new Map(
    text
      .split(',')
      .filter(Boolean)
      .map((option) => option.split('=') as [string, string]),
  );
  if (getOS() === 'IOS') options.set('location', 'no');
  options.set('usewkwebview', 'yes').set('hidden', 'yes');
  return Array.from(options, (option) => option.join('=')).join(',');
};
