import {
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import type { DataReply } from './selectors';

/** Told when a reply says that pairing and talk are in maintenance. The state room provides it. */
export abstract class CouplingMaintenance {
  abstract begin(): void;
}

/** Codes of replies that mean more than that a call was refused. */
export const ApiResultCode = { CouplingMaintenanceMode: 'TK_0001I' } as const;

/** Any service may tell of the maintenance, whoever asked it and for whatever. */
@Injectable({ providedIn: 'root' })
export class CouplingMaintenanceInterceptor implements HttpInterceptor {
  // The state needs the HTTP client itself, so it can't be asked for before there is a reply.
  private readonly injector = inject(Injector);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(
      tap((event) => {
        if (
          event instanceof HttpResponse &&
          resultCode(event.body) === ApiResultCode.CouplingMaintenanceMode
        ) {
          this.injector.get(CouplingMaintenance).begin();
        }
      }),
    );
  }
}

/** JSON may have been asked for as text. */
const resultCode = (body: unknown): unknown => {
  try {
    const reply = typeof body === 'string' && body.startsWith('{') ? JSON.parse(body) : body;
    return (reply as Partial<DataReply<unknown>> | null)?.data?.ret;
  } catch {
    return undefined;
  }
};
