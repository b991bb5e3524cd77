import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';

import { type ScheduleItem, visitTime } from './schedule';
import type { Vaccine } from './vaccines';

/** When it was done, or when it is due; with the vaccines that are missing after others were given. */
export function statusText(item: ScheduleItem, t: Translate, language: string): string {
  const { status, done, due, vaccines, missing } = item;
  const date = calendarText(done ? visitTime(done) : due, 'dayMonthYear', language);
  const text = t(done ? 'checkups.doneOn' : `checkups.status.${status}`, { date });
  if (done || !missing || missing.length === vaccines?.length) return text;
  return `${t('checkups.missing', { vaccines: vaccineNames(missing, t) })} · ${text}`;
}

export function vaccineNames(vaccines: readonly Vaccine[], t: Translate): string {
  return vaccines
    .map((vaccine) => t(vaccine === 'menC' ? 'checkups.menCOrACWY' : `health.vaccines.${vaccine}`))
    .join(', ');
}
