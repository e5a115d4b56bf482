import type { AppMode } from '../src/app/core/model/app-type';
import type { State } from './state';
import type { World } from './world/world';

/** One request to a facade, with its parameters exactly as the app meant them. */
export interface Call {
  service: string;
  mode: AppMode;
  /** The value of a parameter; empty text when it was left out. */
  get(name: string): string;
  has(name: string): boolean;
}

export interface Context {
  world: World;
  state: State;
  /** Scheme, host and port under which the server is reached; pictures and pages lie below it. */
  origin: string;
}

/** What a service answers: a record goes out as JSON, a text as XML. */
export type Reply = object | string;

export type Service = (call: Call, context: Context) => Reply | Promise<Reply>;

/** Services by their id, as the app sends it in `SERVICE`. */
export type Services = Record<string, Service>;
