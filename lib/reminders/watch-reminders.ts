import type { Baby } from '@/data/records/baby';
import { sameValue } from '@/data/values/same-value';
import { i18n, t } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { FIELDS } from '@/settings/settings-fields';
import { readThemeChoices } from '@/ui/theme/theme-context';
import { notificationColors } from '@/ui/theme/theme-styles';

import { gatherReminders } from './gather-reminders';
import { syncSystemReminders, type SystemReminder } from './system-reminders';

/** Whose reminders there are by now. */
interface Profiles {
  baby: Baby | null;
  babies: readonly Baby[];
}

/**
 * What `ReminderScheduler` does, for a diary that changes while the app is closed: without it the phone would say that
 * a medicine can be given which somebody else has just given. Call what it gives after each change.
 */
export async function watchReminders(db: Database): Promise<(profiles: Profiles) => Promise<void>> {
  const { styleId, nightHours } = await readThemeChoices();
  const settings = {
    systemReminders: await FIELDS.systemReminders.read(),
    discreetReminders: await FIELDS.discreetReminders.read(),
    feedReminderHours: await FIELDS.feedReminderHours.read(),
    remindersOff: await FIELDS.remindersOff.read(),
    vaccineCountry: await FIELDS.vaccineCountry.read(),
  };
  const channelName = t('reminders.channel');
  const color = notificationColors(styleId).health.depth;
  let planned: SystemReminder[] | undefined;

  return async ({ baby, babies }) => {
    const context = { now: Date.now(), settings, nightHours, t, language: i18n.language };
    const reminders = await gatherReminders(db, baby, context, babies);
    if (sameValue(reminders, planned)) return;
    planned = reminders;
    await syncSystemReminders(
      reminders.map((reminder) => ({ ...reminder, channelName, color })),
      true,
    );
  };
}
