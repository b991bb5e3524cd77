/** The place of what notes which features were found. Silent until they are suggested. Mounted once. */
export function DiscoverTracker() {
  return null;
}
