/*
 * Creates the sample world with its server state and puts the handlers and the talk socket on one
 * HTTP server. The handlers share that same state object, so what one of them changes is there for
 * the others.
 */
import type { Server } from 'node:http';
import settings from '../src/environments/local.settings.json';
import { absence, control } from './control';
import { facade } from './facade';
import { listen, serve } from './http';
import { newLocalServer } from './local-server';
import { mapNames } from './map-names';
import { invitationPage } from './pages/invitation';
import { panoramas } from './pages/panorama';
import { portal } from './pages/portal';
import { pictures } from './pictures/pictures';
import { schoolInfo } from './school-info';
import { services } from './services';
import { TalkSocket } from './talk-socket';
import { versionFile } from './version-file';
import { buildWorld } from './world/build-world';

/** Starts everything that the app calls: one port for the facades, the talk, pictures and pages. */
export const startRemoteSide = async (port: number, appAddress = ''): Promise<Server> => {
  const server = newLocalServer(buildWorld(), settings.marvoApiHost, appAddress, settings);
  // Only the path of the configured chat endpoint is used here. The socket is made before the HTTP
  // server because the control handler needs it.
  const talk = new TalkSocket(server, new URL(settings.chat.endpoint).pathname);
  const http = serve(
    control(server, talk),
    absence(server),
    facade(server, services),
    pictures(server),
    versionFile(server),
    schoolInfo(server),
    mapNames(server),
    invitationPage(server),
    panoramas(server),
    portal(server),
  );
  // The talk is attached before the port opens, so it is in place for the first connection.
  talk.listenOn(http);
  await listen(http, port);
  return http;
};
