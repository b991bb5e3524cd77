/*
 * Turns the chosen baby's diary into the contents of three notifications, for sleep, feed and
 * contraction, and sends each to the bridge when its content changes. Live queries and the draft
 * deliver the data, and a clock makes the contents age even if nothing is written. Three states
 * run through the whole hook: undefined means not known yet and leaves the notification alone,
 * null takes it away, and a content shows it. It also reports whether a timer is running, which
 * decides how often the app asks to be woken in the background.
 */
import { useEffect, useEffectEvent } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { lastEntryOfKind } from '@/data/records/entries';
import { MINUTE } from '@/data/time/dates';
import { findRunningBreastFeed } from '@/editor/timers';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { wantBackgroundRuns } from '@/sync/background-runs';
import { useCombinedDraft } from '@/tracking/feed/combined-draft';
import { useNow } from '@/ui/kit/use-now';
import { useThemeContext } from '@/ui/theme/theme-context';
import { notificationColors } from '@/ui/theme/theme-styles';

import { buildLiveTimer, buildSideTimer, type LiveTimerContent, withoutActions } from './live-notification';
import { type LiveTimerKind, setSleepTemplate, syncLiveTimer } from './live-notification-bridge';
import { buildContractionTimer, recentPregnancyEntries } from './live-notification-contraction';
import { buildSleepTemplate } from './live-notification-template';

/** How often it is looked whether something has been shown for long enough. */
const CLOCK = 10 * MINUTE;

/** Keeps the notifications in step with the chosen baby's diary, and shows them again whenever `round` changes. */
export function useLiveTimers(round: number): void {
  const { loading, chosenBaby: baby, familyId, readOnly } = useData();
  const { t } = useTranslation();
  const { styleId } = useThemeContext();
  const { awakeTimer } = useSettings();
  const now = useNow(CLOCK);
  const babyId = baby?.id ?? null;
  const expecting = isExpecting(baby?.pregnancy);

  const sleep = useLiveQuery(async (db) => (babyId ? lastEntryOfKind(db, babyId, 'sleep') : null), [babyId]);
  const feed = useLiveQuery(async (db) => (babyId ? findRunningBreastFeed(db, babyId) : null), [babyId]);
  const draft = useCombinedDraft(babyId ?? undefined);
  // `now` is a dependency so that the entries are asked for again as the clock moves on, not only
  // when the diary changes.
  const pregnancy = useLiveQuery(
    async (db) => (babyId && expecting ? recentPregnancyEntries(db, babyId) : []),
    [babyId, expecting, now],
  );

  const options = { t, babyName: baby?.name ?? '', palette: notificationColors(styleId), awakeTimer, now };

  // An entry in the diary goes before the draft. Until both are known the answer is undefined, as
  // null would remove a notification that may be right.
  function feedTimer() {
    if (feed) return buildLiveTimer(feed, options);
    if (feed === undefined || !draft) return undefined;
    return baby && draft.timer && buildSideTimer(baby.id, draft.timer, options);
  }

  /** Undefined while the diary is being opened. */
  function shown(content: LiveTimerContent | null | undefined) {
    if (loading || content === undefined) return undefined;
    return readOnly ? withoutActions(content) : content;
  }

  // Both undefined and null pass through `&&` unchanged and keep their different meanings.
  const sleepTimer = shown(sleep && buildLiveTimer(sleep, options));
  // Has to stay above the notifications: effects run in the order of their hooks, so the template
  // is on its way first.
  useSleepTemplate(sleepTimer ? baby : null);
  useLiveNotification('sleep', sleepTimer, round);
  useLiveNotification('feed', shown(feedTimer()), round);
  useLiveNotification('contraction', shown(pregnancy && buildContractionTimer(pregnancy, options)), round);

  // Before both queries have answered, `running` would be false and could call off the background
  // runs of a timer that is still going.
  const known = !loading && sleep !== undefined && feed !== undefined;
  const running = Boolean((sleep && !sleep.endedAt) || feed);
  useEffect(() => {
    if (known) wantBackgroundRuns({ timer: running }).catch(report);
    // Without a family there is nobody to hear news from.
  }, [known, running, familyId]);
}

/** For whoever draws the notifications of a sleep without the diary. Before the first is shown: it may be pressed at once. */
function useSleepTemplate(baby: Baby | null): void {
  const { t, language } = useTranslation();
  const palette = notificationColors(useThemeContext().styleId);
  const { awakeTimer } = useSettings();
  const babyId = baby?.id;
  const babyName = baby?.name ?? '';
  useEffect(() => {
    // Without a baby the last template is left as it is.
    if (!babyId) return;
    const options = { t, babyName, palette, awakeTimer };
    setSleepTemplate(() => buildSleepTemplate(babyId, options, language)).catch(report);
  }, [awakeTimer, babyId, babyName, language, palette, t]);
}

/** Nothing is touched while the content is undefined. */
function useLiveNotification(
  kind: LiveTimerKind,
  content: LiveTimerContent | null | undefined,
  round: number,
): void {
  // Reads the content of the latest render, so the effect below need not depend on an object that
  // is new each time.
  const sync = useEffectEvent(() => {
    if (content !== undefined) syncLiveTimer(kind, content).catch(report);
  });
  // The content is built anew with each render, so it is compared by its text. Undefined stays
  // undefined and null becomes "null", which makes the step from unknown to none count as a
  // change.
  const text = JSON.stringify(content);
  // A new round sends the same content again, which brings back a notification that was swiped
  // away.
  useEffect(() => sync(), [text, round]);
}

function report(error: unknown): void {
  console.error('[Notifier] error', error);
}
