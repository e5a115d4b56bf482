import type { Page } from './fixtures';

/**
 * The test build tells the browser's store tools of every action, and takes actions from them.
 * Journeys stand in for these tools where no screen leads to a state yet. To be called before the
 * app starts.
 */
export const connectStoreTools = (page: Page) =>
  page.addInitScript(() => {
    type Listener = (message: { type: string; payload?: unknown }) => void;
    const nothing = () => {};
    const subscribe = (listener: Listener) =>
      addEventListener('store-tools', ({ detail }: CustomEventInit) => {
        listener({ type: 'START' });
        listener({ type: 'ACTION', payload: detail });
      });
    const connect = () => ({ init: nothing, send: nothing, subscribe, unsubscribe: nothing });
    Object.assign(window, { __REDUX_DEVTOOLS_EXTENSION__: { connect, send: nothing } });
  });

export const dispatch = (page: Page, action: { type: string; payload: object }): Promise<boolean> =>
  page.evaluate((detail) => dispatchEvent(new CustomEvent('store-tools', { detail })), action);
