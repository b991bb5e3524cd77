import { DAY, HOUR } from '@/data/dates';
import { listEntriesBetween } from '@/data/entries';
import type { Entry } from '@/data/entry';
import { formatClock, formatStopwatch } from '@/data/format-time';
import type { Database } from '@/platform/database/database-types';
import { appUrl } from '@/platform/links/app-url';
import { contractionStats } from '@/pregnancy/contractions/contraction-stats';

import { colorsOf, type LiveTimerContent, type LiveTimerOptions } from './live-notification';

/** For this long after its start the last contraction is shown. */
const SHOWN_FOR = 2 * HOUR;
const READ_SINCE = 3 * HOUR;

/** What `buildContractionTimer` is made of. */
export function recentPregnancyEntries(db: Database, babyId: string): Promise<Entry<'pregnancy'>[]> {
  const now = Date.now();
  return listEntriesBetween(db, babyId, new Date(now - READ_SINCE), new Date(now + DAY), ['pregnancy']);
}

export function isContraction(entry: Entry): entry is Entry<'pregnancy'> {
  return entry.kind === 'pregnancy' && entry.data.type === 'contraction';
}

/** Of the latest contraction, running or not; `entries` are the newest first. */
export function buildContractionTimer(
  entries: readonly Entry<'pregnancy'>[],
  { t, palette, now }: LiveTimerOptions,
): LiveTimerContent | null {
  const contractions = entries.filter(isContraction);
  const [latest, previous] = contractions;
  if (!latest) return null;
  const start = latest.startedAt.getTime();
  if (latest.endedAt && now - start > SHOWN_FOR) return null;

  const finished = contractions.flatMap(({ startedAt, endedAt }) =>
    endedAt ? { start: startedAt.getTime(), end: endedAt.getTime() } : [],
  );
  const { count, avgInterval } = contractionStats(finished, now);
  const common = {
    babyId: latest.babyId,
    url: appUrl('/pregnancy/contractions'),
    ...colorsOf(palette.pregnancy),
    countFrom: start,
    pausedAt: null,
  };

  if (latest.endedAt) {
    return {
      ...common,
      title: t('notifications.contractionSince'),
      body: t('notifications.contractionLast', {
        duration: stopwatch((latest.endedAt.getTime() - start) / 1000),
        every: avgInterval === null ? '—' : stopwatch(avgInterval),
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
  return {
    ...common,
    title: t('notifications.contractionTitle'),
    body: previous
      ? t('notifications.contractionAfter', {
          time: stopwatch((start - previous.startedAt.getTime()) / 1000),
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

/** Without the hours while there are none. */
function stopwatch(seconds: number): string {
  return formatStopwatch(seconds).replace(/^0:/, '');
}
