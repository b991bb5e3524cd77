import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

import { timeZone } from '@/platform/app/time-zone';
import type { Database } from '@/platform/database/database-types';
import { useScreenFocus } from '@/platform/screen/screen-focus';

import { sameValue } from '../values/same-value';
import { useData } from './data-context';

const RETRIES = 5;
const RETRY_DELAY = 1000;

/** The data revision, as long as the screen has focus. A hidden screen catches up once, when it is shown again. */
function useRevision(): number {
  const { revisions } = useData();
  const focus = useScreenFocus();

  function subscribe(onChange: () => void) {
    const onRevision = () => {
      if (focus.isFocused()) onChange();
    };
    const stops = [revisions.subscribe(onRevision), focus.subscribe(onRevision)];
    return () => stops.forEach((stop) => stop());
  }

  return useSyncExternalStore(subscribe, revisions.get, revisions.get);
}

/**
 * The query's latest result, read again whenever the diary or a dependency changes; undefined before there is
 * one. The result belongs to the first dependency: when that changes, the old one is no longer given.
 */
export function useLiveQuery<Value>(
  query: (db: Database) => Promise<Value>,
  dependencies: readonly unknown[],
): Value | undefined {
  const { db } = useData();
  const focus = useScreenFocus();
  const revision = useRevision();
  const inputs = useSameItems(dependencies);
  const key = String(dependencies[0] ?? '');
  const [held, setHeld] = useState<{ key: string; zone: string; value: Value } | null>(null);
  const running = useRef<Promise<unknown>>(undefined);
  // A tab that is drawn ahead must not hold up the one in use.
  const ask = useEffectEvent(() => query(focus.isFocused() ? db : db.background));

  useEffect(() => {
    let cancelled = false;
    let retry: ReturnType<typeof setTimeout> | undefined;

    async function run(retries: number) {
      // One run at a time: of all that became due meanwhile, only the last is still wanted.
      await running.current;
      if (cancelled) return;
      try {
        const result = ask();
        running.current = result.catch(() => undefined);
        const value = await result;
        if (cancelled) return;
        // In another time zone the same result is drawn anew: a screen keeps the texts of each time that it was given.
        const zone = timeZone();
        setHeld((before) =>
          before?.key === key && before.zone === zone && sameValue(before.value, value)
            ? before
            : { key, zone, value },
        );
      } catch (error) {
        console.warn('useLiveQuery', error);
        if (!cancelled && retries > 0) retry = setTimeout(() => void run(retries - 1), RETRY_DELAY);
      }
    }

    void run(RETRIES);
    return () => {
      cancelled = true;
      clearTimeout(retry);
    };
  }, [db, revision, inputs, key]);

  return held?.key === key ? held.value : undefined;
}

/** For what can wait: it is read behind the other queries, so that what was just logged shows at once. */
export function useLaterQuery<Value>(
  query: (db: Database) => Promise<Value>,
  dependencies: readonly unknown[],
): Value | undefined {
  return useLiveQuery(async (db) => {
    await new Promise((resolve) => setTimeout(resolve));
    return query(db.background);
  }, dependencies);
}

/** The same list for as long as its items are the same. */
function useSameItems(items: readonly unknown[]): readonly unknown[] {
  const [held, setHeld] = useState(items);
  if (held.length === items.length && held.every((item, index) => Object.is(item, items[index]))) return held;
  setHeld(items);
  return items;
}
