/*
 * Runs `finishWelcome` against a real database in Node and cuts it off after a given number of
 * storage steps. Inserts, preference writes and the commit all draw on one counter, so each run
 * ends at a different point of the same sequence. What then remains must be either no profile and
 * no welcome preference, or both profiles with all device settings.
 */
import type { DataState } from '@/data/diary/data-state';
import { listBabies } from '@/data/records/babies';
import { migrate } from '@/data/records/schema';
import { keyValueStore } from '@/platform/database/key-value-store';
import { createSettingsStore } from '@/settings/settings-store';
import { openNodeDatabase } from '@tests/node-database';

import { type Described, finishWelcome } from './finish-welcome';

// The US region brings in the three unit settings, which are part of the eight preferences counted
// below.
jest.mock('expo-localization', () => ({ getLocales: () => [{ languageCode: 'en', regionCode: 'US' }] }));

const BOTH: Described = {
  baby: {
    values: { name: 'Vera', sex: 'girl', birthDate: new Date(2026, 0, 1), gestationWeeks: null },
    goals: [],
    feed: 'mixed',
  },
  pregnancy: {
    name: 'Bean',
    sex: null,
    due: new Date(2027, 0, 20),
    pregnancy: { dueDate: '2027-01-20' },
    role: 'partner',
  },
};

/** What is left when the app is ended after so many things have reached the storage. */
async function finishUntil(steps: number) {
  const db = openNodeDatabase();
  await migrate(db);
  const stored: Record<string, unknown> = {};
  // Compared before it is lowered: 0 lets the first step fail already. It keeps falling, so after
  // one failure the later steps fail as well.
  let left = steps;

  function step() {
    if (left-- <= 0) throw new Error('Ended');
  }
  jest.spyOn(keyValueStore, 'set').mockImplementation(async (key, text) => {
    // Slower than the diary, and not in order.
    await new Promise((resolve) => setTimeout(resolve, key.includes('units') ? 5 : 0));
    // Counted before storing, so a write that fails leaves no entry behind.
    step();
    stored[key.replace('pref:', '')] = JSON.parse(text);
  });
  const write: DataState['write'] = (fn) =>
    db.transaction(async (tx) => {
      const result = await fn({
        ...tx,
        run(...statement) {
          step();
          return tx.run(...statement);
        },
      });
      // Stands for the commit. Throwing inside the transaction's callback rolls back both inserts.
      step();
      return result;
    });

  await finishWelcome({ write, chooseBaby: jest.fn() }, createSettingsStore().get(), BOTH).catch(
    () => undefined,
  );
  return { profiles: await listBabies(db), stored };
}

// Two inserts, eight preferences, the commit, and two preferences more.
test.each(Array.from({ length: 14 }, (_, steps) => steps))(
  'ended after %d steps, there is all or nothing',
  async (steps) => {
    const { profiles, stored } = await finishUntil(steps);
    // Two inserts, eight preferences and the commit make 11, so with 10 the commit itself fails.
    if (steps < 11) {
      expect(profiles).toEqual([]);
      expect(Object.keys(stored).filter((name) => name.startsWith('welcome.'))).toEqual([]);
      return;
    }
    expect(profiles.map(({ name }) => name)).toEqual(['Vera', 'Bean']);
    expect(stored).toMatchObject({
      'activities.order': ['growth', 'firsts', 'sleep', 'feed', 'diaper', 'pump', 'routine', 'health'],
      'activities.hidden': [],
      'feed.defaultMethod': 'combined',
      'units.volume': 'oz',
      'units.weight': 'lb',
      'units.length': 'in',
      'guide.firstSleep': 'sleep',
      [`pregnancyRole:${profiles[1]?.id}`]: 'partner',
    });
  },
);
