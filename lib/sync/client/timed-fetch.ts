/** How long a request may take. */
export const PATIENCE = 15_000;

/** Photos take as long as they take. */
const TIMED = /\/(rest|auth)\/v1\//;

export function addressOf(input: RequestInfo | URL): string {
  return typeof input === 'object' && 'url' in input ? input.url : String(input);
}

/** `fetch`, giving up on requests for rows and for the session that aren't complete in time. */
export const timedFetch: typeof fetch = async (input, init) => {
  if (!TIMED.test(addressOf(input))) return fetch(input, init);
  const request = new AbortController();
  const cancel = () => request.abort();
  const timer = setTimeout(cancel, PATIENCE);
  const callers = init?.signal;
  if (callers?.aborted) cancel();
  callers?.addEventListener('abort', cancel);
  try {
    const response = await fetch(input, { ...init, signal: request.signal });
    // An answer can also stall halfway.
    const body = await response.text();
    const { status, statusText, headers } = response;
    return new Response(body || null, { status, statusText, headers });
  } catch (error) {
    // The transport says only "aborted", which nobody would take for a bad network.
    throw request.signal.aborted && !callers?.aborted ? new Error('Network timeout') : error;
  } finally {
    clearTimeout(timer);
    callers?.removeEventListener('abort', cancel);
  }
};
