/** Times the reading of a pregnancy's entries for a child whose diary has grown to 40,000 entries since. */
import type { PregnancyLogData } from '@/data/entry/entry';
import { countEntries, type ImportedEntry, importEntries } from '@/data/records/entries';
import { addDays, MINUTE } from '@/data/time/dates';
import { listPregnancyEntries } from '@/pregnancy/entries/list-pregnancy-entries';
import { toDay } from '../../lib/data/time/calendar-day';

import { sampleDiary } from '../sample-diary';
import { BIRTH, fullDiary, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

/**
 * The total the diary is filled up to in the loop below, counted over the whole baby and not only
 * over the pregnancy.
 */
const DIARY_ENTRIES = 40_000;
const READS = 300;

const SELECT_PREGNANCY = `SELECT id, baby_id, kind, started_at, ended_at, data, note, created_by, updated_by, updated_at
  FROM entries WHERE baby_id = ? AND kind = 'pregnancy' AND deleted_at IS NULL ORDER BY started_at DESC`;

/** Something each day, and a night of contractions. */
function pregnancyLog(): ImportedEntry[] {
  const daily: PregnancyLogData[] = [
    { type: 'weight', kg: 68.4 },
    { type: 'symptoms', symptoms: ['nausea'], mood: 4 },
    { type: 'exercise', activity: 'walk', minutes: 30 },
  ];
  // Day 0 falls one day before BIRTH and day 239 falls 240 days before. The remainder cycles
  // through the three kinds: day 0 is a weight, day 1 symptoms, day 2 exercise, day 3 a weight
  // again, so each comes 80 times.
  const days = Array.from({ length: 240 }, (_, day) => {
    const time = addDays(BIRTH, -day - 1);
    return { startedAt: time, endedAt: time, data: daily[day % daily.length]! };
  });
  // Counted backwards from the birth: the latest starts 6 minutes before it and ends 5 minutes
  // before, the earliest starts 600 minutes before.
  const contractions = Array.from({ length: 100 }, (_, back) => {
    const start = BIRTH.getTime() - (back + 1) * 6 * MINUTE;
    return {
      startedAt: new Date(start),
      endedAt: new Date(start + MINUTE),
      data: { type: 'contraction' } as const,
    };
  });
  // Numbered after both lists are joined, so that no id comes twice.
  return [...days, ...contractions].map((entry, index) => ({
    ...entry,
    id: `log-${index}`,
    kind: 'pregnancy',
  }));
}

const { db, sqlite, babyId } = await fullDiary('pregnancy.db', THREE_YEARS);
await importEntries(db, babyId, pregnancyLog());
const { entries: more } = sampleDiary(BIRTH, THREE_YEARS);
// The sample is the same each time, so the round goes into the ids to keep the copies apart. The
// slice cuts the last round short at DIARY_ENTRIES.
for (let round = 0; (await countEntries(db, babyId)) < DIARY_ENTRIES; round++) {
  const missing = more.slice(0, DIARY_ENTRIES - (await countEntries(db, babyId)));
  await importEntries(
    db,
    babyId,
    missing.map((entry) => ({ ...entry, id: `${entry.id}-${round}` })),
  );
}

const app = () => listPregnancyEntries(db, babyId, toDay(BIRTH));
/**
 * The statement is prepared anew in each read, so that is part of the baseline's time.
 */
const bare = () => sqlite.prepare(SELECT_PREGNANCY).all(babyId);
const { length } = await app();
if (bare().length !== length) throw new Error('The bare SQL fetches other rows');

printHeads('bare SQL');
await compare(`a pregnancy's ${length} entries among ${DIARY_ENTRIES}`, READS, app, bare);
