import { readPreference, writePreference } from '@/data/diary/preferences';
import { isRecord } from '@/data/records/stored-values';
import { takeTurns } from '@/platform/runtime/take-turns';

const MOST_KEYS = 200;

/** What this device has celebrated of one baby. */
export interface SeenCelebrations {
  /** Oldest first. */
  keys: string[];
  /** Those that are no news; none until the home has looked once. */
  achievements: string[] | null;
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
  const { keys, achievements } = isRecord(stored) ? stored : {};
  return { keys: texts(keys) ?? [], achievements: texts(achievements) };
}

async function writeSeen(babyId: string, { keys, achievements }: SeenCelebrations): Promise<void> {
  const seen = { keys: keys.slice(-MOST_KEYS), achievements };
  written.set(babyId, seen);
  await writePreference(nameOf(babyId), seen);
}

export function markSeen(babyId: string, key: string, achievementId?: string): Promise<void> {
  return inTurn(async () => {
    const { keys, achievements } = await readSeen(babyId);
    if (keys.includes(key)) return;
    await writeSeen(babyId, {
      keys: [...keys, key],
      achievements: achievementId ? [...(achievements ?? []), achievementId] : achievements,
    });
  });
}

/** The keys that were seen, and which of the `reached` achievements are news. At the first look none is. */
export function lookAtSeen(babyId: string, reached: string[]) {
  return inTurn(async () => {
    const { keys, achievements } = await readSeen(babyId);
    if (!achievements) await writeSeen(babyId, { keys, achievements: reached });
    return { keys, newAchievements: reached.filter((id) => !(achievements ?? reached).includes(id)) };
  });
}
