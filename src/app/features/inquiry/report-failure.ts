import { ErrorHandler, inject } from '@angular/core';
import type { Action } from '@ngrx/store';
import { AppError, ErrorLevel } from '@app/core/api/app-error';

/**
 * Makes the failure action of a call that the user waits for. He hears of every failure, also of an
 * answer that can't be used; the error handler shows one alert where the request has had its own.
 */
export const injectReported = () => {
  const errorHandler = inject(ErrorHandler);
  return <Answer extends Action>(answer: Answer): Answer => {
    errorHandler.handleError(new AppError(ErrorLevel.FATAL));
    return answer;
  };
};
