/*
 * Sends requests through Angular's HttpClient as provideApi sets it up, with fakes for fetch, the
 * alert and the start of the maintenance. A test first sets the reply with `answer`, then
 * subscribes by way of firstValueFrom, and last looks at the request through `sent` or at the
 * calls of the fakes. The fakes are shared by the tests, so they are reset before each one.
 * Several tests also set the clock, because the time since the last alert decides whether a new
 * one is shown.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { RequestInput } from '@app/core/model/request-inputs';
import { CouplingMaintenance } from './coupling-maintenance.interceptor';
import { ErrorAlert } from './global-error-handler';
import { silently } from './parameters';
import { GetAveragePriceService } from './plan-rooms.service';
import { provideApi } from './provide-api';
import type { Selectors } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

const host = 'http://localhost:8780';
/**
 * Hands the reply on untouched, so that a test sees exactly what the reader made of it.
 */
const whole: Selectors<unknown, unknown> = { successSelector: (reply) => reply };
/**
 * A symbol equals nothing but itself, so no reply can be mistaken for a failure.
 */
const failed = Symbol('failed');

const fetch = vi.fn<typeof globalThis.fetch>();
const open = vi.fn<ErrorAlert['open']>();
const begin = vi.fn<CouplingMaintenance['begin']>();
/**
 * Builds a new Response for each call, because the body of a Response can be read only once and
 * several tests send more than one request.
 */
const answer = (body: string, status = 200) =>
  fetch.mockImplementation(async () => new Response(body, { status }));

let api: StudentApiFacadeService;

beforeEach(() => {
  vi.stubGlobal('fetch', fetch);
  vi.stubGlobal('appType', '');
  vi.spyOn(console, 'error').mockReturnValue();
  // Without this, calls and replies set by one test would count in the next.
  [fetch, open, begin].forEach((each) => each.mockReset());
  TestBed.configureTestingModule({
    providers: [
      provideApi(),
      { provide: ErrorAlert, useValue: { open } },
      { provide: CouplingMaintenance, useValue: { begin } },
    ],
  });
  api = TestBed.inject(StudentApiFacadeService);
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // Tests that fake the clock don't put it back themselves.
  vi.useRealTimers();
});

const sent = () => {
  // Needs a request to have been sent: without one there is no last call to take apart, and the
  // test fails here.
  const [url, options] = fetch.mock.lastCall!;
  return { url: String(url), headers: new Headers(options!.headers), body: options!.body };
};

describe('requests', () => {
  // The old APP_VERSION shows that the client's own version wins over the caller's, and null shows
  // that a missing value is sent as an empty one.
  const awkward = { SERVICE: 's', APP_VERSION: 'old', a: 'x+y=z&50% #', b: '@:$,;=?/', c: null };

  it('encodes a query as the remote side reads it', async () => {
    answer('{}');
    await firstValueFrom(api.getJSONContent(awkward, whole));
    // In a query "+" becomes %2B, "&" %26, "%" %25, the space %20 and "#" %23, while "=" and the
    // signs of `b` stay readable.
    expect(sent().url).toBe(
      `${host}/iphone_api/studentApiFacade.php?SERVICE=s&APP_VERSION=1.0.0` +
        '&a=x%2By=z%2650%25%20%23&b=@:$,;=?/&c=',
    );
  });

  it('sends form values as they are, but for four signs in full width', async () => {
    answer('{}');
    // The service exists already, so this also shows that the mode is looked up when a call is
    // made. The explicit Couple further down wins over it.
    vi.stubGlobal('appType', AppType.Society);
    await firstValueFrom(api.postJSONContent(awkward, whole));
    expect(sent().url).toBe(`${host}/iphone_api/societyApiFacade.php`);
    expect(sent().body).toBe('SERVICE=s&APP_VERSION=1.0.0&a=x＋y＝z＆50％ #&b=@:$,;＝?/&c=');
    await firstValueFrom(api.postJSONContent(awkward, whole, AppType.Couple));
    expect(sent().url).toContain('/coupleApiFacade.php');
  });

  it('signs form bodies and addresses with a query of their own', async () => {
    answer('{}');
    // Only Date stands still, which keeps the expected signatures constant. Real timers go on, so
    // that the requests can finish.
    vi.useFakeTimers({ now: 1_700_000_000_000, toFake: ['Date'] });
    await firstValueFrom(api.postJSONContent({ SERVICE: 'getCsrfTokenService' }, whole));
    expect(sent().headers.get('X-KVR-Signature')).toBe(
      '/tWkB9YbmqkDnGYDlH/lCFBxyUJwy/+H6MFpAYMIV98=',
    );
    const file = `${host}/news/apppush_version.xml?rand=11111111-1111-4111-8111-111111111111`;
    await firstValueFrom(TestBed.inject(HttpClient).get(file, { responseType: 'text' }));
    expect(sent().headers.get('X-KVR-Signature')).toBe(
      'B0pJAi/jpqCTFpvoHmNyem7n5xjg26EWZVK30ME7fBs=',
    );
    // This query comes from the parameters and not from the address, and the host is another one:
    // no signature is expected.
    await firstValueFrom(api.getJSONContentSpecifyUrl('http://elsewhere.test/', {}, whole));
    expect(sent().headers.has('X-KVR-Signature')).toBe(false);
  });
});

describe('replies', () => {
  const json = '{"RESULT":{"CODE":"","a":1}}';
  const refusal = '{"RESULT":{"CODE":"E001","MSG":"no"}}';
  const xml = '<DATA><MAIN><MENU><N>1</N><N> </N><E/></MENU></MAIN></DATA>';
  const readJson = { RESULT: { CODE: '', a: 1 } };
  // Below the root, elements are gathered in arrays even when there is just one. Blank and empty
  // elements both read as an empty text.
  const readXml = { DATA: { MAIN: [{ MENU: [{ N: ['1', ''], E: [''] }] }] } };
  const refused = { code: 'E001', msg: 'no' };

  // What each reader makes of a good reply, a refusal, an empty one, a garbled one and a failure.
  it.each([
    ['getJSONContent', [readJson, refused, {}, failed, failed], 1],
    ['postJSONContent', [readJson, refused, failed, failed, failed], 2],
    ['getTextContent', [readJson, refused, {}, {}, {}], 0],
    ['postTextContent', [readJson, refused, {}, {}, {}], 0],
    ['getXMLContent', [readXml, refused, failed, failed, failed], 1],
    ['postXMLContent', [readXml, refused, failed, failed, failed], 1],
  ] as const)('%s', async (reader, expected, alerts) => {
    const isXml = reader.includes('XML');
    // The order matches the columns of the table: good, refused, empty, garbled. The failure
    // follows as index 4, with status 500.
    const replies = [
      isXml ? xml : json,
      isXml ? '<DATA><RET>E001</RET><MAIN>no</MAIN></DATA>' : refusal,
      '',
      '<"{',
    ];
    const results = [];
    for (const [index, body] of [...replies, 'down'].entries()) {
      answer(body, index === 4 ? 500 : 200);
      // Two seconds lie between the cases, more than the 1500 ms in which a further alert is held
      // back, so each failure that deserves an alert is counted.
      vi.useFakeTimers({ now: index * 2000, toFake: ['Date'] });
      // Only the text readers take `ignoreErrors` as their third argument. For the others that
      // place belongs to the mode.
      const call = reader.includes('Text')
        ? api[reader as 'getTextContent']({}, whole, true)
        : api[reader]({}, whole);
      // A refusal is kept to compare its code and message; other errors are reduced to `failed`,
      // as their details differ by reader.
      results.push(
        await firstValueFrom(call).catch((error) => (error.code === 'E001' ? error : failed)),
      );
    }
    expect(results).toEqual(expected);
    expect(open).toHaveBeenCalledTimes(alerts);
  });

  it('tells of a lost connection once for requests that fail together', async () => {
    answer('', 500);
    // The pause counts from the last alert shown, not from the last failure: 11,500 is 1500 ms
    // after 10,000 and stays quiet, while 11,501 is just past it and alerts, though a request
    // failed 1 ms before.
    for (const [now, alerts] of [
      [10_000, 1],
      [11_500, 1],
      [11_501, 2],
      // The clock is set back.
      [5_000, 3],
    ]) {
      vi.useFakeTimers({ now, toFake: ['Date'] });
      await firstValueFrom(api.getJSONContent({}, whole)).catch(() => undefined);
      expect(open).toHaveBeenCalledTimes(alerts);
    }
    expect(open).toHaveBeenCalledWith('通信エラーです。<br />通信状況を確認してください。');
  });

  it.each(['getJSONContent', 'postJSONContent', 'getXMLContent'] as const)(
    'tells neither the user nor the server that %s is asked silently',
    async (reader) => {
      answer('', 500);
      const call = api[reader]({ SERVICE: 's', ...silently }, whole);
      expect(await firstValueFrom(call).catch(() => failed)).toBe(failed);
      expect(open).not.toHaveBeenCalled();
      const { url, body } = sent();
      // The text "null" is the missing body of a GET. An extra parameter would stand between
      // SERVICE and APP_VERSION or after them, and break the match.
      expect(`${url} ${body}`).toMatch(/SERVICE=s&APP_VERSION=1.0.0( null)?$/);
    },
  );

  it('gives up a server that stays silent, and tells the user', async () => {
    fetch.mockImplementation(
      (_, options) =>
        new Promise((_, reject) => {
          // This fake never answers. It ends only when the client itself aborts, as a real fetch
          // would.
          const signal = options!.signal!;
          signal.addEventListener('abort', () => reject(signal.reason));
        }),
    );
    vi.useFakeTimers();
    // The failure is caught before the clock moves, so that the rejection finds its handler when
    // it comes.
    const reply = firstValueFrom(api.postJSONContent({}, whole)).catch(() => failed);
    await vi.advanceTimersByTimeAsync(29_000);
    expect(open).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1000);
    expect(await reply).toBe(failed);
    expect(open).toHaveBeenCalledOnce();
  });

  it('lets whoever counts rooms know that nobody has answered, and not the user', async () => {
    // A fetch that rejects has no HTTP status; Angular reports it as an HttpErrorResponse with
    // status 0.
    fetch.mockRejectedValue(new TypeError('Failed to fetch'));
    const input = { KIHON: {}, KODAWARI: {} } as RequestInput;
    const reply = firstValueFrom(TestBed.inject(GetAveragePriceService).getAvg(input));
    await expect(reply).rejects.toMatchObject({ name: 'HttpErrorResponse', status: 0 });
    expect(open).not.toHaveBeenCalled();
  });

  it('notices the pairing maintenance in any reply, and passes it on', async () => {
    answer('{"data":{"ret":"TK_0001I"}}');
    for (const reader of ['getJSONContent', 'postJSONContent'] as const) {
      expect(await firstValueFrom(api[reader]({}, whole))).toEqual({ data: { ret: 'TK_0001I' } });
    }
    // Once for each of the two requests, although both replies also reached their callers
    // unchanged.
    expect(begin).toHaveBeenCalledTimes(2);
  });
});
