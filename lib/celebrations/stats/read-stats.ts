import type { ActivityKind, FirstsData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { listEntryStartsSince } from '@/data/records/entries';
import { IS_SHOWN } from '@/data/records/overtaken';
import { timestamp } from '@/data/records/stored-values';
import { addDays, DAY, HOUR, latestNow, startOfDay } from '@/data/time/dates';
import { currentStreak } from '@/insights/current-streak';
import type { Database } from '@/platform/database/database-types';
import { takeTurns } from '@/platform/runtime/take-turns';

import { type BabyStats, countFirsts, countFoods, countLateWakings } from './baby-stats';

/**
 * How much of the diary one statement reads. The first count after a start has to fetch the whole file, and
 * what is logged meanwhile waits for the statement that is running.
 */
const STRETCH = 30 * DAY;

/** No achievement and no icon tells a longer streak from one of so many days. */
const LONGEST_STREAK = 103;

/** However many checks run, only one statement of theirs stands in the database's queue. */
const inTurn = takeTurns();

/** A damaged record is left out, as everywhere. SQLite's JSON functions would fail on it. */
export const READABLE = `data GLOB '{*' AND json_valid(data)`;

/** In whole milliseconds, so that a sum of exactly a thousand hours is not a hair less. */
export const LENGTH = 'round((julianday(ended_at) - julianday(started_at)) * 86400000)';

/** Looking for the word first spares most records the parsing. */
const has = (field: string, word: string) => `instr(data, '${word}') AND data ->> '${field}' = '${word}'`;

const MEAL = has('method', 'solids');

/** One row about the stretch's entries of that kind. */
const of = (kind: ActivityKind, columns: string) =>
  `(SELECT ${columns} FROM entries WHERE baby_id = ?1 AND kind = '${kind}'
      AND started_at >= ?2 AND started_at < ?3 AND ${IS_SHOWN} AND ${READABLE})`;

const COUNT = `SELECT * FROM ${[
  of('diaper', 'count(*) AS diapers'),
  of(
    'feed',
    `count(*) - count(*) FILTER (WHERE ${MEAL}) AS feeds,
     count(*) FILTER (WHERE ${has('method', 'bottle')}) AS bottles,
     json_group_array(DISTINCT json_extract(data, '$.foods', '$.customFoods')) FILTER (WHERE ${MEAL}) AS foods`,
  ),
  of(
    'sleep',
    `total(${LENGTH}) AS slept,
     json_group_array(data -> 'wakings') FILTER (WHERE instr(data, 'wakings')) AS wakings`,
  ),
  of('routine', `count(*) FILTER (WHERE ${has('routine', 'bath')}) AS baths`),
  of('growth', 'count(*) AS growth'),
  of('firsts', 'json_group_array(json(data)) AS firsts'),
].join(', ')}`;

type Figure = 'diapers' | 'feeds' | 'bottles' | 'baths' | 'growth' | 'slept';
/** As JSON. Hours and capitals are left to JavaScript: SQLite knows neither the time zone nor the Ñ. */
type List = 'wakings' | 'foods' | 'firsts';
type Stretch = Record<Figure, number> & Record<List, string>;

/** From the midnight of the birth, whose hour is nobody's first entry, to just after now. */
export function lifeSoFar(birthDate: Date, now: Date): [from: Date, to: Date] {
  return [startOfDay(birthDate), latestNow(now.getTime())];
}

/** The rows that a statement gives for each stretch: `?1` is the baby, `?2` where the stretch begins, and `?3` where it ends. */
export async function readStretches<Row>(
  db: Database,
  sql: string,
  babyId: string,
  from: Date,
  to: Date,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (let start = from.getTime(); start < to.getTime(); start += STRETCH) {
    const bounds = [start, Math.min(start + STRETCH, to.getTime())].map((time) => timestamp(new Date(time)));
    rows.push(...(await inTurn(() => db.all<Row>(sql, babyId, ...bounds))));
  }
  return rows;
}

/** What `buildStats` gives for all entries since the day of the birth, counted by the database; the streak is capped. */
export async function readStats(
  db: Database,
  baby: Pick<Baby, 'id' | 'birthDate'>,
  now: Date = new Date(),
): Promise<BabyStats> {
  const [from, to] = lifeSoFar(baby.birthDate, now);
  const stretches = await readStretches<Stretch>(db, COUNT, baby.id, from, to);

  const streakFrom = addDays(startOfDay(now), -LONGEST_STREAK);
  const starts = await listEntryStartsSince(db, baby.id, from > streakFrom ? from : streakFrom);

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
    streak: Math.min(currentStreak(starts, now), LONGEST_STREAK),
    growth: sum('growth'),
  };
}
