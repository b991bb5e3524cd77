import type { ScheduleItemTitle } from '@/data/schedule-title';

/** Hours that have to lie between two doses, whatever a plan says. */
export const MIN_HOURS_BETWEEN_DOSES: Readonly<Record<string, number>> = { paracetamol: 4, ibuprofen: 6 };

/** When the next dose of a medicine may be given. */
export interface DoseReminder {
  /** A key of the texts, or the medicine's own name. */
  medicine: string;
  /** The name of a medicine that has no key. */
  label?: string;
  lastAt: Date;
  nextFrom: Date;
}

/** A visit that the child's health calendar asks for. */
export interface DueVisit extends ScheduleItemTitle {
  key: string;
  due: Date;
  status: 'soon' | 'overdue';
}

export interface HealthReminders {
  /** The earliest next dose first. */
  doses: readonly DoseReminder[];
  /** The next ones first, then those that are late. */
  visits: readonly DueVisit[];
}

/** Until there is a health calendar and a record of medicines. */
export const NOTHING_DUE: HealthReminders = { doses: [], visits: [] };
