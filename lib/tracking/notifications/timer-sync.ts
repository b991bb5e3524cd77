/*
 * Brings the diary, the notifications, the reminders, the app icon and the home widget in line
 * with each other without any screen. A run first deals with what is on the phone: it follows the
 * profiles, applies waiting presses, shows the timers and plans the reminders. Then it exchanges
 * data with the family, and goes through profiles, reminders and timers again if that brought
 * something. Presses come before the timers because the timers are built from the diary the
 * presses have changed. Language and preferences are read from storage, since no React context is
 * at hand here.
 */
import { AppState } from 'react-native';

import { appDatabase } from '@/data/diary/app-database';
import {
  type DataScope,
  dataStateOf,
  readChosenId,
  readScope,
  shownProfile,
  visibleProfiles,
} from '@/data/diary/data-state';
import { openDiary } from '@/data/diary/open-diary';
import { forgottenPregnancies } from '@/data/pregnancy/forgotten-pregnancies';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { listBabies } from '@/data/records/babies';
import type { Baby } from '@/data/records/baby';
import { lastEntryOfKind } from '@/data/records/entries';
import { findRunningBreastFeed } from '@/editor/timers';
import { readWidgetState } from '@/health/widget/widget-state';
import { i18n, restoreLanguage, t } from '@/i18n/i18n';
import { applyAppIcon } from '@/platform/app/apply-app-icon';
import { updateHomeWidget } from '@/platform/app/home-widget';
import type { Database } from '@/platform/database/database-types';
import { silenceEndedPregnancies } from '@/reminders/silence-ended-pregnancies';
import { watchReminders } from '@/reminders/watch-reminders';
import { FIELDS } from '@/settings/settings-fields';
import { wantBackgroundRuns } from '@/sync/background-runs';
import { syncPass } from '@/sync/sync-pass';
import { readSideTimer } from '@/tracking/feed/combined-draft';
import { isNight } from '@/ui/theme/night';
import { readThemeChoices } from '@/ui/theme/theme-context';
import { notificationColors } from '@/ui/theme/theme-styles';

import { buildLiveTimer, buildSideTimer, type LiveTimerOptions, withoutActions } from './live-notification';
import { setSleepTemplate, syncLiveTimer } from './live-notification-bridge';
import { buildContractionTimer, recentPregnancyEntries } from './live-notification-contraction';
import { buildSleepTemplate } from './live-notification-template';
import { processPendingActions } from './pending-actions';
import { applyPendingActions, isContractionPress } from './pending-actions-applier';

/**
 * The background task: what `RunningTimerNotifier` does while the app is open, and one exchange with the family. The
 * screens may be there or not; it never fails.
 */
export async function timerSyncTask(): Promise<void> {
  // While the app is in front the hooks do this work. Returning before anything is read leaves the
  // presses for them.
  if (AppState.currentState === 'active') return;
  try {
    // The texts below are built with `t`, so the language has to be there first.
    await restoreLanguage();
    const db = appDatabase()?.db ?? (await openDiary());
    try {
      await bringUpToDate(db);
    } finally {
      // For the screens that are open, and for those that will find the diary open.
      dataStateOf(db).refresh();
    }
  } catch (error) {
    console.error('[TimerSync] error', error);
  }
}

async function bringUpToDate(db: Database): Promise<void> {
  const scope = await readScope();
  // Gives a function that is called once for the state on the phone and once more for what the
  // exchange has brought.
  const replanReminders = await watchReminders(db);
  const profiles = await followProfiles(db, scope);
  const { baby } = profiles;
  // When this is skipped the presses are not taken from the bridge, so they wait for a run that
  // may write.
  if (baby && !scope.readOnly) await applyPresses(db, baby, scope);
  await showTimers(db, baby, scope);
  await replanReminders(profiles);
  // Last, since it takes its time and fails without a network.
  if (!(await syncPass(db))) return;
  // The exchange may have ended a pregnancy or removed the profile that was shown, so the earlier
  // answer no longer holds.
  const synced = await followProfiles(db, scope);
  await replanReminders(synced);
  await showTimers(db, synced.baby, scope);
}

/** Gives the chosen profile, once nothing on the phone tells any more of a pregnancy that has ended. */
async function followProfiles(db: Database, scope: DataScope) {
  const profiles = await listBabies(db);
  const { babies } = visibleProfiles(profiles, scope);
  const baby = shownProfile(babies, await readChosenId(), await forgottenPregnancies(profiles));
  const silenced = await silenceEndedPregnancies(babies);
  // There is one contraction notification for all profiles. After silencing it is built again for
  // the chosen one, which may be expecting too.
  if (silenced) await showContractions(db, baby, scope);
  const { nightHours } = await readThemeChoices();
  const expecting = !silenced && isExpecting(baby?.pregnancy);
  await applyAppIcon(null, { expecting, night: isNight(new Date(), nightHours) });
  return { baby, babies };
}

/** Contractions are left to the screens, but for the answer to a press: the other button has to be there next. */
async function applyPresses(db: Database, baby: Baby, scope: DataScope): Promise<void> {
  // Handing the actions back tells the caller which presses were applied; the result is null when
  // there were none. If applying fails, they stay stored for the next run.
  const pressed = await processPendingActions(async (actions) => {
    await applyPendingActions(db, baby.id, actions);
    return actions;
  });
  if (pressed?.some(({ action }) => isContractionPress(action))) await showContractions(db, baby, scope);
}

async function showContractions(db: Database, baby: Baby | null, { readOnly }: DataScope): Promise<void> {
  // A null content takes the notification away, here when no profile is left or the chosen one
  // expects no baby.
  if (!baby || !isExpecting(baby.pregnancy)) return syncLiveTimer('contraction', null);
  const timer = buildContractionTimer(await recentPregnancyEntries(db, baby.id), await optionsFor(baby));
  await syncLiveTimer('contraction', readOnly ? withoutActions(timer) : timer);
}

/**
 * Reads the same choices that the hooks get from their contexts, afresh for each call, so `now` is
 * the time of that call.
 */
async function optionsFor(baby: Baby): Promise<LiveTimerOptions> {
  return {
    t,
    babyName: baby.name,
    palette: notificationColors((await readThemeChoices()).styleId),
    awakeTimer: await FIELDS.awakeTimer.read(),
    now: Date.now(),
  };
}

async function showTimers(db: Database, baby: Baby | null, { readOnly }: DataScope): Promise<void> {
  if (!baby) return hideTimers(db);
  const options = await optionsFor(baby);
  // Set before the sleep is shown, because its button can be pressed from then on.
  await setSleepTemplate(() => buildSleepTemplate(baby.id, options, i18n.language));
  const sleep = await lastEntryOfKind(db, baby.id, 'sleep');
  const feed = await findRunningBreastFeed(db, baby.id);
  const sleepTimer = buildLiveTimer(sleep, options);
  await syncLiveTimer('sleep', readOnly ? withoutActions(sleepTimer) : sleepTimer);
  // A feed running in the diary goes before a side timed in the draft, so the draft is only read
  // without one.
  const side = feed ? null : await readSideTimer(baby.id);
  await syncLiveTimer('feed', side ? buildSideTimer(baby.id, side, options) : buildLiveTimer(feed, options));
  // The last sleep may have ended already. It then still gives a notification of being awake, but
  // does not count as a running timer.
  await wantBackgroundRuns({ timer: Boolean((sleep && !sleep.endedAt) || feed) });
  updateHomeWidget(await readWidgetState(db, baby, t));
}

/** With the last profile its timers are gone too. */
async function hideTimers(db: Database): Promise<void> {
  for (const kind of ['sleep', 'feed', 'contraction'] as const) await syncLiveTimer(kind, null);
  await wantBackgroundRuns({ timer: false });
  updateHomeWidget(await readWidgetState(db, null, t));
}
