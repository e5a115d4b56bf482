/** What the phone says about itself. Reading it can fail. */
export interface DeviceInfo {
  readonly platform: 'iOS' | 'Android';
  /** Of the operating system. */
  readonly version: string;
  /** Identifies this installation on this phone. */
  readonly uuid: string;
}

/** Everything that is no Apple phone or tablet counts as Android, desktop browsers included. */
export const isAppleDevice = (): boolean => /ipad|iphone|ipod touch/i.test(navigator.userAgent);

const storageKey = 'deviceIdentifier';

export const browserDeviceInfo: DeviceInfo = {
  get platform() {
    return isAppleDevice() ? 'iOS' : 'Android';
  },
  get version() {
    const [, version = ''] = /(?:android|os) ([\d._]+)/i.exec(navigator.userAgent) ?? [];
    return version.replaceAll('_', '.');
  },
  /** A browser has no identifier, so it makes one that lasts as long as its storage. */
  get uuid() {
    const known = localStorage.getItem(storageKey);
    if (known) return known;
    const uuid = crypto.randomUUID();
    localStorage.setItem(storageKey, uuid);
    return uuid;
  },
};
