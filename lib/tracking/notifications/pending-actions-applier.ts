import { wasForgotten } from '@/data/entry/end-timer';
import { hasPregnancy, isClosed } from '@/data/pregnancy/pregnancy-calendar';
import { getBaby } from '@/data/records/babies';
import type { Baby } from '@/data/records/baby';
import { createEntry, lastEntryOfKind, listEntriesBetween } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { MINUTE } from '@/data/time/dates';
import { addNightWaking, earliestToggle, endSleep, findRunningSleep, startSleep } from '@/editor/timers';
import type { Database } from '@/platform/database/database-types';
import { countingContractions, endNewest } from '@/pregnancy/contractions/contractions';

/** A button that was pressed on a notification. */
export interface PendingAction {
  action: 'slept' | 'waking' | 'woke' | 'contractionStart' | 'contractionStop';
  at: number;
  /** Whose notification it was; without it, that of whom the user has chosen. */
  babyId?: string;
}

/** The sleep that a press has started or ended. */
export interface AppliedAction {
  id: string;
  at: number;
  started: boolean;
  /** None when nothing was written: the sleep had been forgotten, and only the user knows its end. */
  undo: Undo | null;
}

type Rule = (
  db: Database,
  babyId: string,
  at: Date,
  batch: readonly PendingAction[],
) => Promise<Omit<AppliedAction, 'at'> | null>;

const RULES: Record<PendingAction['action'], Rule> = {
  async slept(db, babyId, at) {
    const latest = await lastEntryOfKind(db, babyId, 'sleep');
    if (latest && (!latest.endedAt || at < earliestToggle(latest))) return null;
    return startSleep(db, babyId, latest, at);
  },

  async waking(db, babyId, at) {
    const sleep = await findRunningSleep(db, babyId);
    if (!sleep || at < sleep.startedAt || sleep.data.wakings?.includes(timestamp(at))) return null;
    await addNightWaking(db, sleep, at);
    return null;
  },

  async woke(db, babyId, at) {
    const sleep = await findRunningSleep(db, babyId);
    if (!sleep || at < sleep.startedAt) return null;
    if (wasForgotten(sleep, at)) return { id: sleep.id, started: false, undo: null };
    return endSleep(db, sleep, at);
  },

  async contractionStart(db, babyId, at) {
    // A contraction that has ended since counts too: the batch may have been applied before.
    if ((await contractionsAround(db, babyId, at)).length > 0) return null;
    await createEntry(db, {
      babyId,
      kind: 'pregnancy',
      startedAt: at,
      endedAt: null,
      data: { type: 'contraction' },
    });
    return null;
  },

  async contractionStop(db, babyId, at, batch) {
    const running = (await contractionsAround(db, babyId, at)).filter(({ endedAt }) => !endedAt);
    const start = running[0]?.startedAt;
    // The batch was applied before: this contraction began with a later press of it, and isn't the one to end.
    if (start && at < start && batch.some((press) => press.at === start.getTime())) return null;
    await endNewest(db, running, at);
    return null;
  },
};

/** The contractions that were open at a time, and those that began then or within a minute, newest first. */
async function contractionsAround(db: Database, babyId: string, at: Date) {
  const entries = await listEntriesBetween(db, babyId, at, new Date(at.getTime() + MINUTE), ['pregnancy']);
  return countingContractions(entries, at.getTime());
}

export function isContractionPress(action: PendingAction['action']): boolean {
  return action === 'contractionStart' || action === 'contractionStop';
}

/**
 * A press may have waited while its profile was deleted, or its pregnancy closed. It may also come from a notification
 * that another version of the app has left, with a button that this one doesn't know.
 */
function takesPress(baby: Baby | null, action: PendingAction['action']): boolean {
  if (!baby || !Object.hasOwn(RULES, action)) return false;
  return isContractionPress(action) ? hasPregnancy(baby.pregnancy) : !isClosed(baby.pregnancy);
}

/**
 * Writes what was pressed into the diaries, in the order of time. Presses that are already there change nothing, so
 * that a batch can be applied again. Gives the last sleep that was started or ended.
 */
export function applyPendingActions(
  db: Database,
  chosenId: string,
  actions: readonly PendingAction[],
): Promise<AppliedAction | null> {
  return db.transaction(async (tx) => {
    let applied: AppliedAction | null = null;
    for (const { action, at, babyId = chosenId } of [...actions].sort((a, b) => a.at - b.at)) {
      if (!takesPress(await getBaby(tx, babyId), action)) continue;
      const done = await RULES[action](tx, babyId, new Date(at), actions);
      if (done) applied = { ...done, at };
    }
    return applied;
  });
}
