import type { Database } from '@/platform/database/database-types';

import { readPreference, writePreference } from '../diary/preferences';
import { listBabies } from '../records/babies';
import type { SyncedRows } from '../records/synced-rows';
import { DAY, MINUTE } from '../time/dates';
import { parsePregnancy } from './parse-pregnancy';
import { isClosed } from './pregnancy-calendar';

/** What was deleted so soon after it was made was a slip, taken back by Undo. */
const SLIP = MINUTE;
const QUIET_TIME = 7 * DAY;

/** The time of a loss whose profile isn't on this device any more. It tells nothing else. */
const KEPT = 'diary.lastLoss';

type BabyRow = Pick<SyncedRows['babies'], 'pregnancy' | 'created_at' | 'deleted_at'>;

/**
 * When a pregnancy was last closed, or any profile deleted, on any of the family's phones; none once Undo has brought
 * it back. A child may have died: nobody is asked why its diary goes. It is worked out from the profiles, so that
 * nobody has to be told, and a restart forgets nothing; only where they have left the device, it was noted before.
 */
export async function lastLoss(db: Database): Promise<Date | null> {
  const rows = await db.all<BabyRow>(
    `SELECT pregnancy, created_at, deleted_at FROM babies
     WHERE pregnancy IS NOT NULL OR deleted_at IS NOT NULL`,
  );
  const kept = Date.parse(await readPreference(KEPT, '')) || null;
  const losses = [...rows.map(lossOf), kept].filter((time) => time !== null);
  return losses.length > 0 ? new Date(Math.max(...losses)) : null;
}

/**
 * Before the family's profiles leave the device: who has lost the one they had isn't met with a smile afterwards. Who has a
 * child here, and a loss long ago, is greeted like everybody.
 */
export async function keepLastLoss(db: Database): Promise<void> {
  const loss = await lastLoss(db);
  const hasDiary = (await listBabies(db)).some(({ pregnancy }) => !isClosed(pregnancy));
  const isOver = !loss || (hasDiary && new Date() >= quietUntil(loss));
  await writePreference(KEPT, isOver ? '' : loss.toISOString());
}

/** For one whose profile never comes to this device. */
export async function keepLoss(loss: Date): Promise<void> {
  if (loss.toISOString() > (await readPreference(KEPT, ''))) await writePreference(KEPT, loss.toISOString());
}

function lossOf({ pregnancy, created_at, deleted_at }: BabyRow): number | null {
  if (deleted_at) {
    const deletedAt = Date.parse(deleted_at);
    return deletedAt - Date.parse(created_at) > SLIP ? deletedAt : null;
  }
  const record = parsePregnancy(pregnancy);
  return record?.closedAt && isClosed(record) ? Date.parse(record.closedAt) : null;
}

/** Until then the app celebrates nothing, whoever else there is to celebrate. */
export function quietUntil(loss: Date): Date {
  return new Date(loss.getTime() + QUIET_TIME);
}
