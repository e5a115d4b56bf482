import { Injectable } from '@angular/core';
import { isAppleDevice } from './device-info';

/** The numbers by which the server knows the phone's system. */
export const OsPlatform = { Android: 1, IOs: 2 } as const;
export type OsPlatform = (typeof OsPlatform)[keyof typeof OsPlatform];

/** Tells the phone's system; whatever isn't iOS counts as Android. */
@Injectable({ providedIn: 'root' })
export class OsUtilService {
  isIos(): boolean {
    return isAppleDevice();
  }

  getOsPlatform(): OsPlatform {
    return this.isIos() ? OsPlatform.IOs : OsPlatform.Android;
  }
}
