/** A browser leaves the page alone while it takes a photo. */
export function photoTakenSince(_time: number): string | null {
  return null;
}
