import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { ageParts } from '@/data/time/dates';

/** Whole calendar months, not corrected; none for a baby who isn't born yet. */
export function monthsOld({ birthDate, pregnancy }: Baby, now: Date): number | null {
  if (isExpecting(pregnancy) || birthDate > now) return null;
  return ageParts(birthDate, now).months;
}
