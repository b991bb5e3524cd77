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
  if (before.includes(ours) && gone < 0 && haveSeen(before, ours, their)) return theirs;
  const added = our.filter((line, at) => {
    // The same line may be there more than once.
    const count = countOf(line, our.slice(0, at + 1));
    const has = (lines: string[]) => countOf(line, lines) >= count;
    return !has(their) && !known.every(has);
  });
  // A line that was changed stays in its place.
  const place = gone < 0 ? their.length : gone;
  const merged = [...their.slice(0, place), ...added, ...their.slice(place)]
    .filter((line) => !goes(line))
    .join('\n');
  return merged.length <= LONGEST_TEXT ? merged.trim() : undefined;
}

/**
 * Whether they have gone on from ours, which was sent without an answer. Who lacks what it took out has; where it only added
 * something, some of that has to be there.
 */
function haveSeen(before: readonly string[], ours: string, their: string[]): boolean {
  const our = linesOf(ours);
  const older = before.filter((text) => text !== ours).flatMap(linesOf);
  const tookOut = older.some((line) => line !== '' && !our.includes(line));
  return tookOut || our.some((line) => line !== '' && !older.includes(line) && their.includes(line));
}

function countOf(line: string, lines: string[]): number {
  return lines.filter((other) => other === line).length;
}

function linesOf(text: string): string[] {
  return text.split('\n');
}
