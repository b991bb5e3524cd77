/*
 * Checks how a draft of a pumping is opened, stored and timed, with a fixed now and amounts in
 * ounces. Ounces matter here: a stored 61 ml has to survive the way to the user's unit and back.
 * The first table covers what is stored, the second when a pumping ends and which error it gets.
 */
import type { PumpData } from '@/data/entry/entry';
import { MINUTE } from '@/data/time/dates';
import { unitConverters } from '@/settings/units';

import { openedPump, type PumpDraft, pumpEnd, pumpRecord, pumpTimeError } from './pump-draft';

/**
 * Months count from 0, so this is in June.
 */
const NOW = new Date(2025, 5, 10, 12, 30, 20);
const ago = (minutes: number) => new Date(NOW.getTime() - minutes * MINUTE);
const OUNCES = unitConverters({ volumeUnit: 'oz', weightUnit: 'lb', lengthUnit: 'in' }, 'en');

// An import keeps the sum beside the sides.
const STORED: PumpData = {
  mode: 'sides',
  leftMl: 61,
  rightMl: 45,
  totalMl: 106,
  stash: { place: 'fridge', usedAt: NOW.toISOString() },
};
/**
 * By default it lasts from 40 to 20 minutes ago, so the draft opens with 20 minutes. With null it
 * is still timed.
 */
const opened = (endedAt: Date | null = ago(20)) =>
  openedPump({ startedAt: ago(40), endedAt, data: STORED }, NOW.getTime(), OUNCES);

// Two ounces are about 59.1 ml, hence 59, while the untouched side keeps its 61. The place 'none'
// drops the stash altogether.
test.each<[string, Partial<PumpDraft>, object]>([
  ['as it was, to the millilitre', {}, { leftMl: 61, rightMl: 45, totalMl: 0, stash: STORED.stash }],
  ['with one side changed', { right: 2 }, { leftMl: 61, rightMl: 59, totalMl: 0, stash: STORED.stash }],
  ['in total', { mode: 'total', place: 'none' }, { leftMl: 0, rightMl: 0, totalMl: 106 }],
])('a pumping is stored %s', (_name, changes, expected) => {
  const draft = { ...opened(), ...changes };
  expect(pumpRecord(draft, STORED, OUNCES)).toEqual({ mode: draft.mode, ...expected });
});

// Fifty minutes from 40 minutes ago end 10 minutes ahead of now. The huge number is cut to one day
// after the start.
test.each<[string, PumpDraft, Date, string | null]>([
  ['a new one', openedPump(null, NOW.getTime(), OUNCES), NOW, null],
  ['one that is timed', opened(null), NOW, null],
  ['one that is over', opened(), ago(20), null],
  ['one of no minutes', { ...opened(), minutes: 0 }, ago(40), null],
  ['one that ends later', { ...opened(), minutes: 50 }, ago(-10), 'entry.endInFuture'],
  [
    'one of more minutes than a calendar has',
    { ...opened(), minutes: 1e12 },
    ago(40 - 24 * 60),
    'entry.endInFuture',
  ],
])('%s ends when it says', (_name, draft, end, error) => {
  expect(pumpEnd(draft, NOW.getTime())).toEqual(end);
  expect(pumpTimeError(draft, ago(24 * 60), NOW.getTime())).toBe(error);
});
