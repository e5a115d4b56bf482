import { SmsManager } from '@byteowls/capacitor-sms';
import { Clipboard } from '@capacitor/clipboard';
import { Share } from '@capacitor/share';
import { isAppleDevice } from '../device-info';
import type { Sharing } from '../sharing';

const ignore =
  (message: string) =>
  (error: Error): void => {
    if (error.message !== message) throw error;
  };

export const phoneSharing: Sharing = {
  async share(text, title) {
    // Whoever closes the sheet has only changed their mind.
    await Share.share({ text, title }).catch(ignore('Share canceled'));
  },
  copy: (text) => Clipboard.write({ string: text }),
  async sendSms(number, text) {
    const sending = SmsManager.send({ numbers: [number], text });
    // Android opens the app for messages, and takes everybody who comes back from it for undecided.
    await (isAppleDevice() ? sending : sending.catch(ignore('SEND_CANCELLED')));
  },
};
