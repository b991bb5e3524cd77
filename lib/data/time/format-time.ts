/*
 * Words lengths, moments and ages in the language that `i18n` has at the time of the call. Phrases
 * come from `t` and dates from `calendarText`, while `dates` does the calendar arithmetic.
 */
import { i18n, t } from '@/i18n/i18n';
import { unbroken } from '@/i18n/line-breaks';

import { calendarText } from './calendar-text';
import { addDays, ageParts, DAY, HOUR, isSameDay, MINUTE, twoDigits } from './dates';

/** H:MM:SS, for what ticks. */
export function formatStopwatch(seconds: number): string {
  // Rounds down, so a second shows only once it is complete: 3725.9 gives 1:02:05.
  const whole = Math.max(0, Math.floor(seconds));
  return `${Math.floor(whole / 3600)}:${twoDigits(Math.floor((whole % 3600) / 60))}:${twoDigits(whole % 60)}`;
}

export function formatDuration(seconds: number): string {
  // Rounded before it is split, so 59.6 becomes one minute and never 60 seconds.
  const whole = Math.max(0, Math.round(seconds));
  const h = Math.floor(whole / 3600);
  const m = Math.floor((whole % 3600) / 60);
  if (h > 0) return unbroken(t('time.hoursMinutes', { h, m }));
  return unbroken(m > 0 ? t('time.minutes', { m }) : t('time.seconds', { s: whole }));
}

export function formatAgo(date: Date, now: number = Date.now()): string {
  // A time still ahead of `now` counts as just now.
  const elapsed = Math.max(0, now - date.getTime());
  if (elapsed < MINUTE) return t('time.justNow');
  if (elapsed < HOUR) return t('time.minutesAgo', { count: Math.floor(elapsed / MINUTE) });
  if (elapsed < DAY) return t('time.hoursAgo', { count: Math.floor(elapsed / HOUR) });
  // Full spans of 24 hours, not calendar days as in `formatDayLabel`.
  return t('time.daysAgo', { count: Math.floor(elapsed / DAY) });
}

export function formatClock(date: Date): string {
  // Asked for an hour of two digits, a phone still gives one. Before "AM" one is right.
  return calendarText(date, 'clock', i18n.language).replace(/^\d:\d\d$/, '0$&');
}

export function formatDayLabel(date: Date, now: Date = new Date()): string {
  if (isSameDay(date, now)) return t('time.today');
  if (isSameDay(date, addDays(now, -1))) return t('time.yesterday');
  return calendarText(date, 'shortDate', i18n.language);
}

export function formatAge(birth: Date, at: Date = new Date()): string {
  const { months, days } = ageParts(birth, at);
  if (months === 0 && days === 0) return t('time.ageNewborn');
  // 14 months and 3 days give 1 year, 2 months and 3 days; a part that is zero is left out.
  const parts = [
    months >= 12 ? t('time.ageYears', { count: Math.floor(months / 12) }) : '',
    months % 12 > 0 ? t('time.ageMonths', { count: months % 12 }) : '',
    days > 0 ? t('time.ageDays', { count: days }) : '',
  ]
    .filter(Boolean)
    .map(unbroken);
  // The last part is taken off so that `time.ageJoin` can set it apart from the others, which are
  // joined by commas.
  const last = parts.pop() ?? '';
  return parts.length > 0 ? t('time.ageJoin', { first: parts.join(', '), last }) : last;
}
