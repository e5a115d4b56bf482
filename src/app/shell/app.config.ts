/*
 * Puts together the providers for the root injector. ErrorAlert, CouplingMaintenance and
 * FavouriteSnapshots are tokens from the core and state folders, bound here to classes that do the
 * work, so the code that asks for a token needn't import its implementation.
 */
import { registerLocaleData } from '@angular/common';
import japanese from '@angular/common/locales/ja';
import { type ApplicationConfig, LOCALE_ID, provideZoneChangeDetection } from '@angular/core';
import { CouplingMaintenance } from '@app/core/api/coupling-maintenance.interceptor';
import { ErrorAlert } from '@app/core/api/global-error-handler';
import { provideApi } from '@app/core/api/provide-api';
import { ConsiderBoxService } from '@app/features/rooms/favourites/consider-box.service';
import { ModalErrorAlert } from '@app/shared/ui/dialog/modal-error-alert';
import { FavouriteSnapshots } from '@app/state/app-search/favourite-snapshots';
import { CouplingMaintenanceService } from '@app/state/coupling/coupling-maintenance.service';
import { provideDeveloperTools } from './developer-tools';
import { provideIonic } from './provide-ionic';
import { providePages } from './provide-pages';
import { provideAppStore } from './store';

// Runs when the module is imported, before any pipe formats with the locale 'ja' set below.
registerLocaleData(japanese);

/**
 * The tokens use useExisting, which hands out the same instance as injecting the class itself;
 * useClass would create a second one with a state of its own.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    // Plan records are edited in place, so screens are checked after every event instead of being told.
    provideZoneChangeDetection({ eventCoalescing: true, runCoalescing: true }),
    { provide: LOCALE_ID, useValue: 'ja' },
    provideIonic(),
    provideApi(),
    { provide: ErrorAlert, useExisting: ModalErrorAlert },
    { provide: CouplingMaintenance, useExisting: CouplingMaintenanceService },
    { provide: FavouriteSnapshots, useExisting: ConsiderBoxService },
    provideAppStore(),
    providePages(),
    provideDeveloperTools(),
  ],
};
