import { ErrorHandler, inject } from '@angular/core';
import type { Action, ActionCreator } from '@ngrx/store';
import { map, type Observable, switchMap } from 'rxjs';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import { GetToiNoService } from '@app/core/api/inquiries.service';
import type { ToiNoResult, ToiValidationResult } from '@app/core/model/inquiry';
import { injectEffectOf } from '@app/state/effects';
import { withReadableMessage } from '../validation-message';
import { UnansweredSend } from './unanswered-send';

/** Makes actions that bring something. */
export type AnswerCreator<Payload> = ActionCreator<
  string,
  (props: { payload: Payload }) => { payload: Payload } & Action
>;

/** What both inquiries ask of the server in the same way. */
export abstract class InquiryEffects {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly numbers = inject(GetToiNoService);
  protected readonly unanswered = inject(UnansweredSend);
  protected readonly effectOf = injectEffectOf();

  /**
   * Makes the failure action of a call that the user waits for. They hear of every failure, also of
   * an answer that can't be used; the error handler shows one alert where the request has had its own.
   */
  protected reported<Answer extends Action>(answer: Answer): Answer {
    this.errorHandler.handleError(new AppError(ErrorLevel.FATAL));
    return answer;
  }

  /** Has the newest form checked. `labels` has the form's names of its texts by the server's. */
  protected checkForm<Form>(
    request: AnswerCreator<{ inputParam: Form }>,
    check: (form: Form) => Observable<ToiValidationResult>,
    labels: Readonly<Record<string, string>>,
    ended: AnswerCreator<{ validationResult: ToiValidationResult }>,
    failed: () => Action,
  ) {
    return this.effectOf(
      request,
      ({ payload }) =>
        check(payload.inputParam).pipe(
          map((result) => withReadableMessage(result, labels)),
          map((validationResult) => ended({ payload: { validationResult } })),
        ),
      () => this.reported(failed()),
      switchMap,
    );
  }

  /** Gets the number for a send. `unnumbered` is for an answer that has none. */
  protected getNumber(
    request: ActionCreator,
    got: AnswerCreator<{ getToiNoResult: ToiNoResult }>,
    unnumbered: (answer: ToiNoResult) => Action,
    failed: () => Action,
  ) {
    return this.effectOf(
      request,
      () =>
        this.numbers
          .getToiNo()
          .pipe(
            map((getToiNoResult) =>
              getToiNoResult.REQUEST_NO
                ? got({ payload: { getToiNoResult } })
                : unnumbered(getToiNoResult),
            ),
          ),
      () => this.reported(failed()),
      switchMap,
    );
  }
}
