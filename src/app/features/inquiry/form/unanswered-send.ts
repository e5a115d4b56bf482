import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, type OperatorFunction, tap } from 'rxjs';
import type { UnansweredInquiry } from '@app/core/model/inquiry';
import { LocalStorageService } from '@app/state/storage/local-storage.service';

/** What a send is known by; the rest is what the user says. */
const numbering = ['toiNoResult', 'requestNo', 'timestamp', 'transactionToken'];
const wordsOf = (send: object) =>
  JSON.stringify(send, (key, value) => (numbering.includes(key) ? undefined : value));

/** Whoever asks the same on another day means it. */
const day = 24 * 60 * 60 * 1000;

/**
 * The sends whose answer is missing. They may have arrived, and an agent who got one twice would have
 * one too many, so the same words go out again under the same number. The phone keeps them, since the
 * app may be closed before the answer comes.
 */
@Injectable({ providedIn: 'root' })
export class UnansweredSend {
  private readonly storage = inject(LocalStorageService);

  /** The send to repeat in place of a new one that says the same. */
  find<Send extends object>(words: Partial<Send>): Send | undefined {
    const known = this.recent().find(({ send }) => wordsOf(send) === wordsOf(words));
    return known?.send as Send | undefined;
  }

  /**
   * Follows a send to its answer. The server refuses what it has already: for a repeated send this
   * means that the first one has arrived, and `lost` is what it was answered.
   */
  follow<Reply extends { TOTAL_RESULT_CODE: string }>(
    send: object,
    lost: Reply,
  ): OperatorFunction<Reply, Reply> {
    const isRepeated = JSON.stringify(this.find(send)) === JSON.stringify(send);
    const isOffline = !navigator.onLine;
    this.storage.setUnansweredInquiries([...this.others(send), { send, date: Date.now() }]);
    const forget = () => this.storage.setUnansweredInquiries(this.others(send));
    return (reply$: Observable<Reply>) =>
      reply$.pipe(
        tap({
          next: forget,
          error: ({ status }: Partial<HttpErrorResponse>) => {
            // This one has never left the phone.
            if (isOffline && status === 0 && !isRepeated) forget();
          },
        }),
        map((reply) => (isRepeated && reply.TOTAL_RESULT_CODE === '220' ? lost : reply)),
      );
  }

  private recent(): UnansweredInquiry[] {
    return this.storage.getUnansweredInquiries().filter(({ date }) => Date.now() - date < day);
  }

  private others(words: object): UnansweredInquiry[] {
    return this.recent().filter(({ send }) => wordsOf(send) !== wordsOf(words));
  }
}
