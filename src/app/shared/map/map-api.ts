import type { Environment } from '@app/core/environment';
import { loadStandIn } from './load-stand-in';

type MapSettings = Pick<Environment, 'googleMapsKey' | 'marvoHost'>;

let loading: Promise<void> | undefined;
let isLoaded = false;
let isConfigured = false;

const loadService = async (key: string): Promise<void> => {
  const { importLibrary, setOptions } = await import('@googlemaps/js-api-loader');
  // The loader takes its options once, also when a first try has failed.
  if (!isConfigured) setOptions({ key, v: 'quarterly', language: 'ja', region: 'JP' });
  isConfigured = true;
  await Promise.all(
    (['maps', 'marker', 'geometry', 'geocoding', 'routes'] as const).map((name) =>
      importLibrary(name),
    ),
  );
};

/** Whether `google.maps` may be used right now. */
export const areMapsLoaded = (): boolean => isLoaded;

/**
 * Loads the map service, or its stand-in when there is no key, for all maps of the app. After a
 * failure the next map tries again; with a key the stand-in never steps in.
 */
export const loadMaps = ({ googleMapsKey, marvoHost }: MapSettings): Promise<void> =>
  (loading ??= (googleMapsKey ? loadService(googleMapsKey) : loadStandIn(marvoHost)).then(
    () => {
      isLoaded = true;
    },
    (error: unknown) => {
      loading = undefined;
      throw error;
    },
  ));
