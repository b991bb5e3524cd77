import type { Baby } from '@/data/records/baby';
import { sameValue } from '@/data/values/same-value';
import { i18n, t } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { FIELDS } from '@/settings/settings-fields';
import { readThemeChoices } from '@/ui/theme/theme-context';
import { styleOf } from '@/ui/theme/theme-styles';

import { gatherReminders } from './gather-reminders';
import { syncSystemReminders } from './system-reminders';

/**
 * What `ReminderScheduler` does, for a diary that changes while the app is closed: without it the phone would say that
 * a medicine can be given which somebody else has just given. Call it before the changes, and what it gives after each.
 */
export async function watchReminders(
  db: Database,
  profile: Baby | null,
): Promise<(profileNow: Baby | null, withdrawn: boolean) => Promise<void>> {
  const { styleId, nightHours } = await readThemeChoices();
  const settings = {
    systemReminders: await FIELDS.systemReminders.read(),
    discreetReminders: await FIELDS.discreetReminders.read(),
    feedReminderHours: await FIELDS.feedReminderHours.read(),
    remindersOff: await FIELDS.remindersOff.read(),
    vaccineCountry: await FIELDS.vaccineCountry.read(),
  };
  const gather = (baby: Baby | null) =>
    gatherReminders(db, baby, { now: Date.now(), settings, nightHours, t, language: i18n.language });
  const channelName = t('reminders.channel');
  const color = styleOf(styleId).light.colors.activity.health.depth;
  let planned = await gather(profile);

  return async (profileNow, withdrawn) => {
    const reminders = await gather(profileNow);
    // A needless sync would cancel a reminder that is due, and that Android is late with.
    if (!withdrawn && sameValue(reminders, planned)) return;
    planned = reminders;
    await syncSystemReminders(
      reminders.map((reminder) => ({ ...reminder, channelName, color })),
      true,
    );
  };
}
