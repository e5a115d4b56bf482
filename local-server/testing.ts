import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { WebSocket } from 'ws';
import { facadeConstant } from '../src/app/core/constants/facade-constant';
import type { SocketAction } from '../src/app/core/constants/talk';
import { type AppMode, AppType } from '../src/app/core/model/app-type';
import { startRemoteSide } from './remote-side';

/** A server on a free port, asked over real HTTP as the app asks it, but unsigned. */
export const startTestServer = async () => {
  const http = await startRemoteSide(0);
  const { port } = http.address() as AddressInfo;
  const address = `http://127.0.0.1:${port}`;

  const control = async (order: object) =>
    fetch(`${address}/__control`, { method: 'POST', body: JSON.stringify(order) });

  const post = (service: string, parameters: Record<string, string>, mode: AppMode) =>
    fetch(`${address}/iphone_api/${facadeConstant.facade[mode].facade}ApiFacade.php`, {
      method: 'POST',
      body: Object.entries({ SERVICE: service, ...parameters })
        .map((entry) => entry.join('='))
        .join('&'),
    });

  const ask = async (
    service: string,
    parameters = {},
    mode: AppMode = AppType.Couple,
    // The tests read the replies' fields freely, as the app's wrappers do.
    // eslint-disable-next-line @typescript-eslint/no-explicit-any
  ): Promise<any> => (await post(service, parameters, mode)).json();

  const token = async () => (await ask('getCsrfTokenService')).data.main.token as string;

  return {
    address,
    control,
    post,
    ask,
    token,
    /** Asks a service that wants a token of its own for every request. */
    askWithToken: async (service: string, parameters = {}, mode?: AppMode) =>
      ask(service, { ...parameters, TOKEN: await token() }, mode),
    /** Starts every test anew, with signatures left out. */
    restart: async () => {
      await control({ reset: true });
      await control({ signature: false });
    },
    stop: () => {
      http.closeAllConnections();
      http.close();
    },
    openTalk: (coupleId: string, uid: string) =>
      openTalk(`ws://127.0.0.1:${port}/api`, coupleId, uid, token),
  };
};

/** One device on the talk socket; keeps what it receives until a test asks for it. */
const openTalk = async (
  address: string,
  coupleId: string,
  uid: string,
  token: () => Promise<string>,
) => {
  const socket = new WebSocket(address, ['kvprotocol', coupleId, uid]);
  const received: string[] = [];
  socket.on('message', (text) => received.push(String(text)));
  await once(socket, 'open');
  return {
    socket,
    send: async (action: SocketAction, data: object, own = {}) =>
      socket.send(JSON.stringify({ action, data: { ...data, token: await token(), ...own } })),
    next: async () => {
      if (!received.length) await once(socket, 'message');
      return JSON.parse(received.shift() ?? '');
    },
  };
};
