import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, NgZone } from '@angular/core';
import { CommonConstants } from '@app/core/constants/common';
import { tap, type Observable } from 'rxjs';
import { AppError, ErrorLevel } from './app-error';
import { GlobalErrorHandler } from './global-error-handler';

/** Tells the user that a request got no proper answer, unless the request expects it. */
@Injectable({ providedIn: 'root' })
export class HttpErrorInterceptor implements HttpInterceptor {
  private readonly errorHandler = inject(GlobalErrorHandler);
  private readonly zone = inject(NgZone);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const report = (error: unknown) => {
      if (!(error instanceof HttpErrorResponse)) return;
      if (request.params.has(CommonConstants.IgnoreHttpErrorHeader)) return;
      this.zone.run(() => this.errorHandler.handleError(new AppError(ErrorLevel.FATAL)));
    };
    return next.handle(request).pipe(tap({ error: report }));
  }
}
