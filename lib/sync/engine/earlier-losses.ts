import { keepLoss, quietUntil } from '@/data/pregnancy/last-loss';
import { parsePregnancy } from '@/data/pregnancy/parse-pregnancy';
import { isClosed } from '@/data/pregnancy/pregnancy-calendar';

import type { ServerRow } from '../client/server-schema';
import { ask, membershipsOf, type Run } from './run';
import { BABIES, received } from './tables';

/**
 * Leaves out the pregnancies that were closed before this user came into the family, unless they have brought them along:
 * whoever is invited needn't learn of them. One that this phone has already it goes on following. Without its profile,
 * nothing that was logged for it is stored either.
 */
export async function withoutEarlierLosses(run: Run, rows: ServerRow[]): Promise<ServerRow[]> {
  const shown: ServerRow[] = [];
  for (const row of rows) {
    const closedAt = await earlierLoss(run, row);
    if (!closedAt || (await run.db.first('SELECT 1 FROM babies WHERE id = ?', row.id))) shown.push(row);
    // Who joins right afterwards may be the father.
    else if (new Date() < quietUntil(closedAt)) await keepLoss(closedAt);
  }
  return shown;
}

/** When it was closed; none for whatever concerns this user. */
async function earlierLoss(run: Run, row: ServerRow): Promise<Date | null> {
  const record = parsePregnancy(String(received(BABIES, row, 'pregnancy')));
  if (!record?.closedAt || !isClosed(record)) return null;
  const closedAt = new Date(record.closedAt);
  if (record.broughtBy) return record.broughtBy === run.userId ? null : closedAt;
  const membership = (await membershipsOf(run)).find(({ familyId }) => familyId === row.family_id);
  const wasThere = membership && new Date(membership.joinedAt) <= closedAt;
  // What an earlier version of the app has moved into a family is unsigned, and was its founder's.
  return wasThere || (await hasFounded(run, String(row.family_id))) ? null : closedAt;
}

async function hasFounded(run: Run, familyId: string): Promise<boolean> {
  const families = await ask(run, run.client.from('families').select('created_by').eq('id', familyId));
  return families[0]?.created_by === run.userId;
}
