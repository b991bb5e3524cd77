import { useEffect, useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

import { requireBackend } from '../account/require-backend';
import { type BackendClient, backendClient } from '../backend';
import type { Attempts } from '../use-attempts';

/** The server sends an address one mail a minute. */
const PAUSE = 60;

export interface Mailing {
  sent: boolean;
  /** Until another mail may be asked for. */
  secondsLeft: number;
  send(): void;
  resend(): void;
  /** For a mail that something else had sent. */
  noteSent(): void;
}

type SendMail = (client: BackendClient, address: string) => Promise<{ error: Error | null }>;

/** A mail that the user waits for, and may ask for again. */
export function useMailing(address: string, { attempt, setError }: Attempts, sendMail: SendMail): Mailing {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const [sent, setSent] = useState(false);
  const [secondsLeft, setSecondsLeft] = useState(0);

  useEffect(() => {
    if (secondsLeft === 0) return;
    const timer = setTimeout(() => setSecondsLeft(secondsLeft - 1), 1000);
    return () => clearTimeout(timer);
  }, [secondsLeft]);

  function noteSent() {
    setSent(true);
    setSecondsLeft(PAUSE);
  }

  function send(again: boolean) {
    if (!backendClient) return;
    if (!address) return setError('sync.errors.emailForReset');
    void attempt(async () => {
      const { error } = await sendMail(await requireBackend(), address);
      if (error) throw error;
      noteSent();
      if (again) showToast(t('sync.checkEmail.resent'));
    });
  }

  return { sent, secondsLeft, send: () => send(false), resend: () => send(true), noteSent };
}
