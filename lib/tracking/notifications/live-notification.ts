import type { BreastFeed } from '@/data/entry/end-timer';
import type { ActivityKind, BreastSide, Entry } from '@/data/entry/entry';
import { LONGEST_AWAKE } from '@/data/entry/timer-measures';
import { formatClock } from '@/data/time/format-time';
import type { Translate } from '@/i18n/i18n';
import { appUrl, urlFor } from '@/platform/links/app-url';
import type { NotificationAction } from '@/platform/notifications/timer-notification-types';
import type { SideTimer } from '@/tracking/feed/combined-draft';
import type { ActivityPalette } from '@/ui/theme/theme';

/** For this long after a sleep the time awake is shown. */
export const AWAKE_MAX_MS = LONGEST_AWAKE;

/** So many more wakings can be noted on a notification that nobody draws anew. */
const NEXT_WAKINGS = 12;

/** What the notification of a running timer says. */
export interface LiveTimerContent {
  babyId: string;
  url: string;
  color: string;
  onColor: string;
  title: string;
  body: string;
  countFrom: number;
  /** None while the timer runs. */
  pausedAt: number | null;
  /** When it should go by itself, with the app closed too. */
  until?: number;
  actions?: NotificationAction[];
}

/** What the texts and colours are made of. */
export interface LiveTimerLook {
  t: Translate;
  babyName: string;
  palette: Record<ActivityKind, ActivityPalette>;
  /** Whether the time since the last sleep is shown too. */
  awakeTimer: boolean;
}

export interface LiveTimerOptions extends LiveTimerLook {
  now: number;
}

/** Of the latest sleep, ended or not, or of the running breast feed. */
export function buildLiveTimer(
  entry: Entry<'sleep'> | BreastFeed | null,
  options: LiveTimerOptions,
): LiveTimerContent | null {
  if (!entry) return null;
  if (entry.kind === 'feed') return feedContent(entry, options);
  if (!entry.endedAt) return sleepContent(entry, options);
  const shown = options.awakeTimer && options.now - entry.endedAt.getTime() <= AWAKE_MAX_MS;
  return shown ? awakeContent(entry.babyId, entry.endedAt, options) : null;
}

export function awakeContent(
  babyId: string,
  since: Date,
  { t, babyName, palette }: LiveTimerLook,
): LiveTimerContent {
  return {
    babyId,
    url: urlFor(babyId, appUrl()),
    ...colorsOf(palette.sleep),
    title: t('notifications.awakeTitle', { name: babyName }),
    body: t('notifications.awakeSince', { time: formatClock(since) }),
    countFrom: since.getTime(),
    pausedAt: null,
    until: since.getTime() + AWAKE_MAX_MS,
    actions: [
      { key: 'slept', label: t('sleep.start'), feedback: t('notifications.sleptNotified'), dismiss: true },
    ],
  };
}

export function sleepContent(
  { id, babyId, startedAt, data }: Pick<Entry<'sleep'>, 'id' | 'babyId' | 'startedAt' | 'data'>,
  { t, babyName, palette }: LiveTimerLook,
): LiveTimerContent {
  const wakings = data.wakings?.length ?? 0;
  return {
    babyId,
    url: urlFor(babyId, appUrl(`entry/sleep?id=${id}`)),
    ...colorsOf(palette.sleep),
    title: t('notifications.sleepTitle', { name: babyName }),
    body: sleepBody(t, startedAt, wakings),
    countFrom: startedAt.getTime(),
    pausedAt: null,
    actions: [
      {
        key: 'waking',
        label: t('sleep.waking'),
        feedback: t('sleep.wakingNotified'),
        nextBodies: Array.from({ length: NEXT_WAKINGS }, (_, more) =>
          sleepBody(t, startedAt, wakings + more + 1),
        ),
      },
      { key: 'woke', label: t('sleep.stop'), feedback: t('sleep.wokeNotified'), dismiss: true },
    ],
  };
}

export function sleepBody(t: Translate, since: Date, wakings: number): string {
  const time = formatClock(since);
  if (wakings === 0) return t('notifications.since', { time });
  return t('notifications.sinceWakings', { time, count: wakings });
}

function feedContent(
  { id, babyId, startedAt, updatedAt, data }: BreastFeed,
  { t, babyName, palette }: LiveTimerLook,
): LiveTimerContent {
  const { leftSeconds, rightSeconds, running } = data;
  const since = Date.parse(running?.since ?? updatedAt);
  return {
    babyId,
    url: urlFor(babyId, appUrl(`entry/feed?id=${id}`)),
    ...colorsOf(palette.feed),
    title: t('notifications.feedTitle', { name: babyName }),
    body: running ? sideText(t, running.side, startedAt) : t('notifications.feedPaused'),
    // The clock shows both sides together.
    countFrom: since - (leftSeconds + rightSeconds) * 1000,
    pausedAt: running ? null : since,
  };
}

/** Of the side that is timed in the form of a combined feed, which has no entry yet. */
export function buildSideTimer(
  babyId: string,
  { side, since }: SideTimer,
  { t, babyName, palette }: LiveTimerLook,
): LiveTimerContent {
  return {
    babyId,
    url: urlFor(babyId, appUrl('entry/feed')),
    ...colorsOf(palette.feed),
    title: t('notifications.feedTitle', { name: babyName }),
    body: sideText(t, side, new Date(since)),
    countFrom: since,
    pausedAt: null,
  };
}

function sideText(t: Translate, side: BreastSide, since: Date): string {
  return t('notifications.feedSide', { side: t(`feed.${side}`), time: formatClock(since) });
}

export function colorsOf({ base, on }: ActivityPalette): Pick<LiveTimerContent, 'color' | 'onColor'> {
  return { color: base, onColor: on };
}

/** For whoever may only look at the diary: a press would change nothing. */
export function withoutActions(content: LiveTimerContent | null): LiveTimerContent | null {
  return content && { ...content, actions: [] };
}
