import type { Baby, PregnancyRecord } from '../records/baby';
import { uuidFromKey } from '../records/uuid-from-key';

/** Of the second and the third baby: the first has the pregnancy's own profile. */
export function siblingId(pregnancyId: string, n: number): string {
  return uuidFromKey(`sibling:${pregnancyId}:${n}`);
}

/** The pregnancy that a baby comes from. Siblings have no record of their own. */
export function pregnancyOf(babyId: string, babies: readonly Baby[]): PregnancyRecord | null {
  const isOf = ({ id }: Baby) => id === babyId || [2, 3].some((n) => siblingId(id, n) === babyId);
  return babies.find((baby) => baby.pregnancy && isOf(baby))?.pregnancy ?? null;
}
