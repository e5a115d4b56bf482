import type { Contact } from './contacts';

const contact = (displayName: string | null, email: string, ...numbers: string[]): Contact => ({
  displayName,
  emails: [{ value: email }],
  phoneNumbers: numbers.map((value) => ({ value })),
});

/** Made-up people: a browser gives no page its address book. No such telephone exchange exists. */
export const sampleContacts = [
  contact('はな', 'hana@mail.example.test', '0000000101'),
  contact('山田 太郎', 'taro@mail.example.test', '0000000102', '0000000103'),
  contact(null, 'office@mail.example.test', '0000000104'),
  contact('番号のない人', 'none@mail.example.test'),
];
