import { inject, Injectable } from '@angular/core';
import { DEVICE } from '@app/core/device/device';
import { OsUtilService } from '@app/core/device/os-util.service';

/** Hands messages to the phone. */
@Injectable({ providedIn: 'root' })
export class SmsService {
  private readonly device = inject(DEVICE);
  private readonly os = inject(OsUtilService);

  /** Whether the phone took the message. */
  async send(number: string, message: string): Promise<boolean> {
    const isSent = await this.device.sharing.sendSms(number, message).then(
      () => true,
      () => false,
    );
    if (this.os.isIos()) this.restoreStatusBar();
    return isSent;
  }

  /** The form for messages leaves a gap in the place of the status bar, until it comes anew. */
  private restoreStatusBar(): void {
    const { screen } = this.device;
    screen.hideStatusBar();
    screen.showStatusBar();
    setTimeout(() => screen.showStatusBar(), 500);
  }
}
