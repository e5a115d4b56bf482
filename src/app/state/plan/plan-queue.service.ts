import { Injectable } from '@angular/core';
import { AsyncSubject, defer, EMPTY, finalize, type Observable, tap } from 'rxjs';
import { isTabOutdated } from '../storage/other-tabs';
import type { PlanDataAnswer } from './set-plan-data.service';

type Send = () => Observable<PlanDataAnswer>;

interface Change {
  kind: 'upload' | 'deletion' | 'reset';
  planId?: string;
  send: Send;
  answer: AsyncSubject<PlanDataAnswer>;
}

/**
 * Tells the server what became of the plans: one request at a time, in the order in which the user
 * made the changes. Side by side they would overtake each other, and bring back an old rent or a
 * deleted plan. An answer without a value means that the change no longer mattered.
 */
@Injectable({ providedIn: 'root' })
export class PlanQueue {
  private waiting: Change[] = [];
  private isSending = false;

  /** Of several waiting uploads of a plan only the last is sent. */
  upload(planId: string, send: Send): Observable<PlanDataAnswer> {
    this.drop((change) => isUploadOf(change, planId));
    return this.add({ kind: 'upload', planId, send });
  }

  delete(planId: string, send: Send): Observable<PlanDataAnswer> {
    return this.add({ kind: 'deletion', planId, send });
  }

  /** Deletes all plans, next of all. What waits is sent only if that fails. */
  reset(send: Send): Observable<PlanDataAnswer> {
    return this.add({ kind: 'reset', send });
  }

  private add(request: Omit<Change, 'answer'>): Observable<PlanDataAnswer> {
    if (isTabOutdated()) return EMPTY;
    const change = { ...request, answer: new AsyncSubject<PlanDataAnswer>() };
    if (change.kind === 'reset') this.waiting.unshift(change);
    else this.waiting.push(change);
    this.sendNext();
    return change.answer;
  }

  private sendNext(): void {
    const change = this.isSending ? undefined : this.waiting.shift();
    if (!change) return;
    this.isSending = true;
    defer(change.send)
      .pipe(
        tap(({ RETURN }) => {
          if (RETURN === '1') this.forgetChangesAfter(change);
        }),
        finalize(() => {
          this.isSending = false;
          this.sendNext();
        }),
      )
      .subscribe(change.answer);
  }

  /** An upload that came after a deletion would bring the plan back. */
  private forgetChangesAfter({ kind, planId }: Change): void {
    if (kind === 'reset') this.drop(() => true);
    if (kind === 'deletion') this.drop((change) => isUploadOf(change, planId));
  }

  private drop(isMeant: (change: Change) => boolean): void {
    const dropped = this.waiting.filter(isMeant);
    this.waiting = this.waiting.filter((change) => !dropped.includes(change));
    dropped.forEach(({ answer }) => answer.complete());
  }
}

const isUploadOf = (change: Change, planId?: string): boolean =>
  change.kind === 'upload' && change.planId === planId;
