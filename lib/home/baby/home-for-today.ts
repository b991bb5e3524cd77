/*
 * Turns the state of a day into the rows of the home's list, without reading or storing anything
 * itself. `forTodayItems` asks one helper for each kind of row and joins the results in a fixed
 * order, which is the order on the screen. A helper with nothing to say returns an empty list.
 * Since the list is folded to its first rows, that order also decides what is seen at once.
 */
import type { Href } from 'expo-router';

import { specialtyText } from '@/data/entry/describe-entry';
import type { Entry } from '@/data/entry/entry';
import { scheduleTitle } from '@/data/entry/schedule-title';
import { TUMMY_GOAL_MINUTES, TUMMY_GOAL_MONTHS, tummyMinutes } from '@/data/entry/timer-measures';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import { DAY, isSameDay, startOfDay } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import type { OpenItem } from '@/health/calendar/schedule';
import { type DoseReminder, isFeverMedicine } from '@/health/medicines/dose-reminders';
import { brushingsOfDay, firstToothDate, NIGHT_REMINDER_HOUR } from '@/health/teeth/brushing';
import { isYoungInfant } from '@/health/young-infant';
import { i18n, textOfCode, type Translate } from '@/i18n/i18n';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

/** More visits would hide what is for today. */
const MOST_VISITS = 2;

/** Something the parent should still do today. */
export interface ForTodayItem {
  /**
   * Serves as the React key of the row, so each source has its own prefix or name.
   */
  key: string;
  icon: IconName;
  /** In whose colours it is drawn. */
  kind: PaletteName;
  title: string;
  detail: string;
  /** It is late. */
  alert?: boolean;
  /** It stays on the list, but needn't be done any more. */
  done?: boolean;
  target: Href;
}

export interface ForTodayInputs {
  baby: Baby;
  now: number;
  /** The entries of today. */
  today: readonly Entry[];
  /** All health entries, and the firsts that are teeth. */
  health: readonly Entry[];
  /** The earliest next dose first. */
  doses: readonly DoseReminder[];
  /** The next ones first, then those that are late. */
  visits: readonly OpenItem[];
}

/** Before the birth, the appointments alone. */
export function forTodayItems(inputs: ForTodayInputs, t: Translate): ForTodayItem[] {
  const { baby, now, doses, visits } = inputs;
  // Tummy time, brushing, doses and visits are all skipped here, even when the inputs contain
  // some.
  if (isExpecting(baby.pregnancy)) return appointments(inputs, t);
  // Doses and visits keep the order they arrive in, so the cut to two visits relies on the
  // caller's sorting.
  return [
    ...tummyTime(inputs, t),
    ...appointments(inputs, t),
    ...nightBrushing(inputs, t),
    ...doses.map((dose) => doseItem(dose, isYoungInfant(baby.birthDate, now), now, t)),
    ...visits.slice(0, MOST_VISITS).map((visit) => visitItem(visit, t)),
  ];
}

function tummyTime({ baby, now, today }: ForTodayInputs, t: Translate): ForTodayItem[] {
  const { birthDate } = baby;
  // Midnight at the start of the day on which the baby reaches the age, in local time. Months past
  // December roll into the next year: 10 November 2025 plus seven gives 10 June 2026. A day the
  // month lacks rolls on as well, so 31 July 2025 ends on 3 March 2026.
  const end = new Date(
    birthDate.getFullYear(),
    birthDate.getMonth() + TUMMY_GOAL_MONTHS,
    birthDate.getDate(),
  );
  if (now >= end.getTime()) return [];
  // Two entries of 20 and 10 minutes give 30, which reaches a goal of 30: the row stays and is
  // marked as done.
  const done = tummyMinutes(today);
  return [
    {
      key: 'tummy',
      icon: 'tummy',
      kind: 'routine',
      title: t('home.tummyRow'),
      detail: t('home.tummyValue', { done, goal: TUMMY_GOAL_MINUTES }),
      done: done >= TUMMY_GOAL_MINUTES,
      target: '/entry/routine?routine=tummyTime',
    },
  ];
}

function appointments({ health, now }: ForTodayInputs, t: Translate): ForTodayItem[] {
  return health.flatMap((entry) => {
    // The list also holds the firsts that are teeth, and health entries of other types, so the
    // kind is checked before the type. A doctor's entry without a next visit gives no row.
    if (entry.kind !== 'health' || entry.data.type !== 'doctor' || !entry.data.nextVisit) return [];
    const at = new Date(entry.data.nextVisit);
    // Compares days, not times: an appointment at 10:00 is still listed at noon.
    if (!isSameDay(at, new Date(now))) return [];
    const { specialty, place } = entry.data;
    // A visit without a specialty to name is called one to the pediatrician.
    const what = specialtyText(entry.data, t) ?? t('health.specialties.pediatrician');
    const detail = t('home.visitDetail', { time: formatClock(at) });
    // The target is the entry in which the next visit was noted, found by its id.
    return {
      key: `visit-${entry.id}`,
      icon: specialty === 'dentist' ? 'tooth' : 'health',
      kind: 'health',
      title: t('home.visitRow', { what }),
      detail: place ? `${detail} · ${place}` : detail,
      target: { pathname: '/entry/health', params: { id: entry.id } },
    };
  });
}

function nightBrushing({ health, now, today }: ForTodayInputs, t: Translate): ForTodayItem[] {
  const date = new Date(now);
  // Both are needed: the evening has begun and there is a tooth to brush. With the reminder at
  // 19:00, nothing shows at 18:59.
  if (date.getHours() < NIGHT_REMINDER_HOUR || !firstToothDate(health)) return [];
  // The row disappears once brushed, unlike tummy time, which stays as done. A brushing at 14:00
  // doesn't count for the night, one at 15:00 does.
  if (brushingsOfDay(today, startOfDay(date)).night) return [];
  return [
    {
      key: 'brush-night',
      icon: 'tooth',
      kind: 'routine',
      title: t('dental.nightRow'),
      detail: t('dental.nightDetail'),
      target: '/brushing',
    },
  ];
}

/**
 * `youngInfant` is passed in, because it depends on the baby and not on the dose.
 */
function doseItem(dose: DoseReminder, youngInfant: boolean, now: number, t: Translate): ForTodayItem {
  const { medicine, label, lastAt, nextFrom } = dose;
  // Of a daily medicine both read alike, and "next from 9:00" would be taken for today.
  const daily = nextFrom.getTime() - lastAt.getTime() >= DAY;
  // Adds the weekday when a daily medicine's time is on another day. For one given at 9:00 today
  // and due at 9:00 tomorrow, a Thursday, the next time reads "9:00 AM (Thu)" and the last one
  // plain "9:00 AM".
  const timeText = (time: Date) =>
    daily && !isSameDay(time, new Date(now))
      ? `${formatClock(time)} (${calendarText(time, 'shortWeekday', i18n.language)})`
      : formatClock(time);
  const times = { last: timeText(lastAt), next: timeText(nextFrom) };
  // The order matters: for a young infant, a fever medicine gets the advice to ask, even if enough
  // time has passed. Otherwise the dose is ready from the very moment of `nextFrom`.
  const form =
    youngInfant && isFeverMedicine(medicine)
      ? 'checkups.doseYoungInfant'
      : now >= nextFrom.getTime()
        ? 'checkups.doseReadyShort'
        : 'checkups.doseNextShort';
  // A medicine with its own label is shown and handed to the form under that label; others go to
  // the form by their code and are shown by its translation.
  return {
    key: `dose-${medicine}`,
    icon: 'pill',
    kind: 'pump',
    title: label ?? textOfCode(t, 'health.medicines', medicine),
    detail: t(form, times),
    target: { pathname: '/entry/health', params: { type: 'medicine', medicine: label ?? medicine } },
  };
}

/**
 * Indexed by the kind of a visit, so a new kind needs an icon here.
 */
const VISIT_ICONS = { checkup: 'health', dentist: 'tooth', vaccines: 'syringe' } as const;

/**
 * The status is part of the translation key, so each status needs a text of its own. An overdue
 * visit is also the one kind of row here that sets `alert`, which the list draws in the danger
 * colour.
 */
function visitItem(visit: OpenItem, t: Translate): ForTodayItem {
  const date = calendarText(visit.due, 'dayAndMonth', i18n.language);
  return {
    key: visit.key,
    icon: VISIT_ICONS[visit.kind],
    kind: 'growth',
    title: scheduleTitle(visit, t),
    detail: t(`checkups.status.${visit.status}`, { date }),
    alert: visit.status === 'overdue',
    target: '/checkups',
  };
}
