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
 * first one after a quiet time, nor when so many come at once that another phone has brought them. After an import only
 * those are that it can't have brought: `afterImport` picks them, and gives null when nothing was imported since then.
 */
export function lookAtSeen(
  babyId: string,
  reached: string[],
  quietEnd: Date | null,
  afterImport: (news: string[], since: number) => Promise<string[] | null> = async () => null,
) {
  return inTurn(async () => {
    const { keys, achievements, knownAt } = await readSeen(babyId);
    let newAchievements: string[] = [];
    if (achievements && knownAt >= (quietEnd?.getTime() ?? 0)) {
      const news = reached.filter((id) => !achievements.includes(id));
      // Also without news: what is earned next would be taken for the import's.
      const earned = news.length > MOST_NEWS ? [] : await afterImport(news, knownAt);
      if (!earned) return { keys, newAchievements: news };
      newAchievements = earned;
    }
    const known = reached.filter((id) => !newAchievements.includes(id));
    await writeSeen(babyId, { keys, achievements: known, knownAt: Date.now() });
    return { keys, newAchievements };
  });
}
