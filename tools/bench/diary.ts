/**
 * Times what grows with the diary, on one of three years, beside the bare SQL that fetches or stores the same
 * rows.
 */
import { DatabaseSync } from 'node:sqlite';

import { importEntries, listEntriesBetween, listEntriesOfKinds } from '@/data/records/entries';
import { listBabyPhotos } from '@/data/records/photos';
import { timestamp } from '@/data/records/stored-values';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { addDays } from '@/data/time/dates';

import { sampleDiary } from '../sample-diary';
import { BIRTH, type Diary, fullDiary, newDiary, open, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

const READS = 300;
/**
 * Far fewer than the reads, since every round of an import uses up an empty diary on each side.
 */
const IMPORTS = 5;
const OPENINGS = 100;

/**
 * Ends within its WHERE clause, so that the queries below can add their conditions with AND.
 */
const SELECT_ENTRIES = `SELECT id, baby_id, kind, started_at, ended_at, data, note, created_by, updated_by, created_at, updated_at
  FROM entries WHERE baby_id = ? AND deleted_at IS NULL`;
/**
 * An entry belongs to the window if it starts in it, or starts earlier and ends after the window's
 * start. A sleep from 22:00 to 06:00 is thus found on the second day too. The lower bound on
 * started_at is what keeps the search for such early starters from going back to the birth.
 */
const SELECT_WINDOW = `${SELECT_ENTRIES} AND started_at >= ? AND started_at < ? AND (started_at >= ? OR ended_at > ?)
  ORDER BY started_at DESC`;
const SELECT_HEALTH = `${SELECT_ENTRIES} AND kind = 'health' ORDER BY started_at DESC`;
/**
 * In SQLite a CROSS JOIN fixes the order of the loops: the photos are gone through and each one's
 * entry is looked up by its id, never the other way round.
 */
const SELECT_PHOTOS = `SELECT p.id, p.entry_id, p.local_name, p.remote_path, p.width, p.height, e.started_at, e.kind
  FROM photos p CROSS JOIN entries e ON e.id = p.entry_id
  WHERE e.baby_id = ? AND e.deleted_at IS NULL AND p.deleted_at IS NULL AND p.local_name IS NOT NULL
  ORDER BY e.started_at DESC, p.created_at`;
const SELECT_IMPORTED = 'SELECT id FROM entries WHERE id = ? AND baby_id = ?';
const INSERT_ENTRY = `INSERT INTO entries (baby_id, id, kind, started_at, ended_at, data, note, created_at, updated_at)
  VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)`;

/**
 * Both sides run once before the timing, and a different number of rows stops the benchmark, since
 * the comparison would mean nothing then. Only the count is compared, not the contents.
 */
async function compareReads(operation: string, app: () => Promise<unknown[]>, bare: () => unknown[]) {
  const { length } = await app();
  if (bare().length !== length) throw new Error(`${operation}: the bare SQL fetches other rows`);
  await compare(`${operation}: ${length} rows`, READS, app, bare);
}

/** The bare SQL is told what only the answer tells: where the first entry starts. */
async function compareWindow(operation: string, { sqlite, db, babyId }: Diary, day: number, days: number) {
  const from = addDays(BIRTH, day);
  const to = addDays(from, days);
  // The answer comes with the newest entry first, so its last element is the earliest start. For a
  // window that a night's sleep reaches into, that lies before `from`.
  const first = (await listEntriesBetween(db, babyId, from, to)).at(-1)?.startedAt;
  // In the order of the placeholders after the baby's id: earliest start, end of the window, then
  // its start twice, once for started_at and once for ended_at.
  const values = [first, to, from, from].map((date) => timestamp(date));
  await compareReads(
    operation,
    () => listEntriesBetween(db, babyId, from, to),
    () => sqlite.prepare(SELECT_WINDOW).all(babyId, ...values),
  );
}

/**
 * One bare query stands beside two ways of the app: by kind alone, and by kind within a window
 * that spans all three years. Both must find the same number of entries.
 */
async function compareHealth({ sqlite, db, babyId }: Diary) {
  const bare = () => sqlite.prepare(SELECT_HEALTH).all(babyId);
  const end = addDays(BIRTH, THREE_YEARS);
  await compareReads('health entries', () => listEntriesOfKinds(db, babyId, ['health']), bare);
  await compareReads(
    'health entries by window',
    () => listEntriesBetween(db, babyId, BIRTH, end, ['health']),
    bare,
  );
}

/** Each entry is looked for under its earlier id first, as in every import from a file. */
async function compareImport() {
  // The earlier id is derived from the entry's own, and an empty diary holds neither. Every lookup
  // therefore misses and every entry is inserted.
  const entries = sampleDiary(BIRTH, THREE_YEARS).entries.map((entry) => ({
    ...entry,
    legacyId: uuidFromKey(entry.id),
  }));
  const now = timestamp();
  // Made ready outside the timing, so the bare side pays only for SQLite's work, not for turning
  // dates and data into text.
  const rows = entries.map(({ id, legacyId, kind, startedAt, endedAt, data, note = null }) => ({
    legacyId,
    values: [id, kind, timestamp(startedAt), timestamp(endedAt), JSON.stringify(data), note, now, now],
  }));
  // Both sides take their diaries from this one list, 5 rounds each and so 10 in all. A diary used
  // twice would already hold the entries, and the second import would be a different job.
  const empty: Diary[] = [];
  for (let index = 0; index < 2 * IMPORTS; index++) empty.push(await newDiary(`empty-${index}.db`));
  await compare(
    `import of ${entries.length} entries`,
    IMPORTS,
    () => {
      const { db, babyId } = empty.pop()!;
      return importEntries(db, babyId, entries);
    },
    () => {
      const { sqlite, babyId } = empty.pop()!;
      const known = sqlite.prepare(SELECT_IMPORTED);
      const insert = sqlite.prepare(INSERT_ENTRY);
      // Without a transaction around them SQLite would commit each insert by itself, and the bare
      // side would mostly time those commits.
      sqlite.exec('BEGIN');
      for (const { legacyId, values } of rows) {
        if (!known.get(legacyId, babyId)) insert.run(babyId, ...values);
      }
      sqlite.exec('COMMIT');
    },
  );
}

async function compareOpening(file: string) {
  await compare(
    'opening the file',
    OPENINGS,
    async () => (await open(file)).sqlite.close(),
    () => {
      const sqlite = new DatabaseSync(file);
      sqlite.exec('PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON');
      sqlite.prepare('PRAGMA user_version').get();
      sqlite.close();
    },
  );
}

const month = await fullDiary('month.db', 30);
const diary = await fullDiary('three-years.db', THREE_YEARS);

printHeads('bare SQL');
// Days count from 0 at the birth, so the last one is THREE_YEARS - 1.
await compareWindow('today', diary, THREE_YEARS - 1, 1);
await compareWindow('a day in the middle', diary, THREE_YEARS / 2, 1);
await compareWindow('the first week', diary, 0, 7);
await compareHealth(diary);
await compareReads(
  'photos',
  () => listBabyPhotos(diary.db, diary.babyId),
  () => diary.sqlite.prepare(SELECT_PHOTOS).all(diary.babyId),
);
await compareImport();
await compareOpening(diary.file);

/**
 * From here on the app's own query stands on both sides, and only the length of the diary differs.
 * The last day of the 30-day diary is number 29.
 */
const readDay = ({ db, babyId }: Diary, day: number) =>
  listEntriesBetween(db, babyId, addDays(BIRTH, day), addDays(BIRTH, day + 1));
printHeads('one month');
await compare(
  'today, after three years',
  READS,
  () => readDay(diary, THREE_YEARS - 1),
  () => readDay(month, 29),
);
