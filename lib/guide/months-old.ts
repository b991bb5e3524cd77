import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { ageParts } from '@/data/time/dates';

/** Whole calendar months, not corrected; none for a baby who isn't born yet. */
export function monthsOld(baby: Baby | null, now: Date): number | null {
  if (!baby || isExpecting(baby.pregnancy) || baby.birthDate > now) return null;
  return ageParts(baby.birthDate, now).months;
}
