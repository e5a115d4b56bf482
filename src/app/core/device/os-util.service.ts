import { Injectable } from '@angular/core';
import { isAppleDevice } from './device-info';

/** The numbers by which the server knows the phone's system. */
export const OsPlatform = { Android: 1, IOs: 2 } as const;
export type OsPlatform = (typeof OsPlatform)[keyof typeof OsPlatform];

export interface IosDetail {
  /** Whether this is iOS at all; without it the version is unknown. */
  status: boolean;
  version?: number;
  /** Major, minor and patch, joined by points. */
  info?: string;
}

/** Tells the phone's system; whatever isn't iOS counts as Android. */
@Injectable({ providedIn: 'root' })
export class OsUtilService {
  isIos(): boolean {
    return isAppleDevice();
  }

  isAndroid(): boolean {
    return !this.isIos() || /android/i.test(navigator.userAgent);
  }

  getOsPlatform(): OsPlatform {
    return this.isIos() ? OsPlatform.IOs : OsPlatform.Android;
  }

  getIosDetail(): IosDetail {
    const numbers = /OS (\d+)_(\d+)_?(\d+)?/.exec(navigator.appVersion);
    if (!numbers || !/iphone|ipad|ipod/i.test(navigator.platform)) {
      return { status: false };
    }
    const [, major, minor, patch = '0'] = numbers;
    return { status: true, version: Number(major), info: `${major}.${minor}.${patch}` };
  }
}
