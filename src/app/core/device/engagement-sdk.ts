import { loggingStandIn } from './call-log';
import { browserDeviceInfo } from './device-info';

/** The engagement-marketing SDK: a profile of the user, and the steps that the user takes. */
export interface EngagementSdk {
  getDeviceId(): Promise<string>;
  setUserId(id: string): void;
  disableInAppMessagesOnForegroundTransition(): void;
  setup(appToken: string): void;
  enablePush(platform: 'iOS' | 'Android'): void;
  setStringUserProfile(name: string, value: string): void;
  setIntUserProfile(name: string, value: number): void;
  setDateUserProfile(name: string, value: Date): void;
  /** `properties` is the JSON text of a record. */
  track(event: string, properties: string): void;
}

export const browserEngagementSdk = loggingStandIn<EngagementSdk>('engagement', {
  getDeviceId: async () => browserDeviceInfo.uuid,
});
