import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';

import { type ScheduleItem, visitTime } from './schedule';

/** When it was done, or when it is due. */
export function statusText(item: ScheduleItem, t: Translate, language: string): string {
  const date = calendarText(item.done ? visitTime(item.done) : item.due, 'dayMonthYear', language);
  return t(item.status === 'done' ? 'checkups.doneOn' : `checkups.status.${item.status}`, { date });
}
