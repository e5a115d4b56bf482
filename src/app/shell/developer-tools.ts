import { makeEnvironmentProviders, provideCheckNoChangesConfig } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';

/** A navigator is a part of the document and can't be written down. */
const withoutNavigators = <T extends object>(record: T): T =>
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, key.endsWith('Navi') ? '…' : value]),
  ) as T;

const storeTools = () =>
  provideStoreDevtools({
    maxAge: 50,
    actionSanitizer: (action) =>
      'payload' in action
        ? { ...action, payload: withoutNavigators(Object(action.payload)) }
        : action,
    stateSanitizer: (state) => ({ ...state, app: withoutNavigators(state.app) }),
  });

/** For whoever builds the app: shows actions and states, and finds texts that are out of date. */
export const provideDeveloperTools = () =>
  makeEnvironmentProviders([
    // In a browser without the extension they would only take time.
    '__REDUX_DEVTOOLS_EXTENSION__' in globalThis ? storeTools() : [],
    provideCheckNoChangesConfig({ exhaustive: true, interval: 500 }),
  ]);
