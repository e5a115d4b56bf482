/*
 * Checks in which order the queue sends changes and which waiting ones it drops. Each fake request
 * notes its name when the queue starts it and then stays open until the test answers it, so a test
 * decides what is still waiting when the next change arrives.
 */
import { Subject } from 'rxjs';
import type { PlanDataAnswer } from '../plan/set-plan-data.service';
import { PlanQueue } from './plan-queue.service';

/** The requests that have been sent, and those that wait for their answer. */
const sent: string[] = [];
let open: Subject<PlanDataAnswer>[];

const request = (name: string) => () => {
  const reply = new Subject<PlanDataAnswer>();
  sent.push(name);
  open.push(reply);
  return reply;
};
/**
 * Answers the request open longest; '1' means success to the queue, and completing lets it send
 * the next.
 */
const answer = (RETURN = '1') => {
  const reply = open.shift()!;
  reply.next({ RETURN });
  reply.complete();
};

const create = () => {
  sent.length = 0;
  open = [];
  return new PlanQueue();
};

it('sends one change after another, and of the waiting uploads of a plan only the last', () => {
  const queue = create();
  const ended = vi.fn();
  queue.upload('a', request('a1'));
  queue.upload('a', request('a2')).subscribe({ next: ended, complete: ended });
  queue.upload('b', request('b1'));
  // Drops a2 and joins the end, behind b1.
  queue.upload('a', request('a3'));
  // Nothing to tell: its place was taken.
  expect(ended).toHaveBeenCalledExactlyOnceWith();
  expect(sent).toEqual(['a1']);
  // A failed request must not stop the queue: b1 follows.
  open.shift()!.error(new Error('lost'));
  answer();
  answer('0');
  expect(sent).toEqual(['a1', 'b1', 'a3']);
});

it.each([
  ['1', ['a1', 'delete a', 'b1']],
  ['0', ['a1', 'delete a', 'a2', 'b1']],
])('after a deletion answered by %s sends %s', (reply, expected) => {
  const queue = create();
  queue.upload('a', request('a1'));
  queue.delete('a', request('delete a'));
  queue.upload('a', request('a2'));
  queue.upload('b', request('b1'));
  answer();
  answer(reply);
  while (open.length) answer();
  expect(sent).toEqual(expected);
});

it.each([
  ['1', ['a1', 'reset']],
  ['0', ['a1', 'reset', 'b1', 'b2']],
])('lets a reset go first; when it is answered by %s, these are sent: %s', (reply, expected) => {
  const queue = create();
  queue.upload('a', request('a1'));
  queue.upload('b', request('b1'));
  queue.reset(request('reset'));
  answer();
  // Arrives while the reset is under way, so a successful reset drops it together with b1.
  queue.delete('b', request('b2'));
  answer(reply);
  while (open.length) answer();
  expect(sent).toEqual(expected);
});
