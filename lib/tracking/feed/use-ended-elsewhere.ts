/*
 * Follows the breast feed on the stopwatch by its id and watches the database for its end. When
 * the stored feed turns out to have ended, the route is pointed at that entry, and a toast follows
 * if a different feed is now the latest. The id is kept apart from `stopwatch`, since that may be
 * gone by the time the end is seen.
 */
import { router } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useLiveQuery } from '@/data/diary/live-query';
import { type BreastFeed, isBreastFeed } from '@/data/entry/end-timer';
import { getEntry, lastEntryOfKind } from '@/data/records/entries';
import { useKeptState } from '@/editor/camera-trip';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { forgottenText } from '@/editor/use-saved-toast';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

/**
 * Once somebody else has ended the feed whose stopwatch is on show, the screen goes on with what it has counted. If that
 * was by another feed, it says so.
 */
export function useEndedElsewhere(
  editor: EntryEditor<'feed'>,
  stopwatch: BreastFeed | null,
  onShow: boolean,
) {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const [timedId, setTimedId] = useKeptState<string | null>('timed', () => null);
  // The first id seen wins for as long as the screen is on show, even after `stopwatch` turns
  // null. Off show it falls back to null, so the next feed can be picked up.
  const wanted = onShow ? (timedId ?? stopwatch?.id ?? null) : null;
  // Set while rendering; the comparison keeps this from looping.
  if (wanted !== timedId) setTimedId(wanted);

  const over = useLiveQuery(
    async (db) => {
      // Nothing timed, no such feed, or one still running: each gives null, and nothing happens.
      const feed = timedId ? await getEntry(db, timedId, 'feed') : null;
      if (!feed?.endedAt) return null;
      const last = await lastEntryOfKind(db, feed.babyId, 'feed');
      return { feed, overtaken: last?.id !== feed.id };
    },
    [timedId],
  );

  const goOn = useEffectEvent(() => {
    // While the editor saves, an end that appears is left alone, as it may be the screen's own.
    if (!over || editor.isSaving()) return;
    const { feed, overtaken } = over;
    router.setParams({ id: feed.id });
    if (overtaken && isBreastFeed(feed)) showToast(forgottenText(feed, t));
  });
  const overId = over?.feed.id;
  // Depends on the id alone, so a query that runs again for the same feed doesn't repeat the
  // toast.
  useEffect(() => goOn(), [overId]);
}
