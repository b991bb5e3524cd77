import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLaterQuery } from '@/data/diary/live-query';
import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { onPermissionAnswer } from '@/platform/notifications/notification-permission';
import { useSettings } from '@/settings/settings';
import { useNow } from '@/ui/kit/use-now';
import { useThemeContext } from '@/ui/theme/theme-context';
import { notificationColors } from '@/ui/theme/theme-styles';

import { silenceEndedPregnancies } from './silence-ended-pregnancies';
import { scheduleWaitingReminders, syncSystemReminders } from './system-reminders';

const LOOK_AGAIN = 5 * MINUTE;

/** Keeps the phone's reminders in step with the diary and the settings. Mounted once. */
export function ReminderScheduler() {
  const { chosenBaby, babies, loading } = useData();
  const { t, language } = useTranslation();
  const { nightHours, styleId } = useThemeContext();
  const settings = useSettings();
  const tick = useNow(LOOK_AGAIN);
  // The same list for as long as it says the same, so that most of what is logged schedules nothing.
  const reminders = useLaterQuery(
    async (db) => {
      if (loading) return null;
      // With the rules of all features: more than a start should wait for.
      const { gatherReminders } = await import('./gather-reminders');
      const context = { now: Date.now(), settings, nightHours, t, language };
      return gatherReminders(db, chosenBaby, context, babies);
    },
    [chosenBaby?.id, chosenBaby, babies, loading, tick, settings, nightHours, language],
  );
  const channelName = t('reminders.channel');
  const color = notificationColors(styleId).health.depth;

  useEffect(() => {
    if (!reminders) return;
    void syncSystemReminders(
      reminders.map((reminder) => ({ ...reminder, channelName, color })),
      true,
    );
  }, [reminders, channelName, color]);

  useEffect(() => {
    if (!loading) void silenceEndedPregnancies(babies);
  }, [babies, loading]);

  // The permission may also be given in the settings of the phone or the browser, which tell nobody.
  useEffect(() => void scheduleWaitingReminders(), [tick]);
  useEffect(() => {
    const returns = onForeground(scheduleWaitingReminders);
    const stop = onPermissionAnswer(scheduleWaitingReminders);
    return () => {
      returns.remove();
      stop();
    };
  }, []);

  return null;
}
