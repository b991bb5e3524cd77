import type { Baby } from '@/data/baby';
import { HOUR, MINUTE, startOfDay } from '@/data/dates';
import { listEntriesBetween, listEntryStartsSince } from '@/data/entries';
import type { ActivityKind } from '@/data/entry';
import { timestamp } from '@/data/stored-values';
import { currentStreak } from '@/insights/current-streak';
import type { Database } from '@/platform/database/database-types';

import { type BabyStats, countFirsts, countFoods, countLateWakings } from './baby-stats';

/** A damaged record is left out, as everywhere. SQLite's JSON functions would fail on it. */
const READABLE = `CASE WHEN json_valid(data) THEN json_type(data) = 'object' END`;
const DATA = 'CASE WHEN json_valid(data) THEN data END';

/** In whole milliseconds, so that a sum of exactly a thousand hours is not a hair less. */
const LENGTH = 'round((julianday(ended_at) - julianday(started_at)) * 86400000)';

/**
 * What `buildStats` gives for all entries since the day of the birth, counted by the database. The statements are
 * short and run one after the other, so that what is logged meanwhile waits for one of them at most.
 */
export async function readStats(
  db: Database,
  baby: Pick<Baby, 'id' | 'birthDate'>,
  now: Date = new Date(),
): Promise<BabyStats> {
  const from = startOfDay(baby.birthDate);
  const to = new Date(now.getTime() + MINUTE);

  /** `sql` reads from `logged`, the entries of that kind. Those without the `word` are passed over unparsed. */
  const select = <Row>(kind: ActivityKind, sql: string, word = '') =>
    db.all<Row>(
      `WITH logged AS NOT MATERIALIZED (
         SELECT started_at, ended_at, ${DATA} AS data FROM entries
         WHERE baby_id = ? AND kind = ? AND started_at >= ? AND started_at < ? AND deleted_at IS NULL
           AND instr(data, ?) AND ${READABLE}
       ) ${sql}`,
      baby.id,
      kind,
      timestamp(from),
      timestamp(to),
      word,
    );

  async function total(kind: ActivityKind, sum = 'count(*)', word?: string): Promise<number> {
    const [row] = await select<{ total: number | null }>(kind, `SELECT ${sum} AS total FROM logged`, word);
    return row?.total ?? 0;
  }

  async function texts(kind: ActivityKind, sql: string, word: string): Promise<string[]> {
    return (await select<{ text: string }>(kind, sql, word)).map(({ text }) => text);
  }

  const [milk] = await select<Pick<BabyStats, 'feeds' | 'bottles'>>(
    'feed',
    `SELECT count(*) AS feeds, count(*) FILTER (WHERE data ->> 'method' = 'bottle') AS bottles
     FROM logged WHERE data ->> 'method' IS NOT 'solids'`,
  );
  // Hours and capitals are left to JavaScript: SQLite knows neither the time zone nor the Ñ.
  const wakings = await texts(
    'sleep',
    `SELECT atom AS text FROM logged, json_each(data, '$.wakings') WHERE type = 'text'`,
    'wakings',
  );
  const foods = await texts(
    'feed',
    `SELECT DISTINCT food.atom AS text
     FROM logged, json_tree(data) AS food
     WHERE data ->> 'method' = 'solids' AND food.path IN ('$.foods', '$.customFoods') AND food.type = 'text'`,
    'solids',
  );
  return {
    diapers: await total('diaper'),
    feeds: milk?.feeds ?? 0,
    bottles: milk?.bottles ?? 0,
    lateWakings: countLateWakings(wakings),
    foods: countFoods(foods),
    sleepHours: (await total('sleep', `sum(${LENGTH})`)) / HOUR,
    baths: await total('routine', `sum(data ->> 'routine' = 'bath')`, 'bath'),
    ...countFirsts(await listEntriesBetween(db, baby.id, from, to, ['firsts'])),
    streak: currentStreak(await listEntryStartsSince(db, baby.id, from), now),
    growth: await total('growth'),
  };
}
