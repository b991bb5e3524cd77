/*
 * Mounts small components around useLiveQuery and checks when it reads, what it gives while a read
 * is under way, and how it goes on after a failure. Watch prints a result as JSON under a label,
 * and shown reads that text back. Writer passes the context's write out through a module variable,
 * so it has to be mounted before a test can write. Hidden screens come from coverable, which plays
 * the navigation around them.
 */
import { act, render, screen } from '@testing-library/react-native';
import { type NavigationProp, NavigationContext, type ParamListBase } from 'expo-router/react-navigation';
import { type ReactNode, useEffect } from 'react';
import { Text } from 'react-native';

import type { Database } from '@/platform/database/database-types';
import { openDiary } from '@tests/open-diary';

import { countEntries, createEntry } from '../records/entries';
import { type DataContext, DataState, useData } from './data-context';
import { useLiveQuery } from './live-query';

/** A screen of the navigation that can be covered by another one. */
function coverable(focused: boolean) {
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => focused,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as unknown as NavigationProp<ParamListBase>;
  return {
    Screen: ({ children }: { children: ReactNode }) => (
      <NavigationContext value={navigation}>{children}</NavigationContext>
    ),
    // The flag turns first, since the hook's listener asks isFocused and drops the call while that
    // is false.
    uncover() {
      focused = true;
      for (const listener of listeners) listener();
    },
  };
}

let write: DataContext['write'];

function Writer() {
  const data = useData();
  // Without a dependency list this runs after each render, so write is that of the latest one.
  useEffect(() => {
    write = data.write;
  });
  return null;
}

interface Watched {
  label: string;
  query: (db: Database) => Promise<unknown>;
  dependencies?: unknown[];
}

function Watch({ label, query, dependencies = [] }: Watched) {
  const value = useLiveQuery(query, dependencies);
  // JSON.stringify gives undefined for undefined, hence 'none' before there is a result. A text
  // keeps its quotes.
  return <Text aria-label={label}>{JSON.stringify(value) ?? 'none'}</Text>;
}

const shown = (label: string) => screen.getByLabelText(label).children.join('');

test('one write updates the focused screen once, and a hidden one on its return', async () => {
  const { db, babyId } = await openDiary();
  const count = (handle: Database) => countEntries(handle, babyId);
  const [front, back] = [jest.fn(count), jest.fn(count)];
  const { Screen, uncover } = coverable(false);
  await render(
    <DataState db={db}>
      <Writer />
      <Watch label="front" query={front} />
      <Screen>
        <Watch label="back" query={back} />
      </Screen>
    </DataState>,
  );
  expect([front, back].map((query) => query.mock.calls.length)).toEqual([1, 1]);

  const now = new Date();
  const log = { babyId, kind: 'sleep', startedAt: now, endedAt: now, data: {} } as const;
  await act(() => write((tx) => createEntry(tx, log)));
  expect([front, back].map((query) => query.mock.calls.length)).toEqual([2, 1]);
  await act(() => write((tx) => createEntry(tx, log)));
  expect([shown('front'), shown('back')]).toEqual(['2', '0']);

  await act(async () => uncover());
  // Two writes went by while the back was hidden, yet it reads once, as its revision goes straight
  // to the newest. The front has read at the start and after each write.
  expect([front, back].map((query) => query.mock.calls.length)).toEqual([3, 2]);
  expect(shown('back')).toBe('2');
});

test('a screen that is drawn ahead reads after the one in use', async () => {
  const { db, babyId } = await openDiary();
  const order: string[] = [];
  const read = (name: string) => (handle: Database) =>
    countEntries(handle, babyId).then(() => order.push(name));
  const { Screen } = coverable(false);
  const busy = Promise.withResolvers<void>();
  // The open transaction keeps the database busy until both reads are waiting. The one ahead is
  // mounted first, but asks through db.background, as its screen has no focus.
  void db.transaction(() => busy.promise);
  await render(
    <DataState db={db}>
      <Screen>
        <Watch label="ahead" query={read('ahead')} />
      </Screen>
      <Watch label="in use" query={read('in use')} />
    </DataState>,
  );
  await act(async () => busy.resolve());
  expect(order).toEqual(['in use', 'ahead']);
});

test('the old result goes with the first dependency, and stays when another changes', async () => {
  const { db } = await openDiary();
  const answers: (() => void)[] = [];
  const show = (day: string, unit: string) => {
    const query = () => new Promise((resolve) => answers.push(() => resolve(`${day} ${unit}`)));
    return (
      <DataState db={db}>
        <Watch label="day" query={query} dependencies={[day, unit]} />
      </DataState>
    );
  };
  const answer = () => act(async () => answers.pop()?.());

  await render(show('Monday', 'ml'));
  await answer();
  expect(shown('day')).toBe('"Monday ml"');
  // The first dependency is still Monday, so the held value keeps its key. With Tuesday further
  // down the key differs, and the hook gives undefined at once.
  await screen.rerender(show('Monday', 'oz'));
  expect(shown('day')).toBe('"Monday ml"');
  await answer();
  expect(shown('day')).toBe('"Monday oz"');
  await screen.rerender(show('Tuesday', 'oz'));
  expect(shown('day')).toBe('none');
  await answer();
  expect(shown('day')).toBe('"Tuesday oz"');
});

test('what became due several times while a query ran is read once more', async () => {
  const { db } = await openDiary();
  const answers: (() => void)[] = [];
  const query = jest.fn(() => new Promise<void>((resolve) => answers.push(resolve)));
  await render(
    <DataState db={db}>
      <Writer />
      <Watch label="slow" query={query} />
    </DataState>,
  );
  // Each write cancels the run before it and starts one that waits for the open query. When that
  // answers, only the last run asks: 1 + 1 = 2 calls.
  for (let change = 0; change < 3; change++) await act(() => write(async () => undefined));
  expect(query).toHaveBeenCalledTimes(1);
  await act(async () => answers.pop()?.());
  expect(query).toHaveBeenCalledTimes(2);
});

test('a query that fails is asked again, five times at most', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  const { db } = await openDiary();
  const recovering = jest.fn(async () => 'here').mockRejectedValueOnce(new Error('busy'));
  // This throws before there is a promise. The hook asks inside its try, so it counts like a
  // rejection.
  const broken = jest.fn(() => {
    throw new Error('gone');
  });
  await render(
    <DataState db={db}>
      <Watch label="recovering" query={recovering} />
      <Watch label="broken" query={broken} />
    </DataState>,
  );
  expect(shown('recovering')).toBe('none');
  // The broken query is called at once and after 1, 2, 3, 4 and 5 seconds, which makes 6. The time
  // left shows that no seventh call follows.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(shown('recovering')).toBe('"here"');
  expect(recovering).toHaveBeenCalledTimes(2);
  expect(broken).toHaveBeenCalledTimes(6);
  jest.useRealTimers();
});
