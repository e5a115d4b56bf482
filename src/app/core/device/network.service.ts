import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../environment';

/** Tells whether it is worth asking the remote side at all. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  /** The local server runs on this very machine, which may be without any network. */
  private readonly isRemoteHere =
    new URL(inject(ENVIRONMENT).marvoApiHost).hostname === 'localhost';

  get isOnline(): boolean {
    return navigator.onLine || this.isRemoteHere;
  }
}
