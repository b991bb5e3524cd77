/** A browser always has the newest version. */
export function UpdateBanner() {
  return null;
}
