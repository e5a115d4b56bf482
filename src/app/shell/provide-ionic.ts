import { makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { ConfigToken } from '@ionic/angular/config';
import { initialize } from '@ionic/core/components';

const config = {
  // The same look on every phone.
  mode: 'ios',
  // Lets development press the phone's back button in a desktop browser.
  hardwareBackButton: true,
} as const;

/** The UI kit without its ties to the router, which this app doesn't have and would still load. */
export const provideIonic = () =>
  makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      // The kit keeps elements hidden until a loader, which we don't use, has prepared them.
      document.documentElement.classList.add('ion-ce');
      initialize(config);
    }),
  ]);
