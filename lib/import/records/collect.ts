import { uuidFromKey } from '@/data/records/uuid-from-key';
import type { Work } from '@/platform/runtime/in-slices';

import type { Content } from './contents';
import { emptyResult, type ImportResult } from './import-result';
import { isStorable } from './times';

/** What records are counted under that have no readable date, or no word for their type. */
const UNKNOWN = '?';

/** What the records of every app have. */
export interface Row {
  /** The file's own word. */
  type: string;
  /** None when it can't be read. */
  start: Date | null;
  end?: Date | null;
  note: string;
}

/** How one type of record becomes an entry. Its label is part of most ids, which are stored: it must never change. */
export interface Rule<R> {
  label: string;
  /** Whether the record's end counts. */
  timed: boolean;
  /** None when a value that the entry needs is missing. */
  read(row: R): Content | null;
}

export interface Format<R> {
  ruleFor(row: R): Rule<R> | undefined;
  /** What the id is made of. It is the same in every export, so that no record is imported twice. */
  idKey(row: R, label: string): string;
  /** Whether the preview tells of a record whose rule makes nothing of it. */
  unusable: 'skipped' | 'dropped';
}

export function timed<R>(label: string, read: Rule<R>['read']): Rule<R> {
  return { label, timed: true, read };
}

export function instant<R>(label: string, read: Rule<R>['read']): Rule<R> {
  return { label, timed: false, read };
}

/** A table that is looked up by a file's words, one of which may be "constructor". */
export function byWord<Value>(table: Record<string, Value>): ReadonlyMap<string, Value> {
  return new Map(Object.entries(table));
}

/** Makes the entries of one baby. `rowOf` reads a record, and gives none for one that doesn't count at all. */
export function* collect<Raw, R extends Row>(
  records: Iterable<Raw>,
  rowOf: (record: Raw) => R | null,
  format: Format<R>,
  result: ImportResult = emptyResult(),
): Work<ImportResult> {
  for (const record of records) {
    const row = rowOf(record);
    if (row) take(row, format, result);
    yield;
  }
  return result;
}

export function skip(result: ImportResult, type: string = UNKNOWN, records = 1): void {
  count(result.skipped, type || UNKNOWN, records);
}

/** The groups keep the order of their first items. */
export function* grouped<Item>(
  items: Iterable<Item>,
  keyOf: (item: Item) => string,
): Work<Map<string, Item[]>> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (!groups.get(key)?.push(item)) groups.set(key, [item]);
    yield;
  }
  return groups;
}

function take<R extends Row>(row: R, format: Format<R>, result: ImportResult): void {
  if (!row.start) return skip(result);
  const rule = format.ruleFor(row);
  const content = rule?.read(row);
  if (!rule || !content) {
    if (!rule || format.unusable === 'skipped') skip(result, row.type);
    return;
  }

  const { entry, start: startedAt = row.start, seconds = 0, note = row.note } = content;
  const stated = rule.timed && row.end && row.end > startedAt ? row.end : null;
  const endedAt = stated ?? new Date(startedAt.getTime() + seconds * 1000);
  if (!isStorable(startedAt) || !isStorable(endedAt)) return skip(result);
  // One without an end would split the time awake, and keep its place when a later file knows how long it was.
  if (entry.kind === 'sleep' && endedAt <= startedAt) return skip(result, row.type);

  const id = uuidFromKey(format.idKey(row, rule.label));
  result.entries.push({ ...entry, id, startedAt, endedAt, note: note.trim() || null });
  count(result.counts, rule.label, 1);
  if (!result.from || startedAt.getTime() < result.from.getTime()) result.from = startedAt;
  if (!result.to || startedAt.getTime() > result.to.getTime()) result.to = startedAt;
}

function count(counts: Map<string, number>, key: string, more: number): void {
  counts.set(key, (counts.get(key) ?? 0) + more);
}
