import { openOtherApp } from './open-other-app';

/** A page outside the app, opened above it. */
export interface InAppBrowserReference {
  addEventListener(
    event: 'loadstart' | 'loadstop' | 'loaderror' | 'exit',
    listener: (event: Event & { url?: string }) => void,
  ): void;
  show(): void;
  close(): void;
}

export interface InAppBrowser {
  /** "_system" hands the address to the phone, "_blank" keeps the page inside the app. */
  open(url: string, target: '_system' | '_blank', options: string): InAppBrowserReference;
}

const closedCheckInMilliseconds = 500;

/** A tab of its own. Only its end can be seen from here, by looking again and again. */
class BrowserTab extends EventTarget implements InAppBrowserReference {
  private readonly tab: Window | null;
  private readonly check: ReturnType<typeof setInterval>;

  constructor(url: string) {
    super();
    this.tab = window.open(url, '_blank');
    if (this.tab) this.tab.opener = null;
    // Nobody can listen before this has been returned.
    else setTimeout(() => this.dispatchEvent(new Event('loaderror')));
    this.check = setInterval(() => this.endIfClosed(), closedCheckInMilliseconds);
  }

  show(): void {
    this.tab?.focus();
  }

  close(): void {
    this.tab?.close();
    this.endIfClosed();
  }

  private endIfClosed(): void {
    if (this.tab && !this.tab.closed) return;
    clearInterval(this.check);
    this.dispatchEvent(new Event('exit'));
  }
}

/** An address that another app took: there is nothing left to show or to close. */
export class HandedOver extends EventTarget implements InAppBrowserReference {
  show(): void {}
  close(): void {}
}

export const browserInAppBrowser: InAppBrowser = {
  open(url) {
    if (/^https?:$/.test(new URL(url, location.href).protocol)) return new BrowserTab(url);
    openOtherApp(url);
    return new HandedOver();
  },
};
