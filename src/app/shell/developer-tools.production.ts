import { makeEnvironmentProviders } from '@angular/core';

/** Production has none. This file takes the place of developer-tools.ts there. */
export const provideDeveloperTools = () => makeEnvironmentProviders([]);
