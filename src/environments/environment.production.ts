import { createEnvironment } from './create-environment';
import type { Settings } from './settings';

/** Put in by `scripts/build.mjs`, which refuses to build without them. */
declare const productionSettings: Settings;

export const environment = createEnvironment(productionSettings, {
  production: true,
  mode: 'prod',
});
