import { DAY, monthiversary } from '@/data/time/dates';
import type { TextKey } from '@/i18n/keys';

/** The age in whole months at which a photo is wanted. */
export type MonthlySlot = number;

/** A photo each month up to this month, then one each birthday up to this year. */
export const MONTHLY_MAX = 24;
const YEARLY_MAX = 18;
/** A slot opens so many days before its date. */
const LEAD_DAYS = 15;
export const MONTHLY_PHOTOS_MAX = 10;

const SLOTS: readonly MonthlySlot[] = Array.from({ length: 12 * YEARLY_MAX }, (_, index) => index + 1).filter(
  (months) => months <= MONTHLY_MAX || isBirthdaySlot(months),
);

type SlotPrefix = 'month' | 'addCurrent' | 'entryTitle' | 'saved' | 'missing';

/** The first two birthdays count as months. */
export function isBirthdaySlot(slot: MonthlySlot): boolean {
  return slot > MONTHLY_MAX && slot % 12 === 0;
}

export function monthBirthday(birth: Date, slot: MonthlySlot): Date {
  const date = monthiversary(birth, slot);
  date.setHours(12);
  return date;
}

/** Those that are open, from the first on. */
export function monthlySlots(birth: Date, now: Date = new Date()): MonthlySlot[] {
  return SLOTS.filter((slot) => isOpen(birth, slot, now));
}

export function upcomingSlots(birth: Date, count: number, now: Date = new Date()): MonthlySlot[] {
  return SLOTS.filter((slot) => !isOpen(birth, slot, now)).slice(0, count);
}

/** The one to be filled now. The last of the months has its month like the others, not the year until the next slot. */
export function currentSlot(birth: Date, now: Date = new Date()): MonthlySlot | null {
  const last = monthlySlots(birth, now).at(-1) ?? null;
  return last === MONTHLY_MAX && isOpen(birth, MONTHLY_MAX + 1, now) ? null : last;
}

/** What to hand to `t`: the text in months or in years, and its count. */
export function slotText(prefix: SlotPrefix, slot: MonthlySlot): [key: TextKey, values: { count: number }] {
  return isBirthdaySlot(slot)
    ? [`monthly.${prefix}Year`, { count: slot / 12 }]
    : [`monthly.${prefix}`, { count: slot }];
}

/** A photo that is added late is dated on its month-day, unless it is `takenNow`. */
export function monthlyPhotoDate(
  birth: Date,
  slot: MonthlySlot,
  takenNow: boolean,
  now: Date = new Date(),
): Date {
  return takenNow ? now : new Date(Math.min(now.getTime(), monthBirthday(birth, slot).getTime()));
}

function isOpen(birth: Date, months: number, now: Date): boolean {
  return monthBirthday(birth, months).getTime() - LEAD_DAYS * DAY <= now.getTime();
}
