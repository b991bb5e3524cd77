/*
 * Turns a child's records into the short values that the tiles of the child's tab show, for
 * growth, the medical card, the next health item and the monthly photos. The functions keep no
 * state and take the current time as an argument, so a caller can use one moment for all of them.
 * The two for the monthly photos both walk the slots of monthlySlots, which keeps the count in the
 * subtitle in step with the covers in the strip.
 */
import type { Entry } from '@/data/entry/entry';
import type { Baby, MedicalRecord } from '@/data/records/baby';
import type { SeriesItem } from '@/data/records/photo-series';
import { buildSchedule, type ScheduleItem, scheduleReminders } from '@/health/calendar/schedule';
import { percentileLabel } from '@/health/growth/growth-percentile';
import { formatMeasure, growthPoints } from '@/health/growth/growth-points';
import { CARD_FIELDS } from '@/health/medical-card/card-fields';
import type { Translate } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { currentSlot, monthlySlots, slotText } from '@/photos/monthly/monthly-slots';
import type { Country } from '@/settings/countries';
import type { UnitConverters } from '@/settings/units';

/** Notes are no part of a complete card. */
const COUNTED_FIELDS = CARD_FIELDS.filter((field) => field !== 'notes');
/**
 * Applies to the filled fields without the notes: 5 still gives 'mosaic.medicalStarted', 6 gives
 * 'mosaic.medicalAlmost'.
 */
const ALMOST_FULL = 6;

/** The latest weight and the latest length, each with its percentile; as far as there are any. */
export function growthParts(
  baby: Baby,
  entries: readonly Entry<'growth'>[],
  units: Pick<UnitConverters, 'weight' | 'length'>,
): string[] {
  return (['weight', 'length'] as const).flatMap((measure) => {
    // Relies on growthPoints giving the points in order of time, the newest last.
    const latest = growthPoints(baby, entries, measure).at(-1);
    // An empty array makes flatMap drop the measure, so a baby with lengths but no weights gets a
    // single part, and one with neither gets [].
    if (!latest) return [];
    const value = formatMeasure(measure, latest.stored, units);
    return latest.percentile === null ? value : `${value} · ${percentileLabel(latest.percentile)}`;
  });
}

export function medicalStatus(record: MedicalRecord): TextKey {
  // A field that is missing and one that holds only blanks both count as empty.
  const filled = COUNTED_FIELDS.filter((field) => record[field]?.trim()).length;
  if (filled === 0) return 'mosaic.medicalEmpty';
  // Has to come before the threshold, or a full card would never be told from one in progress.
  if (filled === COUNTED_FIELDS.length) return 'mosaic.medicalFull';
  return filled >= ALMOST_FULL ? 'mosaic.medicalAlmost' : 'mosaic.medicalStarted';
}

/** What is pending, or else what comes later. */
export function nextHealthItem(
  birth: Date,
  entries: readonly Entry[],
  now: number,
  country: Country,
): ScheduleItem | undefined {
  const schedule = buildSchedule(birth, entries, now, country);
  // Reminders win; without one the first item in schedule order with the status 'later' is taken,
  // and without that the result is undefined.
  return scheduleReminders(schedule, entries, now)[0] ?? schedule.find(({ status }) => status === 'later');
}

export function monthlySubtitle(birth: Date, months: readonly SeriesItem[], now: Date, t: Translate): string {
  // A month with count 0 and coming 1 is already filled, so nobody is asked again for a photo that
  // is on its way.
  const filled = new Set(months.filter(({ count, coming }) => count + coming > 0).map(({ n }) => n));
  if (filled.size === 0) return t('mosaic.albumEmpty');
  const current = currentSlot(birth, now);
  // The comparison is with null, so a slot with the number 0 would still be noticed as missing.
  if (current !== null && !filled.has(current)) return t(...slotText('missing', current));
  const open = monthlySlots(birth, now);
  // Only open slots are counted as done: with 1, 2 and 9 filled and 1, 2 and 3 open, the text says
  // 2 of 3, and done never exceeds total.
  return t('mosaic.monthsDone', { done: open.filter((slot) => filled.has(slot)).length, total: open.length });
}

/** The file of each open slot's cover, or none. */
export function monthPhotos(birth: Date, months: readonly SeriesItem[], now: Date): (string | null)[] {
  return monthlySlots(birth, now).map((slot) => months.find(({ n }) => n === slot)?.cover ?? null);
}
