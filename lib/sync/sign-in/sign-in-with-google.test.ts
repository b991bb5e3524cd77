/*
 * Lets both ways back from Google arrive with one code, on a faked client and browser, and counts
 * the exchanges.
 */
import { authSession } from '@/platform/links/auth-session';

import type { BackendClient } from '../backend';
import { finishGoogleSignIn, signInWithGoogle } from './sign-in-with-google';

test('the code that Google sends back is exchanged once, by the form that waits and by the link that opens', async () => {
  const exchangeCodeForSession = jest.fn(async (_: string) => ({ error: null }));
  const signInWithOAuth = async () => ({ data: { url: 'https://google.example' }, error: null });
  const client = { auth: { exchangeCodeForSession, signInWithOAuth } } as unknown as BackendClient;
  jest.spyOn(authSession, 'open').mockResolvedValue('zozuzivez://auth-callback?code=c0de');

  // `finishGoogleSignIn` stores its exchange while `signInWithGoogle` still awaits the address, so
  // the latter finds it. Only the latter gives true.
  expect(await Promise.all([signInWithGoogle(client), finishGoogleSignIn(client, 'c0de')])).toContain(true);
  expect(exchangeCodeForSession.mock.calls).toEqual([['c0de']]);
});
