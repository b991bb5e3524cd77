/*
 * Checks what a card shows for a given look and subject: its layouts and labels, its phrase,
 * number and stickers, the scale of its prints and the growth text beside them. `contentOf` fills
 * in a usual subject, a baby's third month, so that each case names only what differs.
 */
import type { Entry, GrowthData } from '@/data/entry/entry';
import { addDays } from '@/data/time/dates';
import { t } from '@/i18n/i18n';
import { styleOf } from '@/ui/theme/theme-styles';
import { entryOf } from '@tests/made-entries';

import { cardContent, type Subject } from './card-content';
import { photoScale } from './card-photos';
import { growthText } from './growth-text';
import type { PhotoLook } from './photo-look';

// File names stand for their own addresses, so the expected prints can be written as plain names.
jest.mock('@/platform/files/photo-files', () => ({ photoUri: (name: string) => name }));

const AT = new Date(2026, 0, 20, 12);

const seriesOf = (...months: number[]) =>
  months.map((n) => ({ n, entryId: '', at: AT, cover: `month ${n}`, count: 1, coming: 0 }));

function contentOf(look: PhotoLook, subject: Partial<Subject> = {}) {
  const usual = {
    baby: { name: 'Vera', sex: null },
    counted: 'month',
    others: [],
    series: [],
    growth: '',
  } as const;
  const current = { file: 'now', n: 3, at: AT };
  return cardContent({ ...usual, current, ...subject }, look, styleOf('nursery').light, {
    t,
    language: 'en',
  });
}

// The current photo is of month 3, and only earlier months count. `first` is offered from two
// earlier months on, since with one it would repeat `previous`. A layout without photos falls back
// to the single print, and a collage takes two of the three others.
test.each<[PhotoLook['layout'], Partial<Subject>, string, string[]]>([
  [
    'previous',
    { series: seriesOf(1, 2, 3, 4) },
    'single previous first',
    ['month 2: 2 months', 'now: 3 months'],
  ],
  ['first', { series: seriesOf(1, 2, 3) }, 'single previous first', ['month 1: 1 month', 'now: 3 months']],
  ['first', { series: seriesOf(2, 3) }, 'single previous', ['now: 3 months']],
  ['previous', { series: seriesOf(3, 4) }, 'single', ['now: 3 months']],
  ['collage', { others: ['a', 'b', 'c'] }, 'single collage', ['now: 3 months', 'a: 3 months', 'b: 3 months']],
])('the layout %s, case %#', (layout, subject, offered, prints) => {
  const { layouts, items } = contentOf({ layout, label: 'age' }, subject);
  expect([layouts.join(' '), items.map(({ uri, label }) => `${uri}: ${label}`)]).toEqual([offered, prints]);
});

// Month 36 is past the phrases of the single months and is written as 3 years, while week 36 keeps
// its number. The size sticker stays only for weeks.
test.each([
  ['month', 1, /cuddles/, '1', []],
  ['month', 36, /special day/, '3', []],
  ['week', 36, /romaine/, '36', ['size']],
] as const)(
  'the phrase, the number and the size sticker of %s %i',
  (counted, n, phrase, number, stickers) => {
    const current = { file: '', n, at: AT };
    expect(contentOf({ phraseMode: 'auto', stickers: ['size'] }, { counted, current })).toMatchObject({
      phrase: expect.stringMatching(phrase),
      art: { number },
      stickers,
    });
  },
);

// The width decides at 0.5: 0.78 × 360 = 280.8, which is scale 3.6. Size 0 halves that, and size 1
// grows to 0.96 × 360 = 345.6, or 4.43.
test.each([
  [0, 1.8],
  [0.5, 3.6],
  [1, 4.43],
])('a print of size %d on a card of 360 × 600', (size, scale) => {
  expect(photoScale(1, size, { width: 360, height: 600 }, 90)).toBeCloseTo(scale);
});

// Days count from the photo, negative ones before it. A weight from 44 days before is shown and
// one from 46 days before isn't; a length from 2 days after is shown, a weight from 4 days after
// isn't. A length of 0 gives way to an older one.
test.each<[[days: number, GrowthData][], string]>([
  [
    [
      [2, { lengthMm: 600 }],
      [-44, { weightG: 5000 }],
    ],
    '5000 g · 600 mm',
  ],
  [
    [
      [4, { weightG: 6000 }],
      [-46, { weightG: 5000 }],
    ],
    '',
  ],
  [
    [
      [0, { lengthMm: 0 }],
      [-9, { lengthMm: 590 }],
    ],
    '590 mm',
  ],
])('the growth near a photo, of %j', (measured, text) => {
  const entries = measured.map(([days, data]): Entry<'growth'> => ({
    ...entryOf({ kind: 'growth', data }, '01-01 12:00'),
    kind: 'growth',
    data,
    startedAt: addDays(AT, days),
  }));
  const formats = { formatWeight: (g: number) => `${g} g`, formatLength: (mm: number) => `${mm} mm` };
  expect(growthText(entries, AT, formats)).toBe(text);
});
