import type { Entry } from '@/data/entry/entry';
import { lastLoss, quietUntil } from '@/data/pregnancy/last-loss';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { getEntry, listEntriesBetween } from '@/data/records/entries';
import { IS_SHOWN } from '@/data/records/overtaken';
import { ADDED_LATE } from '@/data/records/schema';
import { timestamp } from '@/data/records/stored-values';
import { type AppIcon, plainIcon } from '@/platform/app/app-icons';
import type { Database } from '@/platform/database/database-types';

import { pregnancyUnlocked, unlocked } from '../achievements';
import { readPregnancyStats } from '../stats/pregnancy-stats';
import { LENGTH, lifeSoFar, READABLE, readStats, readStretches } from '../stats/read-stats';
import type { lookAtSeen } from './seen';
import { SLEEPS_FOR_A_RECORD } from './sleep-record';
import { type BabyDay, type Celebration, NEWS, pregnancyToday, type Today, today } from './today';

/** Who catches up on a few days adds no more entries. */
const BY_HAND = 30;

const LONGEST_SLEEPS = `SELECT id, ${LENGTH} AS length FROM entries
  WHERE baby_id = ?1 AND kind = 'sleep' AND started_at >= ?2 AND started_at < ?3 AND ${IS_SHOWN} AND ${READABLE}
    AND ifnull(json_array_length(data, '$.wakings'), 0) = 0
  ORDER BY length DESC LIMIT ${SLEEPS_FOR_A_RECORD}`;

interface Look extends Pick<BabyDay, 'now' | 'lang' | 'night'> {
  /** What the device has celebrated already. */
  seen: typeof lookAtSeen;
}

interface Outcome {
  /** The first of the day that wasn't seen yet. */
  celebration: Celebration | undefined;
  icon: AppIcon;
}

/** Marks nothing as seen: the card does, once it is open. */
export async function checkToday(db: Database, baby: Baby, { seen, ...clock }: Look): Promise<Outcome> {
  const { id, birthDate, gestationWeeks, pregnancy } = baby;
  const { now } = clock;

  const loss = await lastLoss(db);
  const quietEnd = loss && quietUntil(loss);
  if (quietEnd && now < quietEnd) return { celebration: undefined, icon: plainIcon(clock.night) };

  if (pregnancy && isExpecting(pregnancy)) {
    const stats = await readPregnancyStats(db, id, pregnancy, now);
    const { keys, newAchievements } = await seen(id, pregnancyUnlocked(stats), quietEnd);
    return outcomeOf(pregnancyToday({ pregnancy, now, newAchievements }), keys);
  }

  const stats = await readStats(db, baby, now);
  const entries = await readTellingEntries(db, baby, now);
  const { keys, newAchievements } = await seen(id, unlocked(stats), quietEnd, async (news, since) => {
    const imported = await wasImported(db, id, Math.max(since, now.getTime() - NEWS));
    return imported ? news.filter((achievement) => isOfTheseDays(achievement, entries)) : null;
  });
  return outcomeOf(
    today({ ...clock, birth: birthDate, gestationWeeks, entries, streak: stats.streak, newAchievements }),
    keys,
  );
}

/** Whether it is for a first of the last days: that is news, whoever has brought it. */
function isOfTheseDays(achievement: string, entries: readonly Entry[]): boolean {
  const firsts = entries.filter((entry) => entry.kind === 'firsts');
  if (achievement === 'firstSteps') return firsts.some(({ data }) => data.key === 'steps');
  return achievement === 'firstTooth' && firsts.some(({ data }) => data.tooth);
}

/** Whether so many entries from before that time were added after it that nobody has logged them by hand. */
async function wasImported(db: Database, babyId: string, since: number): Promise<boolean> {
  const time = timestamp(new Date(since));
  const late = await db.all(
    `SELECT 1 FROM entries INDEXED BY entries_added_late
     WHERE baby_id = ? AND started_at < ? AND created_at >= ? AND ${ADDED_LATE} AND ${IS_SHOWN} LIMIT ${BY_HAND + 1}`,
    babyId,
    time,
    time,
  );
  return late.length > BY_HAND;
}

function outcomeOf({ celebrations, icon }: Today, seenKeys: string[]): Outcome {
  return { celebration: celebrations.find(({ key }) => !seenKeys.includes(key)), icon };
}

/** All that the day's rules look at. After the count, which has fetched the diary's file piece by piece. */
async function readTellingEntries(db: Database, baby: Baby, now: Date): Promise<Entry[]> {
  const [from, to] = lifeSoFar(baby.birthDate, now);
  const lately = new Date(Math.max(from.getTime(), now.getTime() - NEWS));
  const entries: Entry[] = await listEntriesBetween(db, baby.id, lately, to, ['sleep', 'firsts']);

  const long = await readStretches<{ id: string; length: number }>(db, LONGEST_SLEEPS, baby.id, from, to);
  const longest = long.sort((a, b) => b.length - a.length).slice(0, SLEEPS_FOR_A_RECORD);
  for (const { id } of longest) {
    const sleep = entries.some((entry) => entry.id === id) ? null : await getEntry(db, id);
    if (sleep) entries.push(sleep);
  }
  return entries;
}
