/*
 * Opens a stored combined feed in ounces, changes one part of it and checks what combinedRecord
 * would store and which error combinedError gives. The stored data goes into both calls as well,
 * since amounts pass through a coarser unit on the way.
 */
import type { CombinedFeedData } from '@/data/entry/entry';
import { MINUTE } from '@/data/time/dates';
import { unitConverters } from '@/settings/units';

import { type CombinedFeed, combinedError, combinedRecord, openedCombined } from './combined-feed';

const OUNCES = unitConverters({ volumeUnit: 'oz', weightUnit: 'lb', lengthUnit: 'in' }, 'en');
const START = new Date(2025, 5, 10, 12);
const NOW = START.getTime() + 90 * MINUTE;
/**
 * 5 and 10 minutes, hence the 15 that an unchanged feed lasts. The 61 ml must come back exactly,
 * though ounces are too coarse to tell it from its neighbours.
 */
const STORED: CombinedFeedData = {
  method: 'combined',
  leftSeconds: 300,
  rightSeconds: 600,
  breastMilkMl: 0,
  formulaMl: 61,
};

const opened = openedCombined({ startedAt: START, data: STORED }, OUNCES);
const nothingCounted = { timer: null, leftMin: 0, rightMin: 0 };

// A side timed for 4 minutes is counted on saving: 300 + 240 = 540 seconds on the left, and 19
// minutes in all. With no minutes the feed ends where it starts.
test.each<[string, Partial<CombinedFeed>, number, Partial<CombinedFeedData>, string | null]>([
  ['unchanged', {}, 15, {}, null],
  [
    'while a side is timed again',
    { breast: { ...opened.breast, timer: { side: 'left', since: NOW - 4 * MINUTE } } },
    19,
    { leftSeconds: 540 },
    null,
  ],
  [
    'without its breast part',
    { breast: nothingCounted },
    0,
    { leftSeconds: 0, rightSeconds: 0 },
    'feed.combinedBreastRequired',
  ],
  [
    'without its bottle',
    { bottle: { breastMilk: 0, formula: 0 } },
    15,
    { formulaMl: 0 },
    'feed.combinedBottleRequired',
  ],
  [
    'with millilitres for ounces',
    { bottle: { breastMilk: 0, formula: 120 } },
    15,
    { formulaMl: 3549 },
    'growth.outOfRange',
  ],
])('a stored feed that is saved %s', (_name, changes, minutes, changed, error) => {
  // The stored start holds although NOW is 90 minutes later: the end follows from the start and
  // the minutes.
  const { times, data } = combinedRecord({ ...opened, ...changes }, STORED, NOW, OUNCES);
  expect(times).toEqual({ startedAt: START, endedAt: new Date(START.getTime() + minutes * MINUTE) });
  expect(data).toEqual({ ...STORED, ...changed });
  expect(combinedError(data, STORED)).toBe(error);
});
