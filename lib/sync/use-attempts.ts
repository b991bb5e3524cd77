import { useRef, useState } from 'react';

import type { TextKey } from '@/i18n/keys';
import { takeTurns } from '@/platform/runtime/take-turns';

import { syncErrorKey } from './sync-errors';

export interface Attempts {
  busy: boolean;
  /** Whether what has this name runs, or waits for its turn. */
  isBusyWith(name: string): boolean;
  /** Why the last one failed. */
  error: TextKey | null;
  setError(error: TextKey | null): void;
  /**
   * Waits until those before it are done. A button that is pressed again meanwhile is meant once: what has the `name` of
   * one under way does nothing, unless that is null. Never fails: `keyOf` turns a failure into the error.
   */
  attempt(
    task: () => Promise<unknown>,
    keyOf?: (failure: unknown) => TextKey | null,
    name?: string | null,
  ): Promise<void>;
}

/** What a screen asks of the server, one thing at a time. */
export function useAttempts(): Attempts {
  const underWay = useRef<(string | null)[]>([]);
  const [shown, setShown] = useState<readonly (string | null)[]>([]);
  const [error, setError] = useState<TextKey | null>(null);
  const [inTurn] = useState(takeTurns);

  const attempt: Attempts['attempt'] = async (task, keyOf = syncErrorKey, name = '') => {
    if (name !== null && underWay.current.includes(name)) return;
    underWay.current.push(name);
    setShown([...underWay.current]);
    // Not when its turn comes: why the one before it failed would never be seen.
    setError(null);
    await inTurn(() => task().catch((failure: unknown) => setError(keyOf(failure))));
    underWay.current.splice(underWay.current.indexOf(name), 1);
    setShown([...underWay.current]);
  };

  return { busy: shown.length > 0, isBusyWith: (name) => shown.includes(name), error, setError, attempt };
}
