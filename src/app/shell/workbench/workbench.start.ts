import '@app/shared/ui/icons/first-icons';
import '@app/shared/ui/icons/icons';
import { provideHttpClient } from '@angular/common/http';
import { provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideStore } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { AppInitialState } from '@app/state/app/app.reducer';
import { provideIonic } from '../provide-ionic';
import { reducers } from '../store';
import { WorkbenchComponent } from './workbench.component';

/** Starts the workbench in the app's place, with what the shared parts need of it. */
export const startWorkbench = () =>
  bootstrapApplication(WorkbenchComponent, {
    providers: [
      provideZoneChangeDetection({ eventCoalescing: true }),
      provideIonic(),
      provideHttpClient(),
      // The slices stand still: nothing answers their actions here.
      provideStore(reducers, {
        initialState: { app: { ...AppInitialState, appType: AppType.Couple } },
      }),
    ],
  });
