import { isRecord, parseJson } from '@/data/records/stored-values';

import { addressOf, timedFetch } from './timed-fetch';

/**
 * `timedFetch`, leaving out of a new session when it ends: that is by the server's clock, and a phone that is hours ahead
 * would renew its token before every request. Without it the client reckons from how long the session lasts.
 */
export const clientFetch: typeof fetch = async (input, init) => {
  const response = await timedFetch(input, init);
  if (!addressOf(input).includes('/auth/v1/')) return response;
  const answer = parseJson(await response.clone().text());
  if (!isRecord(answer) || !answer.expires_in) return response;
  return new Response(JSON.stringify({ ...answer, expires_at: undefined }), response);
};
