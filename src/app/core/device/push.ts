export interface PushNotification {
  title?: string;
  message?: string;
  additionalData?: { foreground?: boolean } & Record<string, unknown>;
}

export interface PushOptions {
  android: { senderID: string };
  ios: { senderID: string; alert: boolean; badge: boolean; sound: boolean; clearBadge: boolean };
}

export interface PushListener {
  /** Called with every registration id, the first and each renewal. */
  registered(registrationId: string): void;
  notified(notification: PushNotification): void;
  failed(error: unknown): void;
}

export interface Push {
  register(options: PushOptions, listener: PushListener): void;
  /** Whether the phone lets the app notify. */
  hasPermission(): Promise<boolean>;
}

/** Nobody pushes to a page; whoever tests dispatches the document event "pushnotification". */
export const browserPush: Push = {
  register(_options, listener) {
    listener.registered('browser');
    document.addEventListener('pushnotification', (event) =>
      listener.notified((event as CustomEvent<PushNotification>).detail),
    );
  },
  hasPermission: async () => 'Notification' in window && Notification.permission === 'granted',
};
