import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../environment';
import { DEVICE } from './device';

/** Keeps test deployments out of the real figures: they report under an application id of their own. */
@Injectable({ providedIn: 'root' })
export class FacebookSdkService {
  private readonly sdk = inject(DEVICE).socialNetwork;
  private readonly environment = inject(ENVIRONMENT);

  async init(): Promise<void> {
    const { mode, facebookSdk } = this.environment;
    if (mode === 'prod' || mode === 'green') return;
    await this.sdk.setApplicationId(facebookSdk.appId);
    console.info(`change facebook Sdk appId: ${facebookSdk.appId}`);
  }
}
