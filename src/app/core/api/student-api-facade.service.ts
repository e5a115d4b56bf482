/*
 * Turns parameters into GET queries or form bodies, sends them to the facade of a mode, and reads
 * the replies as JSON, lenient text or XML. The public readers differ in how they parse; the
 * private `get`, `post` and `form` build the requests for them. Parameters pass through `complete`
 * on the way out, and parsed replies through `select`, which applies a check and the caller's
 * selectors. Addresses and parameters are fixed when a method is called, not when its result is
 * subscribed to.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of } from 'rxjs';
import { AppInfo } from '@app/core/constants/app-info';
import { CommonConstants } from '@app/core/constants/common';
import { ENVIRONMENT } from '@app/core/environment';
import type { AppType } from '@app/core/model/app-type';
import { ApiUrlCodec } from './api-url-codec';
import { FacadeService } from './facade.service';
import { contextOf, inTextForm, type RequestParameters, unminded } from './parameters';
import { checkJson, checkXml, select, type Selectors } from './selectors';
import { parseXml } from './xml';

const marker = CommonConstants.IgnoreHttpErrorHeader;
/**
 * Must have an entry for each sign in the pattern that `form` replaces, or the word "undefined"
 * would land in the body.
 */
const fullWidth: Record<string, string> = { '+': '＋', '=': '＝', '&': '＆', '%': '％' };

/**
 * The one client of the remote services, for all modes. A call sends its request when somebody
 * subscribes, and yields one value or fails; nothing is cached or repeated here. It goes to the
 * given mode, else to the one in use at the moment of the call.
 */
@Injectable({ providedIn: 'root' })
export class StudentApiFacadeService {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(ENVIRONMENT);
  private readonly facade = inject(FacadeService);

  getJSONContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    type?: AppType,
  ): Observable<Value> {
    return this.getJSONContentSpecifyUrl(this.url(type), parameters, selectors);
  }

  getJSONContentSpecifyUrl<Reply, Value>(
    url: string,
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
  ): Observable<Value> {
    // The reply is fetched as text and parsed here, so that an empty one becomes an empty record.
    // Garbled JSON fails after the HTTP request has succeeded, so it is no HTTP error.
    return this.get(url, parameters).pipe(
      map((text) => JSON.parse(text || '{}')),
      select(checkJson, selectors),
    );
  }

  postJSONContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    type?: AppType,
  ): Observable<Value> {
    // Here HttpClient parses the JSON. An empty reply therefore arrives as null instead of an
    // empty record, and a garbled one fails as an HTTP error, unlike in `getJSONContent`.
    return this.http
      .request<Reply>('POST', this.url(type), this.form(parameters))
      .pipe(select(checkJson, selectors));
  }

  /**
   * Reads what is no JSON as an empty record. With `ignoreErrors` an HTTP failure reads so too, and
   * nobody is told about it.
   */
  getTextContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    ignoreErrors = false,
    type?: AppType,
  ): Observable<Value> {
    // `ignoreErrors` has to act twice: `mark` puts it on the request before it leaves, and
    // `leniently` replaces the failure afterwards.
    const request = this.get(this.url(type), mark(parameters, ignoreErrors));
    return leniently(request, ignoreErrors).pipe(select(checkJson, selectors));
  }

  postTextContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    ignoreErrors = false,
    type?: AppType,
  ): Observable<Value> {
    const request = this.post(mark(parameters, ignoreErrors), type);
    return leniently(request, ignoreErrors).pipe(select(checkJson, selectors));
  }

  getXMLContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    type?: AppType,
  ): Observable<Value> {
    // An empty reply fails here, as there is no fallback like the empty record of the JSON reader.
    return this.get(this.url(type), parameters).pipe(map(parseXml), select(checkXml, selectors));
  }

  postXMLContent<Reply, Value>(
    parameters: RequestParameters,
    selectors: Selectors<Reply, Value>,
    type?: AppType,
  ): Observable<Value> {
    return this.post(parameters, type).pipe(map(parseXml), select(checkXml, selectors));
  }

  private url(type?: AppType): string {
    // For AppType.Society the path ends in /iphone_api/societyApiFacade.php.
    return `${this.environment.marvoApiHost}/iphone_api/${this.facade.getFacade(type)}ApiFacade.php`;
  }

  private get(url: string, parameters: RequestParameters): Observable<string> {
    const params = new HttpParams({ encoder: ApiUrlCodec, fromObject: complete(parameters) });
    return this.http.get(url, { params, context: contextOf(parameters), responseType: 'text' });
  }

  private post(parameters: RequestParameters, type?: AppType): Observable<string> {
    return this.http.request('POST', this.url(type), {
      ...this.form(parameters),
      responseType: 'text',
    });
  }

  /** The remote side takes form bodies as they are: no value is encoded, four characters change. */
  private form(parameters: RequestParameters) {
    // With "&" and "=" replaced inside values, those left in the body can only separate fields:
    // `a` with "x=1&y" leaves as "a=x＝1＆y". Names are not changed. The content type must be given,
    // since Angular would label a string body as plain text.
    return {
      body: Object.entries(complete(parameters))
        .map(([name, value]) => `${name}=${value.replace(/[+=&%]/g, (sign) => fullWidth[sign])}`)
        .join('&'),
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      params: new HttpParams({ fromObject: marker in parameters ? { [marker]: true } : {} }),
      context: contextOf(parameters),
    };
  }
}

/**
 * The version comes after the spread, so a caller can't override it. `form` relies on the values
 * being text, because it calls `replace` on them.
 */
const complete = (parameters: RequestParameters) =>
  inTextForm({ ...parameters, APP_VERSION: AppInfo.Version.versionName });

/**
 * Copies the parameters instead of changing the caller's object.
 */
const mark = (parameters: RequestParameters, ignoreErrors: boolean): RequestParameters =>
  ignoreErrors ? { ...parameters, ...unminded } : parameters;

const leniently = (request: Observable<string>, ignoreErrors: boolean): Observable<unknown> =>
  request.pipe(
    catchError((error: unknown) => {
      // The empty text is no JSON, so the step below turns it into the empty record, just like a
      // garbled reply.
      if (ignoreErrors) return of('');
      throw error;
    }),
    map((text) => {
      try {
        // Valid JSON that is no record, such as null or a number, passes through as it is.
        return JSON.parse(text);
      } catch {
        return {};
      }
    }),
  );
