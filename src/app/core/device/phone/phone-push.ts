import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications';
import { isAppleDevice } from '../device-info';
import type { Push, PushListener, PushNotification, PushOptions } from '../push';
import { inCallersZone } from './in-callers-zone';

const toNotification = (
  { title, body, data }: PushNotificationSchema,
  foreground: boolean,
): PushNotification => ({ title, message: body, additionalData: { ...data, foreground } });

const connect = async ({ ios }: PushOptions, listener: PushListener): Promise<void> => {
  let clearsBadge = isAppleDevice() && ios.clearBadge;
  await PushNotifications.addListener(
    'registration',
    inCallersZone(({ value }) => {
      listener.registered(value);
      // An iPhone refuses this until it is registered.
      if (clearsBadge) {
        void PushNotifications.removeAllDeliveredNotifications().catch((error) =>
          listener.failed(error),
        );
      }
      clearsBadge = false;
    }),
  );
  await PushNotifications.addListener(
    'registrationError',
    inCallersZone((error) => listener.failed(error)),
  );
  await PushNotifications.addListener(
    'pushNotificationReceived',
    inCallersZone((notification) => listener.notified(toNotification(notification, true))),
  );
  await PushNotifications.addListener(
    'pushNotificationActionPerformed',
    inCallersZone(({ notification }) => listener.notified(toNotification(notification, false))),
  );
  // Phones register whatever the user answers, who may change it later in the settings.
  await PushNotifications.requestPermissions();
  await PushNotifications.register();
};

/** The sender on Android is that of `google-services.json`; a phone project without it can't register. */
export const phonePush: Push = {
  register: (options, listener) =>
    void connect(options, listener).catch((error) => listener.failed(error)),
  hasPermission: async () => (await PushNotifications.checkPermissions()).receive === 'granted',
};
