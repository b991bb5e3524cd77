import { DAY } from '@/data/time/dates';

const DAYS_IN_A_MONTH = 30.4375;

/** Less than a month counts in whole days. A day that the later month lacks runs over into the next one. */
export function addMonthsTo(date: Date, months: number): Date {
  if (months < 1) return new Date(date.getTime() + Math.round(months * DAYS_IN_A_MONTH) * DAY);
  const later = new Date(date);
  later.setMonth(later.getMonth() + months);
  return later;
}
