import { mergeNotes } from '@/data/records/merge-notes';

import type { LocalRow } from './tables';

type Fields = Record<string, unknown>;

/** What the note holds after both. Nothing is said where that is too much. */
export function mergeDayNotes(known: readonly Fields[], ours: LocalRow, theirs: LocalRow): Partial<LocalRow> {
  const text = mergeNotes(known.map(textOf), textOf(ours), textOf(theirs));
  if (text === undefined) return {};
  return { text, deleted_at: text ? null : (ours.deleted_at ?? theirs.deleted_at) };
}

/** A deleted note is an empty one. */
const textOf = ({ text }: Fields) => String(text ?? '');
