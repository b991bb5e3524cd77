import type { Baby } from '@/data/baby';
import { startOfDay } from '@/data/dates';
import { isExpecting } from '@/data/pregnancy-calendar';

/** A photo from before the day of the birth shows no age. */
export function hasAge(baby: Pick<Baby, 'birthDate' | 'pregnancy'>, at: Date): boolean {
  return !isExpecting(baby.pregnancy) && at >= startOfDay(baby.birthDate);
}
