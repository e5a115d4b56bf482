import type { Observable } from 'rxjs';

/** The element of a stacked page. Its members tell navigation what the page is. */
export interface PageElement extends HTMLElement {
  /** The record handed over when the page was requested. */
  data: Record<string, unknown>;
  /** The page's name; where several of a kind may be open, the page adds a suffix of its own. */
  __kvPageId?: string;
  /** Asked before the page is left by a menu or a reset; true lets go. */
  onPageClose?: () => Observable<boolean>;
}

export interface PageOptions<Data extends object = object> {
  data?: Data;
  /** "slide" (default), "lift" or "none". */
  animation?: string;
  /** Runs as soon as the page on top lets go, when the menu service is asked for the page. */
  before?: () => void;
  /** Runs once the transition has ended and the navigator is free again. */
  callback?: () => void;
}

/** A stack of pages, as code below the navigation room sees it. Pages go by their name. */
export interface PageNavigator {
  readonly element: NavigatorElement;
  /** From the bottom to the top. */
  readonly pages: readonly PageElement[];
  readonly topPage: PageElement | undefined;
  /** Whether a page is on its way in or out, be it that its code is still loading. */
  readonly isBusy: boolean;
  whenFree(): Promise<void>;
  pushPage(page: string, options?: PageOptions): Promise<void>;
  /** False when a transition is running or the bottom page is on top. */
  popPage(options?: PageOptions): Promise<boolean>;
  replacePage(page: string, options?: PageOptions): Promise<void>;
  resetToPage(page: string, options?: PageOptions): Promise<void>;
  removePage(page: number | PageElement): Promise<void>;
}

/** The element of a navigator leads to it, so that the one in use can be found in the document. */
export interface NavigatorElement extends HTMLElement {
  navigator: PageNavigator;
}

/** Detail of the navigation events, which bubble up to the root navigator. */
export interface NavigationDetail {
  navigator: PageNavigator;
  enterPage: PageElement | undefined;
  leavePage: PageElement | undefined;
}
