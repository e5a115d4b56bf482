import type {} from 'zone.js';

/**
 * The shell calls its listeners from outside the app. Without the zone of the one who listens, no
 * screen would follow what they change.
 */
export const inCallersZone = <Data>(listener: (data: Data) => void): ((data: Data) => void) =>
  Zone.current.wrap(listener, 'plug-in');
