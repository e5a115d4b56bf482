import { environment } from '@environments/environment';
import { device } from './device';

export const UuidUtil = {
  generateV4: (): string => crypto.randomUUID(),

  /** The phone's identifier; nothing when it can't be read. Without a phone, a new one each time. */
  getDeviceId(): string | undefined {
    if (environment.mode === 'local') return this.generateV4();
    try {
      return device.info.uuid;
    } catch (error) {
      console.error('The device identifier could not be read.', error);
      return undefined;
    }
  },
};
