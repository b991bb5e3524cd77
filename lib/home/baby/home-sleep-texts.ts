/*
 * Turns the last sleep and the current time into the texts of the sleep tile. The cases are tried
 * in order: no sleep at all, one that ended too long ago, one that ended lately, and what is left
 * is a sleep still running.
 */
import type { Entry } from '@/data/entry/entry';
import { LONGEST_AWAKE } from '@/data/entry/timer-measures';
import { secondsByClock } from '@/data/time/dates';
import {
  formatAgo,
  formatClock,
  formatDayLabel,
  formatDuration,
  formatStopwatch,
} from '@/data/time/format-time';
import type { Translate } from '@/i18n/i18n';

import type { TileTexts } from './home-tile';

/** Asleep or awake, and for how long. */
export function sleepTexts(lastSleep: Entry<'sleep'> | null, now: number, t: Translate): TileTexts {
  if (!lastSleep) {
    return { icon: 'sleep', label: t('sleep.title'), value: '—', caption: t('sleep.noSleepYet') };
  }
  const { startedAt, endedAt, data } = lastSleep;
  // Must come before the plain `endedAt` case, which would otherwise catch old sleeps too and
  // count the time awake on for days.
  if (endedAt && now - endedAt.getTime() > LONGEST_AWAKE) {
    return {
      icon: 'sleep',
      label: t('sleep.stop'),
      value: formatAgo(endedAt, now),
      caption: `${formatDayLabel(endedAt, new Date(now))} · ${formatClock(endedAt)}`,
    };
  }
  if (endedAt) {
    // Counted by the clock, with a floor of 60 seconds, so a baby who has just woken up is shown
    // at one minute rather than zero.
    return {
      icon: 'sleep',
      label: t('sleep.awakeTitle'),
      value: formatDuration(Math.max(60, secondsByClock(endedAt, new Date(now)))),
      caption: t('sleep.wokeAtShort', { time: formatClock(endedAt) }),
    };
  }
  // Entries may lack the list of wakings; then the count is 0 and the label stays without its
  // second part.
  const wakings = data.wakings?.length ?? 0;
  return {
    icon: 'sleep',
    active: true,
    label: [t('sleep.sleeping'), ...(wakings ? [t('sleep.wakingsCount', { count: wakings })] : [])].join(
      ' · ',
    ),
    // A function instead of a string lets the tile tick by itself. Both times are in milliseconds:
    // 90,000 ms after the start gives the stopwatch 90 seconds.
    value: (second) => formatStopwatch((second - startedAt.getTime()) / 1000),
    caption: t('sleep.since', { time: formatClock(startedAt) }),
  };
}
