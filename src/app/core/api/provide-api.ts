import type { HttpInterceptor } from '@angular/common/http';
import { type HttpInterceptorFn, provideHttpClient, withInterceptors } from '@angular/common/http';
import { ErrorHandler, inject, makeEnvironmentProviders, type Type } from '@angular/core';
import { AuthHttpInterceptor } from './auth-http.interceptor';
import { CouplingMaintenanceInterceptor } from './coupling-maintenance.interceptor';
import { GlobalErrorHandler } from './global-error-handler';
import { HttpErrorInterceptor } from './http-error.interceptor';

const as =
  (type: Type<HttpInterceptor>): HttpInterceptorFn =>
  (request, next) =>
    inject(type).intercept(request, { handle: next });

/** A server that takes a request and stays silent must not keep the user waiting for ever. */
const patienceInMilliseconds = 30_000;
const endInTime: HttpInterceptorFn = (request, next) =>
  next(request.clone({ timeout: patienceInMilliseconds }));

/**
 * The HTTP client of the whole app, and its handler of errors. Requests pass the interceptors in this
 * order, replies the other way round. `ErrorAlert` and `CouplingMaintenance` come from higher rooms.
 */
export const provideApi = () =>
  makeEnvironmentProviders([
    provideHttpClient(
      withInterceptors([
        endInTime,
        ...[AuthHttpInterceptor, HttpErrorInterceptor, CouplingMaintenanceInterceptor].map(as),
      ]),
    ),
    { provide: ErrorHandler, useExisting: GlobalErrorHandler },
  ]);
