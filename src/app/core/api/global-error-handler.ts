import { HttpErrorResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { AppError, ErrorLevel } from './app-error';

/** Shows an error to the user. The room that has dialogs provides it. */
export abstract class ErrorAlert {
  /** The text may break lines with "<br />". */
  abstract open(content: string): void;
}

const pauseBetweenAlerts = 1500;

/** The parameters of a request name the user, by which the server recognises them. */
const withoutParameters = (error: unknown): unknown =>
  error instanceof HttpErrorResponse ? `HTTP ${error.status} ${error.url?.split('?')[0]}` : error;

/** Takes every error that nothing else caught, and those that the user shall see. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler implements ErrorHandler {
  // Dialogs need half the app, and this handler exists before anything else does.
  private readonly injector = inject(Injector);
  private errorTime = -Infinity;

  handleError(error: unknown): void {
    if (error instanceof AppError) this.writeLog(error);
    else console.error('[システム例外]', withoutParameters(error));
  }

  private writeLog({ errorLevel, message }: AppError): void {
    console.error(message);
    if (errorLevel !== ErrorLevel.ERROR && errorLevel !== ErrorLevel.FATAL) return;
    // Several requests fail together when the network does; one alert tells it all.
    const now = Date.now();
    // Either way: the clock may have been set back since.
    if (Math.abs(now - this.errorTime) <= pauseBetweenAlerts) return;
    this.errorTime = now;
    this.injector.get(ErrorAlert).open(message);
  }
}
