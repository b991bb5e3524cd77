import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { startOfDay } from '@/data/time/dates';

/** A photo from before the day of the birth shows no age. */
export function hasAge(baby: Pick<Baby, 'birthDate' | 'pregnancy'>, at: Date): boolean {
  return !isExpecting(baby.pregnancy) && at >= startOfDay(baby.birthDate);
}
