/** Phones know by themselves which screen is in front, and their back button closes it. */
export function enterModal(_close: () => void): () => void {
  return () => undefined;
}
