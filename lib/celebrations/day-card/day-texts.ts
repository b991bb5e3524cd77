/*
 * Puts a day into words, both for the tiles on the card and for a message that stands on its own.
 * Both read the same totals, so picture and message agree on the counts. The translator and
 * formatters come in from the caller, which keeps these functions free of hooks.
 */
import { describeEntry, type Formatters } from '@/data/entry/describe-entry';
import { calendarText, capitalized } from '@/data/time/calendar-text';
import { twoDigits } from '@/data/time/dates';
import { formatClock, formatDuration } from '@/data/time/format-time';
import type { Translate } from '@/i18n/i18n';

import type { Day, Included } from './day';

export interface Wording {
  t: Translate;
  language: string;
  /**
   * Has to suit `t` and `language`, since their results are joined in the same lines.
   */
  formatters: Formatters;
}

export interface DayTile {
  kind: 'sleep' | 'feed' | 'diaper';
  value: string;
  label: string;
  /**
   * `false` where there is nothing to add, so that the tile can leave the line out.
   */
  detail: string | false;
}

export function dateLabel({ start }: Day, language: string): string {
  return capitalized(calendarText(start, 'weekdayAndDate', language), language);
}

export function dayTiles({ totals }: Day, { t, formatters }: Wording): DayTile[] {
  // The totals are taken as they come, with nothing counted again from the entries.
  const { sleepSeconds, sleeps, feeds, bottleMl, breastSeconds, diapers, wet, dirty } = totals;
  // The order here is the order on the card. A feed has room for one detail, so bottles go first:
  // with 90 ml and 20 minutes at the breast it shows the volume, and the breast time appears only
  // when no millilitres were logged.
  return [
    {
      kind: 'sleep',
      value: shortDuration(sleepSeconds),
      label: t('dayCard.sleep'),
      detail: sleeps > 0 && t('dayCard.naps', { count: sleeps }),
    },
    {
      kind: 'feed',
      value: String(feeds),
      label: t('dayCard.feeds', { count: feeds }),
      detail:
        bottleMl > 0 ? formatters.formatVolume(bottleMl) : breastSeconds > 0 && formatDuration(breastSeconds),
    },
    {
      kind: 'diaper',
      value: String(diapers),
      label: t('dayCard.diapers', { count: diapers }),
      detail: diapers > 0 && t('home.wetDirty', { wet, dirty }),
    },
  ];
}

/** "7 h 05", which fits a third of the card. */
function shortDuration(seconds: number): string {
  if (seconds <= 0) return '—';
  // Seconds are rounded before the minutes are cut, so 3599.6 becomes a full hour, "1 h 00".
  // 25,500 seconds are 425 minutes, which gives "7 h 05".
  const minutes = Math.floor(Math.round(seconds) / 60);
  if (minutes < 60) return formatDuration(seconds);
  return `${Math.floor(minutes / 60)} h ${twoDigits(minutes % 60)}`;
}

/** The day as a message. */
export function dayText(day: Day, { list, notes }: Included, { t, language, formatters }: Wording): string {
  // The strip is a drawing, so the message ignores that choice and takes just `list` and `notes`.
  const { sleepSeconds, feeds, diapers } = day.totals;
  // Built even when the list isn't wanted, and left out below. An entry still running is described
  // as of `day.now`, as on the card.
  const lines = day.entries.map((entry) => {
    const what = `${t(`activity.${entry.kind}`)}: ${describeEntry(entry, t, formatters, day.now)}`;
    return `${formatClock(entry.startedAt)} · ${what}${notes && entry.note ? ` (${entry.note})` : ''}`;
  });
  // The empty strings become blank lines once joined. The one before the list is added together
  // with it, so a message without a list doesn't end in a gap.
  return [
    `${t('dayCard.heading', { name: day.baby.name })} · ${dateLabel(day, language)}`,
    '',
    sleepSeconds > 0 ? t('history.sleepTotal', { time: formatDuration(sleepSeconds) }) : t('history.noSleep'),
    t('history.feeds', { count: feeds }),
    t('history.diapers', { count: diapers }),
    ...(list && lines.length > 0 ? ['', ...lines] : []),
  ].join('\n');
}
