import { fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { addDays, startOfDay } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import CheckupsScreen from '../../../routes/checkups';
import { addMonthsTo } from './add-months';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

const row = (name: string) => screen.getByRole('checkbox', { name });

async function openFor(birthDate: Date, given: string[] = []) {
  const { db } = await openDiary();
  const { id: babyId } = await createBaby(db, { name: 'Leo', sex: null, birthDate });
  await writePreference('activeBabyId', babyId);
  await writePreference('health.country', 'MX');
  const at = startOfDay(birthDate);
  const data = { type: 'vaccine' as const, vaccines: given, customVaccines: [] };
  if (given.length > 0) await createEntry(db, { babyId, kind: 'health', startedAt: at, endedAt: at, data });
  await openScreen(db, CheckupsScreen);
  return () => listEntriesOfKinds(db, babyId, ['health']);
}

afterEach(() => jest.useRealTimers());

test('a double press ticks a row once, and Undo opens it again', async () => {
  const stored = await openFor(new Date());
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  await fireEvent.press(row('Vaccines at birth'));
  await fireEvent.press(row('Vaccines at birth'));
  await screen.findByRole('checkbox', { name: 'Vaccines at birth', checked: true });
  expect(await stored()).toHaveLength(1);

  await press('Undo');
  await screen.findByRole('checkbox', { name: 'Vaccines at birth', checked: false });
});

test('a tick for the twin whom the home doesn’t show says whose it is', async () => {
  const { db, babyId } = await openDiary();
  await writePreference('activeBabyId', babyId);
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: new Date() });
  await openScreen(db, CheckupsScreen, { baby: leo.id });
  await fireEvent.press(row('Vaccines at birth'));
  await screen.findByText(/^Leo: /);
});

test.each([
  ['today while it is a little late', 140, () => new Date()],
  ['the day on which it was due later on', 170, (birth: Date) => addMonthsTo(birth, 4)],
])('an overdue row asks for its day, beginning with %s', async (_, age, day) => {
  const birth = addDays(new Date(), -age);
  const stored = await openFor(birth);
  await fireEvent.press(row('4 months vaccines'));
  await press('Save');
  await screen.findByRole('checkbox', { name: '4 months vaccines', checked: true });
  expect(row('2 months vaccines')).not.toBeChecked();
  expect((await stored()).map(({ startedAt }) => startOfDay(startedAt))).toEqual([startOfDay(day(birth))]);
});

test('a row that lies too far ahead stays open, and says from when on it can be ticked', async () => {
  const stored = await openFor(new Date());
  await fireEvent.press(row('4 months vaccines'));
  await screen.findByText(/^It’s too early for this one/);
  expect(await stored()).toEqual([]);
});

test('vaccines of the day of birth count, also before the hour that is stored as the birth', async () => {
  await openFor(new Date(), ['bcg', 'hepB']);
  expect(row('Vaccines at birth')).toBeChecked();
});

test('a screen reader is told which vaccines a row stands for', async () => {
  await openFor(new Date());
  expect(row('Vaccines at birth').props.accessibilityHint).toMatch(/BCG.*Hepatitis B.*Due/);
});

test('a row of which a vaccine is missing is open for that one, and says which', async () => {
  const stored = await openFor(new Date(), ['bcg']);
  expect(screen.getAllByText(/^Still missing: Hepatitis B \(HepB\) · Due around/)).toHaveLength(2);
  await fireEvent.press(row('Vaccines at birth'));
  await screen.findByRole('checkbox', { name: 'Vaccines at birth', checked: true });
  expect(await stored()).toContainEqual(
    expect.objectContaining({ data: expect.objectContaining({ vaccines: ['hepB'] }) }),
  );
});
