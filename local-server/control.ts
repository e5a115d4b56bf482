import type { AppMode } from '../src/app/core/model/app-type';
import { type Handler, type HttpRequest, json, problem } from './http';
import { type LocalServer, reset } from './local-server';
import { controlPage } from './pages/control-page';
import { obeyPartnerOrder, type PartnerOrder } from './partner-orders';
import { Refusal } from './replies';
import type { Failure, Switches } from './switches';
import type { TalkSocket } from './talk-socket';
import { compactTime, readCompactTime } from './time';

/** What a test or a developer may ask for; several wishes may stand in one record. */
interface Order {
  reset?: true;
  service?: string;
  fail?: Failure;
  delay?: number;
  /** How many more calls are met; without it, all until the next reset. */
  times?: number;
  maintenance?: boolean;
  version?: Switches['version'];
  end?: string;
  refuse?: keyof Switches['refusals'];
  /** Seconds by which the dates of all invitations move. */
  shiftInvitation?: number;
  partner?: PartnerOrder;
  mode?: AppMode;
  propertyNo?: string;
  text?: string;
  dropSockets?: true;
  /** Milliseconds for which nothing but the switches answers. */
  away?: number;
  signature?: boolean;
}

const obey = (server: LocalServer, talk: TalkSocket, order: Order): object => {
  if (order.reset) {
    reset(server);
    talk.drop();
  }
  const { state, switches } = server;
  const left = order.times ?? Infinity;
  if (order.service) {
    switches.faults.push({ service: order.service, fail: order.fail, delay: order.delay, left });
  }
  if (order.refuse) switches.refusals[order.refuse] = left;
  if (order.version !== undefined) switches.version = order.version;
  if (order.signature !== undefined) switches.signature = order.signature;
  if (order.maintenance !== undefined) state.maintenance = order.maintenance;
  if (order.maintenance) talk.announceMaintenance();
  if (order.end) state.ended.add(order.end);
  if (order.away) switches.awayUntil = Date.now() + order.away;
  if (order.dropSockets || order.away) talk.drop();
  for (const { record } of order.shiftInvitation ? state.pairings : []) {
    const moved = readCompactTime(record.REQUEST_DATE) + (order.shiftInvitation ?? 0) * 1000;
    record.REQUEST_DATE = compactTime(moved);
  }
  if (!order.partner) return {};
  const { mode = 'couple', propertyNo, text } = order;
  return obeyPartnerOrder(server, talk, order.partner, mode, propertyNo, text);
};

/** Stands in for a server that is down, which a test could not bring back with its pairings. */
export const absence =
  (server: LocalServer): Handler =>
  () =>
    Date.now() < server.switches.awayUntil
      ? problem(503, 'The server is away for a test.')
      : undefined;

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
  (server: LocalServer, talk: TalkSocket): Handler =>
  (request) => {
    const path = /^\/__control(?:\/(.*))?$/.exec(request.path);
    if (!path) return undefined;
    if (isForeign(request)) return problem(403, 'The switches answer only to this machine.');
    if (request.method === 'POST') {
      try {
        return json({ done: true, ...obey(server, talk, JSON.parse(request.body) as Order) });
      } catch (error) {
        if (error instanceof SyntaxError) return problem(400, 'The switches expect a JSON text.');
        if (error instanceof Refusal) return problem(409, error.message);
        throw error;
      }
    }
    switch (path[1] ?? '') {
      case '':
        return controlPage();
      case 'log':
        return json(server.log);
      case 'inquiries':
        return json(server.state.inquiries);
      case 'plans':
        return json(server.state.plans);
      default:
        return undefined;
    }
  };
