import { findBrowser } from './find-browser.ts';

// Once, before the flows run side by side and would all unpack it at the same time.
await findBrowser();
