/*
 * Checks that drafts are kept apart by subject and outlive the form that wrote them. Each call of
 * open() stands for a newly opened form, which can know earlier input only from the storage.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { writeRecord } from '@app/state/storage/stored-record';
import { keepDraft } from './inquiry-draft';

const open = (subject: string, signature = '') => {
  const fields = { name: signal(signature), text: signal('') };
  const forget = TestBed.runInInjectionContext(() => keepDraft(subject, fields));
  // Runs the effect that saves; without a tick, changed signals would not reach the storage.
  TestBed.tick();
  return { ...fields, forget };
};

it('keeps the texts of each subject until it is over, and nothing that nobody has typed', () => {
  localStorage.clear();
  const kept = { subject: 'room A', form: { text: 'from an older version' } };
  localStorage.setItem('InquiryDraft', writeRecord('V1', kept));
  open('room B').text.set('about B');
  TestBed.tick();

  const again = open('room A', 'signed meanwhile');
  expect([again.name(), again.text()]).toEqual(['signed meanwhile', 'from an older version']);
  // An emptied field differs from the signature it began with, so the empty text is saved and
  // later wins over the signature.
  again.name.set('');
  TestBed.tick();
  expect(open('room A', 'signed meanwhile').name()).toBe('');
  again.forget();
  expect(open('room A').text()).toBe('');
  expect(open('room B').text()).toBe('about B');
});
