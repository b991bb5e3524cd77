/*
 * Turns the latest pregnancy entries into what the contraction notification says. The clock counts
 * from the start of the latest contraction, both while it runs and after it has ended; the text
 * and the button change between the two. `recentPregnancyEntries` reads further back than is
 * shown, and `buildContractionTimer` works only on what it is given, with the time taken from its
 * options.
 */
import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { DAY, HOUR } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import type { Database } from '@/platform/database/database-types';
import { appUrl, urlFor } from '@/platform/links/app-url';
import { contractionStats } from '@/pregnancy/contractions/contraction-stats';
import { countingContractions, finishedSpans, shortStopwatch } from '@/pregnancy/contractions/contractions';

import { colorsOf, type LiveTimerContent, type LiveTimerOptions } from './live-notification';

/** For this long after its start the last contraction is shown. */
const SHOWN_FOR = 2 * HOUR;
/**
 * An hour more than `SHOWN_FOR`, so that a contraction about to vanish can still have earlier ones
 * to be compared with.
 */
const READ_SINCE = 3 * HOUR;

/** What `buildContractionTimer` is made of. */
export function recentPregnancyEntries(db: Database, babyId: string): Promise<Entry<'pregnancy'>[]> {
  const now = Date.now();
  return listEntriesBetween(db, babyId, new Date(now - READ_SINCE), new Date(now + DAY), ['pregnancy']);
}

/** Of the latest contraction, running or not; `entries` are the newest first. */
export function buildContractionTimer(
  entries: readonly Entry<'pregnancy'>[],
  { t, palette, now }: LiveTimerOptions,
): LiveTimerContent | null {
  // Relies on the order of the entries: the second one is taken as the contraction before.
  const contractions = countingContractions(entries, now);
  const [latest, previous] = contractions;
  if (!latest) return null;
  const start = latest.startedAt.getTime();
  // Holds for ended ones only. With now at 22:00, one that began at 19:59 and has ended is two
  // hours and a minute old, and gives null.
  if (latest.endedAt && now - start > SHOWN_FOR) return null;

  const { count, avgInterval } = contractionStats(finishedSpans(contractions), now);
  const common = {
    babyId: latest.babyId,
    url: urlFor(latest.babyId, appUrl('pregnancy/contractions')),
    ...colorsOf(palette.pregnancy),
    countFrom: start,
    pausedAt: null,
  };

  // `until` is the same limit as above, for when nobody builds the content again: a start at 21:00
  // goes at 23:00. Without an average interval the text has a dash.
  if (latest.endedAt) {
    return {
      ...common,
      until: start + SHOWN_FOR,
      title: t('notifications.contractionSince'),
      body: t('notifications.contractionLast', {
        duration: shortStopwatch((latest.endedAt.getTime() - start) / 1000),
        every: avgInterval === null ? '—' : shortStopwatch(avgInterval),
      }),
      actions: [
        {
          key: 'contractionStart',
          label: t('pregnancy.contractions.start'),
          feedback: t('notifications.contractionStarted'),
        },
      ],
    };
  }
  // No `until` here, as a running contraction has to stay. The time in the text is from start to
  // start: 21:30 and 21:40 give 600 seconds.
  return {
    ...common,
    title: t('notifications.contractionTitle'),
    body: previous
      ? t('notifications.contractionAfter', {
          time: shortStopwatch((start - previous.startedAt.getTime()) / 1000),
          count,
        })
      : t('notifications.since', { time: formatClock(latest.startedAt) }),
    actions: [
      {
        key: 'contractionStop',
        label: t('pregnancy.contractions.stop'),
        feedback: t('notifications.contractionStopped'),
      },
    ],
  };
}
