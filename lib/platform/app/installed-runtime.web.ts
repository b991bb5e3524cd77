/** A browser always has the newest version. */
export function installedRuntime(): string | null {
  return null;
}
