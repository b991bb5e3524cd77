import { LONGEST_TEXT } from '../values/longest-text';

/**
 * Puts together a free text that two people have changed apart from each other: lines that one has only added stay beside
 * what the other has made of the rest, and theirs stand first. Undefined if both have changed the same lines.
 */
export function mergeNotes(before: string, ours: string, theirs: string): string | undefined {
  if (ours === before) return theirs;
  if (theirs === before) return ours;
  // One side may have the other's lines already.
  if (placeOf(before, ours) >= 0 && placeOf(ours, theirs) >= 0) return theirs;
  if (placeOf(before, theirs) >= 0 && placeOf(theirs, ours) >= 0) return ours;
  const merged = replaceLines(ours, before, theirs) ?? replaceLines(theirs, before, ours);
  return merged !== undefined && merged.length <= LONGEST_TEXT ? merged : undefined;
}

/** Where these whole lines begin in the text, or -1. No lines are at its beginning. */
function placeOf(lines: string, text: string): number {
  return lines ? `\n${text}\n`.indexOf(`\n${lines}\n`) : 0;
}

function replaceLines(text: string, lines: string, by: string): string | undefined {
  const start = placeOf(lines, text);
  if (start < 0) return undefined;
  const above = text.slice(0, Math.max(0, start - 1));
  const below = lines ? text.slice(start + lines.length + 1) : text;
  return [above, by, below].filter(Boolean).join('\n').trim();
}
