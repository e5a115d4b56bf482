import { InjectionToken } from '@angular/core';
import type { Environment } from '@environments/create-environment';
import { environment } from '@environments/environment';

export type { Environment };

/** The settings of this build. Constants, which live outside injection, import the record itself. */
export const ENVIRONMENT = new InjectionToken<Environment>('environment', {
  providedIn: 'root',
  factory: () => environment,
});
