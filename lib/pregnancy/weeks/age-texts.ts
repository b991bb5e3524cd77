/*
 * Turns a gestational age, and the days left to the due date, into translated lines for the
 * screen.
 */
import type { GestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';

/** As midwives say it: "12+3 · 1st trimester". */
export function ageLine({ weeks, days, trimester }: GestationalAge, t: Translate): string {
  return `${t('pregnancy.weekShort', { weeks, days })} · ${t(`pregnancy.trimesters.t${trimester}`)}`;
}

export function daysLeftText(daysLeft: number, due: Date, t: Translate, language: string): string {
  // Zero has a text of its own and has to be caught before the count.
  if (daysLeft === 0) return t('pregnancy.home.dueToday');
  // The sign is turned for the text: −3 days left reads as 3 days over.
  if (daysLeft < 0) return t('pregnancy.home.overdue', { count: -daysLeft });
  return t('pregnancy.home.daysLeft', { count: daysLeft, date: calendarText(due, 'dayAndMonth', language) });
}
