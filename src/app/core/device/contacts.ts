import { sampleContacts } from './sample-contacts';

export interface Contact {
  displayName: string | null;
  emails: { value: string }[] | null;
  phoneNumbers: { value: string }[] | null;
}

export interface Contacts {
  /** Contacts whose name or mail address matches; all of them for the empty text. */
  find(text: string): Promise<Contact[]>;
}

export const findIn = (contacts: readonly Contact[], text: string): Contact[] =>
  contacts.filter(
    ({ displayName, emails }) =>
      !text ||
      [displayName, ...(emails ?? []).map(({ value }) => value)].some((name) =>
        name?.toLowerCase().includes(text.toLowerCase()),
      ),
  );

export const browserContacts: Contacts = {
  find: async (text) => findIn(sampleContacts, text),
};
