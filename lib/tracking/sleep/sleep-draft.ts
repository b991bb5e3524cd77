import type { Entry, SleepData } from '@/data/entry/entry';
import { timestamp } from '@/data/records/stored-values';
import { HOUR } from '@/data/time/dates';

import { inOrder } from './wakings';

export type SleepDetails = Omit<SleepData, 'wakings'>;

/** A sleep while its form is open. */
export interface SleepDraft {
  start: Date;
  /** None until one is chosen. */
  end: Date | null;
  /** In ascending order. */
  wakings: Date[];
  details: SleepDetails;
}

type OpenedEntry = Pick<Entry<'sleep'>, 'startedAt' | 'endedAt' | 'data'> | null;

/** One that runs may be opened to say when it ended. */
export function openedSleep(entry: OpenedEntry, now: number, ended: Date | null): SleepDraft {
  if (!entry) return { start: new Date(now - HOUR), end: null, wakings: [], details: {} };
  const { wakings = [], ...details } = entry.data;
  return {
    start: entry.startedAt,
    end: entry.endedAt ?? ended,
    wakings: inOrder(wakings.map((time) => new Date(time))),
    details,
  };
}

/** Without a chosen end a stored sleep runs, and a new one ends when it is saved. */
export function sleepEnd({ end }: SleepDraft, entry: OpenedEntry, now: number): Date | null {
  return end ?? (entry ? null : new Date(now));
}

/** What is stored. A list that was emptied stays as an empty one; a new sleep needs none. */
export function sleepRecord({ details, wakings }: SleepDraft, entry: OpenedEntry): SleepData {
  if (!entry && wakings.length === 0) return details;
  return { ...details, wakings: wakings.map((waking) => timestamp(waking)) };
}
