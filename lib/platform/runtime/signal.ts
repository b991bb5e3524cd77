import { useSyncExternalStore } from 'react';

/** What can be read at any time, and tells of every change. */
export interface Source<Value> {
  get(): Value;
  /** Gives the way to stop. */
  subscribe(listener: () => void): () => void;
}

/** A value outside of the screens. Only what shows it is drawn again, not what holds it. */
export interface Signal<Value> extends Source<Value> {
  set(value: Value): void;
}

export function createSignal<Value>(first: Value): Signal<Value> {
  let current = first;
  const listeners = new Set<() => void>();
  return {
    get: () => current,
    set(value) {
      current = value;
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

export function useSignal<Value>(signal: Source<Value>): Value {
  return useSyncExternalStore(signal.subscribe, signal.get);
}
