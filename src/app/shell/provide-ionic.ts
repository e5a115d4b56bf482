import { makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { PopoverController } from '@ionic/angular';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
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
    AngularDelegate,
    PopoverController,
  ]);
