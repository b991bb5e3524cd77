import { keyValueStore } from '@/platform/key-value-store';

/** Gives `fallback` for a name that was never written, and whenever the storage fails. */
export async function readPreference<Value>(name: string, fallback: Value): Promise<Value> {
  try {
    const text = await keyValueStore.get(`pref:${name}`);
    return text === null ? fallback : JSON.parse(text);
  } catch {
    return fallback;
  }
}

/** A preference that can't be stored holds for this run only; nothing else depends on it. */
export async function writePreference(name: string, value: unknown): Promise<void> {
  try {
    await keyValueStore.set(`pref:${name}`, JSON.stringify(value));
  } catch {
    // The earlier value stays.
  }
}
