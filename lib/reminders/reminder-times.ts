import type { Entry } from '@/data/entry/entry';
import { DAY, HOUR } from '@/data/time/dates';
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

/** The day before each open visit of the calendar, and the moment from which a dose may be given. */
export function planSystemReminders(
  items: readonly ScheduleItem[],
  doses: readonly DoseReminder[],
  now: number,
): PlannedReminder[] {
  const ofItems = items
    .filter(({ done, due }) => !done && due.getTime() - now <= HORIZON)
    .map((item): PlannedReminder => ({ id: item.key, at: eveOf(item.due), kind: item.kind, item }));
  const ofDoses = doses
    .filter(({ silent }) => !silent)
    .map((dose): PlannedReminder => ({
      id: `dose-${dose.medicine}`,
      at: dose.nextFrom.getTime(),
      kind: 'dose',
      dose,
    }));
  return stillAhead([...ofItems, ...ofDoses], now);
}

/** The day before each appointment, and an hour before it. */
export function visitReminders(entries: readonly Entry[], now: number): VisitReminder[] {
  const reminders = entries.flatMap(({ id, kind, data }): VisitReminder[] => {
    if (kind !== 'health' || data.type !== 'doctor' || !data.nextVisit) return [];
    const visitAt = new Date(data.nextVisit);
    if (visitAt.getTime() - now > HORIZON) return [];
    const visit = { visitAt, place: data.place };
    return [
      { id: `visit-${id}-eve`, at: eveOf(visitAt), when: 'eve', ...visit },
      { id: `visit-${id}-soon`, at: visitAt.getTime() - HOUR, when: 'soon', ...visit },
    ];
  });
  return stillAhead(reminders, now);
}

function eveOf(day: Date): number {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() - 1, EVE_HOUR).getTime();
}

function stillAhead<Reminder extends { at: number }>(reminders: Reminder[], now: number): Reminder[] {
  return reminders.filter(({ at }) => at > now).sort((a, b) => a.at - b.at);
}
