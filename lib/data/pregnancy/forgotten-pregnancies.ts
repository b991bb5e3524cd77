import { readAtStart, writePreference } from '../diary/preferences';
import type { Baby } from '../records/baby';
import { sameValue } from '../values/same-value';
import { isClosed, isExpecting } from './pregnancy-calendar';

interface Loss {
  id: string;
  closedAt: string;
}

/** The family's losses that this device has heard of: their profiles may be wiped since, or gone with a sign-out. */
const HEARD = 'diary.familyLosses';

/**
 * The ids of the pregnancies that are only on this device, and were begun before the family has lost one. It may be the same,
 * of which each parent had a diary: nobody is shown its weeks who hasn't asked for them.
 */
export async function forgottenPregnancies(profiles: readonly Baby[]): Promise<string[]> {
  const own = profiles.filter(({ familyId, pregnancy }) => familyId === null && isExpecting(pregnancy));
  // Most phones have none, and read nothing more.
  if (own.length === 0) return [];

  const heard = await readAtStart<Loss[]>(HEARD, []);
  const losses = profiles.flatMap(({ id, familyId, pregnancy }) =>
    familyId !== null && pregnancy?.closedAt && isClosed(pregnancy)
      ? { id, closedAt: pregnancy.closedAt }
      : [],
  );
  // Where its profile is here, that tells whether Undo has brought it back.
  losses.push(...heard.filter((loss) => !profiles.some(({ id }) => id === loss.id)));
  if (!sameValue(losses, heard)) void writePreference(HEARD, losses);
  const last = Math.max(...losses.map(({ closedAt }) => Date.parse(closedAt)));
  return own.filter(({ createdAt }) => createdAt.getTime() < last).map(({ id }) => id);
}
