/*
 * Counts what a pregnancy has to show for its achievements. The figures come from two sources: the
 * log entries of kind `pregnancy`, read from the database, and the pregnancy record that the
 * caller hands over. `readPregnancyStats` fetches the entries, and `buildPregnancyStats` does the
 * counting without touching the database.
 */
import type { Entry, PregnancyLogData } from '@/data/entry/entry';
import type { PregnancyRecord } from '@/data/records/baby';
import { listEntriesBetween } from '@/data/records/entries';
import { DAY, latestNow } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import { matches } from '@/pregnancy/names/name-votes';

/**
 * Counted back from now and not from a recorded start, so older logs drop out of the figures.
 */
const LOOK_BACK = 366 * DAY;

/** What achievements are earned with before the birth. */
export interface PregnancyStats {
  /** Of different weeks. */
  bellyPhotos: number;
  weights: number;
  exercise: number;
  diary: number;
  contractions: number;
  checkups: number;
  /** 1 once a question has an answer. */
  birthPlan: number;
  nameMatches: number;
  /** On all lists together. */
  ticked: number;
}

function buildPregnancyStats(pregnancy: PregnancyRecord, entries: readonly Entry[]): PregnancyStats {
  // A record without `done` or `lists` counts as zero there.
  const { done = {}, birthPlan, nameVotes, lists = {} } = pregnancy;
  const logs = entries.filter((entry) => entry.kind === 'pregnancy').map(({ data }) => data);
  // Counts entries, so two logs of a type in one week are two, unlike belly photos.
  const count = (type: PregnancyLogData['type']) => logs.filter((log) => log.type === type).length;
  return {
    bellyPhotos: new Set(logs.flatMap((log) => (log.type === 'belly' ? log.week : []))).size,
    weights: count('weight'),
    exercise: count('exercise'),
    diary: count('symptoms'),
    contractions: count('contraction'),
    checkups: Object.keys(done).length,
    birthPlan: Number(Object.values(birthPlan?.choices ?? {}).some((chosen) => chosen.length > 0)),
    nameMatches: matches(nameVotes).length,
    ticked: Object.values(lists).flat().length,
  };
}

export async function readPregnancyStats(
  db: Database,
  babyId: string,
  pregnancy: PregnancyRecord,
  now: Date,
): Promise<PregnancyStats> {
  const [from, to] = [new Date(now.getTime() - LOOK_BACK), latestNow(now.getTime())];
  return buildPregnancyStats(pregnancy, await listEntriesBetween(db, babyId, from, to, ['pregnancy']));
}
