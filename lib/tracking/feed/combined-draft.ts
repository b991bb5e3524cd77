import { usePreference, writePreference } from '@/data/diary/preferences';
import type { BreastSide } from '@/data/entry/entry';
import { timedMinutes } from '@/data/entry/timer-measures';
import { isRecord } from '@/data/records/stored-values';

/** The breast part of a combined feed that isn't saved yet. No entry exists while its side is timed. */
export interface CombinedDraft {
  timer: SideTimer | null;
  /** Minutes already counted. */
  leftMin: number;
  rightMin: number;
}

export interface SideTimer {
  side: BreastSide;
  /** Epoch milliseconds. */
  since: number;
}

export const EMPTY_DRAFT: CombinedDraft = { timer: null, leftMin: 0, rightMin: 0 };

/** Counts the timed side in whole minutes, at least one. */
export function withTimerStopped(draft: CombinedDraft, now: number): CombinedDraft {
  const { timer, leftMin, rightMin } = draft;
  if (!timer) return draft;
  const minutes = timedMinutes(timer.since, now);
  return {
    timer: null,
    leftMin: leftMin + (timer.side === 'left' ? minutes : 0),
    rightMin: rightMin + (timer.side === 'right' ? minutes : 0),
  };
}

export function setCombinedDraft(babyId: string, draft: CombinedDraft): void {
  void writePreference(preferenceOf(babyId), draft);
}

export function clearCombinedDraft(babyId: string): void {
  setCombinedDraft(babyId, EMPTY_DRAFT);
}

/** The baby's draft, which screens and notifications follow; undefined until it is read. */
export function useCombinedDraft(babyId: string | undefined): CombinedDraft | undefined {
  const stored = usePreference<unknown>(babyId ? preferenceOf(babyId) : null, null);
  return stored === undefined ? undefined : readDraft(stored);
}

function preferenceOf(babyId: string): string {
  return `combinedTimer.${babyId}`;
}

/** An earlier version stored the bare timer. */
function readDraft(stored: unknown): CombinedDraft {
  if (!isRecord(stored)) return EMPTY_DRAFT;
  const { timer, leftMin, rightMin } = stored;
  return {
    timer: readTimer(stored) ?? (isRecord(timer) ? readTimer(timer) : null),
    leftMin: readMinutes(leftMin),
    rightMin: readMinutes(rightMin),
  };
}

function readTimer({ side, since }: Record<string, unknown>): SideTimer | null {
  const known = side === 'left' || side === 'right';
  return known && typeof since === 'number' ? { side, since } : null;
}

function readMinutes(value: unknown): number {
  return typeof value === 'number' && value > 0 ? value : 0;
}
