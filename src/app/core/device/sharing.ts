import { logCall } from './call-log';
import { openOtherApp } from './open-other-app';

/** Hands texts to other apps. Each fails when the phone refuses. */
export interface Sharing {
  /** The share sheet. */
  share(message: string, subject: string): Promise<void>;
  copy(text: string): Promise<void>;
  /** Line breaks reach the message as they are. */
  sendSms(number: string, message: string): Promise<void>;
}

export const browserSharing: Sharing = {
  async share(message, subject) {
    if ('share' in navigator) {
      await navigator.share({ title: subject, text: message }).catch((error: DOMException) => {
        // Whoever closes the sheet has only changed their mind.
        if (error.name !== 'AbortError') throw error;
      });
    } else {
      openOtherApp(
        `mailto:?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(message)}`,
      );
    }
  },
  copy: (text) => navigator.clipboard.writeText(text),
  async sendSms(number, message) {
    logCall('sharing', 'sendSms', [number, message]);
    openOtherApp(`sms:${number}?&body=${encodeURIComponent(message)}`);
  },
};
