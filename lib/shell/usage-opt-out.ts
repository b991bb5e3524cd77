import { useSyncExternalStore } from 'react';

import { readPreference, writePreference } from '@/data/preferences';

const PREFERENCE = 'usage.optOut';

/** Null until it is read. */
let optedOut: boolean | null = null;
let loading: Promise<void> | undefined;
const listeners = new Set<() => void>();

function change(value: boolean): void {
  optedOut = value;
  for (const listener of [...listeners]) listener();
}

async function load(): Promise<void> {
  const stored = await readPreference(PREFERENCE, false);
  if (optedOut === null) change(stored);
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  loading ??= load();
  return () => listeners.delete(listener);
}

function setOptedOut(value: boolean): void {
  change(value);
  void writePreference(PREFERENCE, value);
}

/** Whether the user wants no usage counted, the same everywhere at once; null until it is known. */
export function useUsageOptOut(): [boolean | null, (optedOut: boolean) => void] {
  return [useSyncExternalStore(subscribe, () => optedOut), setOptedOut];
}
