import { mergeNotes } from '@/data/records/merge-notes';

import type { LocalRow } from './tables';

type Fields = Record<string, unknown>;

/** What the note holds after both. Nothing is said where both have changed the same lines. */
export function mergeDayNotes(known: readonly Fields[], ours: LocalRow, theirs: LocalRow): Partial<LocalRow> {
  const text = mergeTexts(known.map(textOf), textOf(ours), textOf(theirs));
  if (text === undefined) return {};
  return { text, deleted_at: text ? null : (ours.deleted_at ?? theirs.deleted_at) };
}

function mergeTexts(known: readonly string[], ours: string, theirs: string): string | undefined {
  if (known.includes(theirs)) return ours;
  // They have mostly begun from the last that they can have seen.
  for (const before of known.toReversed()) {
    const merged = mergeNotes(before, ours, theirs);
    if (merged !== undefined) return merged;
  }
  return undefined;
}

/** A deleted note is an empty one. */
const textOf = ({ text }: Fields) => String(text ?? '');
