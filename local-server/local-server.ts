import { seedInvitations } from './partner-device';
import { seedPartnerPlans } from './partner-plan';
import type { Context } from './service';
import type { SigningKeys } from './signature';
import { newState, type State } from './state';
import { newSwitches, type Switches } from './switches';
import type { World } from './world/world';

export interface LogEntry {
  at: string;
  service: string;
  mode: string;
  params: Record<string, string>;
  status: number;
  /** The beginning of the answer. */
  result: string;
}

/** What the running server holds; services see only the part that is their business. */
export interface LocalServer extends Context {
  /** Where the app runs in a browser; links from the outside lead there. */
  appAddress: string;
  keys: SigningKeys;
  switches: Switches;
  log: LogEntry[];
}

const firstState = (): State => {
  const state = newState();
  seedInvitations(state);
  seedPartnerPlans(state);
  return state;
};

export const newLocalServer = (
  world: World,
  origin: string,
  appAddress: string,
  keys: SigningKeys,
): LocalServer => ({
  world,
  origin,
  appAddress,
  keys,
  state: firstState(),
  switches: newSwitches(),
  log: [],
});

/** Puts everything back to the start, in place: handlers and sockets hold on to the same record. */
export const reset = (server: LocalServer): void => {
  server.state = firstState();
  server.switches = newSwitches();
  server.log = [];
};
