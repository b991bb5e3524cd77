import type { Entry } from '@/data/entry/entry';
import { DAY } from '@/data/time/dates';
import type { UnitConverters } from '@/settings/units';

const DAYS_BEFORE = 45;
const DAYS_AFTER = 3;

/** The weight and the length around the time of a photo; empty without either. `entries` are the newest first. */
export function growthText(
  entries: readonly Entry<'growth'>[],
  at: Date,
  { formatWeight, formatLength }: Pick<UnitConverters['formatters'], 'formatWeight' | 'formatLength'>,
): string {
  const near = entries.filter(({ startedAt }) => {
    const later = startedAt.getTime() - at.getTime();
    return later >= -DAYS_BEFORE * DAY && later <= DAYS_AFTER * DAY;
  });
  const weight = near.find(({ data }) => data.weightG)?.data.weightG;
  const length = near.find(({ data }) => data.lengthMm)?.data.lengthMm;
  return [weight && formatWeight(weight), length && formatLength(length)].filter(Boolean).join(' · ');
}
