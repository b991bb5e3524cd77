/* eslint-disable @typescript-eslint/no-require-imports -- `import()` would make a file of each, fetched only then. */

// First: it keeps the screens in step with the code during development.
import '@expo/metro-runtime';
// It fetches the program's other files.
import 'expo';

import { openDiary } from '@/data/diary/open-diary';
import { singleParameters } from '@/platform/links/single-parameters';

void start();

/**
 * A browser gets on with a request or a new worker only while no script runs. So the program is read in steps, with
 * what takes longest in front: SQLite's worker then opens the diary while the screens are still being read.
 */
async function start(): Promise<void> {
  // Whoever needs the diary asks for it again, and learns of a failure then.
  openDiary().catch(() => undefined);
  await browsersTurn();

  require('@/shell/use-start-up');
  await browsersTurn();

  const address = singleParameters(location.href);
  if (address !== location.href) history.replaceState(history.state, '', address);
  require('expo-router/entry');
  // One has to hear of a step back before the router does, the other what has the focus before the first modal comes.
  require('@/platform/screen/browser-back');
  require('@/platform/screen/modal-focus');
  // A screen is fetched when it opens. These always open first, so they come with the program.
  require('./routes/_layout');
  require('./routes/(tabs)/_layout');
  require('./routes/(tabs)/index');
}

function browsersTurn(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}
