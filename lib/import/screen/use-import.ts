/*
 * Drives the two halves of an import for a screen: `pick` has a file chosen, read and handed to
 * `onRead`, and `run` gives entries their keys and writes them to the baby's diary. Both go
 * through one `press` and share the `busy` state. An abort signal that lives as long as the screen
 * stops the sliced work, but not a write that has begun.
 */
import { useEffect, useRef, useState } from 'react';

import { takeReachedAsKnown } from '@/celebrations/today/seen';
import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { type ImportedEntry, importEntries } from '@/data/records/entries';
import { useTranslation } from '@/i18n/i18n';
import { loadTable } from '@/i18n/tables';
import { keyedFor } from '@/import/for-baby';
import { NOT_RECOGNIZED, type ParsedFile, parseImportFile } from '@/import/parse-import-file';
import type { Lifetime } from '@/import/records/times';
import { pickFile, type PickedFile } from '@/platform/files/file-picker';
import { inSlices } from '@/platform/runtime/in-slices';
import { useToast } from '@/ui/frame/toast-context';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';

const FILE_TYPES = ['text/csv', 'text/comma-separated-values', 'text/plain', '*/*'];
/** The whole file is held in memory. */
const MOST_BYTES = 256 * 2 ** 20;

type Outcome = { file?: ParsedFile; error?: 'import.notRecognized' | 'import.readError' };

/** Picks and reads a file, and writes its entries. Closing the screen stops whatever hasn't reached the diary. */
export function useImport(birthDate: Date, onRead: (file: ParsedFile) => void) {
  const { t } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const { press, close } = useSaveAndClose();
  const [outcome, setOutcome] = useState<Outcome>({});
  const [busy, setBusy] = useState<'import.reading' | 'import.importing' | null>(null);
  // Kept in a ref so that a task still running after the screen has gone can see the abort.
  const open = useRef<AbortSignal>(undefined);

  useEffect(() => {
    const screen = new AbortController();
    open.current = screen.signal;
    return () => screen.abort();
  }, []);

  async function pick() {
    // Drops the last error but keeps the last file, so closing the picker without a choice leaves
    // that file in place.
    setOutcome(({ file }) => ({ file }));
    const picked = await pickFile(FILE_TYPES, MOST_BYTES);
    if (!picked) return;
    setBusy('import.reading');
    const life = { from: birthDate, to: new Date() };
    const read = await readFile(picked, life, open.current);
    // Replaces the whole outcome: after a failed reading the earlier file is gone too.
    setOutcome(read);
    if (read.file) onRead(read.file);
  }

  async function run(baby: Baby, entries: readonly ImportedEntry[]) {
    setBusy('import.importing');
    // Any failure here, not just an abort, ends as 'stopped'. That message holds because nothing
    // has been written yet.
    const keyed = await inSlices(keyedFor(baby, entries), open.current).catch(() => null);
    if (!keyed) return showToast(t('import.stopped'));
    // Comes after the keys are made, so a stopped run never gets here.
    await takeReachedAsKnown(baby.id);
    const count = await write((db) => importEntries(db, baby.id, keyed));
    // What wasn't added counts as already there: 5 entries of which 2 were written give 2 and 3.
    showToast(t('import.done', { count, existing: entries.length - count }));
    // The write goes on when the screen is left meanwhile, and then there is nothing to close.
    if (!open.current?.aborted) close();
  }

  // Clears `busy` however the task ends, also after an early return.
  const alone = (task: () => Promise<void>) => void press(() => task().finally(() => setBusy(null)));
  return {
    ...outcome,
    busy,
    pick: () => alone(pick),
    run: (baby: Baby, entries: readonly ImportedEntry[]) => alone(() => run(baby, entries)),
  };
}

async function readFile(
  picked: PickedFile,
  life: Lifetime,
  signal: AbortSignal | undefined,
): Promise<Outcome> {
  try {
    const bytes = await picked.bytes();
    // Other apps name their milestones in English, whatever the language of ours.
    const titles: Record<string, string> = (await loadTable('en')).milestones.items;
    // Awaited inside the `try`, so that an abort or an error in the midst of parsing becomes an
    // outcome too.
    return {
      file: await inSlices(
        parseImportFile(bytes, { milestoneTitle: (key) => titles[key] ?? key, life }),
        signal,
      ),
    };
  } catch (error) {
    // Told apart by the message alone, so the parser has to throw exactly this text.
    const unknown = error instanceof Error && error.message === NOT_RECOGNIZED;
    return { error: unknown ? 'import.notRecognized' : 'import.readError' };
  }
}
