import { readPreference, usePreference, writePreference } from '@/data/diary/preferences';
import { type BreastSide, KIND_RULES } from '@/data/entry/entry';
import { timedMinutes } from '@/data/entry/timer-measures';
import { isRecord } from '@/data/records/stored-values';
import { MINUTE } from '@/data/time/dates';
import { useMinute } from '@/ui/kit/use-minute';

/** The breast part of a combined feed that isn't saved yet. No entry exists while its side is timed. */
export interface CombinedDraft {
  timer: SideTimer | null;
  /** Minutes already counted. */
  leftMin: number;
  rightMin: number;
  /** When its first side was timed, or the last one after a break, in epoch milliseconds. */
  timedSince?: number;
  /** When its last side was stopped. */
  timedUntil?: number;
  /** The side that was timed last. */
  lastSide?: BreastSide;
}

export interface SideTimer {
  side: BreastSide;
  /** Epoch milliseconds. */
  since: number;
}

/** Enough to give the bottle between the sides, and to burp. What is timed after a longer one is another feed. */
const LONGEST_BREAK = 30 * MINUTE;

export const EMPTY_DRAFT: CombinedDraft = { timer: null, leftMin: 0, rightMin: 0 };

export function isCounted({ timer, leftMin, rightMin }: CombinedDraft): boolean {
  return timer !== null || leftMin + rightMin > 0;
}

export function withTimerStarted(draft: CombinedDraft, side: BreastSide, now: number): CombinedDraft {
  const { timedSince = now, timedUntil = 0 } = draft;
  const goesOn = now - timedUntil <= LONGEST_BREAK;
  return { ...draft, timer: { side, since: now }, timedSince: goesOn ? timedSince : now, lastSide: side };
}

/** Counts the timed side in whole minutes, at least one. */
export function withTimerStopped(draft: CombinedDraft, now: number): CombinedDraft {
  const { timer, leftMin, rightMin } = draft;
  if (!timer) return draft;
  const minutes = timedMinutes(timer.since, now);
  return {
    ...draft,
    timer: null,
    timedUntil: now,
    leftMin: leftMin + (timer.side === 'left' ? minutes : 0),
    rightMin: rightMin + (timer.side === 'right' ? minutes : 0),
  };
}

export function setCombinedDraft(babyId: string, draft: CombinedDraft): void {
  void writePreference(preferenceOf(babyId), { ...draft, changedAt: Date.now() });
}

export function clearCombinedDraft(babyId: string): void {
  setCombinedDraft(babyId, EMPTY_DRAFT);
}

/** The baby's draft, which screens and notifications follow; undefined until it is read. */
export function useCombinedDraft(babyId: string | undefined): CombinedDraft | undefined {
  const stored = usePreference<unknown>(babyId ? preferenceOf(babyId) : null, null);
  const now = useMinute();
  return stored === undefined ? undefined : readDraft(stored, now);
}

export async function readSideTimer(babyId: string): Promise<SideTimer | null> {
  return readDraft(await readPreference<unknown>(preferenceOf(babyId), null), Date.now()).timer;
}

function preferenceOf(babyId: string): string {
  return `combinedTimer.${babyId}`;
}

/**
 * An earlier version stored the bare timer. Minutes that were left lying for longer than a feed can be belong to none that
 * is given now; a side that is still timed is seen on the home.
 */
function readDraft(stored: unknown, now: number): CombinedDraft {
  if (!isRecord(stored)) return EMPTY_DRAFT;
  const { leftMin, rightMin, timedSince, timedUntil, lastSide, changedAt } = stored;
  const timer = readTimer(stored) ?? (isRecord(stored.timer) ? readTimer(stored.timer) : null);
  const lying = now - readNumber(changedAt) > KIND_RULES.feed.longest;
  if (!timer && lying) return EMPTY_DRAFT;
  return {
    timer,
    leftMin: readNumber(leftMin),
    rightMin: readNumber(rightMin),
    timedSince: readNumber(timedSince) || timer?.since,
    timedUntil: readNumber(timedUntil) || undefined,
    lastSide: isSide(lastSide) ? lastSide : timer?.side,
  };
}

function readTimer({ side, since }: Record<string, unknown>): SideTimer | null {
  return isSide(side) && typeof since === 'number' ? { side, since } : null;
}

function isSide(value: unknown): value is BreastSide {
  return value === 'left' || value === 'right';
}

function readNumber(value: unknown): number {
  return typeof value === 'number' && value > 0 ? value : 0;
}
