import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { InMemorySqLiteService } from '@app/state/storage/in-memory-sq-lite.service';
import { SqLiteService } from '@app/state/storage/sq-lite.service';
import { provideAppStore } from './store';

/** The app's store with all its effects, for tests: no server, and no database of the phone. */
export const provideStoreAlone = () => [
  provideHttpClient(),
  provideHttpClientTesting(),
  provideAppStore(),
  { provide: SqLiteService, useClass: InMemorySqLiteService },
];
