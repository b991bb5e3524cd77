import type { PregnancyRecord } from '@/data/records/baby';

/** Each once. Expecting more than one baby counts without being ticked. */
export function risksOf({ risks = [], babies }: PregnancyRecord): string[] {
  return [...new Set(babies ? [...risks, 'multiple'] : risks)];
}
