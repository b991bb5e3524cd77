/*
 * Ties the export together as one task: read the entries up to now, turn them into text, name the
 * file and share it. The task goes through `run`, which drops a second press while the first is at
 * work and tells a failure in a toast without its reason.
 */
import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { useSync } from '@/sync/sync-context';

import { entriesCsvInSlices } from './entries-csv';
import { listExportedEntries } from './exported-entries';
import { fileNameDay, fileNamePart } from './file-name';
import { shareCsv } from './share-csv';
import { usePreparing } from './use-preparing';

/** Shares the baby's whole diary, which is read only then: three years of it take seconds. */
export function useExportCsv(baby: Baby): { exportCsv(): Promise<void>; busy: boolean } {
  const { t } = useTranslation();
  const { db } = useData();
  const { formatters } = useSettings();
  const { authorName } = useSync();
  const { busy, run } = usePreparing({ withReason: false });

  async function share() {
    // One `now` serves the query, the text and the file name, so they agree even if midnight
    // passes meanwhile.
    const now = Date.now();
    const entries = await listExportedEntries(db, baby.id, now);
    const text = await entriesCsvInSlices(entries, t, formatters, now, authorName);
    await shareCsv(`${fileNamePart(baby.name)}-${fileNameDay(now)}.csv`, text);
  }

  return { exportCsv: () => run(share, 'csv'), busy };
}
