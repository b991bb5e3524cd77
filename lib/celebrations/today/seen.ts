import { readPreference, writePreference } from '@/data/diary/preferences';
import { isRecord } from '@/data/records/stored-values';
import { takeTurns } from '@/platform/runtime/take-turns';

const MOST_KEYS = 200;
/** A day of the diary earns no more achievements at once. */
const MOST_NEWS = 2;

/** What this device has celebrated of one baby. */
export interface SeenCelebrations {
  /** Oldest first. */
  keys: string[];
  /** Those that are no news; none until the home has looked once. */
  achievements: string[] | null;
  /** When all that had been reached was last taken as known, in milliseconds. */
  knownAt: number;
}

/** What was written in this run. Where the storage fails, a card would otherwise come back after every close. */
const written = new Map<string, SeenCelebrations>();
const inTurn = takeTurns();

const nameOf = (babyId: string) => `celebrations:${babyId}`;

export async function readSeen(babyId: string): Promise<SeenCelebrations> {
  return written.get(babyId) ?? seenOf(await readPreference<unknown>(nameOf(babyId), null));
}

function seenOf(stored: unknown): SeenCelebrations {
  const texts = (list: unknown) => (Array.isArray(list) ? list.filter((id) => typeof id === 'string') : null);
  const { keys, achievements, knownAt } = isRecord(stored) ? stored : {};
  return {
    keys: texts(keys) ?? [],
    achievements: texts(achievements),
    knownAt: typeof knownAt === 'number' ? knownAt : 0,
  };
}

async function writeSeen(babyId: string, { keys, ...others }: SeenCelebrations): Promise<void> {
  const seen = { ...others, keys: keys.slice(-MOST_KEYS) };
  written.set(babyId, seen);
  await writePreference(nameOf(babyId), seen);
}

export function markSeen(babyId: string, key: string, achievementId?: string): Promise<void> {
  return inTurn(async () => {
    const seen = await readSeen(babyId);
    const { keys, achievements } = seen;
    if (keys.includes(key)) return;
    await writeSeen(babyId, {
      ...seen,
      keys: [...keys, key],
      achievements: achievementId ? [...(achievements ?? []), achievementId] : achievements,
    });
  });
}

/** For an import: what has been reached until the next look is no news. */
export function takeReachedAsKnown(babyId: string): Promise<void> {
  return inTurn(async () => writeSeen(babyId, { ...(await readSeen(babyId)), achievements: null }));
}

/**
 * The keys that were seen, and which of the `reached` achievements are news. None is at the first look, nor at the
 * first one after a quiet time, nor when so many come at once that another phone has brought them, nor when something was
 * imported since all that had been reached was known.
 */
export function lookAtSeen(
  babyId: string,
  reached: string[],
  quietEnd: Date | null,
  wasImported: (since: number) => Promise<boolean> = async () => false,
) {
  return inTurn(async () => {
    const { keys, achievements, knownAt } = await readSeen(babyId);
    if (achievements && knownAt >= (quietEnd?.getTime() ?? 0)) {
      const newAchievements = reached.filter((id) => !achievements.includes(id));
      if (newAchievements.length === 0) return { keys, newAchievements };
      const brought = newAchievements.length > MOST_NEWS || (await wasImported(knownAt));
      if (!brought) return { keys, newAchievements };
    }
    await writeSeen(babyId, { keys, achievements: reached, knownAt: Date.now() });
    return { keys, newAchievements: [] };
  });
}
