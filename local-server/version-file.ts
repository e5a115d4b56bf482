import { XMLBuilder } from 'fast-xml-parser';
import { type Handler, problem } from './http';
import type { LocalServer } from './local-server';
import { signatureFault } from './signature';

const builder = new XMLBuilder();

/** Tells the app which of its versions may still be used, and which one it should be. */
export const versionFile =
  (server: LocalServer): Handler =>
  (request) => {
    if (request.path !== '/news/apppush_version.xml') return undefined;
    const { keys, switches } = server;
    // The app wrote this query into the address itself, so it is signed as part of the path.
    const path = `${request.path}?${decodeURIComponent(request.query)}`;
    const fault = switches.signature && signatureFault(request, path, new Map(), keys);
    if (fault) return problem(401, fault);
    const { min, recommend } = switches.version ?? { min: '1.0.0', recommend: '1.0.0' };
    const versions = { MIN_VERSION: min, RECOMMEND_VERSION: recommend };
    return {
      type: 'text/xml; charset=utf-8',
      body: builder.build({
        MAIN: {
          APP_LIST: {
            PELORIN_IOS: versions,
            ...(switches.version && { PELORIN_ANDROID: versions }),
          },
        },
      }),
    };
  };
