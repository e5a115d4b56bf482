/** Puts our stand-in where the map service would be. */
export const loadStandIn = async (host: string): Promise<void> => {
  const { setNamesSource, standIn } = await import('./stand-in');
  setNamesSource(`${host}/map/names`);
  Object.assign(globalThis, { google: { maps: standIn } });
};
