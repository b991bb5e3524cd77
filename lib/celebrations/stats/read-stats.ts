import type { Baby } from '@/data/baby';
import { DAY, HOUR, MINUTE, startOfDay } from '@/data/dates';
import { listEntryStartsSince } from '@/data/entries';
import type { FirstsData } from '@/data/entry';
import { timestamp } from '@/data/stored-values';
import { currentStreak } from '@/insights/current-streak';
import type { Database } from '@/platform/database/database-types';
import { takeTurns } from '@/platform/runtime/take-turns';

import { type BabyStats, countFirsts, countFoods, countLateWakings } from './baby-stats';

/**
 * How much of the diary one statement counts. The first count after a start has to fetch the whole file, for which a
 * browser needs seconds, and what is logged meanwhile waits for the statement that is running.
 */
const STRETCH = 14 * DAY;

/** However many counts run, only one statement of theirs stands in the database's queue. */
const inTurn = takeTurns();

/** A damaged record is left out, as everywhere. SQLite's JSON functions would fail on it. */
export const READABLE = `CASE WHEN json_valid(data) THEN json_type(data) = 'object' END`;

/** In whole milliseconds, so that a sum of exactly a thousand hours is not a hair less. */
export const LENGTH = 'round((julianday(ended_at) - julianday(started_at)) * 86400000)';

/** Looking for the word first spares most records the parsing. */
const has = (field: string, word: string) => `instr(data, '${word}') AND data ->> '${field}' = '${word}'`;

const MEAL = `kind = 'feed' AND ${has('method', 'solids')}`;

const COUNT = `SELECT
    count(*) FILTER (WHERE kind = 'diaper') AS diapers,
    count(*) FILTER (WHERE kind = 'feed') - count(*) FILTER (WHERE ${MEAL}) AS feeds,
    count(*) FILTER (WHERE kind = 'feed' AND ${has('method', 'bottle')}) AS bottles,
    count(*) FILTER (WHERE kind = 'routine' AND ${has('routine', 'bath')}) AS baths,
    count(*) FILTER (WHERE kind = 'growth') AS growth,
    total(${LENGTH}) FILTER (WHERE kind = 'sleep') AS slept,
    json_group_array(data -> 'wakings') FILTER (WHERE kind = 'sleep' AND instr(data, 'wakings')) AS wakings,
    json_group_array(json_extract(data, '$.foods', '$.customFoods')) FILTER (WHERE ${MEAL}) AS foods,
    json_group_array(json(data)) FILTER (WHERE kind = 'firsts') AS firsts
  FROM entries
  WHERE baby_id = ? AND started_at >= ? AND started_at < ? AND deleted_at IS NULL AND ${READABLE}`;

type Figure = 'diapers' | 'feeds' | 'bottles' | 'baths' | 'growth' | 'slept';
/** As JSON. Hours and capitals are left to JavaScript: SQLite knows neither the time zone nor the Ñ. */
type List = 'wakings' | 'foods' | 'firsts';
type Stretch = Record<Figure, number> & Record<List, string>;

/** From the midnight of the birth, whose hour is nobody's first entry, to just after now. */
export function lifeSoFar(birthDate: Date, now: Date): [from: Date, to: Date] {
  return [startOfDay(birthDate), new Date(now.getTime() + MINUTE)];
}

/** What `buildStats` gives for all entries since the day of the birth, counted by the database. */
export async function readStats(
  db: Database,
  baby: Pick<Baby, 'id' | 'birthDate'>,
  now: Date = new Date(),
): Promise<BabyStats> {
  const [from, to] = lifeSoFar(baby.birthDate, now);
  const stretches: Stretch[] = [];
  for (let start = from.getTime(); start < to.getTime(); start += STRETCH) {
    const bounds = [start, Math.min(start + STRETCH, to.getTime())].map((time) => timestamp(new Date(time)));
    stretches.push(...(await inTurn(() => db.all<Stretch>(COUNT, baby.id, ...bounds))));
  }

  const sum = (figure: Figure) => stretches.reduce((total, stretch) => total + stretch[figure], 0);
  const listed = <Item>(list: List) => stretches.flatMap((stretch): Item[] => JSON.parse(stretch[list]));
  const texts = (list: List) =>
    listed<unknown>(list)
      .flat(2)
      .filter((item) => typeof item === 'string');

  return {
    diapers: sum('diapers'),
    feeds: sum('feeds'),
    bottles: sum('bottles'),
    lateWakings: countLateWakings(texts('wakings')),
    foods: countFoods(texts('foods')),
    sleepHours: sum('slept') / HOUR,
    baths: sum('baths'),
    ...countFirsts(listed<FirstsData>('firsts')),
    // Last, when all that it looks up has been fetched.
    streak: currentStreak(await listEntryStartsSince(db, baby.id, from), now),
    growth: sum('growth'),
  };
}
