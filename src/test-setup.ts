import 'fake-indexeddb/auto';
// The page script runs before everything else in the real page; tests start the same way.
import './page-script';
