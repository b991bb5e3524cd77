import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import type { Database } from '@/platform/database/database-types';
import { urlFor } from '@/platform/links/app-url';

import { babyReminders } from './baby-reminders';
import { prenatalReminders } from './prenatal-reminders';
import { isWanted, type ReminderContext } from './reminder-context';
import type { SystemReminder } from './system-reminders';

/** All that the phone should hold by now, for the one profile that is active. */
export async function gatherReminders(
  db: Database,
  profile: Baby | null,
  context: ReminderContext,
): Promise<SystemReminder[]> {
  const { settings, t } = context;
  if (!profile) return [];
  // One may be on show for long after another profile was chosen.
  const reminders = (await remindersOf(db, profile, context)).map((reminder) => ({
    ...reminder,
    url: urlFor(profile.id, reminder.url),
  }));
  if (!settings.discreetReminders) return reminders;
  const discreet = { title: t('reminders.discreetTitle'), body: t('reminders.discreetBody') };
  return reminders.map((reminder) => ({ ...reminder, ...discreet }));
}

async function remindersOf(db: Database, profile: Baby, context: ReminderContext): Promise<SystemReminder[]> {
  const { pregnancy } = profile;
  if (!pregnancy || !isExpecting(pregnancy)) return babyReminders(db, profile, context);
  return isWanted('pregnancy', context.settings) ? prenatalReminders(pregnancy, context) : [];
}
