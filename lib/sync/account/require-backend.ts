import { type BackendClient, backendClient } from '../backend';

/** By then the first screen takes touches, and the splash has faded. */
const AFTER_THE_START = 1200;
const RETRY_AFTER = 10_000;

const waiting = new Set<(client: BackendClient) => void>();

/** For what the user has asked for. What waits in `whenBackendReady` gets the client first, and so hears of a sign-in. */
export async function requireBackend(): Promise<BackendClient> {
  if (!backendClient) throw new Error('sync.notConfigured');
  const client = await backendClient();
  for (const take of [...waiting]) if (waiting.delete(take)) take(client);
  return client;
}

/**
 * For what the app does by itself: hands over the client once the start is over, or sooner when the user needs it. Never
 * in a build without a server. Gives the way to stop waiting.
 */
export function whenBackendReady(take: (client: BackendClient) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  function askAfter(delay: number) {
    timer = setTimeout(() => requireBackend().catch(() => waiting.has(take) && askAfter(RETRY_AFTER)), delay);
  }
  if (backendClient) {
    waiting.add(take);
    askAfter(AFTER_THE_START);
  }
  return () => {
    waiting.delete(take);
    clearTimeout(timer);
  };
}
