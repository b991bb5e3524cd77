/*
 * Holds what is typed and leads it through the checks, the consent and the request to an open
 * family. `submit` and `google` both pass through `goWithConsent`, which either parks the chosen
 * way in `waiting` or runs it with `go`. An account without a confirmed address ends in
 * `unconfirmed` instead, where the mail can be sent again and the same email and password are used
 * to enter. The attempts are shared with `mailing`, so both report through one `error`.
 */
import { useState } from 'react';

import { useOpenFamilyAfterAuth } from '@/ui/frame/open-family-after-auth';

import { requireBackend } from '../account/require-backend';
import { useSync } from '../sync-context';
import { syncErrorKey } from '../sync-errors';
import { useAttempts } from '../use-attempts';
import { SHORTEST_PASSWORD } from './password';
import { signInWithGoogle } from './sign-in-with-google';
import { useMailing } from './use-mailing';

type Way = 'email' | 'google';

export type AuthForm = ReturnType<typeof useAuthForm>;

/** From the empty form to a session. A new account asks for consent first, and may have to be confirmed by mail. */
export function useAuthForm(signingUp: boolean) {
  const { signIn, signUp } = useSync();
  const openFamily = useOpenFamilyAfterAuth();
  const attempts = useAttempts();
  const { attempt, busy, error, setError } = attempts;
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [consented, setConsented] = useState(false);
  // The way that goes on once consent is given; null while nothing is asked.
  const [waiting, setWaiting] = useState<Way | null>(null);
  const [unconfirmed, setUnconfirmed] = useState(false);
  const address = email.trim();
  const mailing = useMailing(address, attempts, (client, to) =>
    client.auth.resend({ type: 'signup', email: to }),
  );

  async function enter() {
    await signIn(address, password);
    openFamily();
  }

  async function register() {
    // `signUp` gives true when the address has yet to be confirmed. Otherwise the session is there
    // already.
    if (!(await signUp(address, password))) return openFamily();
    setUnconfirmed(true);
    // Signing up has sent the first mail, so the pause before another starts here.
    mailing.noteSent();
  }

  async function enterByGoogle() {
    // False means that the browser was left, and the form stays as it is.
    if (await signInWithGoogle(await requireBackend())) openFamily();
  }

  // An unconfirmed address is no error to show but the next step. No mail was sent just now, so
  // this starts no pause.
  function errorOfForm(failure: unknown) {
    const key = syncErrorKey(failure);
    if (key !== 'sync.errors.emailNotConfirmed') return key;
    setUnconfirmed(true);
    return null;
  }

  function go(way: Way) {
    void (way === 'google' ? attempt(enterByGoogle) : attempt(signingUp ? register : enter, errorOfForm));
  }

  // Consent is remembered for as long as the form lives, so a second try after a failure doesn't
  // ask again.
  function goWithConsent(way: Way) {
    if (busy) return;
    if (signingUp && !consented) setWaiting(way);
    else go(way);
  }

  return {
    email,
    setEmail,
    address,
    password,
    setPassword,
    busy,
    error,
    clearError: () => setError(null),
    submit() {
      if (busy) return;
      if (!address || !password) return setError('sync.errors.missingFields');
      // Only for a new account: 7 characters are refused here, while signing in leaves the length
      // to the server.
      if (signingUp && password.length < SHORTEST_PASSWORD) return setError('sync.errors.weakPassword');
      goWithConsent('email');
    },
    google: () => goWithConsent('google'),

    asksConsent: waiting !== null,
    dropConsent: () => setWaiting(null),
    // Calls `go` directly, because `consented` is still false in this render and `goWithConsent`
    // would ask once more.
    giveConsent() {
      setConsented(true);
      setWaiting(null);
      if (waiting) go(waiting);
    },

    unconfirmed,
    mailing,
    // Goes without `errorOfForm`, which would turn an address that is still unconfirmed into no
    // error at all.
    continueConfirmed: () => void attempt(enter),
    // Back to the form, with the email and the password still filled in.
    changeAddress() {
      setUnconfirmed(false);
      setError(null);
    },
  };
}
