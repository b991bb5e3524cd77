import type { Entry } from '@/data/entry/entry';
import { DAY, HOUR, startOfDay } from '@/data/time/dates';
import type { ScheduleItem } from '@/health/calendar/schedule';
import type { DoseReminder } from '@/health/medicines/dose-reminders';

/** What is further off is planned on a later day. */
const HORIZON = 60 * DAY;
const EVE_HOUR = 10;

export type PlannedReminder = { id: string; at: number } & (
  { kind: ScheduleItem['kind']; item: ScheduleItem } | { kind: 'dose'; dose: DoseReminder }
);

/** Of an appointment that is booked. */
export interface VisitReminder {
  id: string;
  at: number;
  visitAt: Date;
  when: 'eve' | 'soon';
  place?: string;
}

/**
 * The day before each open visit of the calendar, and the moment from which a dose may be given. What was due already
 * is among them for as long as it is true.
 */
export function planSystemReminders(
  items: readonly ScheduleItem[],
  doses: readonly DoseReminder[],
  now: number,
): PlannedReminder[] {
  const ofItems = items
    .filter(({ done, due }) => !done && isAhead(due, now) && !hasBegun(due, now))
    .map((item): PlannedReminder => ({ id: item.key, at: eveOf(item.due), kind: item.kind, item }));
  const ofDoses = doses
    .filter(({ silent }) => !silent)
    .map((dose): PlannedReminder => ({
      id: `dose-${dose.medicine}`,
      at: dose.nextFrom.getTime(),
      kind: 'dose',
      dose,
    }));
  return [...ofItems, ...ofDoses].sort(byTime);
}

/** The day before each appointment, and an hour before it: what was due already, too, for as long as it is true. */
export function visitReminders(entries: readonly Entry[], now: number): VisitReminder[] {
  const reminders = entries.flatMap(({ id, kind, data }): VisitReminder[] => {
    if (kind !== 'health' || data.type !== 'doctor' || !data.nextVisit) return [];
    const visitAt = new Date(data.nextVisit);
    if (!isAhead(visitAt, now)) return [];
    const visit = { visitAt, place: data.place };
    const soon = { id: `visit-${id}-soon`, at: visitAt.getTime() - HOUR, when: 'soon', ...visit } as const;
    if (hasBegun(visitAt, now)) return [soon];
    return [{ id: `visit-${id}-eve`, at: eveOf(visitAt), when: 'eve', ...visit }, soon];
  });
  return reminders.sort(byTime);
}

function eveOf(day: Date): number {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() - 1, EVE_HOUR).getTime();
}

/** What was said on the eve is wrong from then on: it was about tomorrow. */
function hasBegun(day: Date, now: number): boolean {
  return startOfDay(day).getTime() <= now;
}

function isAhead(time: Date, now: number): boolean {
  return time.getTime() > now && time.getTime() - now <= HORIZON;
}

function byTime(a: { at: number }, b: { at: number }): number {
  return a.at - b.at;
}
