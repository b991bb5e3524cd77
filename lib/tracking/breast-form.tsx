import type { Entry } from '@/data/entry';

import { BreastMinutes } from './breast-minutes';
import { BreastTimer } from './breast-timer';
import { isRunningFeed } from './timers';
import type { EntryEditor } from './use-entry-editor';

interface BreastFormProps {
  editor: EntryEditor<'feed'>;
  /** The opened feed as it is now, or the one that runs. */
  current: Entry<'feed'> | null;
}

/** The stopwatches of both sides while a feed runs, else its minutes to fill in. */
export function BreastForm({ editor, current }: BreastFormProps) {
  if (isRunningFeed(current)) return <BreastTimer editor={editor} feed={current} />;
  return <BreastMinutes editor={editor} entry={current ?? editor.entry} />;
}
