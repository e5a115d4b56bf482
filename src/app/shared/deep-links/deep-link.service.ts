import { inject, Injectable, NgZone } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { type DeepLink, parseDeepLink } from './deep-link';
import { DeepLinkHandlingService } from './deep-link-handling.service';

/** Takes the links into the app: from the phone that opens it by one, and from toasts inside. */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly handling = inject(DeepLinkHandlingService);
  private readonly zone = inject(NgZone);
  private readonly links = new Subject<DeepLink>();

  /** Takes over from the page script, which has kept the last link that came before. */
  startDeepLinkService(): void {
    this.handling.handleDeepLinks(this);
    // The phone calls from outside, where nobody would redraw the screen afterwards.
    globalThis.handleOpenURL = (url) => this.zone.run(() => this.handleDeepLink(url));
    if (!globalThis.handleOpenURL_LastURL) return;
    try {
      this.handleDeepLink(globalThis.handleOpenURL_LastURL);
    } catch {
      // A broken link must not keep the app from starting.
    }
  }

  getObservable(): Observable<DeepLink> {
    return this.links;
  }

  /** Throws when the text is no link at all. */
  handleDeepLink(url: string): void {
    this.links.next(this.parseUrl(url));
  }

  parseUrl(url: string): DeepLink {
    return parseDeepLink(url);
  }
}
