/*
 * Builds the settings for running without a phone, signed "local".
 */
import { createEnvironment } from './create-environment';
import settings from './local.settings.json';

export const environment = createEnvironment(settings, { production: false, mode: 'local' });
