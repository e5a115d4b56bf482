/*
 * Watches replies for HTTP errors and reports them to the global error handler as an `AppError`.
 * The error still reaches the subscriber, since `tap` only looks on.
 */
import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, NgZone } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { AppError, ErrorLevel } from './app-error';
import { GlobalErrorHandler } from './global-error-handler';
import { IS_SILENT } from './parameters';

/** Tells the user that a request got no proper answer, unless the request is a silent one. */
@Injectable({ providedIn: 'root' })
export class HttpErrorInterceptor implements HttpInterceptor {
  private readonly errorHandler = inject(GlobalErrorHandler);
  private readonly zone = inject(NgZone);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const report = (error: unknown) => {
      if (!(error instanceof HttpErrorResponse)) return;
      if (request.context.get(IS_SILENT)) return;
      // The level `FATAL` lets the handler open an alert. Running in the zone makes Angular notice
      // the dialog even when the request ran outside it.
      this.zone.run(() => this.errorHandler.handleError(new AppError(ErrorLevel.FATAL)));
    };
    return next.handle(request).pipe(tap({ error: report }));
  }
}
