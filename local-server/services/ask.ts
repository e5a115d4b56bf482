import { XMLParser } from 'fast-xml-parser';
import type { AppMode } from '../../src/app/core/model/app-type';
import { appModes } from '../../src/app/core/model/app-type';
import type { Context, Services } from '../service';
import { newState } from '../state';
import { buildWorld } from '../world/build-world';

const world = buildWorld();
const parser = new XMLParser({ parseTagValue: false });

/** A fresh server's context for a test; all share the one world. */
export const newContext = (): Context => ({
  world,
  state: newState(),
  origin: 'http://localhost:8780',
});

/** Asks a service in a test as the facade would; an XML reply comes back as a record. */
export const asker =
  (services: Services, context = newContext(), mode: AppMode = appModes[0]) =>
  // The tests read the replies' fields freely, as the app's wrappers do.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  async (service: string, parameters: Record<string, string | number> = {}): Promise<any> => {
    const reply = await services[service](
      {
        service,
        mode,
        get: (name) => String(parameters[name] ?? ''),
        has: (name) => name in parameters,
      },
      context,
    );
    return typeof reply === 'string' ? parser.parse(reply) : JSON.parse(JSON.stringify(reply));
  };
