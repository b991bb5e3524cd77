/*
 * Checks the two pure functions that choose a feed's form, once when it opens and again after a
 * press on a tile. Both use tables of cases and need neither a screen nor a database.
 */
import type { Entry } from '@/data/entry/entry';
import { FRAME } from '@tests/made-entries';

import { methodAfterPress, openingMethod } from './feed-method';

/**
 * Nothing is logged or running here, so an empty override falls through to the preferred method.
 */
const quiet = { entry: null, preferred: 'breast', feedRuns: false, sideTimed: false } as const;
const solids: Entry<'feed'> = {
  ...FRAME,
  id: 'a',
  kind: 'feed',
  startedAt: new Date(),
  endedAt: new Date(),
  data: { method: 'solids', meal: 'lunch', foods: [], customFoods: [] },
};

// Rows that set several fields at once pin down which of them wins.
test.each([
  ['as the settings say', {}, 'breast'],
  ['with the milk it was opened for', { stash: 'a' }, 'bottle'],
  ['with what runs', { feedRuns: true, sideTimed: true, stash: 'a' }, 'breast'],
  ['with the side that is timed', { sideTimed: true, preferred: 'bottle' }, 'combined'],
  ['with food when that was asked for', { section: 'food', feedRuns: true }, 'solids'],
  ['as it was logged', { entry: solids, feedRuns: true }, 'solids'],
] as const)('a feed opens %s', (_, opening, method) => {
  expect(openingMethod({ ...quiet, ...opening })).toBe(method);
});

// The columns are the method, the tile, whether any tile was pressed before, and the method that
// follows.
test.each([
  ['breast', 'breast', true, 'breast'],
  ['breast', 'bottle', false, 'bottle'],
  ['bottle', 'breast', true, 'combined'],
  ['combined', 'breast', true, 'bottle'],
  ['combined', 'bottle', false, 'breast'],
] as const)('%s, then a press on %s', (method, tile, pressedBefore, after) => {
  expect(methodAfterPress(method, tile, pressedBefore)).toBe(after);
});
