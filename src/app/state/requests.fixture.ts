import { TestBed } from '@angular/core/testing';
import { type Action, Store } from '@ngrx/store';
import { Subject } from 'rxjs';

/** The remote calls that wait for their reply, by what they ask. */
export const requests = new Map<string, Subject<unknown>>();

/** Stands in for a remote call, which ends as the test wants. */
export const request = (name: string): Subject<unknown> => {
  requests.set(name, new Subject());
  return requests.get(name)!;
};
export const answer = (name: string, reply: unknown): void => {
  requests.get(name)!.next(reply);
  requests.get(name)!.complete();
};
export const fail = (name: string): void => requests.get(name)!.error({ code: 'E', msg: '' });

export const dispatch = (...actions: Action[]): void =>
  actions.forEach((action) => TestBed.inject(Store).dispatch(action));
