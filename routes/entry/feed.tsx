/*
 * Opens the feed form only when three sources are known: the editor, the feed that counts as
 * current and the combined draft. From these, the route's parameters and the preferred method in
 * the settings, `openingMethod` picks the method that the form starts with.
 */
import { useLocalSearchParams } from 'expo-router';

import { useLiveQuery } from '@/data/diary/live-query';
import { getEntry } from '@/data/records/entries';
import { findRunningBreastFeed } from '@/editor/timers';
import { useEntryEditor } from '@/editor/use-entry-editor';
import { useSettings } from '@/settings/settings';
import { useCombinedDraft } from '@/tracking/feed/combined-draft';
import { openingMethod } from '@/tracking/feed/feed-method';
import { FeedScreenBody } from '@/tracking/feed/feed-screen-body';

export default function FeedEntryScreen() {
  const { section, stash } = useLocalSearchParams<{ section?: string; stash?: string }>();
  const { feedMethod } = useSettings();
  const editor = useEntryEditor('feed');
  const entryId = editor?.entry?.id;
  const babyId = editor?.baby.id;

  const draft = useCombinedDraft(babyId);
  const current = useLiveQuery(
    async (db) => {
      // An existing entry is its own `current`; a running breast feed is looked for only when a
      // new one is made. Null is an answer, undefined means still loading.
      if (entryId) return getEntry(db, entryId, 'feed');
      return babyId ? findRunningBreastFeed(db, babyId) : null;
    },
    [entryId ?? babyId],
  );
  // What runs decides on the form, so there is none before that is known.
  if (!editor || current === undefined || !draft) return null;

  const method = openingMethod({
    entry: editor.entry,
    section,
    stash,
    preferred: feedMethod,
    feedRuns: current !== null,
    sideTimed: draft.timer !== null,
  });
  return (
    <FeedScreenBody
      key={entryId ?? 'new'}
      editor={editor}
      current={current}
      draft={draft}
      openingMethod={method}
      stash={stash}
    />
  );
}
