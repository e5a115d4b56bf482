import { inject, Injectable } from '@angular/core';
import { catchError, defer, EMPTY, map, type Observable, switchMap } from 'rxjs';
import type { Contact } from '@app/core/device/contacts';
import { DEVICE } from '@app/core/device/device';

/** Somebody in the phone book who can be called. */
export interface ContactEntry {
  name: string;
  tel: string[];
}
export interface PickedNumber {
  name: string;
  number: string;
}

const byName = new Intl.Collator('ja');

const toEntry = ({ displayName, emails, phoneNumbers }: Contact): ContactEntry => {
  const tel = (phoneNumbers ?? []).map(({ value }) => value);
  return { name: displayName || emails?.[0]?.value || tel[0], tel };
};

/** Looks people up in the phone book, if the phone lets the app. */
@Injectable({ providedIn: 'root' })
export class ContactsService {
  private readonly device = inject(DEVICE);

  /** Only the latest text counts. A search that fails leaves the last list as it was. */
  findContacts(texts$: Observable<string>): Observable<ContactEntry[]> {
    return texts$.pipe(
      switchMap((text) =>
        defer(() => this.device.contacts.find(text)).pipe(catchError(() => EMPTY)),
      ),
      map((contacts) =>
        contacts
          .map(toEntry)
          .filter(({ tel }) => tel.length)
          .sort((one, other) => byName.compare(one.name, other.name)),
      ),
    );
  }

  /**
   * Whether the phone book may be read. The phone asks users once; who refused then can change it in
   * the phone's settings only.
   */
  async getPermission(): Promise<'granted' | 'refused' | 'refusedBefore'> {
    const { permissions } = this.device;
    const status = await permissions.contactsStatus().catch(() => 'DENIED_ALWAYS');
    if (status === 'GRANTED') return 'granted';
    if (status !== 'NOT_REQUESTED') return 'refusedBefore';
    const answer = await permissions.requestContacts().catch(() => 'DENIED_ONCE');
    return answer === 'GRANTED' ? 'granted' : 'refused';
  }

  openSettings(): void {
    this.device.permissions.openSettings();
  }
}
