/*
 * Lists the entries of a day and puts rows for the time awake among them. `awakeWindows` gives the
 * gaps by the id of the sleep they follow, and a live query gives the photo files by entry id.
 * Both are looked up while the entries are drawn in the order they came.
 */
import { Fragment } from 'react';
import { View } from 'react-native';

import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listPhotosOfEntries } from '@/data/records/photos';
import { formatClock, formatDuration } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { awakeWindows, MIN_AWAKE_SECONDS } from './awake-windows';
import { EntryRow } from './entry-row';
import { TimelineRow } from './timeline-row';

interface TimelineRowsProps {
  /** Newest first. */
  entries: readonly Entry[];
  /** What the time awake is worked out from, when only some of the day's entries are shown. */
  all?: readonly Entry[];
  /**
   * In milliseconds; together with `today` it decides whether the time awake still goes on.
   */
  now: number;
  today: boolean;
  showAwake?: boolean;
}

/** The entries of a day, with the time awake between the sleeps. */
export function TimelineRows({ entries, all = entries, now, today, showAwake = true }: TimelineRowsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const photos = usePhotoFiles(entries);
  // Worked out from `all`, so a sleep that is filtered out of `entries` still ends a gap. A gap is
  // drawn only if the sleep before it is shown.
  const { before, lastSleep, awakeNow } = awakeWindows(all, now, today);

  // These rows go above their sleep, since the list runs from newest to oldest. The newest sleep
  // has no later one and so no window, which leaves it only the row that is still in progress.
  function awakeRows({ id, endedAt }: Entry) {
    const window = before.get(id);
    return (
      <>
        {id === lastSleep?.id && endedAt && awakeNow >= MIN_AWAKE_SECONDS && (
          <AwakeRow when={`${formatClock(endedAt)} · ${t('common.inProgress')}`} seconds={awakeNow} />
        )}
        {window && (
          <AwakeRow when={`${formatClock(window.from)} – ${formatClock(window.to)}`} seconds={window.secs} />
        )}
      </>
    );
  }

  return (
    <View style={{ gap: space.sm }}>
      {entries.map((entry) => (
        <Fragment key={entry.id}>
          {showAwake && awakeRows(entry)}
          <EntryRow entry={entry} photos={photos.get(entry.id) ?? []} />
        </Fragment>
      ))}
    </View>
  );
}

/** By entry, the photos that are on this device. */
function usePhotoFiles(entries: readonly Entry[]): ReadonlyMap<string, string[]> {
  const ids = entries.map(({ id }) => id);
  // `ids` is a new array on each render, while the joined string stays equal as long as the same
  // entries are shown.
  const photos = useLiveQuery((db) => listPhotosOfEntries(db, ids), [entries[0]?.babyId, ids.join()]);
  const files = new Map<string, string[]>();
  // Until the query has a result there are no photos, and the rows are drawn without them.
  for (const { entryId, localName } of photos ?? []) {
    if (localName) files.set(entryId, [...(files.get(entryId) ?? []), localName]);
  }
  return files;
}

function AwakeRow({ when, seconds }: { when: string; seconds: number }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <TimelineRow icon="rays" kind="sleep">
      <View accessible style={{ padding: space.md }}>
        <AppText variant="caption" muted>
          {when}
        </AppText>
        <AppText variant="bodyBold">{t('history.awake', { time: formatDuration(seconds) })}</AppText>
      </View>
    </TimelineRow>
  );
}
