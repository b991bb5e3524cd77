import type { Baby } from '@/data/baby';
import { ageParts } from '@/data/dates';
import { isExpecting } from '@/data/pregnancy-calendar';

/** Whole calendar months, not corrected; none for a baby who isn't born yet. */
export function monthsOld(baby: Baby | null, now: Date): number | null {
  if (!baby || isExpecting(baby.pregnancy) || baby.birthDate > now) return null;
  return ageParts(baby.birthDate, now).months;
}
