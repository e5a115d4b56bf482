import { setTimeout as wait } from 'node:timers/promises';
import type { ApiServiceId } from '../src/app/core/api/api-service-id';
import { facadeConstant } from '../src/app/core/constants/facade-constant';
import { appModes } from '../src/app/core/model/app-type';
import { errorReply, isServiceId } from './envelopes';
import { type Handler, type HttpAnswer, type HttpRequest, json, problem } from './http';
import type { LocalServer } from './local-server';
import { dataError, dataReply, Refusal } from './replies';
import type { Call, Reply, Services } from './service';
import { signatureFault } from './signature';
import { type Failure, takeFault } from './switches';

/** These stop during the pairing maintenance; the app asks the talk status until it is over. */
const pairingServices = new Set([
  'getCouplingInfoService',
  'setCouplingInfoService',
  'getCoupleIdService',
  'getTalkMessageService',
  'getTalkShareListService',
  'checkTalkPropertyService',
]);

const refusals: Record<string, { kind: 'favourite' | 'plan'; reply: Reply }> = {
  setFavoriteBukkenStudentService: { kind: 'favourite', reply: dataReply({ RETURN: '0' }, '200') },
  delFavoriteBukkenStudentService: { kind: 'favourite', reply: dataReply({ RETURN: '0' }, '200') },
  setPlanDataService: { kind: 'plan', reply: { DATA: { MAIN: { RETURN: '0' } } } },
};

const split = (raw: string): [string, string][] =>
  raw
    .split('&')
    .filter((entry) => entry.includes('='))
    .map((entry) => {
      const cut = entry.indexOf('=');
      return [entry.slice(0, cut), entry.slice(cut + 1)];
    });

/** The app's query: percent-encoded, but a plus is a plus, and a value may hold a plain "=". */
export const parseQuery = (query: string) =>
  new Map(
    split(query).map(([name, value]) => [decodeURIComponent(name), decodeURIComponent(value)]),
  );

/** The app's form body: not encoded at all, so a stock form parser would damage it. */
export const parseBody = (body: string) => new Map(split(body));

const broken: Record<Exclude<Failure, 'error'>, HttpAnswer> = {
  lost: problem(502, 'A test switch has lost the answer.'),
  http500: problem(500, 'This failure was asked for by a test switch.'),
  empty: { body: '' },
  garbled: { body: '<"{' },
};

const send = (reply: Reply): HttpAnswer =>
  typeof reply === 'string' ? { type: 'text/xml; charset=utf-8', body: reply } : json(reply);

const reply = async (
  server: LocalServer,
  services: Services,
  service: ApiServiceId,
  call: Call,
): Promise<Reply> => {
  const refusal = refusals[service];
  if (refusal && server.switches.refusals[refusal.kind] > 0) {
    server.switches.refusals[refusal.kind] -= 1;
    return refusal.reply;
  }
  if (server.state.maintenance && pairingServices.has(service)) {
    return dataError('TK_0001I', 'メンテナンス中です。');
  }
  try {
    return await services[service](call, server);
  } catch (error) {
    if (error instanceof Refusal) return errorReply(service, error.code, error.message);
    throw error;
  }
};

const answer = async (
  server: LocalServer,
  services: Services,
  request: HttpRequest,
  parameters: Map<string, string>,
  call: Call,
): Promise<HttpAnswer> => {
  const fault =
    server.switches.signature && signatureFault(request, request.path, parameters, server.keys);
  if (fault) return problem(401, fault);
  const { service } = call;
  if (!isServiceId(service)) return problem(404, `There is no service "${service}".`);
  const { fail, delay } = takeFault(server.switches, service);
  let answered: HttpAnswer;
  if (fail === 'error') {
    answered = send(errorReply(service, 'E001', 'テスト用のエラーです。'));
  } else if (fail) {
    if (fail === 'lost') await reply(server, services, service, call);
    answered = broken[fail];
  } else {
    answered = send(await reply(server, services, service, call));
  }
  // Held back after the work is done: a late answer tells how things stood when it was asked.
  if (delay) await wait(delay);
  return answered;
};

/** The one endpoint per mode through which the app reaches every service. */
export const facade =
  (server: LocalServer, services: Services): Handler =>
  async (request) => {
    const name = /^\/iphone_api\/(\w*)ApiFacade\.php$/.exec(request.path)?.[1];
    if (name === undefined) return undefined;
    const mode = appModes.find((each) => facadeConstant.facade[each].facade === name);
    if (!mode) return problem(404, `There is no facade "${name}".`);

    const parameters =
      request.method === 'GET' ? parseQuery(request.query) : parseBody(request.body);
    const call: Call = {
      service: parameters.get('SERVICE') ?? '',
      mode,
      get: (key) => parameters.get(key) ?? '',
      has: (key) => parameters.has(key),
    };
    const entry = {
      at: new Date().toISOString(),
      service: call.service,
      mode,
      params: Object.fromEntries(parameters),
      status: 0,
      result: '',
    };
    server.log.push(entry);
    const answered = await answer(server, services, request, parameters, call).catch(
      (error: unknown) => {
        console.error(error);
        return problem(500, `${call.service} failed: ${String(error)}`);
      },
    );
    entry.status = answered.status ?? 200;
    entry.result = answered.body.slice(0, 300).toString();
    return answered;
  };
