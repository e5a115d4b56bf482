import { EMPTY, of } from 'rxjs';
import type { MirrorStore } from './mirror-store';

/** Takes the mirror's place where no phone is: nothing is opened, and nothing is read back. */
export class InMemorySqLiteService implements MirrorStore {
  private readonly values = new Map<string, string>();

  init(): void {
    // There is nothing to open, so nobody is called back.
  }

  readFirst(goesOn: (rows: []) => boolean): void {
    goesOn([]);
  }

  save(key: string, value: string) {
    this.values.set(key, value);
    return of(true);
  }

  get(key: string) {
    return of({ value: this.values.get(key) ?? null });
  }

  getAll() {
    return EMPTY;
  }

  clear() {
    this.values.clear();
    return of(true);
  }
}
