import { json, problem, type Handler, type HttpRequest } from './http';
import { reset, type LocalServer } from './local-server';
import type { Failure, Switches } from './switches';

/** One order to the server; several may stand in one body. */
interface Order {
  reset?: true;
  service?: string;
  fail?: Failure;
  delay?: number;
  times?: number;
  maintenance?: boolean;
  version?: Switches['version'];
  end?: string;
  refuse?: keyof Switches['refusals'];
  signature?: boolean;
}

const obey = (server: LocalServer, order: Order): void => {
  if (order.reset) reset(server);
  const { state, switches } = server;
  const times = order.times ?? Infinity;
  if (order.service) {
    switches.faults.push({
      service: order.service,
      fail: order.fail,
      delay: order.delay,
      left: times,
    });
  }
  if (order.refuse) switches.refusals[order.refuse] = times;
  if (order.version !== undefined) switches.version = order.version;
  if (order.signature !== undefined) switches.signature = order.signature;
  if (order.maintenance !== undefined) state.maintenance = order.maintenance;
  if (order.end) state.ended.add(order.end);
};

/** Other sites must not reach the switches through a visitor's browser. */
const isForeign = ({ headers }: HttpRequest): boolean => {
  const local = /^(https?:\/\/)?(localhost|127\.0\.0\.1)(:\d+)?$/;
  return (
    !local.test(headers.host ?? '') ||
    (headers.origin !== undefined && !local.test(headers.origin)) ||
    headers['sec-fetch-site'] === 'cross-site'
  );
};

/** The test switches, with the log of what the app has asked. */
export const control =
  (server: LocalServer): Handler =>
  async (request) => {
    const path = /^\/__control(\/.*)?$/.exec(request.path)?.[1] ?? '';
    if (!request.path.startsWith('/__control')) return undefined;
    if (isForeign(request)) return problem(403, 'The switches answer only to this machine.');
    if (request.method === 'POST') {
      let order: Order;
      try {
        order = JSON.parse(request.body) as Order;
      } catch {
        return problem(400, 'The switches expect a JSON text.');
      }
      obey(server, order);
      return json({ done: true });
    }
    if (path === '/log') return json(server.log);
    if (path === '/inquiries') return json(server.state.inquiries);
    return undefined;
  };
