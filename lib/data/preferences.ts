import { keyValueStore } from '@/platform/key-value-store';

const PATIENCE = 2000;

/** Gives `fallback` for a name that was never written, and whenever the storage fails. */
export async function readPreference<Value>(name: string, fallback: Value): Promise<Value> {
  try {
    const text = await keyValueStore.get(`pref:${name}`);
    return text === null ? fallback : JSON.parse(text);
  } catch {
    return fallback;
  }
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
  try {
    await keyValueStore.set(`pref:${name}`, JSON.stringify(value));
  } catch {
    // The earlier value stays.
  }
}
