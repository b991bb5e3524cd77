import type { Entry } from '@/data/entry/entry';
import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { calendarDaysBetween, DAY, isSameDay, monthiversary } from '@/data/time/dates';
import { correctedBirthDate } from '@/food/baby-age';
import type { Language } from '@/i18n/tables-types';
import { type AppIcon, plainIcon } from '@/platform/app/app-icons';

import { CELEBRATED_DAYS, celebrationForMonth, YEARS_MAX } from '../past-celebrations';
import { pregnancyMoment } from '../pregnancy-moments';
import { isWithin, sleepRecord, sleptThrough } from './sleep-record';
import { isChristmasTime, specialDay } from './special-day';

/** How long a first step or a tooth is on the icon. */
export const NEWS = 3 * DAY;
const BIRTHDAY_WEEK = 7 * DAY;
/** Each of the streak's achievements, and the two days after it. */
const ICON_STREAKS = [7, 8, 9, 30, 31, 32, 100, 101, 102];
const COUNTDOWN_DAYS = 28;

export interface Celebration {
  /** Of this one occurrence. It is stored once the card was seen, so its form is fixed. */
  key: string;
  kind: 'month' | 'year' | 'days' | 'record' | 'achievement' | 'special' | 'pregnancy';
  value: string;
}

export interface Today {
  /** In the order in which they are offered. */
  celebrations: Celebration[];
  icon: AppIcon;
}

export interface BabyDay {
  birth: Date;
  gestationWeeks: number | null;
  /** Of a long diary these will do: the longest sleeps without a waking, and the sleeps and firsts of the last days. */
  entries: readonly Entry[];
  streak: number;
  now: Date;
  lang: Language;
  newAchievements: readonly string[];
  night: boolean;
}

export function today(day: BabyDay): Today {
  const { birth, gestationWeeks, entries, now, lang, newAchievements } = day;
  const term = correctedBirthDate(birth, gestationWeeks, now) ?? birth;
  const months = monthToday(birth, now);
  const monthDay = months === null ? null : celebrationForMonth(months);
  const days = daysOld(birth, now);
  const record = sleepRecord(entries, term, now);
  const special = specialDay(now, lang);
  const celebrations = [
    monthDay && celebration(monthDay.kind, monthDay.value),
    CELEBRATED_DAYS.includes(days) ? celebration('days', days) : null,
    record && celebration('record', record.hours, `record-${record.id}`),
    ...newAchievements.map(achievement),
    special && celebration('special', special, `special-${special}-${now.getFullYear()}`),
  ].filter((one) => one !== null);
  return { celebrations, icon: iconOf(day, term, celebrations) };
}

function iconOf(
  { birth, entries, streak, now, night }: BabyDay,
  term: Date,
  celebrations: Celebration[],
): AppIcon {
  const celebrates = (kind: Celebration['kind']) => celebrations.some((one) => one.kind === kind);
  const news = entries
    .filter((entry) => entry.kind === 'firsts')
    .filter(({ startedAt }) => isWithin(NEWS, startedAt, now));
  const birthdays = upTo(YEARS_MAX).map((years) => monthiversary(birth, 12 * years));

  if (birthdays.some((birthday) => isWithin(BIRTHDAY_WEEK, birthday, now))) return 'birthday';
  if (celebrates('month')) return 'month';
  if (sleptThrough(entries, term, now) || celebrates('record')) return 'night';
  if (news.some(({ data }) => data.key === 'steps')) return 'steps';
  if (news.some(({ data }) => data.tooth)) return 'tooth';
  if (ICON_STREAKS.includes(streak)) return 'streak';
  return isChristmasTime(now) ? 'christmas' : plainIcon(night);
}

export function pregnancyToday({
  pregnancy,
  now,
  newAchievements,
}: Pick<BabyDay, 'now' | 'newAchievements'> & { pregnancy: PregnancyRecord }): Today {
  const moment = pregnancyMoment(pregnancy, now);
  // With another due date a moment comes on another day, and is offered again.
  const ofMoment = moment && celebration('pregnancy', moment.id, `preg-${moment.id}-${pregnancy.dueDate}`);
  const celebrations = [...(ofMoment ? [ofMoment] : []), ...newAchievements.map(achievement)];

  const { daysLeft } = gestationalAge(dueDateOf(pregnancy), now);
  if (daysLeft <= COUNTDOWN_DAYS) return { celebrations, icon: 'countdown' };
  return { celebrations, icon: moment && moment.id !== 'countdown30' ? 'trimester' : 'belly' };
}

const daysOld = calendarDaysBetween;

/** How many months old the baby is, on a month-day up to the last birthday that is celebrated. */
function monthToday(birth: Date, now: Date): number | null {
  return upTo(12 * YEARS_MAX).find((months) => isSameDay(monthiversary(birth, months), now)) ?? null;
}

function celebration(
  kind: Celebration['kind'],
  value: string | number,
  key = `${kind}-${value}`,
): Celebration {
  return { key, kind, value: String(value) };
}

const achievement = (id: string) => celebration('achievement', id, `ach-${id}`);

const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
