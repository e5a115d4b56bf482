import { createApplication } from '@angular/platform-browser';
import { firstValueFrom } from 'rxjs';
import { afterAll, beforeAll, vi } from 'vitest';
import { ErrorAlert } from '../../src/app/core/api/global-error-handler';
import { provideApi } from '../../src/app/core/api/provide-api';
import { ENVIRONMENT } from '../../src/app/core/environment';
import { AppType } from '../../src/app/core/model/app-type';
import { environment } from '../../src/environments/environment.test';
import { startTestServer } from '../testing';
import type { Call, Get } from './calls';

const serviceOf = (url: unknown, body: unknown) => /SERVICE=(\w+)/.exec(`${body} ${url}`)![1];

/** Lets a call ask the local server, and then read the same reply again with whatever was altered. */
export const useAlteredReplies = () => {
  const realFetch = globalThis.fetch;
  const replies = new Map<string, string>();
  let server: Awaited<ReturnType<typeof startTestServer>>;
  let get: Get;

  beforeAll(async () => {
    server = await startTestServer();
    const { injector } = await createApplication({
      providers: [
        provideApi(),
        { provide: ENVIRONMENT, useValue: { ...environment, marvoApiHost: server.address } },
        { provide: ErrorAlert, useValue: { open: () => undefined } },
      ],
    });
    get = (type) => injector.get(type);
    vi.stubGlobal('appType', AppType.Couple);
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterAll(() => {
    vi.unstubAllGlobals();
    server.stop();
  });

  const ask = (call: Call): Promise<unknown> =>
    firstValueFrom(call.ask(get, '')).catch((error: unknown) => ({ failed: error }));

  return {
    /** What the server says, with a function that tells what the call makes of another text. */
    record: async (call: Call) => {
      vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
        // The last test took its time, so the server may just have closed the idle connection.
        const reply = await realFetch(url, options).catch(() => realFetch(url, options));
        replies.set(serviceOf(url, options.body), await reply.clone().text());
        return reply;
      });
      await ask(call);
      vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
        return new Response(replies.get(serviceOf(url, options.body)));
      });
      return {
        reply: replies.get(call.service)!,
        read: (text: string) => {
          replies.set(call.service, text);
          return ask(call);
        },
      };
    },
  };
};
