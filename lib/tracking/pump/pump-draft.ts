import { type Entry, KIND_RULES, type PumpData, type StashPlace } from '@/data/entry/entry';
import { validateTimes } from '@/data/entry/validate-entry';
import { DAY, MINUTE } from '@/data/time/dates';
import { type VolumeConverters, wholeMl } from '@/editor/whole-ml';
import type { TextKey } from '@/i18n/keys';

const USUAL_MINUTES = 15;

export const PUMP_PLACES = ['none', 'fridge', 'freezer'] as const satisfies ('none' | StashPlace)[];

/** A pumping while its form is open. The amounts are in the user's unit, and wait here while they aren't asked for. */
export interface PumpDraft {
  mode: PumpData['mode'];
  left: number;
  right: number;
  total: number;
  start: Date;
  /** None while it is timed. */
  minutes: number | null;
  place: (typeof PUMP_PLACES)[number];
}

export function openedPump(
  entry: Pick<Entry<'pump'>, 'startedAt' | 'endedAt' | 'data'> | null,
  now: number,
  { toDisplayVolume }: VolumeConverters,
): PumpDraft {
  if (!entry) {
    const start = new Date(now - USUAL_MINUTES * MINUTE);
    return { mode: 'sides', left: 0, right: 0, total: 0, start, minutes: USUAL_MINUTES, place: 'none' };
  }
  const { data, startedAt, endedAt } = entry;
  return {
    mode: data.mode,
    left: toDisplayVolume(data.leftMl),
    right: toDisplayVolume(data.rightMl),
    total: toDisplayVolume(data.totalMl),
    start: startedAt,
    minutes: endedAt && Math.round((endedAt.getTime() - startedAt.getTime()) / MINUTE),
    place: data.stash?.place ?? 'none',
  };
}

/** What is stored. Milk that was used stays used, wherever it was kept. */
export function pumpRecord(
  draft: PumpDraft,
  before: PumpData | undefined,
  units: VolumeConverters,
): PumpData {
  const { mode, left, right, total, place } = draft;
  const bySides = mode === 'sides';
  const data: PumpData = {
    mode,
    leftMl: bySides ? wholeMl(left, before?.leftMl ?? 0, units) : 0,
    rightMl: bySides ? wholeMl(right, before?.rightMl ?? 0, units) : 0,
    totalMl: bySides ? 0 : wholeMl(total, before?.totalMl ?? 0, units),
  };
  if (place !== 'none') data.stash = { ...before?.stash, place };
  return data;
}

/** Whether it is timed and was forgotten: only the user knows its minutes. */
export function wasPumpForgotten({ start, minutes }: PumpDraft, now: number): boolean {
  return minutes === null && now - start.getTime() > KIND_RULES.pump.longest;
}

/** One that is timed ends now. */
export function pumpEnd({ start, minutes }: PumpDraft, now: number): Date {
  if (minutes === null) return new Date(now);
  // A day is refused already, and what can be typed may lead out of the calendar.
  return new Date(start.getTime() + Math.min(minutes * MINUTE, DAY));
}

export function pumpTimeError(draft: PumpDraft, birthDate: Date, now: number): TextKey | null {
  const { start, minutes } = draft;
  const end = minutes === 0 ? null : pumpEnd(draft, now);
  const byMinutes = minutes !== null;
  return validateTimes({ kind: 'pump', start, end, byMinutes, birthDate, now: new Date(now) });
}
