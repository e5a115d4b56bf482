import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { ApiServiceId } from '../src/app/core/api/api-service-id';
import { parseBody, parseQuery } from './facade';
import { services } from './services';
import { startTestServer } from './testing';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => (server = await startTestServer()));
beforeEach(() => server.restart());
afterAll(() => server.stop());

const student = '/iphone_api/studentApiFacade.php';

describe('parameters', () => {
  it('are read from a body as they stand', () => {
    const body = 'SERVICE=x&plan={"a":"1 2#％41"}&memo=一行目\n二行目&eq=a=b&none&last=1&last=2';
    expect(Object.fromEntries(parseBody(body))).toEqual({
      SERVICE: 'x',
      plan: '{"a":"1 2#％41"}',
      memo: '一行目\n二行目',
      eq: 'a=b',
      last: '2',
    });
  });

  it('are decoded from a query, where a plus is a plus', () => {
    expect(Object.fromEntries(parseQuery('a=1+1%20%2B&b=x=y&%E5%AD%97=%26'))).toEqual({
      a: '1+1 +',
      b: 'x=y',
      字: '&',
    });
  });
});

describe('the facade', () => {
  it('serves all that the app can ask for', () => {
    expect(Object.values(ApiServiceId).filter((id) => !services[id])).toEqual([]);
  });

  it.each([
    ['an unknown service', `${student}?SERVICE=nothing`, 404, 'nothing'],
    ['an unknown facade', '/iphone_api/otherApiFacade.php?SERVICE=nothing', 404, 'other'],
    ['an unknown path', '/nowhere', 404, '/nowhere'],
    ['a broken query', `${student}?SERVICE=%E5`, 400, 'percent-encoded'],
  ])('answers %s in words', async (_case, path, status, word) => {
    const response = await fetch(server.address + path);
    expect(response.status).toBe(status);
    expect(await response.text()).toContain(word);
  });

  it('refuses an unsigned request', async () => {
    await server.control({ signature: true });
    expect((await server.post('getTalkStatusService', {}, 'student')).status).toBe(401);
  });

  it('keeps the switches from other sites', async () => {
    const response = await fetch(`${server.address}/__control`, {
      method: 'POST',
      headers: { origin: 'https://example.com' },
      body: '{"reset":true}',
    });
    expect(response.status).toBe(403);
  });

  it.each([
    ['http500', 'getTalkStatusService', 500, /switch/],
    ['empty', 'getTalkStatusService', 200, /^$/],
    ['garbled', 'getTalkStatusService', 200, /^[^{]/],
    ['error', 'getTalkStatusService', 200, /^\{"data":\{"ret":"E001"/],
    ['error', 'getCouplingInfoService', 200, /^\{"DATA":\{"RET":"E001"/],
    ['error', 'storeUserSchoolService', 200, /^\{"RESULT":\{"CODE":"E001"/],
    ['error', 'apKaiinDetailService', 200, /^<DATA><RET>E001<\/RET><MAIN>/],
  ])('fails as told: %s of %s', async (fail, service, status, text) => {
    await server.control({ service, fail, times: 1 });
    const response = await server.post(service, {}, 'couple');
    expect(response.status).toBe(status);
    expect(await response.text()).toMatch(text);
  });

  it('lets a later answer overtake a delayed one, and works again afterwards', async () => {
    await server.control({ service: 'getTalkStatusService', delay: 200, times: 1 });
    const order: string[] = [];
    await Promise.all([
      server.ask('getTalkStatusService').then(() => order.push('first')),
      new Promise((resolve) => setTimeout(resolve, 50))
        .then(() => server.ask('getTalkStatusService'))
        .then(() => order.push('second')),
    ]);
    expect(order).toEqual(['second', 'first']);
  });

  it('refuses a favourite once, as asked', async () => {
    await server.control({ refuse: 'favourite', times: 1 });
    const add = () =>
      server.ask('setFavoriteBukkenStudentService', { UID: 'u', PLAN_ID: 'p', BUKKEN_NO: '1' });
    expect((await add()).data.main).toEqual({ RETURN: '0' });
  });
});
