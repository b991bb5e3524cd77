import {
  dueFromIvf,
  dueFromLmp,
  dueFromUltrasound,
  validateDueDate,
} from '@/data/pregnancy/pregnancy-calendar';
import type { Baby, PregnancyRecord, Sex } from '@/data/records/baby';
import { parseDay, toDay } from '@/data/time/calendar-day';
import { addDays } from '@/data/time/dates';

import type { PregnancyRole } from '../record/pregnancy-role';

export type DatingMethod = NonNullable<PregnancyRecord['datedBy']>;
export type SexChoice = Sex | 'none';

/** What stands in the form. Each method keeps what was typed for it while another is chosen. */
export interface PregnancyDraft {
  name: string;
  sex: SexChoice;
  otherSexes: [second: SexChoice, third: SexChoice];
  method: DatingMethod;
  lmp: Date;
  cycleDays: number;
  scanDate: Date;
  scanWeeks: number;
  scanDays: number;
  transferDate: Date;
  embryoDays: 3 | 5;
  /** The record has a transfer already. It stays one when a scan moves the due date. */
  byIvf: boolean;
  manualDue: Date;
  babies: 1 | 2 | 3;
  role: PregnancyRole;
}

const USUAL_CYCLE = 28;
const CYCLE_DAYS = { min: 21, max: 45 };
const SCAN_WEEKS = { min: 5, max: 42 };

/** The field is empty for a profile that only has the default name. */
export function givenName(baby: Baby | null, defaultName: string): string {
  return !baby || baby.name === defaultName ? '' : baby.name;
}

export function openedDraft(
  baby: Baby | null,
  role: PregnancyRole,
  defaultName: string,
  today: Date,
): PregnancyDraft {
  const record = baby?.pregnancy;
  const dayOr = (day: string | undefined, fromToday: number) =>
    day ? parseDay(day) : addDays(today, fromToday);
  return {
    name: givenName(baby, defaultName),
    sex: baby?.sex ?? 'none',
    otherSexes: [record?.sexes?.[0] ?? 'none', record?.sexes?.[1] ?? 'none'],
    method: record ? methodOf(record) : 'lmp',
    lmp: dayOr(record?.lmp, -56),
    cycleDays: record?.cycleDays ?? USUAL_CYCLE,
    scanDate: dayOr(record?.scanDate, 0),
    scanWeeks: record?.scanWeeks ?? 12,
    scanDays: record?.scanDays ?? 0,
    transferDate: dayOr(record?.transferDate, -30),
    embryoDays: record?.embryoDays ?? 5,
    byIvf: record?.transferDate !== undefined,
    manualDue: dayOr(record?.dueDate, 200),
    babies: record?.babies ?? 1,
    role,
  };
}

/** Without the day that it was worked out from, the due date stands by itself: saving a name mustn't move it. */
function methodOf({
  datedBy = 'manual',
  lmp,
  scanDate,
  transferDate,
  dueDate,
}: PregnancyRecord): DatingMethod {
  const days = { lmp, ultrasound: scanDate, ivf: transferDate, manual: dueDate };
  return days[datedBy] ? datedBy : 'manual';
}

export function dueOf(draft: PregnancyDraft): Date {
  switch (draft.method) {
    case 'lmp':
      return dueFromLmp(draft.lmp, Math.round(draft.cycleDays));
    case 'ultrasound':
      return dueFromUltrasound(draft.scanDate, Math.round(draft.scanWeeks), Math.round(draft.scanDays));
    case 'ivf':
      return dueFromIvf(draft.transferDate, draft.embryoDays);
    case 'manual':
      return draft.manualDue;
  }
}

export function dueErrorOf(draft: PregnancyDraft, today: Date) {
  const { method, cycleDays, scanWeeks, scanDays } = draft;
  if (method === 'lmp' && !isWithin(cycleDays, CYCLE_DAYS)) return 'pregnancy.errors.cycle';
  const scanFits = isWithin(scanWeeks, SCAN_WEEKS) && Number.isInteger(scanDays) && scanDays < 7;
  if (method === 'ultrasound' && !scanFits) return 'pregnancy.errors.scan';
  return validateDueDate(dueOf(draft), today);
}

/** The fields that are the form's own, and no others. Those that don't apply are undefined, which removes them. */
export function recordFieldsOf(draft: PregnancyDraft): PregnancyRecord {
  const only = <Value>(method: DatingMethod, value: Value) => (draft.method === method ? value : undefined);
  // Who counts from a period after all had no transfer.
  const byIvf = draft.method === 'ivf' || (draft.byIvf && draft.method !== 'lmp');
  const sexes = draft.otherSexes.slice(0, draft.babies - 1).map(sexOf);
  return {
    dueDate: toDay(dueOf(draft)),
    datedBy: draft.method,
    lmp: only('lmp', toDay(draft.lmp)),
    cycleDays: only('lmp', draft.cycleDays === USUAL_CYCLE ? undefined : Math.round(draft.cycleDays)),
    scanDate: only('ultrasound', toDay(draft.scanDate)),
    scanWeeks: only('ultrasound', Math.round(draft.scanWeeks)),
    scanDays: only('ultrasound', draft.scanDays),
    transferDate: byIvf ? toDay(draft.transferDate) : undefined,
    embryoDays: byIvf ? draft.embryoDays : undefined,
    babies: draft.babies === 1 ? undefined : draft.babies,
    sexes: sexes.some(Boolean) ? sexes : undefined,
  };
}

export function sexOf(choice: SexChoice): Sex | null {
  return choice === 'none' ? null : choice;
}

function isWithin(value: number, { min, max }: { min: number; max: number }): boolean {
  return value >= min && value <= max;
}
