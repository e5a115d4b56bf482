/*
 * Reads the phone's address book and the permission for it, and turns both into the app's own
 * shapes. Successive searches share one reading through `lastRead`, and `findIn` does the matching
 * on it.
 */
import { Contacts as AddressBook, type PermissionStatus } from '@capacitor-community/contacts';
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings';
import { type Contact, type Contacts, findIn } from '../contacts';
import type { Permissions, PermissionStatus as Answer } from '../permissions';

const read = async (): Promise<Contact[]> => {
  const { contacts } = await AddressBook.getContacts({
    projection: { name: true, emails: true, phones: true },
  });
  // Missing lists count as empty, and entries without an address or number drop out. A record `{}`
  // becomes a null name with two empty lists.
  return contacts.map(({ name, emails = [], phones = [] }) => ({
    displayName: name?.display ?? null,
    emails: emails.flatMap(({ address }) => (address ? { value: address } : [])),
    phoneNumbers: phones.flatMap(({ number }) => (number ? { value: number } : [])),
  }));
};

let lastRead: Promise<Contact[]> | undefined;

/** The plug-in can't search. The whole book is read when a search begins, not for every letter. */
export const phoneContacts: Contacts = {
  async find(text) {
    // An empty text begins a search and reads anew; a text typed after it waits for that same
    // reading.
    if (!text || !lastRead) {
      const reading = read();
      lastRead = reading;
      // A failed reading is forgotten, so that the next search tries again, unless a newer reading
      // has already taken its place.
      reading.catch(() => {
        if (lastRead === reading) lastRead = undefined;
      });
    }
    return findIn(await lastRead, text);
  },
};

const answers: Record<PermissionStatus['contacts'], Answer> = {
  granted: 'GRANTED',
  // Some people only: the phone shows the app no others.
  limited: 'GRANTED',
  prompt: 'NOT_REQUESTED',
  'prompt-with-rationale': 'DENIED_ONCE',
  denied: 'DENIED_ALWAYS',
};

export const phonePermissions: Permissions = {
  requestContacts: async () => answers[(await AddressBook.requestPermissions()).contacts],
  contactsStatus: async () => answers[(await AddressBook.checkPermissions()).contacts],
  openSettings: () =>
    void NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    }).catch((error) => console.error('The settings could not be opened.', error)),
};
