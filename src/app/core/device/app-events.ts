import { isInPhoneShell } from './phone-shell';

/**
 * The phone tells a page by document events that the app went to the background ("pause", "resign")
 * or came back ("resume", "active"), and that the network went or came ("offline", "online").
 */
export const passOnBrowserEvents = (): void => {
  const tell = (event: string) => document.dispatchEvent(new Event(event));
  // The phone's shell says this itself, and who comes back once shall be told once.
  if (!isInPhoneShell()) {
    document.addEventListener('visibilitychange', () => tell(document.hidden ? 'pause' : 'resume'));
  }
  window.addEventListener('online', () => tell('online'));
  window.addEventListener('offline', () => tell('offline'));
};
