// @vitest-environment jsdom
import '@angular/compiler';
import { HttpErrorResponse } from '@angular/common/http';
import { createApplication } from '@angular/platform-browser';
import { firstValueFrom, type Observable } from 'rxjs';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { ApiServiceId } from '../../src/app/core/api/api-service-id';
import { ChatService } from '../../src/app/core/api/chat.service';
import { ErrorAlert } from '../../src/app/core/api/global-error-handler';
import * as pairing from '../../src/app/core/api/pairing.service';
import { provideApi } from '../../src/app/core/api/provide-api';
import * as schools from '../../src/app/core/api/schools.service';
import { ENVIRONMENT } from '../../src/app/core/environment';
import { AppType } from '../../src/app/core/model/app-type';
import { AppPushVersionService } from '../../src/app/state/app/app-push-version.service';
import { environment } from '../../src/environments/environment.test';
import { openLink } from '../partner-device';
import { startTestServer } from '../testing';
import { calls, type Get } from './calls';
import { me, room } from './samples';

/** Node's own socket doesn't get on with the browser's stand-in, and this one throws what nobody heeds. */
class BrowserSocket extends WebSocket {
  constructor(...address: ConstructorParameters<typeof WebSocket>) {
    super(...address);
    // An emitter throws an error event that has no listener. This empty one keeps a connection
    // that fails while the server is away from ending the run.
    this.on('error', () => undefined);
  }
}

let server: Awaited<ReturnType<typeof startTestServer>>;
let get: Get;
let coupleId: string;

beforeAll(async () => {
  server = await startTestServer();
  // All hosts lead to the local server. Only the first "http" of its address is replaced, which
  // turns the scheme into that of a socket and leaves the rest as it is.
  const here = {
    ...environment,
    marvoApiHost: server.address,
    marvoHost: server.address,
    chat: {
      endpoint: `${server.address.replace('http', 'ws')}/api`,
      retry: { max: 5, delay: 100 },
    },
  };
  const { injector } = await createApplication({
    providers: [
      provideApi(),
      { provide: ENVIRONMENT, useValue: here },
      { provide: ErrorAlert, useValue: { open: () => undefined } },
    ],
  });
  get = (type) => injector.get(type);
  vi.stubGlobal('appType', AppType.Couple);
  vi.stubGlobal('WebSocket', BrowserSocket);
  vi.spyOn(console, 'error').mockReturnValue();
});
afterAll(() => server.stop());

/**
 * Accepts the open invitation in two steps that cannot change places: the first reply brings the
 * COUPLE_ID that the second request has to carry, together with the temporary id.
 */
const pair = async () => {
  const invitation = { TEMPORARY_COUPLE_ID: openLink };
  const type = AppType.Couple;
  const open = get(pairing.GetCouplingInfoService).getCouplingInfo(invitation, type);
  const { COUPLE_ID } = await firstValueFrom(open);
  const answer = { TO_UUID: me, TO_NICK_NAME: '太郎', COUPLE_ID, ...invitation, CHK_MODE: 2 };
  await firstValueFrom(get(pairing.SetCouplingInfoService).setCouplingInfo(answer, type));
  return COUPLE_ID;
};

beforeEach(async () => {
  // The reset comes before the pairing, so that the pairing is made on the server as it starts out
  // and coupleId belongs to this test alone.
  await server.control({ reset: true });
  coupleId = await pair();
});

/**
 * Turns a failure into a plain value, so that one toEqual can judge both a call that fails and one
 * that swallows the error. An observable that ends without a value counts as failed too.
 */
const outcome = (call: Observable<unknown>) =>
  firstValueFrom(call).catch((error: unknown) => ({ failed: error }));

describe.each(calls)('$service', ({ service, ask, read, expected, refused, offline }) => {
  it('yields what was asked for', async () => {
    const reply = await firstValueFrom(ask(get, coupleId));
    // The entries have replies of different types, so read accepts never, and the cast is what
    // lets a reply in.
    expect(read(reply as never)).toEqual(expected);
  });

  it('tells an error reply', async () => {
    // The failure is set after the pairing was made, and for this service alone. A call that needs
    // another request first still gets a good reply to that one.
    await server.control({ service, fail: 'error' });
    const failure = { failed: expect.objectContaining({ code: 'E001' }) };
    // Compared with undefined, as null and false are outcomes of their own: refused: null demands
    // that the call yields null, while an entry without refused must fail with E001.
    expect(await outcome(ask(get, coupleId))).toEqual(refused === undefined ? failure : refused);
  });

  it('tells a lost connection', async () => {
    await server.control({ service, fail: 'http500' });
    const failure = { failed: expect.any(HttpErrorResponse) };
    expect(await outcome(ask(get, coupleId))).toEqual(offline === undefined ? failure : offline);
  });
});

it('reads the school pages, which have no service', async () => {
  const { schoolList } = await firstValueFrom(
    get(schools.GetSchoolInfoListService).getSchoolInfoList(),
  );
  const { code, campusList } = schoolList[0];
  const school = get(schools.GetSchoolInfoService);
  const campus = get(schools.GetCampusInfoService).getCampusInfo(code, campusList[0].code);
  expect(await firstValueFrom(school.getSchoolInfo(code))).toMatchObject({
    schoolName: '見本大学',
  });
  expect(await firstValueFrom(campus)).toMatchObject({ campusName: '青葉キャンパス' });
  expect(await outcome(school.getSchoolInfo('/../'))).toMatchObject({ failed: { status: 404 } });
});

it('learns which versions may be used, by a request that is signed like all others', async () => {
  // Both bounds are the same, and still the decision has one flag set: a forced update leaves no
  // recommendation beside it.
  await server.control({ version: { min: '9.0.0', recommend: '9.0.0' } });
  const decision = await firstValueFrom(get(AppPushVersionService).checkUpdate());
  expect(decision).toEqual({ forceFlg: true, recommendFlg: false });
});

it('tells three services alone that their failure is expected', async () => {
  // The calls run one after another and their failures are swallowed, since what counts here is
  // the log that the server kept of their parameters.
  for (const { ask } of calls) await outcome(ask(get, coupleId));
  const log = await (await fetch(`${server.address}/__control/log`)).json();
  const told = log.filter(({ params }: { params: object }) => '__kverr' in params);
  expect(new Set(told.map(({ service }: { service: string }) => service))).toEqual(
    new Set([
      ApiServiceId.GetConcordanceRateService,
      ApiServiceId.GetPartnerPlanDataService,
      ApiServiceId.GetAvgPriceService,
    ]),
  );
});

it('brings what was written while the server was away, once it is back', async () => {
  const chat = get(ChatService);
  const received: unknown[] = [];
  chat.getObservable().subscribe(({ message }) => received.push(message.data?.message));
  chat.openRoom(AppType.Couple, coupleId, me);
  const write = (message: string) =>
    chat.sendMessage(AppType.Couple, { propertyNo: room, uid: me, type: '01', message });
  const first = write('一');
  await vi.waitFor(() => expect(received).toEqual(['一']));
  chat.confirm(AppType.Couple, first);
  await server.control({ away: 300 });
  write('二');
  write('三');
  // The whole list is compared, so a message that came twice or out of order after the return
  // would fail as well. The wait is up to 5000 ms, because the socket has to connect again first.
  await vi.waitFor(() => expect(received).toEqual(['一', '二', '三']), 5000);
  chat.reset();
});

it('every service is asked', () => {
  const asked = new Set(calls.map(({ service }) => service));
  // Goes by the table and not by requests sent: a new id without an entry in calls shows up here
  // by its value.
  expect(Object.values(ApiServiceId).filter((id) => !asked.has(id))).toEqual([]);
});
