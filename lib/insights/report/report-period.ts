import { addDays, calendarDaysBetween, startOfDay } from '@/data/time/dates';

export const PERIOD_CHOICES = ['15', 'month', 'custom'] as const;

export type PeriodChoice = (typeof PERIOD_CHOICES)[number];

/** The first and the last day of a report, each by any time of it. */
export interface ReportDays {
  from: Date;
  to: Date;
}

export interface ReportPeriod {
  start: Date;
  /** Midnight after the last day, or now when that is earlier. */
  end: Date;
  days: number;
  includes(time: Date): boolean;
}

/** None before the birth. */
export function chosenDays(choice: PeriodChoice, custom: ReportDays, birthDate: Date, now: Date): ReportDays {
  const { from, to } = daysOf(choice, custom, now);
  return { from: from < birthDate ? birthDate : from, to };
}

function daysOf(choice: PeriodChoice, custom: ReportDays, now: Date): ReportDays {
  switch (choice) {
    case '15':
      return { from: addDays(now, -14), to: now };
    case 'month':
      return { from: new Date(now.getFullYear(), now.getMonth() - 1, now.getDate() + 1), to: now };
    case 'custom':
      return { from: custom.from, to: custom.to < custom.from ? custom.from : custom.to };
  }
}

export function reportPeriod({ from, to }: ReportDays, now: number): ReportPeriod {
  const start = startOfDay(from);
  const dayAfter = addDays(startOfDay(to), 1);
  return {
    start,
    end: new Date(Math.min(now, dayAfter.getTime())),
    days: Math.max(1, calendarDaysBetween(start, dayAfter)),
    includes: (time) => time >= start && time < dayAfter && time.getTime() <= now,
  };
}
