import type { Database } from '@/platform/database/database-types';

import { listBabies, updateBabyPregnancy } from '../records/babies';

/** The names that each voter likes, in the order liked, by the voter's account. */
export type NameVotes = Record<string, string[]>;

/** Who votes on a device where nobody is signed in. */
export const LOCAL_VOTER = 'local';

/** Case makes no other name, but an accent does. */
export function isSameVote(a: string, b: string): boolean {
  return a.trim().toLowerCase() === b.trim().toLowerCase();
}

/** Gives this user the votes from before they signed in: as two voters, one person would match with themselves. */
export function signedBy(votes: NameVotes = {}, userId: string): NameVotes {
  const { [LOCAL_VOTER]: local, ...signed } = votes;
  if (!local) return votes;
  const since = (signed[userId] ?? []).filter((name) => !local.some((other) => isSameVote(name, other)));
  return { ...signed, [userId]: [...local, ...since] };
}

/** For the profiles that are about to join this user's family. */
export async function signLocalVotes(db: Database, userId: string): Promise<void> {
  for (const { id, familyId, pregnancy, birthDate } of await listBabies(db)) {
    if (familyId !== null || !pregnancy?.nameVotes?.[LOCAL_VOTER]) continue;
    const nameVotes = signedBy(pregnancy.nameVotes, userId);
    await updateBabyPregnancy(db, id, { ...pregnancy, nameVotes }, birthDate);
  }
}
