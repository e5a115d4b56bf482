import { environment } from '@environments/environment';

/** Loads the map service while the app has nothing else to do. Without it, the first map tries again. */
export const warmMaps = async (): Promise<void> => {
  try {
    const { loadMaps } = await import('@app/shared/map/map-api');
    await loadMaps(environment);
  } catch {
    // Without a connection, nothing is lost yet.
  }
};
