const ACCENTS = /[\u0300-\u036f]/g;

/** The text as searches compare it: without accents, capitals or spaces that nobody types, the same on every phone. */
export function foldText(text: string): string {
  return text.normalize('NFD').replace(ACCENTS, '').replaceAll('\u00a0', ' ').toLowerCase();
}
