import { inject, Injectable } from '@angular/core';
import { answerInTime } from '@app/core/device/answer-in-time';
import { TrackingAuthorisation } from '@app/core/device/attribution-sdk';
import { DEVICE } from '@app/core/device/device';
import { deviceReady } from '@app/core/device/device-ready';
import { FacebookSdkService } from '@app/core/device/facebook-sdk.service';
import { ENVIRONMENT } from '@app/core/environment';
import { PushService } from '@app/state/tracking/push.service';

/** What the phone is asked for at each start, once its plug-ins are there. */
@Injectable({ providedIn: 'root' })
export class DeviceStartService {
  private readonly device = inject(DEVICE);
  private readonly environment = inject(ENVIRONMENT);
  private readonly facebook = inject(FacebookSdkService);
  private readonly push = inject(PushService);

  start(): void {
    if (this.environment.mode === 'local') return;
    this.device.screen.lockOrientation('portrait-primary');
    void deviceReady.then(async () => {
      void this.facebook.init();
      if (this.device.info.platform === 'iOS') {
        // Push messages don't depend on an SDK that refuses or never answers.
        await this.askForTracking().catch((error) => console.error(error));
      }
      await this.push.init();
    });
  }

  /** Analytics hears of the answer only when it is a new one. */
  private async askForTracking(): Promise<void> {
    const before = await answerInTime(this.device.attribution.getTrackingAuthorisation());
    const answer = await this.device.attribution.requestTrackingAuthorisation();
    if (answer === before) return;
    const isGranted = answer === TrackingAuthorisation.AUTHORISED;
    this.device.analytics.sendEvent('ダイアログ', 'ATT', isGranted ? '承認' : '非承認');
  }
}
