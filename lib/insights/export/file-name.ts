/** A name as a part of a file's: letters of any script with their marks, digits, and a dash for all between. */
export function fileNamePart(name: string): string {
  return name.replace(/(?:[^\p{L}\p{M}\p{N}]\p{M}*)+/gu, '-');
}

/** The day in UTC, as YYYY-MM-DD. */
export function fileNameDay(now: number): string {
  return new Date(now).toISOString().slice(0, 10);
}
