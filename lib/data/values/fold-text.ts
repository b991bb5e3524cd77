const ACCENTS = /[\u0300-\u036f]/g;
/** A text has the curly one, and a keyboard gives the straight one. */
const APOSTROPHES = /[\u2018\u2019\u02bc\u00b4`]/g;

/** The text as searches compare it: without accents, capitals or signs that nobody types, the same on every phone. */
export function foldText(text: string): string {
  return text
    .replace(APOSTROPHES, "'")
    .normalize('NFD')
    .replace(ACCENTS, '')
    .replaceAll('\u00a0', ' ')
    .toLowerCase();
}
