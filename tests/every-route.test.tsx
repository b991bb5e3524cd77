/** The browser flows run the browser's half of every pair of files. This draws every screen with the phone's half. */

import { act, render, screen } from '@testing-library/react-native';
import { ExpoRoot, type Href, router, usePathname } from 'expo-router';
import { getMockContext } from 'expo-router/build/testing-library/mock-config';
import { format } from 'node:util';
import { useEffect } from 'react';

import { dataStateOf } from '@/data/diary/data-state';
import { openDiary } from '@/data/diary/open-diary';
import { createBaby, type NewBaby } from '@/data/records/babies';
import { createEntry, importEntries, type ImportedEntry } from '@/data/records/entries';
import { addPhoto } from '@/data/records/photos';
import { addDays } from '@/data/time/dates';

import { sampleDiary } from '../tools/sample-diary';
import { everyRoute, NAMED_ENTRIES, NAMED_PHOTO, pastPregnancy } from './browser/support/every-route';
import { ORDINARY_DAY } from './browser/support/phone-clock';

jest.mock('@/platform/database/open-database', () => ({
  openDatabase: async () => jest.requireActual('@tests/node-database').openNodeDatabase(),
}));
jest.mock('@/platform/app/phone-build', () => ({
  ...jest.requireActual('@/platform/app/phone-build'),
  notificationsAllowed: async () => true,
}));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
// The app is built without these two, and the libraries that look for them must find that out.
jest.mock('react-native-reanimated', () => {
  throw new Error('Not in the app');
});
jest.mock('react-native-worklets', () => {
  throw new Error('Not in the app');
});
jest.mock('expo-linking', () => ({
  ...jest.requireActual('expo-linking'),
  createURL: (path: string) => `app://${path}`,
  getLinkingURL: () => null,
  addEventListener: () => ({ remove() {} }),
}));
jest.mock('expo-audio', () => ({}));
jest.mock('expo-media-library', () => ({}));
jest.mock('expo-notifications', () => ({}));
jest.mock('expo-background-task', () => ({ registerTaskAsync: jest.fn(), unregisterTaskAsync: jest.fn() }));
jest.mock('expo-task-manager', () => ({ defineTask: jest.fn(), isTaskRegisteredAsync: async () => false }));
// Only the phone's end of the library is replaced: what the app hands over passes the library's own checks.
jest.mock('react-native-notify-kit', () => {
  const { TurboModuleRegistry } = jest.requireActual('react-native');
  const { getEnforcing } = TurboModuleRegistry;
  const phone = new Proxy(
    { getConstants: () => ({ ANDROID_API_LEVEL: 35 }) },
    { get: (known, name) => Reflect.get(known, name) ?? (async () => undefined) },
  );
  TurboModuleRegistry.getEnforcing = (name: string) =>
    name === 'NotifeeApiModule' ? phone : getEnforcing(name);
  return jest.requireActual('react-native-notify-kit');
});

const NOW = new Date(ORDINARY_DAY);
const DAYS = 200;
const BIRTH = addDays(NOW, 1 - DAYS);
const DUE_DATE = '2026-11-25';
/** The first test also compiles the whole app. */
const PATIENCE = 600_000;

const atNow = { startedAt: NOW, endedAt: NOW };
const NAMED = NAMED_ENTRIES.map((entry) => ({ ...entry, ...atNow }));

let path = '';
let complaints: string[] = [];

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  complaints = [];
  // A crash is heard only here: the app's error boundary catches it.
  for (const level of ['error', 'warn'] as const) {
    jest.spyOn(console, level).mockImplementation((...what) => void complaints.push(format(...what)));
  }
});

test(
  'every screen opens for a born baby with a diary',
  async () => {
    const entries = sampleDiary(BIRTH, DAYS).entries.filter((entry) => entry.endedAt < NOW);
    const { db, babyId } = await fillDiary(
      { name: 'Vera', sex: 'girl', birthDate: BIRTH, pregnancy: pastPregnancy(BIRTH) },
      entries,
    );
    await createEntry(db, { babyId, kind: 'sleep', data: {}, startedAt: NOW, endedAt: null });
    // From another phone of the family, with a newer version of the app.
    const later = await createEntry(db, { babyId, kind: 'growth', data: {}, ...atNow });
    await addPhoto(db, { ...NAMED_PHOTO, entryId: later });
    await db.run("UPDATE entries SET kind = 'swimming' WHERE id = ?", later);
    await openApp('Vera');
    expect(screen.getByText('Logged with a newer version of the app')).toBeOnTheScreen();

    for (const { address, endsAt } of everyRoute()) {
      expect({ address, ...(await visit(address)) }).toEqual({ address, endsAt, complaints: [] });
    }
  },
  PATIENCE,
);

test(
  'every screen opens for a pregnancy, or leads away',
  async () => {
    const pregnancy = { dueDate: DUE_DATE, consentAt: NOW.toISOString() };
    await fillDiary({ name: 'Bean', sex: null, birthDate: new Date(`${DUE_DATE}T00:00`), pregnancy }, [
      { id: 'weight', kind: 'pregnancy', data: { type: 'weight', kg: 68 }, ...atNow },
    ]);
    await openApp('Pregnancy');

    for (const { address } of everyRoute()) {
      expect({ address, ...(await visit(address)) }).toMatchObject({ address, complaints: [] });
    }
  },
  PATIENCE,
);

/** The app has one diary for as long as it runs, so the profile of the test before makes room. */
async function fillDiary(baby: NewBaby, entries: ImportedEntry[]) {
  const db = await openDiary();
  const babyId = await dataStateOf(db).write(async (tx) => {
    await tx.exec('DELETE FROM photos; DELETE FROM entries; DELETE FROM babies');
    const { id } = await createBaby(tx, baby);
    await importEntries(tx, id, [...entries, ...NAMED]);
    await addPhoto(tx, NAMED_PHOTO);
    return id;
  });
  return { db, babyId };
}

async function openApp(expectedText: string): Promise<void> {
  await render(<ExpoRoot context={routes()} location="/" />);
  await settle();
  expect(complaints).toEqual([]);
  expect(screen.getAllByText(expectedText)).not.toHaveLength(0);
}

/** The app's own routes, with a root layout that also tells where the app is. */
function routes() {
  const layout = jest.requireActual('../routes/_layout');
  function WatchedLayout() {
    const pathname = usePathname();
    useEffect(() => void (path = pathname), [pathname]);
    return <layout.default />;
  }
  const context = getMockContext({
    appDir: './routes',
    overrides: { _layout: { ...layout, default: WatchedLayout } },
  });
  // The router leaves it out by its whole file name, and here it gets only half of that.
  const files = context.keys().filter((file) => file !== '+native-intent');
  return Object.assign(context, { keys: () => files });
}

async function visit(address: string) {
  // Mocks keep whatever they were called with, and so every screen, until the worker holds gigabytes and is slow to end.
  jest.clearAllMocks();
  await act(async () => router.push(address as Href));
  await settle();
  const endsAt = path;
  await act(async () => router.dismissTo('/'));
  await settle();
  return { endsAt, complaints };
}

/** A second, in steps: what one step draws starts its reads and timers only when the step is over. */
async function settle(): Promise<void> {
  for (let step = 0; step < 4; step++) await act(() => jest.advanceTimersByTimeAsync(250));
}
