import { router } from 'expo-router';

import { type BreastFeed, wasForgotten } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import { settle } from '@/data/entry/timer-measures';
import { saveFinishedFeed } from '@/editor/save-entry';
import { isRunningFeed } from '@/editor/timers';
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
  const { ended } = editor;
  if (!isRunningFeed(current)) return <BreastMinutes editor={editor} entry={current ?? editor.entry} />;
  if (!ended) return <RunningForm editor={editor} feed={current} />;
  return <BreastMinutes editor={editor} entry={{ ...current, data: settle(current.data, ended) }} />;
}

function RunningForm({ editor, feed }: { editor: EntryEditor<'feed'>; feed: BreastFeed }) {
  const { t } = useTranslation();

  /** Only the user knows when it was over: the screen goes on with its minutes, and says what is wrong with them. */
  const askForMinutes = () => router.setParams({ id: feed.id, ended: new Date().toISOString() });

  useSheetAction(t('feed.finish'), async () => {
    if (wasForgotten(feed, new Date())) askForMinutes();
    else await editor.saveBy((db, twinIds) => saveFinishedFeed(db, feed, twinIds));
  });
  return <BreastTimer baby={editor.baby} feed={feed} onForgotten={askForMinutes} />;
}
