/*
 * Renders the history screen, and once the card of a day, over a diary opened for the test.
 * Entries are mostly written before rendering, and the `findBy` queries wait, since a day is read
 * asynchronously. The tests cover where appointments stand, what another child's history begins
 * with, and when a day can be shared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby } from '@/data/records/babies';
import { createEntry } from '@/data/records/entries';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import { appointmentEntry } from '@/health/appointments/appointment-entry';
import type { DetectedAppointment } from '@/health/appointments/detect-appointment';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';
import { openScreen } from '@tests/open-screen';
import { setTimeZone } from '@tests/time-zone';

import HistoryScreen from '../../../routes/(tabs)/history';
import DayCardScreen from '../../../routes/day-card';

// Jest lifts this call above the imports, so the factory loads the fake itself instead of using an
// imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
// Only `members` is there. `initialSyncing` is therefore undefined, and a day without entries
// counts as empty rather than as still syncing.
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ members: [] }) }));

// A hook also runs after a test that failed, so the zone of one test can't reach the next.
afterEach(() => setTimeZone(undefined));

test('an appointment stands in the day on which it is', async () => {
  const { db, babyId } = await openPregnancy();
  // Booked a week before the visit: the entry is stored at the time of booking and gets into
  // today's list only by the time of the visit.
  const bookedAt = addDays(new Date(), -7);
  const at = new Date(new Date().setHours(10, 30, 0, 0));
  const found = { at, place: 'Clinic', specialty: 'nurse' } as DetectedAppointment;
  await createEntry(db, appointmentEntry(babyId, found, '', bookedAt));
  await render(
    <InApp db={db}>
      <HistoryScreen />
    </InApp>,
  );
  expect(await screen.findByText(/^Appointment: Nurse · .* · Clinic$/)).toBeOnTheScreen();
  // The dot takes any kind of space, since `Intl` may put a narrow no-break one before AM.
  expect(screen.getByText(/^10:30.AM$/)).toBeOnTheScreen();
});

test('the card of a day has the appointment that its history shows', async () => {
  const { db, babyId } = await openDiary();
  const at = new Date(new Date().setHours(10, 30, 0, 0));
  const found = { at, place: 'Clinic' } as DetectedAppointment;
  await createEntry(db, appointmentEntry(babyId, found, '', addDays(new Date(), -7)));
  await openScreen(db, DayCardScreen);
  expect(await screen.findByText(/^Appointment: Pediatrician · .* · Clinic$/)).toBeOnTheScreen();
});

test('an appointment of the day on which it was booked stands there once, also after a flight', async () => {
  setTimeZone('Europe/Madrid');
  const { db, babyId } = await openDiary();
  const yesterday = addDays(startOfDay(new Date()), -1);
  // Booked ten hours into yesterday for seventeen hours into it, so the day finds the entry twice,
  // by its booking and by its visit, and has to show it once.
  const found = { at: new Date(yesterday.getTime() + 17 * HOUR), place: 'Clinic' } as DetectedAppointment;
  const bookedAt = new Date(yesterday.getTime() + 10 * HOUR);
  await createEntry(db, appointmentEntry(babyId, found, '', bookedAt));
  await render(
    <InApp db={db}>
      <HistoryScreen />
    </InApp>,
  );
  await fireEvent.press(await screen.findByRole('tab', { name: 'Yesterday' }));
  expect(await screen.findAllByText(/^Appointment: Pediatrician/)).toHaveLength(1);

  // Midnight in Madrid is usually 18:00 of the evening before in New York. The chosen day keeps
  // its start as a time, which is now no longer a midnight.
  setTimeZone('America/New_York');
  const bath = { kind: 'routine', data: { routine: 'bath' } } as const;
  const entry = { ...bath, babyId, startedAt: bookedAt, endedAt: bookedAt };
  // Written through the data state while the screen is mounted, so that the live query reads the
  // day again in the new zone. Waiting for the bath makes sure that it has before the appointments
  // are counted.
  await act(() => dataStateOf(db).write((tx) => createEntry(tx, entry)));
  await screen.findByText('Bath');
  expect(screen.getAllByText(/^Appointment: Pediatrician/)).toHaveLength(1);
});

test('another child’s history begins with today and with all kinds', async () => {
  const { db, babyId } = await openDiary();
  const today = new Date();
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: today });
  const bath = (id: string, at: Date) =>
    createEntry(db, { babyId: id, kind: 'routine', startedAt: at, endedAt: at, data: { routine: 'bath' } });
  // The baths lie on different days, yesterday for the first child and today for Leo, so Leo's
  // shows only if the day changes with the child.
  await bath(babyId, addDays(today, -1));
  await bath(leo.id, today);
  const state = dataStateOf(db);
  state.chooseBaby(babyId);
  await render(
    <InApp db={db}>
      <HistoryScreen />
    </InApp>,
  );

  await fireEvent.press(await screen.findByRole('tab', { name: 'Yesterday' }));
  // Now both the day and the filter differ from their defaults. The bath has no photo, so nothing
  // is listed.
  await fireEvent.press(await screen.findByText('Photos'));
  await screen.findByText('Nothing here');
  await act(async () => state.chooseBaby(leo.id));
  expect(await screen.findByRole('tab', { name: 'Today' })).toBeSelected();
  // The bath without a photo can appear only if the filter is back at all kinds too.
  expect(await screen.findByText('Bath')).toBeOnTheScreen();
});

test('a day of a pregnancy has no card to share', async () => {
  const { db, babyId } = await openPregnancy();
  const now = new Date();
  const data = { type: 'weight', kg: 64.5 } as const;
  await createEntry(db, { babyId, kind: 'pregnancy', startedAt: now, endedAt: now, data });
  await render(
    <InApp db={db}>
      <HistoryScreen />
    </InApp>,
  );
  // The weight has to be there first: a button found missing before the day is read would prove
  // nothing.
  await screen.findByText(/64\.5 kg/);
  expect(screen.queryByRole('button', { name: 'Share the day' })).toBeNull();
});
