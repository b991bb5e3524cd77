const PLAIN = /^[ -~]*$/;
const ACCENTS = /[\u0300-\u036f]/g;

/** A name as it is compared: without accents, capitals or spaces around it. The "ñ" stays a letter of its own. */
export function foldName(text: string): string {
  const lower = text.trim().toLowerCase();
  // Nearly all of the catalogue, and on the phone every `normalize` is a call into Java.
  if (PLAIN.test(lower)) return lower;
  return lower.normalize('NFD').replaceAll('n\u0303', 'ñ').replace(ACCENTS, '').trim();
}

/** The letter that a name is listed under. */
export function initialOf(text: string): string {
  return foldName(text).charAt(0).toUpperCase();
}
