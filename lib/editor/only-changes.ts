import { sameValue } from '@/data/values/same-value';
import { withChanges } from '@/data/values/with-changes';

import type { EntryRecord, OpenedEntry } from './save-entry';

/** The entry as it was opened, with what was changed in its form: see `withChanges`. */
export function onlyChanges(
  opened: OpenedEntry,
  untouched: EntryRecord,
  form: EntryRecord,
  now: number,
): EntryRecord {
  return Object.assign({}, form, {
    endedAt: endOf(opened, untouched, form, now),
    data: withChanges(opened.data, untouched.data, form.data),
  });
}

/** Whoever moves only the start moves all of it, unless it would end ahead then. */
function endOf(opened: OpenedEntry, untouched: EntryRecord, form: EntryRecord, now: number): Date | null {
  if (sameValue([untouched.startedAt, untouched.endedAt], [form.startedAt, form.endedAt])) {
    return opened.endedAt;
  }
  const length = lengthOf(opened);
  if (length === null || lengthOf(untouched) !== lengthOf(form)) return form.endedAt;
  const moved = form.startedAt.getTime() + length;
  return moved <= now ? new Date(moved) : form.endedAt;
}

function lengthOf({ startedAt, endedAt }: Pick<EntryRecord, 'startedAt' | 'endedAt'>): number | null {
  return endedAt && endedAt.getTime() - startedAt.getTime();
}
