/*
 * Tests the contacts service with a plain object in place of the device. One test pushes three
 * overlapping searches through a stream of texts, the other runs through pairs of permission
 * status and answer.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { Contact } from '@app/core/device/contacts';
import { DEVICE } from '@app/core/device/device';
import { type ContactEntry, ContactsService } from './contacts.service';

/**
 * A missing mail or an empty list of numbers becomes null, not an empty array, so the service has
 * to cope with null fields.
 */
const contact = (
  displayName: string | null,
  mail: string | null,
  ...numbers: string[]
): Contact => ({
  displayName,
  emails: mail ? [{ value: mail }] : null,
  phoneNumbers: numbers.length ? numbers.map((value) => ({ value })) : null,
});

const provide = (device: object) => {
  TestBed.configureTestingModule({ providers: [{ provide: DEVICE, useValue: device }] });
  return TestBed.inject(ContactsService);
};

it('lists whom one can call by name, and keeps to the latest search that worked', async () => {
  const found: Record<string, Promise<Contact[]>> = {
    '': Promise.resolve([
      contact('やまだ', null, '1', '2'),
      contact('いとう', 'a@example.test'),
      contact(null, null, '3'),
      contact('あべ', null, '4'),
    ]),
    slow: new Promise((resolve) => setTimeout(() => resolve([contact('遅い', null, '5')]), 20)),
    broken: Promise.reject(new Error()),
  };
  const texts = new Subject<string>();
  const lists: ContactEntry[][] = [];
  provide({ contacts: { find: (text: string) => found[text] } })
    .findContacts(texts)
    .subscribe((list) => lists.push(list));
  // 'slow' is overtaken before its 20 ms are up, 'broken' fails, and '' delivers the one list. The
  // pause after each text lets the rejection arrive before the next search replaces it.
  for (const text of ['slow', 'broken', '']) {
    texts.next(text);
    await Promise.resolve();
  }
  await new Promise((resolve) => setTimeout(resolve, 40));
  // いとう has a mail but no number and is left out. The contact without name or mail goes by its
  // number, '3'.
  expect(lists).toEqual([
    [
      { name: '3', tel: ['3'] },
      { name: 'あべ', tel: ['4'] },
      { name: 'やまだ', tel: ['1', '2'] },
    ],
  ]);
});

it.each([
  ['GRANTED', 'DENIED_ONCE', 'granted'],
  ['NOT_REQUESTED', 'GRANTED', 'granted'],
  ['NOT_REQUESTED', 'DENIED_ONCE', 'refused'],
  ['DENIED_ALWAYS', 'GRANTED', 'refusedBefore'],
])('asks for the phone book only once: %s, %s', async (status, answer, expected) => {
  const permissions = { contactsStatus: async () => status, requestContacts: async () => answer };
  expect(await provide({ permissions }).getPermission()).toBe(expected);
});
