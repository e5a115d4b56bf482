import { isInPhoneShell } from './phone-shell';

const tell = (event: string) => document.dispatchEvent(new Event(event));

/** How many entries of a browser's history are the app's. Its back button leaves the last one. */
let entries = 1;
const isOnLast = (): boolean => history.state?.entries === entries;
/** Whether this page has made entries. Those that it found may belong to one that is gone. */
let isHeld = false;

const onHistoryStep = () => {
  if (isOnLast()) tell('backbutton');
  else history.forward();
};

/**
 * Browsers pass over entries that weren't made in a click, and in a tab that was restored the step
 * from the earlier last one would load the app anew. There are two, as a busy page undoes the first
 * step only after a second press.
 */
const holdBackButton = () => {
  window.addEventListener('popstate', onHistoryStep);
  if (isHeld && isOnLast()) return;
  isHeld = true;
  entries = history.state?.entries ?? 1;
  history.pushState({ entries: ++entries }, '');
  history.pushState({ entries: ++entries }, '');
};

/** Goes to what the tab has shown before. If that is nothing, the next press is the browser's own. */
export const leaveBrowserPage = (): void => {
  window.removeEventListener('popstate', onHistoryStep);
  // Browsers keep no more than the last fifty entries.
  history.go(Math.max(-entries, 1 - history.length));
};

/**
 * The phone tells a page by document events that the app went to the background ("pause", "resign")
 * or came back ("resume", "active"), that the network went or came ("offline", "online"), and that
 * its back key was pressed ("backbutton").
 */
export const passOnBrowserEvents = (): void => {
  // The phone's shell says this itself, and who comes back once shall be told once.
  if (!isInPhoneShell()) {
    document.addEventListener('visibilitychange', () => tell(document.hidden ? 'pause' : 'resume'));
    window.addEventListener('click', holdBackButton, true);
    // After a reload the entries are still there.
    if (history.state?.entries) {
      entries = history.state.entries;
      window.addEventListener('popstate', onHistoryStep);
    }
  }
  window.addEventListener('online', () => tell('online'));
  window.addEventListener('offline', () => tell('offline'));
};
