/*
 * Checks which sends go out again under their former number after the answer went missing. Each
 * send runs through follow() with a Subject playing the server, and each look back goes through a
 * newly built service, so what find() returns has come through localStorage.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { writeRecord } from '@app/state/storage/stored-record';
import { UnansweredSend } from './unanswered-send';

const send = { naiyo: '見学したいです。', tel1: null, requestNo: 'Q1' };
/**
 * Differs from the first only in its number, which the comparison leaves out, so both count as the
 * same words.
 */
const again = { ...send, requestNo: 'Q2' };
const refused = { TOTAL_RESULT_CODE: '220' };
const accepted = { TOTAL_RESULT_CODE: '000' };

/** The app as it starts anew: only what the phone has kept is there. */
const restart = () => {
  // After the reset the next inject builds a new service, and nothing held in memory can answer
  // for the storage.
  TestBed.resetTestingModule();
  return TestBed.inject(UnansweredSend);
};
/**
 * The send is stored as soon as follow() is called, before any reply. The empty error handler
 * keeps rxjs from reporting a lost reply as unhandled.
 */
const begin = (inquiry: object) => {
  const reply$ = new Subject<typeof refused>();
  const answers: object[] = [];
  reply$
    .pipe(restart().follow(inquiry, accepted))
    .subscribe({ next: (answer) => answers.push(answer), error: () => undefined });
  return { reply$, answers };
};

beforeEach(() => localStorage.clear());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  ['the same words', again, 0, send],
  ['other words', { ...again, naiyo: '契約したいです。' }, 0, undefined],
  ['the same words two days later', again, 2, undefined],
])('after an end before the answer %s repeat %o', (_, words, days, repeated) => {
  // Only Date is faked. Two days make 48 hours, past the 24 within which a send is remembered.
  vi.useFakeTimers({ toFake: ['Date'] });
  begin(send);
  vi.setSystemTime(Date.now() + days * 24 * 60 * 60 * 1000);
  expect(restart().find(words)).toEqual(repeated);
});

// Storing the second send rewrites the whole list, so the record in the older format has to
// survive that. An answer then removes just the send with the same words.
it('repeats each of several sends, also one that an older version has kept', () => {
  const other = { ...send, naiyo: '契約したいです。', requestNo: 'Q3' };
  const kept = { send, date: Date.now() };
  localStorage.setItem('UnansweredInquiry', writeRecord('V1', kept));
  begin(other).reply$.error('lost');
  expect(restart().find(again)).toEqual(send);
  begin(send).reply$.next(accepted);
  expect(restart().find(again)).toBeUndefined();
  expect(restart().find(other)).toEqual(other);
});

// A send is forgotten only if the phone was offline at its start and the status is 0. A 500 proves
// that a server was reached, whatever onLine said.
it.each([
  ['without a connection', false, 0, undefined],
  ['while the connection broke', true, 0, send],
  ['to a server that answered with an error', false, 500, send],
])(
  'after a send %s the next one repeats it only if it may have arrived',
  (_, onLine, status, repeated) => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine);
    begin(send).reply$.error(new HttpErrorResponse({ status }));
    expect(restart().find(again)).toEqual(repeated);
  },
);

it('takes the refusal of a repeated send, and of no other, for its arrival', () => {
  const first = begin(send);
  first.reply$.error('lost');
  // The same words and the same number Q1 make this a repeat, so the refusal 220 is turned into
  // the accepted reply.
  const repeated = begin(send);
  repeated.reply$.next(refused);
  expect(repeated.answers).toEqual([accepted]);

  // The answer above has cleared the record, so this send is a first one and its refusal passes
  // through unchanged. That too is an answer, and nothing is left to repeat.
  const later = begin(again);
  later.reply$.next(refused);
  expect(later.answers).toEqual([refused]);
  expect(restart().find(again)).toBeUndefined();
});
