import { environment } from '@environments/environment';

const schemeOf = (address: string): string => new URL(address, location.href).protocol;

/** Letters, calls and messages. The pages of a store may have a scheme of its own. */
const schemes = [
  'mailto:',
  'tel:',
  'sms:',
  ...[environment.appStore, environment.makerStore].flatMap(({ iOSUrl, androidUrl }) => [
    schemeOf(iOSUrl),
    schemeOf(androidUrl),
  ]),
];

/**
 * Opens an address that belongs to another app, and leaves the page as it is. Addresses come from
 * outside too: any other scheme could run a script here, or put something else in the app's place.
 */
export const openOtherApp = (address: string): void => {
  const link = document.createElement('a');
  link.href = address;
  if (schemes.includes(link.protocol)) link.click();
};
