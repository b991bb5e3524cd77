import type { Entry } from '@/data/entry/entry';
import { saveFinishedFeed } from '@/editor/save-entry';
import { type BreastFeed, isRunningFeed } from '@/editor/timers';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import { useSheetAction } from '@/ui/frame/sheet-action';

import { BreastMinutes } from './breast-minutes';
import { BreastTimer } from './breast-timer';

interface BreastFormProps {
  editor: EntryEditor<'feed'>;
  /** The opened feed as it is now, or the one that runs. */
  current: Entry<'feed'> | null;
}

/** The stopwatches of both sides while a feed runs, else its minutes to fill in. */
export function BreastForm({ editor, current }: BreastFormProps) {
  if (isRunningFeed(current)) return <RunningForm editor={editor} feed={current} />;
  return <BreastMinutes editor={editor} entry={current ?? editor.entry} />;
}

function RunningForm({ editor, feed }: { editor: EntryEditor<'feed'>; feed: BreastFeed }) {
  const { t } = useTranslation();
  useSheetAction(t('feed.finish'), () => editor.saveBy((db, twinIds) => saveFinishedFeed(db, feed, twinIds)));
  return <BreastTimer baby={editor.baby} feed={feed} />;
}
