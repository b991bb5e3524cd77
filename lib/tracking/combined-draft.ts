import { useSyncExternalStore } from 'react';

import { MINUTE } from '@/data/dates';
import type { BreastSide } from '@/data/entry';
import { readPreference, writePreference } from '@/data/preferences';
import { isRecord } from '@/data/stored-values';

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
  const minutes = Math.max(1, Math.round((now - timer.since) / MINUTE));
  return {
    timer: null,
    leftMin: leftMin + (timer.side === 'left' ? minutes : 0),
    rightMin: rightMin + (timer.side === 'right' ? minutes : 0),
  };
}

/** Of each baby, as far as it is known. Screens and notifications follow the same one. */
const drafts = new Map<string, CombinedDraft>();
const listeners = new Set<() => void>();

export function setCombinedDraft(babyId: string, draft: CombinedDraft): void {
  publish(babyId, draft);
  void writePreference(preferenceOf(babyId), draft);
}

export function clearCombinedDraft(babyId: string): void {
  setCombinedDraft(babyId, EMPTY_DRAFT);
}

/** None until the stored draft is read. */
export function useCombinedDraft(babyId: string | undefined): CombinedDraft | undefined {
  function subscribe(listener: () => void): () => void {
    listeners.add(listener);
    if (babyId) void load(babyId);
    return () => listeners.delete(listener);
  }
  const draft = () => (babyId ? drafts.get(babyId) : EMPTY_DRAFT);
  return useSyncExternalStore(subscribe, draft, draft);
}

async function load(babyId: string): Promise<void> {
  if (drafts.has(babyId)) return;
  const stored = await readPreference<unknown>(preferenceOf(babyId), null);
  // What was set meanwhile is newer.
  if (!drafts.has(babyId)) publish(babyId, readDraft(stored));
}

function publish(babyId: string, draft: CombinedDraft): void {
  drafts.set(babyId, draft);
  for (const listener of [...listeners]) listener();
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
