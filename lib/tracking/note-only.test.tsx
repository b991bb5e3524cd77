/*
 * Opens a stored entry of each kind in its form, types a note, saves, and compares the record with
 * what it was before. The rows hold values that a form can't show exactly, so a screen that
 * rebuilt the data from its fields, instead of keeping what wasn't touched, would fail here. The
 * database, the router and the screen come from the test helpers, and the clock stands still at a
 * time after the entry has ended.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { writePreference } from '@/data/diary/preferences';
import type { DoctorData, EntryContent } from '@/data/entry/entry';
import { createEntry, getEntry } from '@/data/records/entries';
import { MINUTE } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import DiaperEntryScreen from '../../routes/entry/diaper';
import FeedEntryScreen from '../../routes/entry/feed';
import FirstsEntryScreen from '../../routes/entry/firsts';
import GrowthEntryScreen from '../../routes/entry/growth';
import HealthEntryScreen from '../../routes/entry/health';
import PumpEntryScreen from '../../routes/entry/pump';
import RoutineEntryScreen from '../../routes/entry/routine';
import SleepEntryScreen from '../../routes/entry/sleep';

// Jest lifts this call above the imports, so the factory fetches the fake itself instead of using
// an imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * The odd 13.5 seconds are deliberate: a form that rounds times to the minute would write back
 * 7:00:00, and the comparison would show it.
 */
const START = new Date(2025, 5, 10, 7, 0, 13, 500);
const after = (minutes: number) => new Date(START.getTime() + minutes * MINUTE);
/**
 * Spread into the row that uses it, so the field added to entry.data in the test doesn't end up in
 * this object.
 */
const doctor: DoctorData = { type: 'doctor', medicines: [], customMedicines: [] };

beforeEach(() => {
  // The three left real are what promises and native callbacks may wait on; faked, they would
  // stand still until someone advanced the clock.
  jest.useFakeTimers({ now: after(90), doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
});

afterEach(() => jest.useRealTimers());

/** What no step of a form can say: seconds, other units, an older or a newer version's record, another language's. */
test.each<[string, ComponentType, EntryContent]>([
  ['sleep', SleepEntryScreen, { kind: 'sleep', data: {} }],
  [
    'sleep with wakings',
    SleepEntryScreen,
    { kind: 'sleep', data: { wakings: [after(9).toISOString(), after(4).toISOString()] } },
  ],
  [
    'breast feed',
    FeedEntryScreen,
    {
      kind: 'feed',
      data: { method: 'breast', leftSeconds: 440, rightSeconds: 280, firstSide: 'right', lastSide: 'left' },
    },
  ],
  [
    'bottle',
    FeedEntryScreen,
    { kind: 'feed', data: { method: 'bottle', breastMilkMl: 61, formulaMl: 0, formulaBrand: 'Brand' } },
  ],
  [
    'feed at breast and bottle',
    FeedEntryScreen,
    {
      kind: 'feed',
      data: { method: 'combined', leftSeconds: 440, rightSeconds: 0, breastMilkMl: 61, formulaMl: 47 },
    },
  ],
  [
    'meal',
    FeedEntryScreen,
    { kind: 'feed', data: { method: 'solids', meal: 'lunch', foods: ['banana', 'moon'], customFoods: [] } },
  ],
  ['diaper', DiaperEntryScreen, { kind: 'diaper', data: { wet: true, dirty: false, rash: true } }],
  [
    'pumping',
    PumpEntryScreen,
    { kind: 'pump', data: { mode: 'sides', leftMl: 61, rightMl: 47, totalMl: 108 } },
  ],
  ['walk', RoutineEntryScreen, { kind: 'routine', data: { routine: 'walk', minutes: 12.4 } }],
  ['first', FirstsEntryScreen, { kind: 'firsts', data: { title: 'Primera sonrisa', key: 'smile' } }],
  [
    'first that only a newer version suggests',
    FirstsEntryScreen,
    { kind: 'firsts', data: { title: ' Swam', key: 'swim' } },
  ],
  ['measurement', GrowthEntryScreen, { kind: 'growth', data: { weightG: 6123, lengthMm: 613, headMm: 401 } }],
  [
    'visit',
    HealthEntryScreen,
    { kind: 'health', data: { ...doctor, temperatureC: 37.85, specialty: 'pediatrician', place: 'Clinic ' } },
  ],
  [
    'vaccine',
    HealthEntryScreen,
    { kind: 'health', data: { type: 'vaccine', vaccines: ['flu'], customVaccines: [], reactions: [] } },
  ],
])('who adds a note to a %s changes nothing else', async (_, Screen, entry) => {
  const { db, babyId } = await openDiary();
  // The stored amounts are metric and not round in these units: 61 ml is about 2.06 oz, so a trip
  // through a rounded field would change it.
  for (const [name, unit] of [
    ['volume', 'oz'],
    ['weight', 'lb'],
    ['length', 'in'],
  ]) {
    await writePreference(`units.${name}`, unit);
  }
  // A field that the types don't know stands for data from a later release, and it has to survive
  // the save.
  Object.assign(entry.data, { ofNewerVersion: ['kept'] });
  const id = await createEntry(db, { ...entry, babyId, startedAt: START, endedAt: after(23.4) });
  // Read back rather than taken from `entry`, so that both sides of the comparison have been
  // through the database.
  const before = await getEntry(db, id);

  await openScreen(db, Screen, { id });
  await fireEvent.changeText(screen.getByLabelText('Notes'), 'Calm');
  await press('Save');
  expect(await getEntry(db, id)).toEqual({ ...before, note: 'Calm', updatedAt: expect.anything() });
});
