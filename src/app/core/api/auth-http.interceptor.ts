/*
 * Adds signature headers to requests whose URL starts with the API host, when the environment
 * enables signing and SSL; other requests pass on as they are. The request's parameters and four
 * header values are put in order of name and joined into one text, from which an HMAC-SHA256 is
 * made with the secret key. The same header values go into the text and onto the request, so they
 * are built once and handed on.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import type { Observable } from 'rxjs';
import { ENVIRONMENT } from '@app/core/environment';

type Entry = readonly [name: string, value: string];

/** Signs what goes to the API's host: the facades and the file of the update check. */
@Injectable({ providedIn: 'root' })
export class AuthHttpInterceptor implements HttpInterceptor {
  private readonly environment = inject(ENVIRONMENT);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const { isEnabledAuthHttpInterceptor, isSSL, marvoApiHost } = this.environment;
    const signed = isEnabledAuthHttpInterceptor && isSSL && request.url.startsWith(marvoApiHost);
    return next.handle(
      signed ? request.clone({ setHeaders: this.createHeader(request) }) : request,
    );
  }

  private createHeader(request: HttpRequest<unknown>): Record<string, string> {
    const header = {
      SignatureMethod: this.environment.HEADER_SIGNATURE_METHOD,
      SignatureVersion: this.environment.HEADER_SIGNATURE_VERSION,
      'X-KVR-Timestamp': String(Math.floor(Date.now() / 1000)),
      'X-KVR-AccessKeyId': this.environment.marvoApiAccessKey,
    };
    // A new array, so the sorting in `createSignature` changes nothing that belongs to the
    // request.
    const entries = [...parametersOf(request), ...Object.entries(header)];
    return { ...header, 'X-KVR-Signature': this.createSignature(request, entries) };
  }

  private createSignature({ method, url }: HttpRequest<unknown>, entries: Entry[]): string {
    const { marvoApiDomain, marvoApiHost, marvoApiSecretKey } = this.environment;
    const parameters = entries
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([name, value]) => `${name}=${value}`)
      .join('&')
      .replaceAll('%26', '&');
    // `path` is cut by the host's undecoded length, so the host itself must hold no percent
    // escapes.
    const path = decodeURIComponent(url).slice(marvoApiHost.length);
    const text = [method, marvoApiDomain, path, parameters].join('\n');
    const utf8 = new TextEncoder();
    const signature = hmac(sha256, utf8.encode(marvoApiSecretKey), utf8.encode(text));
    return btoa(String.fromCharCode(...signature));
  }
}

/** The query's values as they are meant, or the entries of a form body, which travels unencoded. */
const parametersOf = ({ method, params, body }: HttpRequest<unknown>): Entry[] =>
  method === 'GET'
    ? params.keys().map((name) => [name, params.get(name) ?? ''])
    : String(body)
        .split('&')
        .map((entry) => {
          // Cuts at the first "=" only: "a=b=c" becomes the name "a" with the value "b=c".
          const cut = entry.indexOf('=');
          return [entry.slice(0, cut), entry.slice(cut + 1)];
        });
