/** Counts the changes of the diary, so that whoever shows it knows when to read again. */
export interface RevisionStore {
  get(): number;
  bump(): void;
  subscribe(listener: () => void): () => void;
}

export function createRevisionStore(): RevisionStore {
  let revision = 0;
  const listeners = new Set<() => void>();
  return {
    get: () => revision,
    bump() {
      revision += 1;
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
