import { firstValueFrom, from, timeout } from 'rxjs';

const longestWait = 5000;

/** The start waits for some plug-ins. One that never answers counts as one that refuses. */
export const answerInTime = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  firstValueFrom(from(answer).pipe(timeout(longestWait)));
