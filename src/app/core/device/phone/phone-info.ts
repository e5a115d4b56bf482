import { Device } from '@capacitor/device';
import { answerInTime } from '../answer-in-time';
import { browserDeviceInfo, type DeviceInfo } from '../device-info';

/** The plug-in answers later, and everybody else asks at once: so this is read before the start. */
export const readPhoneInfo = async (): Promise<DeviceInfo> => {
  const { platform } = browserDeviceInfo;
  try {
    const [{ osVersion: version }, { identifier: uuid }] = await answerInTime(
      Promise.all([Device.getInfo(), Device.getId()]),
    );
    return { platform, version, uuid };
  } catch (error) {
    return {
      platform,
      get version(): string {
        throw error;
      },
      get uuid(): string {
        throw error;
      },
    };
  }
};
