/** What fetches new versions of the program over the air. */
export interface UpdateClient {
  /** Names the version of the program that runs. */
  running: string | null;
  /** Tells builds apart that can't run each other's updates. */
  runtime: string | null;
  /** Sends these headers in place of the build's own; null brings those back. Only headers that the build declares. */
  overrideHeaders(headers: Record<string, string> | null): void;
  /** Fetches a newer version, when there is one, for a later start. */
  fetchNewer(): Promise<void>;
}
