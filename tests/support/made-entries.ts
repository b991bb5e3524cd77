import type { ActivityKind, Entry, EntryContent } from '@/data/entry/entry';

/** Local time in 2026, as "10-24 19:30". Read when it is called, and so in the time zone that a test has set. */
export const at = (time: string) => new Date(`2026-${time.replace(' ', 'T')}`);

/** What an entry has besides its times and its content, where that doesn't matter. */
export const FRAME = {
  babyId: 'vera',
  note: null,
  createdBy: null,
  updatedBy: null,
  createdAt: '',
  updatedAt: '',
};

/** Without `to` it happens at one moment; with none it is still running. */
export function entryOf(
  content: EntryContent,
  from: string,
  to: string | null = from,
  note: string | null = null,
): Entry<ActivityKind> {
  return {
    ...FRAME,
    id: `${content.kind} ${from}`,
    startedAt: at(from),
    endedAt: to ? at(to) : null,
    note,
    ...content,
  };
}

export const sleepOf = (from: string, to: string | null, data: Entry<'sleep'>['data'] = {}) =>
  entryOf({ kind: 'sleep', data }, from, to);

export const diaperOf = (time: string, dirty = false) =>
  entryOf({ kind: 'diaper', data: { wet: true, dirty } }, time);

export const bottleOf = (time: string, formulaMl: number) =>
  entryOf({ kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl } }, time);

/** For each of so many days from the first on, what `make` gives for that day and the next, both as "10-24". */
export function eachDay(
  first: string,
  days: number,
  make: (day: string, next: string) => Entry<ActivityKind>[],
): Entry<ActivityKind>[] {
  const name = (later: number) =>
    new Date(Date.parse(`2026-${first}`) + later * 86_400_000).toISOString().slice(5, 10);
  return Array.from({ length: days }, (_, index) => make(name(index), name(index + 1))).flat();
}

/** With ordinary spaces where the texts keep a number and its unit together. */
export const plain = (text: string) => text.replaceAll('\u00a0', ' ');
