import { wipeLogged } from '@/data/records/babies';

import { removePhotoFiles } from './local-photos';
import { type Run, writableFamilies } from './run';
import { ENTRIES, idsOf, type LocalRow } from './tables';
import { IS_WIPED, isWiped, WIPED_VALUES } from './wiped-rows';

/**
 * While one phone deletes a profile for good, another may still log for it. No screen shows that any more, so that it goes
 * the same way, from every phone and from the server. What was deleted together with a profile stays: that one may only
 * look wiped, and be waiting for its Undo.
 */
export async function wipeLeftovers(run: Run): Promise<void> {
  if (!run.changed) return;
  const find = (table: string, left: string) =>
    run.db.all<LocalRow & { family_id: string }>(
      `SELECT babies.family_id, ${table}.* FROM babies CROSS JOIN ${table} ON baby_id = babies.id
       WHERE ${IS_WIPED} AND ${table}.deleted_at IS NOT babies.deleted_at AND (${table}.deleted_at IS NULL OR ${left})`,
      ...WIPED_VALUES,
    );
  const entries = await find('entries', "entries.note IS NOT NULL OR entries.data <> '{}'");
  const profiles = new Set(entries.map((entry) => entry.baby_id));
  const left = [
    ...entries.filter((entry) => !isWiped(ENTRIES, entry, profiles)),
    ...(await find('day_notes', "day_notes.text <> ''")),
  ];
  if (left.length === 0) return;
  const writable = await writableFamilies(run);
  const ours = left.filter(({ family_id }) => writable.includes(family_id));
  await removePhotoFiles(await wipeLogged(run.db, idsOf(ours)));
}
