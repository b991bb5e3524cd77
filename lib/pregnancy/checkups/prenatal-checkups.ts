import {
  dateAtGestation,
  dueDateOf,
  gestationalAge,
  pregnancyNow,
} from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { parseDay } from '@/data/time/calendar-day';
import { DAY } from '@/data/time/dates';

/** Weeks of pregnancy, both ends included. Every list keeps this order, which is not that of the weeks. */
const PREGNANCY_CHECKUPS = [
  { key: 'firstVisit', from: 6, to: 10, kind: 'visit' },
  { key: 'bloods1', from: 6, to: 12, kind: 'test' },
  { key: 'scan1', from: 11, to: 13, kind: 'scan' },
  { key: 'scan2', from: 18, to: 21, kind: 'scan' },
  { key: 'glucose', from: 24, to: 28, kind: 'test' },
  { key: 'bloods2', from: 24, to: 28, kind: 'test' },
  { key: 'whoopingCough', from: 27, to: 36, kind: 'vaccine' },
  { key: 'antiD', from: 28, to: 30, kind: 'vaccine', conditional: true },
  { key: 'rsvVaccine', from: 24, to: 36, kind: 'vaccine', conditional: true },
  { key: 'scan3', from: 34, to: 36, kind: 'scan' },
  { key: 'bloods3', from: 32, to: 36, kind: 'test' },
  { key: 'gbs', from: 35, to: 37, kind: 'test' },
  { key: 'monitoring', from: 40, to: 42, kind: 'visit' },
] as const;

/** At the fertility clinic, before all others. */
const IVF_CHECKUPS = [
  { key: 'beta', from: 4, to: 4, kind: 'test' },
  { key: 'ivfScan', from: 6, to: 7, kind: 'scan' },
  { key: 'ivfHandoff', from: 8, to: 10, kind: 'visit' },
] as const;

export interface CheckupRow {
  key: (typeof PREGNANCY_CHECKUPS | typeof IVF_CHECKUPS)[number]['key'];
  from: number;
  to: number;
  kind: 'visit' | 'test' | 'scan' | 'vaccine';
  /** Only done when the care team advises it: listed, but never announced. */
  conditional?: boolean;
}

type CheckupStatus = 'done' | 'now' | 'missed' | 'next' | 'later';

export interface PregnancyCheckup extends CheckupRow {
  status: CheckupStatus;
  /** The first and the last day of its weeks, at noon. */
  start: Date;
  end: Date;
  doneOn: Date | null;
}

export interface CheckupReminder {
  id: string;
  at: number;
  item: PregnancyCheckup;
}

/** Of every reminder that a pregnancy can have. */
export const CHECKUP_REMINDER_IDS = [...IVF_CHECKUPS, ...PREGNANCY_CHECKUPS].map(reminderId);

const EARLY_WHOOPING_COUGH_WEEK = 20;
const NEXT_WITHIN_DAYS = 28;
const UPCOMING_SHOWN = 2;
const REMINDER_HOUR = 10;
const REMINDER_HORIZON = 60 * DAY;

function checkupsFor({ datedBy, transferDate, risks = [] }: PregnancyRecord): CheckupRow[] {
  const standard = PREGNANCY_CHECKUPS.map((row): CheckupRow => {
    if (row.key === 'antiD' && risks.includes('rhNegative')) return { ...row, conditional: false };
    if (row.key === 'whoopingCough' && risks.includes('preterm'))
      return { ...row, from: EARLY_WHOOPING_COUGH_WEEK };
    return row;
  });
  return datedBy === 'ivf' || transferDate ? [...IVF_CHECKUPS, ...standard] : standard;
}

export function buildCheckups(record: PregnancyRecord, now: Date): PregnancyCheckup[] {
  const due = dueDateOf(record);
  const { totalDays } = gestationalAge(due, pregnancyNow(record, now));
  const list = checkupsFor(record).map((row): PregnancyCheckup => {
    const doneDay = record.done?.[row.key];
    return {
      ...row,
      status: doneDay ? 'done' : openStatus(row, totalDays),
      start: dateAtGestation(due, row.from),
      end: dateAtGestation(due, row.to, 6),
      doneOn: doneDay ? parseDay(doneDay) : null,
    };
  });
  return record.bornAt ? list.flatMap(afterBirth) : list;
}

/** Nothing is due any more: what had begun can still be ticked, and what hadn't never came. */
function afterBirth(item: PregnancyCheckup): PregnancyCheckup[] {
  if (item.status === 'next' || item.status === 'later') return [];
  return [item.status === 'now' ? { ...item, status: 'missed' } : item];
}

function openStatus({ from, to }: CheckupRow, totalDays: number): CheckupStatus {
  if (totalDays >= 7 * (to + 1)) return 'missed';
  if (totalDays >= 7 * from) return 'now';
  return 7 * from - totalDays <= NEXT_WITHIN_DAYS ? 'next' : 'later';
}

export function upcomingCheckups(list: readonly PregnancyCheckup[]): PregnancyCheckup[] {
  return list
    .filter(({ conditional, status }) => !conditional && (status === 'now' || status === 'next'))
    .slice(0, UPCOMING_SHOWN);
}

/** The one to show on top: what is due, or else what comes first. */
export function highlightedCheckup(list: readonly PregnancyCheckup[]): PregnancyCheckup | undefined {
  return (
    list.find(({ status }) => status === 'now') ??
    list.find(({ status }) => status === 'next' || status === 'later')
  );
}

function reminderId({ key }: CheckupRow): string {
  return `pregnancy-${key}`;
}

/** For the morning on which each window opens, the earliest first; one that is open already is still true. */
export function pregnancyReminders(list: readonly PregnancyCheckup[], now: number): CheckupReminder[] {
  return list
    .filter(({ conditional, doneOn }) => !conditional && !doneOn)
    .map((item) => ({
      id: reminderId(item),
      at: new Date(item.start).setHours(REMINDER_HOUR, 0, 0, 0),
      item,
    }))
    .filter(({ at, item }) => (at > now || item.status === 'now') && at - now <= REMINDER_HORIZON)
    .sort((a, b) => a.at - b.at);
}
