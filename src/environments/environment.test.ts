import { createEnvironment } from './create-environment';
import settings from './local.settings.json';

/** Any mode but "local" does the phone's work, here with the browser's means. */
export const environment = createEnvironment(settings, { production: false, mode: 'test' });
