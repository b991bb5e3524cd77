/*
 * Runs the import hook behind a bare button, against a real test diary, and looks at what the user
 * is told and what the diary then holds. The cases are a screen left in mid-import, an import that
 * must not be celebrated, and a second press after the end.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { checkToday } from '@/celebrations/today/check-today';
import { lookAtSeen } from '@/celebrations/today/seen';
import type { Baby } from '@/data/records/baby';
import { countEntries, type ImportedEntry } from '@/data/records/entries';
import { Pressable } from '@/platform/screen/pressable';
import { InApp } from '@tests/in-app';
import { diaperOf } from '@tests/made-entries';
import { openDiary } from '@tests/open-diary';

import { useImport } from './use-import';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * The smallest screen that can use the hook. It hands the entries over directly, so no file is
 * picked or read here.
 */
function Import({ baby, entries }: { baby: Baby; entries: ImportedEntry[] }) {
  const { run } = useImport(baby.birthDate, () => {});
  return <Pressable role="button" aria-label="Import" onPress={() => run(baby, entries)} />;
}

test('who leaves right after "Import" is told that nothing was imported', async () => {
  const { db, baby } = await openDiary();
  const { id, startedAt } = diaperOf('09-16 07:00');
  const diaper = {
    id,
    startedAt,
    endedAt: startedAt,
    kind: 'diaper',
    data: { wet: true, dirty: false },
  } as const;
  // So many that the work on them is still going on.
  const entries = Array.from({ length: 200_000 }, () => diaper);
  const { rerender } = await render(
    <InApp db={db}>
      <Import baby={baby} entries={entries} />
    </InApp>,
  );
  await fireEvent.press(await screen.findByRole('button', { name: 'Import' }));
  // Unmounts only the screen, which aborts its signal. The app around it stays, and the message
  // has to appear there.
  await rerender(<InApp db={db}>{null}</InApp>);
  expect(await screen.findByText('Import stopped. Nothing was imported.')).toBeTruthy();
  // The keys are all made before anything is written, so a stop leaves no part of the 200,000
  // behind.
  expect(await countEntries(db, baby.id)).toBe(0);
});

test('what another app had logged is no news on the home', async () => {
  const { db, baby } = await openDiary();
  const look = { now: new Date(), lang: 'en', night: false, seen: lookAtSeen } as const;
  // A first look before the import, so that the later one has something to differ from.
  await checkToday(db, baby, look);
  const { id, startedAt } = diaperOf('09-16 07:00');
  const tooth = {
    id,
    startedAt,
    endedAt: startedAt,
    kind: 'firsts',
    data: { title: '', tooth: 'l-r-ci' },
  } as const;
  await render(
    <InApp db={db}>
      <Import baby={baby} entries={[tooth]} />
    </InApp>,
  );
  await fireEvent.press(await screen.findByRole('button', { name: 'Import' }));
  // The press resolves before the write has ended, so the count is asked for until the entry is
  // there.
  await waitFor(async () => expect(await countEntries(db, baby.id)).toBe(1));
  // The imported tooth would be a first for this baby, yet the same look must not bring it up as
  // an achievement.
  expect((await checkToday(db, baby, look)).celebration?.kind).not.toBe('achievement');
});

test('an import closes its screen once, and is told of as it went', async () => {
  const { db, baby } = await openDiary();
  const { id, startedAt } = diaperOf('09-16 07:00');
  const data = { wet: true, dirty: false };
  await render(
    <InApp db={db}>
      <Import baby={baby} entries={[{ id, startedAt, endedAt: startedAt, kind: 'diaper', data }]} />
    </InApp>,
  );
  const button = await screen.findByRole('button', { name: 'Import' });
  await fireEvent.press(button);
  const told = await screen.findByText('1 entry imported · 0 already there');
  // Before the screen has slid out.
  await act(async () => fireEvent.press(button));
  // Still the message of the first run: the second press has neither replaced it nor taken it
  // away.
  expect(told).toBeOnTheScreen();
});
