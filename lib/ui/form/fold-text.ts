const ACCENTS = /[\u0300-\u036f]/g;

/** The text as searches compare it: without accents or capitals, the same on every phone. */
export function foldText(text: string): string {
  return text.normalize('NFD').replace(ACCENTS, '').toLowerCase();
}
