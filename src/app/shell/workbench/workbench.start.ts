import { provideHttpClient } from '@angular/common/http';
import { provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';
import { WorkbenchComponent } from './workbench.component';

/** Starts the workbench in the app's place, with what the shared parts need of it. */
export const startWorkbench = () =>
  bootstrapApplication(WorkbenchComponent, {
    providers: [
      provideZoneChangeDetection({ eventCoalescing: true }),
      provideIonicAngular({ mode: 'ios', hardwareBackButton: true }),
      provideHttpClient(),
    ],
  });
