/*
 * Chooses the words and the icon of the feed tile. A running feed comes first, whether it is saved
 * or only a side timer in a draft; then the last feed, and a dash if there has been none. The line
 * about today goes along in all three cases, while the next feed is named only after a finished
 * one. It works from its arguments alone, with the time passed in.
 */
import type { DaySummary } from '@/data/entry/day-summary';
import { describeEntry, type Formatters } from '@/data/entry/describe-entry';
import { isBreastFeed } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import { breastTotals } from '@/data/entry/timer-measures';
import { HOUR } from '@/data/time/dates';
import { formatAgo, formatClock, formatStopwatch } from '@/data/time/format-time';
import { isRunningFeed } from '@/editor/timers';
import type { Translate } from '@/i18n/i18n';
import type { SideTimer } from '@/tracking/feed/combined-draft';

import type { TileTexts } from './home-tile';

interface FeedState {
  /**
   * From any day, and still without an end while it runs.
   */
  lastFeed: Entry<'feed'> | null;
  /** Of a combined feed that isn't saved yet. */
  sideTimer: SideTimer | null;
  today: DaySummary;
  /** 0 for no reminder. */
  reminderHours: number;
}

/** The running feed, or how long ago the last one was, with what the day had so far and when the next is due. */
export function feedTexts(state: FeedState, now: number, t: Translate, formatters: Formatters): TileTexts {
  const more = todayLine(state.today, t, formatters);
  // Has to come before the look at `lastFeed`: while a combined feed is timed, the last saved one
  // may be long over.
  const running = runningTexts(state, t);
  if (running) return { icon: 'nursing', active: true, ...running, more };

  const { lastFeed, reminderHours } = state;
  const label = t('feed.lastFeedTitle');
  if (!lastFeed) return { icon: 'feed', label, value: '—', caption: t('feed.noFeedYet'), more };

  // Counted from the start of the feed, not its end: 10:00 and 2.5 hours give 12:30.
  const next = new Date(lastFeed.startedAt.getTime() + reminderHours * HOUR);
  // No reminder for a feed that hasn't ended, with reminders off, or once the time has come: at
  // exactly 12:30 the line is already gone.
  const isDue = lastFeed.endedAt && reminderHours > 0 && next.getTime() > now;
  return {
    icon: lastFeed.data.method === 'solids' ? 'meal' : 'feed',
    label,
    value: formatAgo(lastFeed.startedAt, now),
    caption: lastFeedText(lastFeed, now, t, formatters),
    more: isDue ? [...more, t('reminders.feedNext', { time: formatClock(next) })] : more,
  };
}

/**
 * A saved feed that runs wins over the side timer of a draft. Null means that neither is going.
 */
function runningTexts({ lastFeed, sideTimer }: FeedState, t: Translate) {
  if (isRunningFeed(lastFeed)) {
    const { data, startedAt } = lastFeed;
    // A paused feed names the side it was paused on.
    const side = data.running?.side ?? data.lastSide ?? 'left';
    return {
      label: t('feed.feeding', { side: t(`feed.${side}`) }),
      // A function rather than a text, so the tile can ask again as time passes. It takes
      // milliseconds and adds up both sides, including the one that is running.
      value: (second: number) => {
        const { left, right } = breastTotals(data, second);
        return formatStopwatch(left + right);
      },
      caption: t('sleep.since', { time: formatClock(startedAt) }),
    };
  }
  if (!sideTimer) return null;
  const { side, since } = sideTimer;
  return {
    label: t('feed.feeding', { side: t(`feed.${side}`) }),
    // `since` is in milliseconds and the stopwatch counts seconds: two minutes are 120000 / 1000 =
    // 120, shown as 0:02:00.
    value: (second: number) => formatStopwatch((second - since) / 1000),
    caption: t('sleep.since', { time: formatClock(new Date(since)) }),
  };
}

/**
 * After a breast feed the side matters most for the next one. If no side was stored, the feed is
 * described like the others.
 */
function lastFeedText(feed: Entry<'feed'>, now: number, t: Translate, formatters: Formatters): string {
  return isBreastFeed(feed) && feed.data.lastSide
    ? `${t('feed.lastSide')}: ${t(`feed.${feed.data.lastSide}`)}`
    : describeEntry(feed, t, formatters, now);
}

/**
 * Gives a list so that an empty day adds no line at all. The volume is left out at 0, as on a day
 * of breast feeds only.
 */
function todayLine({ feeds, bottleMl }: DaySummary, t: Translate, { formatVolume }: Formatters): string[] {
  if (feeds === 0) return [];
  const count = t('home.feedsToday', { count: feeds });
  return [bottleMl > 0 ? `${count} · ${formatVolume(bottleMl)}` : count];
}
