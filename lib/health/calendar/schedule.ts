import type { Entry } from '@/data/entry/entry';
import type { ScheduleItemTitle } from '@/data/entry/schedule-title';
import { calendarDaysBetween, DAY, startOfDay } from '@/data/time/dates';
import { type Country, DEFAULT_COUNTRY } from '@/settings/countries';

import { addMonthsTo } from './add-months';
import { EARLY } from './match-doses';
import { vaccinationsOf } from './vaccinations';
import type { Vaccine } from './vaccines';
import { CHECKUP_MONTHS, DENTAL_MONTHS } from './visit-ages';

/** What is due within so many days is soon. */
const SOON_DAYS = 14;
/** For so many days what is late is still brought up. */
export const OVERDUE_DAYS = 30;

/** An appointment so many days before a visit's date, or up to `OVERDUE_DAYS` after it, is probably that visit's. */
const BOOKED_EARLY_DAYS = 7;
/** So long after the birth an appointment with a nurse may be the mother's, with her midwife. */
const MIDWIFE_DAYS = 49;

/** How far from its date a visit to the dentist counts that doesn't say which one it is. */
const DENTIST_REACH = { before: 60 * DAY, after: 120 * DAY };

/** So long before it is due a visit can have taken place. */
const EARLIEST: Record<ScheduleItemTitle['kind'], number> = {
  checkup: EARLY,
  vaccines: EARLY,
  dentist: DENTIST_REACH.before,
};

interface Visit extends ScheduleItemTitle {
  /** The same for as long as the calendar is. */
  key: string;
  due: Date;
  vaccines?: readonly Vaccine[];
  /** Those of the vaccines that weren't given yet. */
  missing?: readonly Vaccine[];
  /** From this time on a dose no longer counts for these vaccines. */
  until?: number;
  /** Until this time it can be the `nextItem`; without it, for `OVERDUE_DAYS`. */
  firstUntil?: number;
}

type Fulfilment =
  { status: 'done'; done: Entry<'health'> } | { status: 'overdue' | 'soon' | 'later'; done: null };

/** A visit of the child's health calendar. Nothing of it is stored: it is done when an entry fulfils it. */
export type ScheduleItem = Visit & Fulfilment & { birth: Date };

export type OpenItem = ScheduleItem & { done: null };

type MatchedVisit = Visit & { done: Entry<'health'> | null };

/** The earliest first. Where several of the entries would fulfil a check-up or a dentist's visit, the first does. */
export function buildSchedule(
  birth: Date,
  entries: readonly Entry[],
  now: number,
  country: Country = DEFAULT_COUNTRY,
): ScheduleItem[] {
  const health = entries.filter((entry) => entry.kind === 'health');
  const vaccinations = vaccinationsOf(birth, health, now, country);
  // On one day they stay in this order.
  const visits: MatchedVisit[] = [
    ...CHECKUP_MONTHS[country].map((months) => checkup(birth, months, health)),
    ...vaccinations.map((vaccination): MatchedVisit => ({ ...vaccination, kind: 'vaccines' })),
    ...DENTAL_MONTHS.map((months) => dentist(birth, months, health, now)),
  ];
  return visits.sort(byDue).map((visit) => ({ ...visit, birth, ...fulfilment(visit, now) }));
}

/**
 * What is pending: first what comes soon, then what has just been missed, as far as the `entries` can tell. Of that,
 * vaccines come first, since the home has room for two.
 */
export function scheduleReminders(
  items: readonly ScheduleItem[],
  entries: readonly Entry[],
  now: number,
): OpenItem[] {
  const open = openItems(items, entries, now).sort(byDue);
  const missed = open
    .filter(({ status, due }) => status === 'overdue' && now - due.getTime() <= OVERDUE_DAYS * DAY)
    .sort((a, b) => byDue(b, a));
  return [
    ...open.filter(({ status }) => status === 'soon'),
    ...missed.filter(({ kind }) => kind === 'vaccines'),
    ...missed.filter(({ kind }) => kind !== 'vaccines'),
  ];
}

/** The first open visit, but for those that nobody waits for any more. */
export function nextItem(
  items: readonly ScheduleItem[],
  entries: readonly Entry[],
  now: number,
): OpenItem | undefined {
  return openItems(items, entries, now).find(
    ({ due, firstUntil = due.getTime() + OVERDUE_DAYS * DAY }) => now <= firstUntil,
  );
}

/** What can still be done, without what is late and was probably seen to, or will be. */
function openItems(items: readonly ScheduleItem[], entries: readonly Entry[], now: number): OpenItem[] {
  return items
    .filter(({ until = Infinity }) => now < until)
    .filter((item) => item.status !== 'done')
    .filter((item) => item.status !== 'overdue' || !(isBooked(item, entries) || wasSeen(item, entries)));
}

/** Whether an appointment is probably for this visit. */
export function isBooked(item: ScheduleItem, entries: readonly Entry[]): boolean {
  return entries.some((entry) => {
    if (entry.kind !== 'health' || entry.data.type !== 'doctor' || !entry.data.nextVisit) return false;
    return suits(item, entry, new Date(entry.data.nextVisit));
  });
}

/** Whether the child was with somebody who would have seen to this visit too. */
function wasSeen(item: ScheduleItem, entries: readonly Entry[]): boolean {
  return entries.some((entry) => {
    if (entry.kind !== 'health' || (entry.data.type === 'doctor' && entry.data.only)) return false;
    return suits(item, entry, visitTime(entry));
  });
}

/** Whether somebody who can see to a visit sees the child near its date. */
function suits({ kind, due, birth }: ScheduleItem, { startedAt, data }: Entry<'health'>, at: Date): boolean {
  // That they were given has to be logged: of those that are forgotten nobody else would tell.
  if (kind === 'vaccines') return false;
  const specialty = (data.type === 'doctor' && data.specialty) || 'pediatrician';
  const isMidwife = specialty === 'nurse' && at > startedAt && calendarDaysBetween(birth, at) < MIDWIFE_DAYS;
  // The mother's: from the pregnancy, or booked since.
  if (startedAt < birth || isMidwife) return false;
  const whose = kind === 'dentist' ? ['dentist'] : ['pediatrician', 'nurse'];
  const late = calendarDaysBetween(due, at);
  return whose.includes(specialty) && late >= -BOOKED_EARLY_DAYS && late <= OVERDUE_DAYS;
}

/** The days on which it can have taken place by now; the first is still ahead when it is too early for it. */
export function possibleDays({ kind, due, birth, until = Infinity }: ScheduleItem, now: Date) {
  const first = startOfDay(new Date(due.getTime() - EARLIEST[kind]));
  return {
    first: first > birth ? first : birth,
    last: new Date(Math.min(now.getTime(), until - DAY)),
  };
}

/** When a visit takes place. The entry of an appointment starts when it was booked. */
export function visitTime({ data, startedAt }: Entry<'health'>): Date {
  return data.type === 'doctor' && data.appointment && data.nextVisit ? new Date(data.nextVisit) : startedAt;
}

function checkup(birth: Date, months: number, entries: readonly Entry<'health'>[]): MatchedVisit {
  const done = entries.find(({ data }) => 'checkup' in data && data.checkup === months) ?? null;
  return { kind: 'checkup', key: `checkup-${months}`, months, due: addMonthsTo(birth, months), done };
}

function dentist(
  birth: Date,
  months: number,
  entries: readonly Entry<'health'>[],
  now: number,
): MatchedVisit {
  const due = addMonthsTo(birth, months);
  const done = entries.find((entry) => {
    const { data } = entry;
    if (data.type !== 'doctor') return false;
    const at = visitTime(entry).getTime();
    if (data.appointment && at > now) return false;
    if (data.dental !== undefined) return data.dental === months;
    const late = at - due.getTime();
    return data.specialty === 'dentist' && late >= -DENTIST_REACH.before && late <= DENTIST_REACH.after;
  });
  return { kind: 'dentist', key: `dentist-${months}`, months, due, done: done ?? null };
}

function fulfilment({ due, done }: MatchedVisit, now: number): Fulfilment {
  if (done) return { status: 'done', done };
  if (due < startOfDay(new Date(now))) return { status: 'overdue', done };
  return { status: due.getTime() - now <= SOON_DAYS * DAY ? 'soon' : 'later', done };
}

function byDue(a: Visit, b: Visit): number {
  return a.due.getTime() - b.due.getTime();
}
