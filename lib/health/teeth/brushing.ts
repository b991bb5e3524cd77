import type { Entry } from '@/data/entry/entry';
import { addDays, startOfDay } from '@/data/time/dates';

/** From this hour a brushing is that of the night. */
const NIGHT_FROM_HOUR = 15;
/** From this hour a night without one is worth a reminder. */
export const NIGHT_REMINDER_HOUR = 19;

const LATE_MORNING_HOUR = 8;
export const WEEK_DAYS = 7;

export const BRUSH_SLOTS = ['morning', 'night'] as const;

export type BrushSlot = (typeof BRUSH_SLOTS)[number];

export function brushSlot(date: Date): BrushSlot {
  return date.getHours() < NIGHT_FROM_HOUR ? 'morning' : 'night';
}

function isBrushing(entry: Entry): boolean {
  return entry.kind === 'routine' && entry.data.routine === 'teeth';
}

/** The first brushing of each half of the day. */
export function brushingsOfDay(entries: readonly Entry[], dayStart: Date): Partial<Record<BrushSlot, Entry>> {
  const dayEnd = addDays(dayStart, 1);
  const slots: Partial<Record<BrushSlot, Entry>> = {};
  for (const entry of entries) {
    if (!isBrushing(entry) || entry.startedAt < dayStart || entry.startedAt >= dayEnd) continue;
    const slot = brushSlot(entry.startedAt);
    const first = slots[slot];
    if (!first || entry.startedAt < first.startedAt) slots[slot] = entry;
  }
  return slots;
}

/** Now; a morning that is ticked off later in the day was at eight. */
export function brushingTime(slot: BrushSlot, now: Date): Date {
  if (slot === 'night' || brushSlot(now) === 'morning') return now;
  return new Date(now.getFullYear(), now.getMonth(), now.getDate(), LATE_MORNING_HOUR);
}

/** The starts of the last seven days, today's last. */
export function weekUpTo(now: Date): Date[] {
  return Array.from({ length: WEEK_DAYS }, (_, index) => addDays(startOfDay(now), index + 1 - WEEK_DAYS));
}

/** When the first tooth came, if one was logged. */
export function firstToothDate(entries: readonly Entry[]): Date | null {
  const teeth = entries.filter((entry) => entry.kind === 'firsts' && entry.data.tooth);
  return teeth.reduce<Date | null>(
    (first, { startedAt }) => (first && first < startedAt ? first : startedAt),
    null,
  );
}
