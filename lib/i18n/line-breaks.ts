/**
 * As few lines as there is room for, all about equally long. Line breaks in the text are kept, and a word that is
 * longer than a line is cut, after a hyphen if it has one.
 */
export function balanceLines(text: string, chars: number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const words = paragraph.split(' ').flatMap((word) => cut(word, chars));
    let lines = fillLines(words, chars);
    for (let narrower = chars - 1; narrower > 0; narrower--) {
      const tighter = fillLines(words, narrower);
      if (tighter.length > lines.length) break;
      if (tighter.every((line) => lengthOf(line) <= narrower)) lines = tighter;
    }
    return lines;
  });
}

/** Stays on one line. */
export function unbroken(text: string): string {
  return text.replace(/\s/g, '\u00a0');
}

/** Ties the last word to the one before it, so that it never stands alone on a line. */
export function noOrphan(text: string): string {
  return text.replace(/ +(\S+\s*)$/, '\u00a0$1');
}

/** A number stays with what it counts, and no word stands alone on the last line. */
export function wellBroken(text: string): string {
  return noOrphan(text).replace(/(\d) (?=[^\d ])/g, '$1\u00a0');
}

function fillLines(words: string[], chars: number, gap = ' '): string[] {
  const lines: string[] = [];
  for (const word of words) {
    const last = lines.at(-1);
    const longer = `${last}${gap}${word}`;
    if (last !== undefined && lengthOf(longer) <= chars) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}

function cut(word: string, chars: number): string[] {
  const parts = word.split(/(?<=-)/).flatMap((part) => cutEvenly(part, chars));
  return fillLines(parts, chars, '');
}

function cutEvenly(word: string, chars: number): string[] {
  const letters = [...word];
  const count = Math.ceil(letters.length / chars);
  const each = Math.ceil(letters.length / count);
  return Array.from({ length: count }, (_, i) => letters.slice(i * each, (i + 1) * each).join(''));
}

function lengthOf(text: string): number {
  return [...text].length;
}
