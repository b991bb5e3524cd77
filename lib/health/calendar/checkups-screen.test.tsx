import { fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { startOfDay } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import CheckupsScreen from '../../../routes/checkups';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

const row = (name: string) => screen.getByRole('checkbox', { name });

async function openForNewborn(given: string[] = []) {
  const { db } = await openDiary();
  const { id: babyId } = await createBaby(db, { name: 'Leo', sex: null, birthDate: new Date() });
  await writePreference('activeBabyId', babyId);
  await writePreference('health.country', 'MX');
  const at = startOfDay(new Date());
  const data = { type: 'vaccine' as const, vaccines: given, customVaccines: [] };
  if (given.length > 0) await createEntry(db, { babyId, kind: 'health', startedAt: at, endedAt: at, data });
  await openScreen(db, CheckupsScreen);
  return () => listEntriesOfKinds(db, babyId, ['health']);
}

afterEach(() => jest.useRealTimers());

test('a double press ticks a row once, and Undo opens it again', async () => {
  const stored = await openForNewborn();
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  await fireEvent.press(row('Vaccines at birth'));
  await fireEvent.press(row('Vaccines at birth'));
  await screen.findByRole('checkbox', { name: 'Vaccines at birth', checked: true });
  expect(await stored()).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Edit' })).toBeNull();

  await press('Undo');
  await screen.findByRole('checkbox', { name: 'Vaccines at birth', checked: false });
});

test('vaccines that today is too early for stay open, and the toast offers to set the date', async () => {
  await openForNewborn();
  await fireEvent.press(row('4 months vaccines'));
  await screen.findByRole('button', { name: 'Edit' });
  expect(row('4 months vaccines')).not.toBeChecked();
});

test('vaccines of the day of birth count, also before the hour that is stored as the birth', async () => {
  await openForNewborn(['bcg']);
  expect(row('Vaccines at birth')).toBeChecked();
});
