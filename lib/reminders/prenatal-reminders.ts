import type { PregnancyRecord } from '@/data/baby';

import type { ReminderContext } from './reminder-context';
import type { SystemReminder } from './system-reminders';

/** The place of the reminders of a pregnancy's check-ups. Silent until there is a calendar of them. */
export function prenatalReminders(_pregnancy: PregnancyRecord, _context: ReminderContext): SystemReminder[] {
  return [];
}
