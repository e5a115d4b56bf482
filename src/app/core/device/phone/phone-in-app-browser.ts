/*
 * Chooses where an address opens: a web page for `_blank` in a web view above the app, other web
 * pages in the phone's browser, any other scheme in another app. The caller gets an event target
 * straight away and learns the rest from its events. The plug-in's listeners belong to no single
 * page, so each new page first removes those of the one before.
 */
import { DefaultWebViewOptions, InAppBrowser as Browser } from '@capacitor/inappbrowser';
import { HandedOver, type InAppBrowser, type InAppBrowserReference } from '../in-app-browser';
import { openOtherApp } from '../open-other-app';

/** A page above the app. It shows itself, and the plug-in tells of no failure but the first. */
class PageAbove extends EventTarget implements InAppBrowserReference {
  private isOpen = false;

  async open(url: string, showURL: boolean): Promise<void> {
    try {
      await Browser.removeAllListeners();
      await Browser.addListener('browserPageNavigationCompleted', ({ url }) => {
        this.dispatchEvent(Object.assign(new Event('loadstop'), { url }));
      });
      await Browser.addListener('browserClosed', () => {
        // The end of the page before this one may be told late.
        if (this.isOpen) this.dispatchEvent(new Event('exit'));
      });
      await Browser.openInWebView({
        url,
        options: {
          ...DefaultWebViewOptions,
          showURL,
          clearCache: false,
          clearSessionCache: false,
          closeButtonText: '閉じる',
        },
      });
      this.isOpen = true;
    } catch (error) {
      console.error('The page could not be opened.', error);
      this.dispatchEvent(new Event('loaderror'));
      // Follows the error, so that whoever waits for the end of the page hears of it here too.
      this.dispatchEvent(new Event('exit'));
    }
  }

  show(): void {}

  close(): void {
    if (this.isOpen) void Browser.close().catch(() => undefined);
  }
}

export const phoneInAppBrowser: InAppBrowser = {
  open(address, target, options) {
    // A relative address is resolved against the app's own, while `tel:` keeps its protocol and
    // fails the web test below.
    const { href, protocol } = new URL(address, location.href);
    if (/^https?:$/.test(protocol) && target === '_blank') {
      const page = new PageAbove();
      // Not awaited, because the caller needs the page to add its listeners; `open` turns failures
      // into events itself.
      void page.open(href, options.split(',').includes('location=yes'));
      return page;
    }
    const page = new HandedOver();
    if (!/^https?:$/.test(protocol)) openOtherApp(address);
    else {
      Browser.openInExternalBrowser({ url: href }).catch(() =>
        page.dispatchEvent(new Event('loaderror')),
      );
    }
    return page;
  },
};
