import { useRef, useState } from 'react';

import type { TextKey } from '@/i18n/keys';

import { syncErrorKey } from './sync-errors';

export interface Attempts {
  busy: boolean;
  /** Why the last one failed. */
  error: TextKey | null;
  setError(error: TextKey | null): void;
  /** Does nothing while another is under way. Never fails: `keyOf` turns a failure into the error. */
  attempt(task: () => Promise<unknown>, keyOf?: (failure: unknown) => TextKey | null): Promise<void>;
}

/** What a screen asks of the server, one thing at a time. */
export function useAttempts(): Attempts {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<TextKey | null>(null);

  const attempt: Attempts['attempt'] = async (task, keyOf) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    setError(null);
    await task().catch((failure: unknown) => setError((keyOf ?? syncErrorKey)(failure)));
    running.current = false;
    setBusy(false);
  };

  return { busy, error, setError, attempt };
}
