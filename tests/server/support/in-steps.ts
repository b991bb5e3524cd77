import type { Database } from '@/platform/database/database-types';

export type Pause = () => Promise<void>;

export interface Steps {
  /** Lets the work go on to its next pause or its end, or begins it anew. */
  step(): Promise<void>;
  readonly underWay: boolean;
}

/**
 * Work that stands still at each of its pauses until it is told to go on. Whoever steps through several such works, one
 * at a time, decides in which order everything happens. The work must not fail.
 */
export function inSteps(work: (pause: Pause) => Promise<void>): Steps {
  let goOn: (() => void) | null = null;
  let stopped = () => {};
  const pause: Pause = () =>
    new Promise((resolve) => {
      goOn = resolve;
      stopped();
    });
  return {
    step: () =>
      new Promise((resolve) => {
        stopped = resolve;
        const next = goOn ?? (() => void work(pause).then(() => stopped()));
        goOn = null;
        next();
      }),
    get underWay() {
      return goOn !== null;
    },
  };
}

/** The same diary, whose background work pauses before each of its statements and transactions. */
export function pausing(db: Database, pause: Pause): Database {
  const background = new Proxy(db.background, {
    get(target, name) {
      const value = Reflect.get(target, name);
      if (typeof value !== 'function') return value;
      return async (...args: unknown[]) => {
        await pause();
        return value(...args);
      };
    },
  });
  return { ...db, background };
}
