import { useEffect, useSyncExternalStore } from 'react';

import { keyValueStore } from '@/platform/database/key-value-store';
import { createSignal } from '@/platform/runtime/signal';

import { isRecord, parseJson } from '../records/stored-values';

const PATIENCE = 2000;

/** The stored texts that a screen has asked for or that were written in this run; null for one that never was. */
const known = new Map<string, string | null>();
/** The name whose text was learnt last, for everyone who shows one. */
const learnt = createSignal<string | null>(null);
const storing = new Set<Promise<void>>();

/** Gives `fallback` for a name that was never written, for a value of another shape, and whenever the storage fails. */
export async function readPreference<Value>(name: string, fallback: Value): Promise<Value> {
  return valueOf(await readText(name), fallback);
}

/** Undefined for a name that was never written. Fails when the storage does, or its text is damaged. */
export async function readOrFail(name: string): Promise<unknown> {
  const stored = await keyValueStore.get(`pref:${name}`);
  return stored === null ? undefined : JSON.parse(stored);
}

/** For what the app waits for when it opens: gives `fallback` also when the storage doesn't answer. */
export async function readAtStart<Value>(name: string, fallback: Value): Promise<Value> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<Value>((resolve) => {
    timer = setTimeout(() => resolve(fallback), PATIENCE);
  });
  const value = await Promise.race([readPreference(name, fallback), tooLate]);
  clearTimeout(timer);
  return value;
}

/** A preference that can't be stored holds for this run only; nothing else depends on it. */
export async function writePreference(name: string, value: unknown): Promise<void> {
  const text = JSON.stringify(value);
  learn(name, text);
  const stored = storeText(name, text);
  storing.add(stored);
  await stored;
  storing.delete(stored);
}

/** Waits for the writes that nobody else waits for, such as those of the settings. */
export async function preferencesStored(): Promise<void> {
  await Promise.all(storing);
}

/** Changes what is there at that moment, at once where it is known: no change that was made meanwhile is lost. */
export async function changePreference(name: string, change: (stored: unknown) => unknown): Promise<void> {
  if (!known.has(name)) await learnStored(name);
  const text = known.get(name) ?? null;
  const value = change(valueOf(text, undefined));
  if (JSON.stringify(value) !== text) await writePreference(name, value);
}

/** For the user's own words: fails, and leaves what is stored alone, when that can't be read or the change not stored. */
export async function changeOrFail(name: string, change: (stored: unknown) => unknown): Promise<void> {
  const text = JSON.stringify(change(await readOrFail(name)));
  await keyValueStore.set(`pref:${name}`, text);
  learn(name, text);
}

/**
 * The preference for a screen, undefined until it is read. Whoever writes it, everyone who shows it is drawn again.
 * Without a name there is nothing to read, only the `fallback`.
 */
export function usePreference<Value>(name: string | null, fallback: Value): Value | undefined {
  const text = useSyncExternalStore(learnt.subscribe, () => (name === null ? null : known.get(name)));

  useEffect(() => {
    if (name !== null) void learnStored(name);
  }, [name]);

  return text === undefined ? undefined : valueOf(text, fallback);
}

async function learnStored(name: string): Promise<void> {
  if (known.has(name)) return;
  const stored = await readText(name);
  // What was written meanwhile is newer.
  if (!known.has(name)) learn(name, stored);
}

async function storeText(name: string, text: string): Promise<void> {
  try {
    await keyValueStore.set(`pref:${name}`, text);
  } catch {
    // The earlier value stays.
  }
}

async function readText(name: string): Promise<string | null> {
  try {
    return await keyValueStore.get(`pref:${name}`);
  } catch {
    return null;
  }
}

function valueOf<Value>(text: string | null, fallback: Value): Value {
  const value = parseJson(text);
  return isLike(fallback, value) ? value : fallback;
}

/** Another version of the app may have written the value. A sample that is empty tells nothing of what may be inside. */
function isLike<Value>(sample: Value, value: unknown): value is Value {
  if (value === undefined) return false;
  if (sample === null || sample === undefined) return true;
  if (Array.isArray(sample)) {
    return Array.isArray(value) && value.every((item) => item !== null && isLike(sample[0], item));
  }
  if (!isRecord(sample)) return typeof value === typeof sample;
  return isRecord(value) && Object.entries(sample).every(([name, part]) => isLike(part, value[name]));
}

function learn(name: string, text: string | null): void {
  known.set(name, text);
  learnt.set(name);
}
