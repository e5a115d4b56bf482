/*
 * Checks how a contact form splits telephone numbers, judges its fields and takes over earlier
 * details.
 */
import { TestBed } from '@angular/core/testing';
import { ContactForm, splitPhoneNumber } from './contact-form';

// Ten digits split 3-3-4 and eleven 3-4-4; no number gives three nulls.
it.each([
  ['', [null, null, null]],
  ['0312345678', ['031', '234', '5678']],
  ['09000001111', ['090', '0000', '1111']],
])('splits %s into %j', (number, parts) => {
  expect(Object.values(splitPhoneNumber(number))).toEqual(parts);
});

// One valid way to reach the user is enough, but a faulty second one spoils it.
it.each([
  ['a@example.jp', '', true],
  ['', '09000001111', true],
  ['a@example.jp', '090000', false],
  ['a@example', '09000001111', false],
  ['', '', false],
])('“%s” with “%s” is enough to answer: %s', (mailAddress, phoneNumber, isEnough) => {
  // The form injects its rules, so it needs an injection context.
  const form = TestBed.runInInjectionContext(() => new ContactForm());
  form.mailAddress.set(mailAddress);
  form.phoneNumber.set(phoneNumber);
  expect(form.isValidatedContact()).toBe(isEnough);
});

it('finds neither name fine while both together are too long', () => {
  const form = TestBed.runInInjectionContext(() => new ContactForm());
  form.prefill({ FIRST_NAME: 'あ'.repeat(10), LAST_NAME: 'い'.repeat(10), TEL1: '090' });
  expect(form.required()).toEqual([false, false, false]);
  form.lastName.set('い');
  expect(form.required()).toEqual([false, true, true]);
  // TEL1 came without the other two parts, so prefill left the number empty.
  expect(form.phoneNumber()).toBe('');
});
