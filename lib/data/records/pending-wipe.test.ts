/*
 * Runs deletion, Undo and wipe against an in-memory SQLite database with fake timers, and compares
 * all that is left of a pregnancy with `WHOLE` or `BLANK`. Statements, stored preferences and file
 * removals first pass through `beforeStep`, which the last two tests use to break in at one step
 * after another. The wipe module keeps its state between tests, so each one has to end with
 * `cancelWipe`.
 */
import { DatabaseSync } from 'node:sqlite';

import { AccessibilityInfo } from 'react-native';

import type { Connection, Database } from '@/platform/database/database-types';
import { keyValueStore } from '@/platform/database/key-value-store';
import { queuedDatabase } from '@/platform/database/queued-database';
import { removePhotoFile } from '@/platform/files/photo-files';
import { nodeConnection } from '@tests/node-database';

import { readOrFail } from '../diary/preferences';
import { createBaby, deleteBaby, listBabies, restoreBaby, updateBabyMedical } from './babies';
import { saveDayNote } from './day-notes';
import { createEntry } from './entries';
import { cancelWipe, finishPendingWipe, scheduleWipe } from './pending-wipe';
import { addPhoto } from './photos';
import { migrate } from './schema';

jest.mock('@/platform/files/photo-files', () => ({ removePhotoFile: jest.fn() }));

/** Called before everything that leaves a trace: each statement, stored preference and removed file. */
let beforeStep = () => {};
/**
 * Stands in for the photo folder: removing a file takes its name out of this list.
 */
let files: string[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  // The phone asks for no extra time, so the wipe is due after 8000 ms, of which 3000 are the
  // delay of the toast.
  jest.spyOn(AccessibilityInfo, 'getRecommendedTimeoutMillis').mockImplementation(async (time) => time);
  // Taken before the spy is set, or the mock would call itself.
  const { set } = keyValueStore;
  jest.spyOn(keyValueStore, 'set').mockImplementation(async (key, value) => {
    beforeStep();
    await set(key, value);
  });
  jest.mocked(removePhotoFile).mockImplementation(async (name) => {
    beforeStep();
    files = files.filter((file) => file !== name);
  });
});

afterEach(async () => {
  // Has to come first: `cancelWipe` may write the preference, and a hook left by a failed test
  // could throw there. The fake timers must still be in place too, as the pending timer is one of
  // them.
  beforeStep = () => {};
  await cancelWipe();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function openPregnancy() {
  // The loops below come here with the hook of their last round still set, and the setup must not
  // count as steps.
  beforeStep = () => {};
  const sqlite = new DatabaseSync(':memory:');
  const connection = nodeConnection(sqlite);
  const watched: Connection = {
    // The hook runs before the statement, so when it throws, the statement is never carried out.
    exec: async (sql) => (beforeStep(), connection.exec(sql)),
    run: async (sql, params) => (beforeStep(), connection.run(sql, params)),
    all: async (sql, params) => (beforeStep(), connection.all(sql, params)),
  };
  const db = queuedDatabase(watched);
  await migrate(db);
  const birthDate = new Date(2025, 9, 8);
  const { id } = await createBaby(db, {
    name: 'Bean',
    sex: 'girl',
    birthDate,
    pregnancy: { dueDate: '2025-10-08' },
  });
  await updateBabyMedical(db, id, { allergies: 'Nuts' });
  await saveDayNote(db, id, '2025-06-01', 'It kicked');
  const at = { startedAt: new Date(2025, 5, 1), endedAt: new Date(2025, 5, 1) };
  const content = { kind: 'pregnancy', data: { type: 'belly', week: 20 }, note: 'Look at that' } as const;
  const entryId = await createEntry(db, { babyId: id, ...at, ...content });
  files = ['belly-1.jpg', 'belly-2.jpg'];
  for (const localName of files) await addPhoto(db, { entryId, localName });
  return { db, id, sqlite };
}

/** As the screen that deletes a pregnancy does it. */
function deleteWithData(db: Database, id: string): Promise<string> {
  // One transaction for both, so a failure while scheduling takes the deletion back too. The time
  // of deletion is what a restore and the wipe know it by.
  return db.transaction(async (tx) => {
    const deletedAt = await deleteBaby(tx, id);
    await scheduleWipe(tx, { id, deletedAt });
    return deletedAt;
  });
}

const WHOLE = {
  profile: {
    name: 'Bean',
    sex: 'girl',
    medical: '{"allergies":"Nuts"}',
    pregnancy: '{"dueDate":"2025-10-08"}',
    deleted: 0,
  },
  entry: { data: '{"type":"belly","week":20}', note: 'Look at that', deleted: 0 },
  dayNote: { text: 'It kicked' },
  photos: [{ local_name: 'belly-1.jpg' }, { local_name: 'belly-2.jpg' }],
  files: ['belly-1.jpg', 'belly-2.jpg'],
};
/**
 * The rows themselves stay, marked as deleted where they can be, with their content emptied; only
 * the files are really gone.
 */
const BLANK = {
  profile: { name: '-', sex: null, medical: '{}', pregnancy: null, deleted: 1 },
  entry: { data: '{}', note: null, deleted: 1 },
  dayNote: { text: '' },
  photos: [{ local_name: null }, { local_name: null }],
  files: [],
};

async function content(db: Database) {
  return {
    profile: await db.first(
      'SELECT name, sex, medical, pregnancy, deleted_at IS NOT NULL AS deleted FROM babies',
    ),
    entry: await db.first('SELECT data, note, deleted_at IS NOT NULL AS deleted FROM entries'),
    dayNote: await db.first('SELECT text FROM day_notes'),
    photos: await db.all('SELECT local_name FROM photos ORDER BY created_at, rowid'),
    files,
  };
}

test('a wipe is carried out once Undo is gone', async () => {
  const { db, id } = await openPregnancy();
  await deleteWithData(db, id);
  await jest.advanceTimersByTimeAsync(7999);
  expect((await content(db)).files).toEqual(WHOLE.files);
  await jest.advanceTimersByTimeAsync(1);
  expect(await content(db)).toEqual(BLANK);
  // An empty list of wipes is stored as null.
  expect(await readOrFail('pregnancy.pendingWipe')).toBeNull();
});

test('a wipe waits for a toast that the phone’s settings keep for longer', async () => {
  jest.mocked(AccessibilityInfo.getRecommendedTimeoutMillis).mockResolvedValue(30_000);
  const { db, id } = await openPregnancy();
  await deleteWithData(db, id);
  // 30,000 ms for the toast and 3000 for its delay make 33,000: at 32,000 nothing may be gone yet.
  await jest.advanceTimersByTimeAsync(32_000);
  expect((await content(db)).files).toEqual(WHOLE.files);
  await jest.advanceTimersByTimeAsync(1000);
  expect(await content(db)).toEqual(BLANK);
});

test('Undo brings everything back for good, also after a double press', async () => {
  const { db, id } = await openPregnancy();
  const deletedAt = await deleteWithData(db, id);
  // The same time comes back, so the second wipe counts as the same one: its timer replaces the
  // first, and nothing is carried out early.
  expect(await deleteWithData(db, id)).toBe(deletedAt);
  await cancelWipe();
  await restoreBaby(db, id, deletedAt);
  await jest.advanceTimersByTimeAsync(8000);
  expect(await finishPendingWipe(db)).toBe(false);
  expect(await content(db)).toEqual(WHOLE);
});

test('a second deletion wipes the first at once, and keeps an Undo of its own', async () => {
  const first = await openPregnancy();
  await deleteWithData(first.db, first.id);
  const second = await createBaby(first.db, { name: 'Pea', sex: null, birthDate: new Date() });
  const deletedAt = await deleteWithData(first.db, second.id);
  // No time passes; this only lets the first wipe, which nobody awaits, run to its end.
  await jest.advanceTimersByTimeAsync(0);
  expect(await content(first.db)).toEqual(BLANK);
  await cancelWipe();
  await restoreBaby(first.db, second.id, deletedAt);
  await jest.advanceTimersByTimeAsync(8000);
  expect(await listBabies(first.db)).toMatchObject([{ name: 'Pea' }]);
});

/** More than the deletion and the wipe have together. */
const STEPS = 30;

/**
 * Counts from 0 and fires once: with 2, two steps go through and `happens` runs before the third.
 */
function before(step: number, happens: () => void) {
  let steps = 0;
  beforeStep = () => {
    if (steps++ === step) happens();
  };
}

test('an app that ends at any step has all or nothing after its next start', async () => {
  let ended = false;
  const end = () => {
    ended = true;
    // From here on everything fails, as nothing can be written after the app has ended.
    beforeStep = end;
    throw new Error('The app has ended');
  };
  for (let step = 0; step < STEPS; step++) {
    const { db, id, sqlite } = await openPregnancy();
    ended = false;
    before(step, end);
    await deleteWithData(db, id).catch(() => undefined);
    await jest.advanceTimersByTimeAsync(8000);

    beforeStep = () => {};
    // SQLite drops an open transaction when the app dies. Here the connection lives on, so it is
    // rolled back by hand.
    if (sqlite.isTransaction) sqlite.exec('ROLLBACK');
    // Reads the stored preference afresh, as a new start would, instead of going by what the
    // module still remembers.
    await finishPendingWipe(db);
    expect([WHOLE, BLANK]).toContainEqual(await content(db));
  }
  // The last round got through without an interruption, so `STEPS` reaches beyond the final step.
  expect(ended).toBe(false);
});

test('a restore at any step of the wipe brings back all or nothing', async () => {
  let restoring: Promise<void> | null = null;
  for (let step = 0; step < STEPS; step++) {
    const { db, id } = await openPregnancy();
    const deletedAt = await deleteWithData(db, id);
    restoring = null;
    // Started but not awaited inside the hook, so the restore competes with the wipe that is under
    // way. Its own statements pass through the hook too, but the count has moved on and it can't
    // fire again.
    before(step, () => (restoring = restoreBaby(db, id, deletedAt)));
    await jest.advanceTimersByTimeAsync(8000);
    await restoring;
    expect([WHOLE, BLANK]).toContainEqual(await content(db));
  }
  expect(restoring).toBeNull();
});
