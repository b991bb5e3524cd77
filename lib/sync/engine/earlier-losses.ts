import { keepLoss, quietUntil } from '@/data/pregnancy/last-loss';
import { parsePregnancy } from '@/data/pregnancy/parse-pregnancy';
import { isClosed } from '@/data/pregnancy/pregnancy-calendar';

import type { ServerRow } from '../client/server-schema';
import { ask, membershipsOf, type Run } from './run';
import { readNote, storeNote } from './sync-state';
import { BABIES, received } from './tables';

/**
 * Leaves out the pregnancies that were closed before this user came into the family, unless they have brought them along:
 * whoever is invited needn't learn of them. One that this phone has already it goes on following. Without its profile,
 * nothing that was logged for it is stored either.
 */
export async function withoutEarlierLosses(run: Run, rows: ServerRow[]): Promise<ServerRow[]> {
  const before = await readNote(run.db, 'leftOut');
  const leftOut = new Set(before?.split(' '));
  const shown: ServerRow[] = [];
  for (const row of rows) {
    const closedAt = await earlierLoss(run, row);
    // Once it is wiped, nothing tells that it was closed: its deletion would look like a loss of today.
    const isOut = closedAt ? !(await isHere(run, row)) : leftOut.has(row.id) && Boolean(row.deleted_at);
    if (isOut) {
      leftOut.add(row.id);
      // Who joins right afterwards may be the father.
      if (closedAt && new Date() < quietUntil(closedAt)) await keepLoss(closedAt);
      continue;
    }
    shown.push(row);
    // It goes on after all, by Undo or by a birth, and what was logged for it lies before the cursors. As for who has just
    // joined, the next run pulls all anew.
    if (leftOut.delete(row.id)) await storeNote(run.db, 'memberships', null);
  }
  const after = [...leftOut].join(' ') || null;
  if (after !== before) await storeNote(run.db, 'leftOut', after);
  return shown;
}

async function isHere(run: Run, { id }: ServerRow): Promise<boolean> {
  return (await run.db.first('SELECT 1 FROM babies WHERE id = ?', id)) !== null;
}

/** When it was closed; none for whatever concerns this user. */
async function earlierLoss(run: Run, row: ServerRow): Promise<Date | null> {
  const record = parsePregnancy(String(received(BABIES, row, 'pregnancy')));
  if (!record?.closedAt || !isClosed(record)) return null;
  const closedAt = new Date(record.closedAt);
  if (record.broughtBy) return record.broughtBy === run.userId ? null : closedAt;
  const membership = (await membershipsOf(run)).find(({ familyId }) => familyId === row.family_id);
  const wasThere = membership && membership.joinedAt <= closedAt;
  // What an earlier version of the app has moved into a family is unsigned, and was its founder's.
  return wasThere || (await hasFounded(run, String(row.family_id))) ? null : closedAt;
}

async function hasFounded(run: Run, familyId: string): Promise<boolean> {
  const families = await ask(run, run.client.from('families').select('created_by').eq('id', familyId));
  return families[0]?.created_by === run.userId;
}
