import { AppState } from 'react-native';

import type { Source } from '@/platform/runtime/signal';

/** Whoever logs one thing often logs the next. */
const AFTER_A_CHANGE = 2000;
const EVERY = 30_000;
/** A pass that hangs for longer no longer holds back the next. */
const PATIENCE = 60_000;

export interface PassWork {
  /** One exchange with the server. */
  round(): Promise<void>;
  onSyncing(syncing: boolean): void;
  onSuccess(): void;
  onFailure(error: unknown): void;
}

export interface Passes {
  /** In place of the request that is waiting. */
  requestSync(delay: number): void;
  /** The round under way is the last, and nothing more is reported. */
  stop(): void;
}

/** Decides when the device syncs. In the background it never waits: the phone may stop the app at any moment. */
export function schedulePasses(work: PassWork, revisions: Source<number>): Passes {
  let running: { since: number } | null = null;
  let again = false;
  let stopped = false;
  let pending: ReturnType<typeof setTimeout> | undefined;

  async function runSyncPass() {
    clearTimeout(pending);
    if (running && Date.now() - running.since < PATIENCE) {
      again = true;
      return;
    }
    const pass = { since: Date.now() };
    running = pass;
    work.onSyncing(true);
    try {
      do {
        again = false;
        await work.round();
      } while (again && !stopped);
      if (!stopped) work.onSuccess();
    } catch (error) {
      if (!stopped) work.onFailure(error);
    }
    if (stopped || running !== pass) return;
    running = null;
    work.onSyncing(false);
  }

  function requestSync(delay: number) {
    clearTimeout(pending);
    pending = setTimeout(runSyncPass, delay);
  }

  function onChange() {
    if (inForeground()) requestSync(AFTER_A_CHANGE);
    else void runSyncPass();
  }

  const unsubscribe = revisions.subscribe(onChange);
  const ticks = setInterval(() => inForeground() && requestSync(0), EVERY);
  const appState = AppState.addEventListener('change', (phase) => {
    if (phase === 'background') void runSyncPass();
    // The diary is refreshed then too, which asks for a pass in two seconds. Asked after that, this one takes its place.
    else if (phase === 'active') queueMicrotask(() => !stopped && requestSync(0));
  });
  // The first pass. The caller is told of it, and so has to hold the passes by then.
  queueMicrotask(() => !stopped && pending === undefined && onChange());

  return {
    requestSync,
    stop() {
      stopped = true;
      clearTimeout(pending);
      clearInterval(ticks);
      unsubscribe();
      appState.remove();
    },
  };
}

function inForeground(): boolean {
  return AppState.currentState === 'active';
}
