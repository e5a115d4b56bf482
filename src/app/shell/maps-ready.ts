import { environment } from '@environments/environment';

const patienceInMilliseconds = 3000;

let ready: Promise<unknown> | undefined;

/**
 * Loads the maps beside the rest of the start, so that screens find them there. Resolves when they
 * are, or when nobody should wait for them any longer: the first map then tries again.
 */
export const mapsReady = (): Promise<unknown> =>
  (ready ??= Promise.race([
    // Maps are no part of what the first page needs to draw itself.
    import('@app/shared/map/map-api')
      .then(({ loadMaps }) => loadMaps(environment))
      .catch(() => undefined),
    new Promise((resolve) => setTimeout(resolve, patienceInMilliseconds)),
  ]));
