import type { Server } from 'node:http';
import settings from '../src/environments/local.settings.json';
import { control } from './control';
import { facade } from './facade';
import { listen, serve } from './http';
import { newLocalServer } from './local-server';
import { pictures } from './pictures/pictures';
import { services } from './services';
import { TalkSocket } from './talk-socket';
import { buildWorld } from './world/build-world';

/** Starts everything that the app calls: one port for the facades, the talk, pictures and pages. */
export const startRemoteSide = async (port: number): Promise<Server> => {
  const server = newLocalServer(buildWorld(), settings.marvoApiHost, settings);
  const talk = new TalkSocket(server, new URL(settings.chat.endpoint).pathname);
  const http = serve(control(server, talk), facade(server, services), pictures(server));
  talk.listenOn(http);
  await listen(http, port);
  return http;
};
