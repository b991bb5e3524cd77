import type { Database } from '@/platform/database/database-types';

import type { Baby, PregnancyRecord } from '../records/baby';
import { uuidFromKey } from '../records/uuid-from-key';

/** Of the second and the third baby: the first has the pregnancy's own profile. */
export function siblingId(pregnancyId: string, n: number): string {
  return uuidFromKey(`sibling:${pregnancyId}:${n}`);
}

function siblingIds(pregnancyId: string): string[] {
  return [2, 3].map((n) => siblingId(pregnancyId, n));
}

/** The others of the same birth, in their order. Who was the first may be deleted. */
export async function siblingsOf(db: Database, babyId: string): Promise<string[]> {
  const rows = await db.all<{ id: string }>('SELECT id FROM babies');
  const first = rows.find(({ id }) => siblingIds(id).includes(babyId))?.id ?? babyId;
  return [first, ...siblingIds(first)].filter((id) => id !== babyId);
}

/** The pregnancy that a baby comes from. Siblings have no record of their own. */
export function pregnancyOf(babyId: string, babies: readonly Baby[]): PregnancyRecord | null {
  const isOf = ({ id }: Baby) => id === babyId || siblingIds(id).includes(babyId);
  return babies.find((baby) => baby.pregnancy && isOf(baby))?.pregnancy ?? null;
}
