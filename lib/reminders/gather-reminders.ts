import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import type { Database } from '@/platform/database/database-types';
import { urlFor } from '@/platform/links/app-url';

import { babyReminders } from './baby-reminders';
import { prenatalReminders } from './prenatal-reminders';
import { isWanted, type ReminderContext } from './reminder-context';
import type { SystemReminder } from './system-reminders';

/** Of every profile: "Appointment saved" is a promise, and who expects a second child mostly looks at the first. */
const OF_ALL = /^visit-/;

/**
 * All that the phone should hold by now for the one profile that is chosen. Of the `others`, their appointments, and what it
 * may show already: that stays true when another profile is chosen.
 */
export async function gatherReminders(
  db: Database,
  profile: Baby | null,
  context: ReminderContext,
  others: readonly Baby[] = [],
): Promise<SystemReminder[]> {
  const { now, settings, t } = context;
  const reminders = profile ? await remindersOf(db, profile, context) : [];
  for (const other of others) {
    if (other.id === profile?.id) continue;
    reminders.push(
      ...(await remindersOf(db, other, context)).filter(({ id, at }) => at <= now || OF_ALL.test(id)),
    );
  }
  if (!settings.discreetReminders) return reminders;
  const discreet = { title: t('reminders.discreetTitle'), body: t('reminders.discreetBody') };
  return reminders.map((reminder) => ({ ...reminder, ...discreet }));
}

async function remindersOf(db: Database, profile: Baby, context: ReminderContext): Promise<SystemReminder[]> {
  const { id: babyId, pregnancy } = profile;
  const reminders = await babyReminders(db, profile, context);
  if (pregnancy && isExpecting(pregnancy) && isWanted('pregnancy', context.settings)) {
    reminders.push(...prenatalReminders(pregnancy, context));
  }
  // One may be on show for long after another profile was chosen, beside the same one for that.
  return reminders.map((reminder) => ({
    ...reminder,
    id: `${reminder.id}@${babyId}`,
    url: urlFor(babyId, reminder.url),
  }));
}
