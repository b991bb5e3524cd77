/*
 * Pins down what the answers of the welcome lead to: tables of ages, goals and regions go through
 * the pure rules and are compared with literal results. Many rows sit at the edges where a rule
 * changes its answer, so that a moved threshold shows. The last block takes one valid draft and
 * spoils a field at a time to see it refused.
 */
import { CATALOG } from '@/food/catalog';

import { isWelcomeDraft, type WelcomeDraft } from './welcome-draft';
import {
  DEFAULT_GOALS,
  defaultFeedAnswer,
  foodsForAge,
  type Goal,
  hiddenFor,
  holdWeeks,
  imperialFor,
  nextCheckupMonths,
  orderFor,
  readyCards,
  solidsOffered,
  tipTargetFor,
  WELCOME_GOALS,
} from './welcome-rules';

// Solids are offered at 5 months but become the default answer at 6. A checkup has to lie ahead of
// the age, so 1 gives 2, and 72 gives null.
test.each([
  { age: 0, offered: false, preset: 'mixed', checkup: 1 },
  { age: 1, offered: false, preset: 'mixed', checkup: 2 },
  { age: 4.99, offered: false, preset: 'mixed', checkup: 6 },
  { age: 5, offered: true, preset: 'mixed', checkup: 6 },
  { age: 6, offered: true, preset: 'solids', checkup: 9 },
  { age: 71.9, offered: true, preset: 'solids', checkup: 72 },
  { age: 72, offered: true, preset: 'solids', checkup: null },
])('at $age months', ({ age, offered, preset, checkup }) => {
  expect([solidsOffered(age), defaultFeedAnswer(age), nextCheckupMonths(age)]).toEqual([
    offered,
    preset,
    checkup,
  ]);
});

test('foods come within reach at six months, and more with age', () => {
  expect(foodsForAge(5.9)).toBe(0);
  expect(foodsForAge(6)).toBeGreaterThan(0);
  expect(foodsForAge(6)).toBeLessThan(foodsForAge(12));
  expect(foodsForAge(12)).toBeLessThanOrEqual(CATALOG.length);
});

// The columns are the goals, the order of the kinds, the hidden kinds and the first tip. In the
// last row sleep wins the tip although feed was chosen first.
test.each<[readonly Goal[], string, string, string]>([
  [[], 'sleep feed diaper pump routine firsts growth health', 'growth firsts', 'sleep'],
  [['feed', 'growth'], 'growth firsts sleep feed diaper pump routine health', '', 'feed'],
  [['feed', 'sleep'], 'sleep feed diaper pump routine firsts growth health', 'growth firsts', 'sleep'],
])('the goals %j', (goals, order, hidden, tip) => {
  expect([orderFor(goals).join(' '), hiddenFor(goals).join(' '), tipTargetFor(goals)]).toEqual([
    order,
    hidden,
    tip,
  ]);
});

// In the second row all five cards fit, and family falls off because four is the most.
test.each<[Parameters<typeof readyCards>, string]>([
  [[DEFAULT_GOALS, 'mixed', false, 0.5], 'newborn sleep checkup'],
  [[WELCOME_GOALS, 'mixed', true, 0.5], 'newborn food sleep checkup'],
  [[[], null, true, 1], 'checkup family'],
  [[[], 'solids', false, 2], 'food checkup'],
  [[[], null, false, 72], 'food'],
  [[['growth'], null, false, 72], 'food checkup'],
])('the ready cards of %j', (answers, cards) => {
  expect(readyCards(...answers).join(' ')).toBe(cards);
});

test.each([
  ['us', 'metric', true],
  [null, 'us', true],
  ['GB', 'uk', false],
  [null, null, false],
])('imperial units in %s with the system %s: %s', (region, system, imperial) => {
  expect(imperialFor(region, system)).toBe(imperial);
});

test('weeks are whole, and preterm', () => {
  // 20 is raised to 22, 31.5 rounds to 32, and 36.5 rounds to 37 but is held at 36.
  expect([0, NaN, 20, 31.5, 36.5, 40].map(holdWeeks)).toEqual([22, 22, 22, 32, 36, 36]);
});

describe('a stored draft', () => {
  const draft: WelcomeDraft = {
    step: 'feed',
    both: false,
    goals: [],
    feed: null,
    family: null,
    name: ' Nil',
    birth: '2026-08-03T10:00:00.000Z',
    sex: 'none',
    preterm: true,
    weeks: 32,
  };

  test('is taken as it was written', () => expect(isWelcomeDraft(draft)).toBe(true));

  // 'ready' and 'pregDate' are real steps but not questions about a baby, and an undefined feed is
  // not the same as an unanswered null.
  test.each([
    { step: 'ready' },
    { step: 'pregDate' },
    { birth: 'soon' },
    { birth: 5 },
    { goals: 'sleep' },
    { goals: ['nap'] },
    { name: null },
    { weeks: '32' },
    { feed: undefined },
  ])('is ignored with %j', (damage) => {
    expect(isWelcomeDraft({ ...draft, ...damage })).toBe(false);
  });
});
