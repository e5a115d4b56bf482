import { ErrorHandler, inject } from '@angular/core';
import { catchError, defer, EMPTY, of, type Observable, type ObservableInput } from 'rxjs';

/**
 * Keeps an effect alive. The call of one action may throw or fail; the next action is handled all
 * the same, because the error ends here and never reaches the effect's own stream.
 *
 * Wraps the function that a flattening operator takes:
 *
 *     private readonly guarded = injectGuarded();
 *     mergeMap(this.guarded(({ payload }) => this.service.load(payload).pipe(map(Loaded)), LoadFailed))
 *
 * `answer` makes the failure action. An exception goes to the error handler in any case. A refused
 * or failed remote call goes there only without `answer`: it has had its alert, and the action
 * tells the rest.
 */
export const injectGuarded = () => {
  const errorHandler = inject(ErrorHandler);
  return <Input, Output, Failure = never>(
      call: (input: Input) => ObservableInput<Output>,
      answer?: (error: unknown) => Failure,
    ) =>
    (input: Input): Observable<Output | Failure> =>
      defer(() => call(input)).pipe(
        catchError((error: unknown) => {
          if (!answer || error instanceof Error) errorHandler.handleError(error);
          return answer ? of(answer(error)) : EMPTY;
        }),
      );
};
