/*
 * Gathers what the home-screen widget needs into one plain object: texts already translated, times
 * in milliseconds, and the last sleep and feed they come from. Without a baby to show, nothing is
 * read and the fields fall back to empty texts and zeros.
 */
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { lastEntryOfKind } from '@/data/records/entries';
import { formatClock } from '@/data/time/format-time';
import type { Translate } from '@/i18n/i18n';
import { BUILD } from '@/platform/app/build-settings';
import type { WidgetState } from '@/platform/app/home-widget-types';
import type { Database } from '@/platform/database/database-types';

/** Of a pregnancy it tells nothing: everybody can see a home screen. */
export async function readWidgetState(
  db: Database,
  profile: Baby | null,
  t: Translate,
): Promise<WidgetState> {
  const baby = isExpecting(profile?.pregnancy) ? null : profile;
  const sleep = baby && (await lastEntryOfKind(db, baby.id, 'sleep'));
  const feed = baby && (await lastEntryOfKind(db, baby.id, 'feed'));

  // Only a sleep without an end is null here. With no sleep at all the value is undefined and the
  // state `awake`, which is why the label below also asks for `sleep`.
  const state = sleep?.endedAt === null ? 'asleep' : 'awake';
  // Awake since the end of the last sleep, or asleep since its start.
  const since = sleep && (sleep.endedAt ?? sleep.startedAt);
  const lines = [
    since && t(`widget.${state}Since`, { time: formatClock(since) }),
    feed && t('widget.lastFeed', { time: formatClock(feed.startedAt) }),
  ];
  // The templates get their own placeholders as values, so `{t}`, `{h}` and `{m}` survive
  // translation and can be filled in later.
  return {
    scheme: BUILD.scheme,
    babyId: baby?.id ?? '',
    title: baby?.name ?? t('app.name'),
    status: lines.filter(Boolean).join(' · ') || t('widget.empty'),
    stateLabel: sleep ? t(`widget.${state}`) : '',
    asleep: state === 'asleep',
    since: since?.getTime() ?? 0,
    feedTemplate: t('widget.lastFeedAgo', { t: '{t}' }),
    feedAt: feed?.startedAt.getTime() ?? 0,
    fmtHM: t('time.hoursMinutes', { h: '{h}', m: '{m}' }),
    fmtM: t('time.minutes', { m: '{m}' }),
    sleep: t('activity.sleep'),
    feed: t('widget.feed'),
    diaper: t('activity.diaper'),
  };
}
