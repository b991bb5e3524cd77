import { LONGEST_TEXT } from '../values/longest-text';

/**
 * Puts together a free text that two people have changed apart from each other, line by line: what one has added stays beside
 * what the other has, and what one has taken out goes. `theirs` may have begun from any of the texts before. Undefined if
 * all of it is more than a text may hold.
 */
export function mergeNotes(before: readonly string[], ours: string, theirs: string): string | undefined {
  if (before.includes(theirs)) return ours;
  const known = before.map(linesOf);
  const [our, their] = [linesOf(ours), linesOf(theirs)];
  const goes = (line: string) =>
    line !== '' && !our.includes(line) && known.some((lines) => lines.includes(line));
  const gone = their.findIndex(goes);
  // Ours may have been sent without an answer. Who still has what it took out hasn't seen it.
  if (before.includes(ours) && gone < 0) return theirs;
  const added = our.filter((line) => !their.includes(line) && !known.every((lines) => lines.includes(line)));
  // A line that was changed stays in its place.
  const place = gone < 0 ? their.length : gone;
  const merged = [...their.slice(0, place), ...added, ...their.slice(place)]
    .filter((line) => !goes(line))
    .join('\n');
  return merged.length <= LONGEST_TEXT ? merged.trim() : undefined;
}

function linesOf(text: string): string[] {
  return text.split('\n');
}
