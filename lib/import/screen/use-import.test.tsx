import { fireEvent, render, screen } from '@testing-library/react-native';

import { countEntries } from '@/data/records/entries';
import { Pressable } from '@/platform/screen/pressable';
import { InApp } from '@tests/in-app';
import { diaperOf } from '@tests/made-entries';
import { openDiary } from '@tests/open-diary';

import { useImport } from './use-import';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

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
  function Import() {
    const { run } = useImport(baby.birthDate, () => {});
    return <Pressable role="button" aria-label="Import" onPress={() => run(baby, entries)} />;
  }

  const { rerender } = await render(
    <InApp db={db}>
      <Import />
    </InApp>,
  );
  await fireEvent.press(await screen.findByRole('button', { name: 'Import' }));
  await rerender(<InApp db={db}>{null}</InApp>);
  expect(await screen.findByText('Import stopped. Nothing was imported.')).toBeTruthy();
  expect(await countEntries(db, baby.id)).toBe(0);
});
