/*
 * Checks an address's words and its colour side by side, because the two come from separate
 * lookups that have to agree on what is known. The table runs from recognised celebrations to
 * values with no row or no text, which fall back to plain wording. The last test covers the
 * preview's say over colour and shape.
 */
import { translatorFor } from '@/i18n/i18n';

import { celebrationTexts } from './celebration-texts';
import { decorOf } from './decorations';

/**
 * The fallback pair: the general label, then the bare name as the title.
 */
const PLAIN = ['Today is a special day!', 'Vera'];

// Rows without a third text leave `bigNumber` undefined, which `toEqual` treats like a missing
// property. 'constructor' and '__proto__' are names that plain objects inherit, so they show that
// a lookup doesn't mistake those for rows.
test.each([
  ['month', '6', ['Halfway to one', 'Half a year\nwith Vera', '6'], 'growth'],
  ['year', '1', ['First birthday', 'One year\nwith Vera', '1'], 'sleep'],
  ['days', '0', ['Day one', 'Hello, Vera\nThe adventure begins'], 'routine'],
  ['days', '1000', ['A nice round number', '1,000 days\nwith Vera', '1000'], 'routine'],
  ['record', '8.5', ['New record', 'Longest sleep so far', '8.5h'], 'sleep'],
  ['special', 'christmas', ['Together', 'Merry Christmas'], 'diaper'],
  ['pregnancy', 'countdown30', ['The countdown', '30 days\nto go', '30'], 'sleep'],
  ['achievement', 'bagReady', ['Well done', 'Achievement unlocked!'], 'diaper'],
  ['month', '14', [...PLAIN, '14'], 'firsts'],
  ['days', 'many', PLAIN, 'routine'],
  ['record', 'long', PLAIN, 'sleep'],
  ['special', 'constructor', PLAIN, 'firsts'],
  ['pregnancy', '__proto__', PLAIN, 'firsts'],
  ['achievement', 'title', PLAIN, 'firsts'],
  ['wedding', '1', PLAIN, 'firsts'],
])('%s %s', (kind, value, [defaultEyebrow, defaultTitle, bigNumber], color) => {
  // The phrase may be any wording, even empty, as long as no raw key or unfilled placeholder is
  // left in it.
  expect(celebrationTexts(translatorFor('en'), { kind, value }, 'Vera', 'en')).toEqual({
    defaultEyebrow,
    defaultTitle,
    defaultPhrase: expect.not.stringMatching(/celebrate\.|\{\{/),
    bigNumber,
  });
  expect(decorOf({ kind, value }).kind).toBe(color);
});

test('a record’s hours are written as the language writes them', () => {
  expect(celebrationTexts(translatorFor('ca'), { kind: 'record', value: '8.5' }, 'Vera', 'ca')).toMatchObject(
    {
      defaultPhrase: expect.stringContaining('8,5 hores'),
      bigNumber: '8,5h',
    },
  );
});

// 'toString' is inherited by objects and 'blob' is no shape, so month 6 keeps its own growth and
// block even in a preview.
test.each([
  [{ color: 'sleep', shape: 'moon' }, ['growth', 'block']],
  [{ color: 'sleep', shape: 'moon', demo: '1' }, ['sleep', 'moon']],
  [{ color: 'toString', shape: 'blob', demo: '1' }, ['growth', 'block']],
])('only a preview chooses colour and shape, and only known ones: %j', (asked, expected) => {
  const { kind, shape } = decorOf({ kind: 'month', value: '6', ...asked });
  expect([kind, shape]).toEqual(expected);
});
