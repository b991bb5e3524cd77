import { authSession } from '@/platform/links/auth-session';

import type { BackendClient } from '../backend';

const REDIRECT = authSession.returnUrl('auth-callback');

/** False when the user left the browser without finishing. */
export async function signInWithGoogle(client: BackendClient): Promise<boolean> {
  const started = await client.auth.signInWithOAuth({
    provider: 'google',
    options: { redirectTo: REDIRECT, skipBrowserRedirect: true, queryParams: { prompt: 'select_account' } },
  });
  if (started.error) throw started.error;

  const returned = await authSession.open(started.data.url, REDIRECT);
  if (returned === null) return false;
  const answer = new URL(returned).searchParams;
  const refusal = answer.get('error_description');
  if (refusal) throw new Error(refusal);
  const code = answer.get('code');
  if (!code) throw new Error('google: sin código');

  await finishGoogleSignIn(client, code);
  return true;
}

/** By its code, which is good for one exchange. */
const exchanges = new Map<string, Promise<void>>();

/**
 * A phone hands the way back to the one who waits for it, and opens the app's route with it too. If Android has ended
 * the app meanwhile, nobody waits any more. Whoever comes second gets the exchange that is under way.
 */
export function finishGoogleSignIn(client: BackendClient, code: string): Promise<void> {
  const exchange = exchanges.get(code) ?? exchangeCode(client, code);
  exchanges.set(code, exchange);
  return exchange;
}

async function exchangeCode(client: BackendClient, code: string): Promise<void> {
  const { error } = await client.auth.exchangeCodeForSession(code);
  if (error) throw error;
}
