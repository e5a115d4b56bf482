/** Production is never built without a key for the map service, and so carries no stand-in. */
export const loadStandIn: (host: string) => Promise<void> = () =>
  Promise.reject(new Error('The maps have no key.'));
