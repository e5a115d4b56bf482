/** One call that a browser cannot carry out. */
export interface DeviceCall {
  /** For example "engagement". */
  to: string;
  call: string;
  args: unknown[];
}

const kept = 500;

/** Keeps the call in the global `deviceCalls`, for journeys and for the developer's console. */
export const logCall = (to: string, call: string, args: unknown[]): void => {
  const calls = (globalThis.deviceCalls ??= []);
  calls.push({ to, call, args });
  if (calls.length > kept) calls.shift();
};

/** Stands in for an SDK: `own` does what it can, every other call is only logged. */
export const loggingStandIn = <T extends object>(to: string, own: Partial<T> = {}): T =>
  new Proxy(own as T, {
    get:
      (target, call: string) =>
      (...args: unknown[]) => {
        logCall(to, call, args);
        return (target as Record<string, ((...args: unknown[]) => unknown) | undefined>)[call]?.(
          ...args,
        );
      },
  });
