/*
 * Turns the check-ups of a pregnancy into reminders with translated texts, all leading to the list
 * of check-ups.
 */
import type { PregnancyRecord } from '@/data/records/baby';
import { appUrl } from '@/platform/links/app-url';
import { checkupTitle } from '@/pregnancy/checkups/checkup-texts';
import { buildCheckups, pregnancyReminders } from '@/pregnancy/checkups/prenatal-checkups';

import type { ReminderContext } from './reminder-context';
import type { SystemReminder } from './system-reminders';

export function prenatalReminders(pregnancy: PregnancyRecord, { now, t }: ReminderContext): SystemReminder[] {
  // Ids and links name no profile yet: remindersOf adds the baby's id to both, which keeps two
  // pregnancies apart.
  return pregnancyReminders(buildCheckups(pregnancy, new Date(now)), now).map(({ id, at, item }) => ({
    id,
    at,
    title: t('pregnancy.reminders.title', { what: checkupTitle(item, t) }),
    body: t('pregnancy.reminders.body'),
    url: appUrl('/pregnancy/checkups'),
  }));
}
