import { inject, Injectable } from '@angular/core';
import { map, tap, type Observable, type OperatorFunction } from 'rxjs';
import { LocalStorageService } from '@app/state/storage/local-storage.service';

/** What a send is known by; the rest is what the user says. */
const numbering = ['toiNoResult', 'requestNo', 'timestamp', 'transactionToken'];
const wordsOf = (send: object) =>
  JSON.stringify(send, (key, value) => (numbering.includes(key) ? undefined : value));

/** Whoever asks the same on another day means it. */
const day = 24 * 60 * 60 * 1000;

/**
 * The send whose answer is missing. It may have arrived, and an agent who got it twice would have one
 * too many, so the same words go out again under the same number. The phone keeps it, since the app
 * may be closed before the answer comes.
 */
@Injectable({ providedIn: 'root' })
export class UnansweredSend {
  private readonly storage = inject(LocalStorageService);

  /** The send to repeat in place of a new one that says the same. */
  find<Send extends object>(words: Partial<Send>): Send | undefined {
    const { send, date } = this.storage.getUnansweredInquiry() ?? {};
    const isSame = !!send && !!date && Date.now() - date < day && wordsOf(send) === wordsOf(words);
    return isSame ? (send as Send) : undefined;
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
    this.storage.setUnansweredInquiry({ send, date: Date.now() });
    return (reply$: Observable<Reply>) =>
      reply$.pipe(
        tap(() => this.storage.setUnansweredInquiry({ send: null, date: 0 })),
        map((reply) => (isRepeated && reply.TOTAL_RESULT_CODE === '220' ? lost : reply)),
      );
  }
}
