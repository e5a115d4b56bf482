import 'fake-indexeddb/auto';
// The page script runs before everything else in the real page; tests start the same way.
import './page-script';
import '@app/shared/ui/icons/first-icons';
import '@app/shared/ui/icons/icons';
import { IDBFactory } from 'fake-indexeddb';

// A busy machine is slow, not wrong.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });
const { waitFor } = vi;
vi.waitFor = (callback, options = 20_000) => waitFor(callback, options);

// Test files share their globals; each begins with those of a new page.
vi.unstubAllGlobals();
globalThis.indexedDB = new IDBFactory();
localStorage.clear();
globalThis.appType = '';
