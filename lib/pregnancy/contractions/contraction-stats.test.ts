/*
 * Checks the figures, the regular pattern and the urgent alert against one fixed moment, with a
 * table of named cases. A helper turns pairs of seconds into spans and puts the results of all
 * three functions into one object. Many cases come in pairs that lie on either side of a limit.
 */
import { contractionStats, hasPattern, isUrgent } from './contraction-stats';

/**
 * Fixed, so that cases on an exact limit, such as 3600 seconds ago, don't depend on when the tests
 * run.
 */
const NOW = Date.UTC(2026, 0, 1, 12);

/** Each as the seconds since it started and the seconds that it lasted. */
function stats(...contractions: [ago: number, seconds: number][]) {
  // The pair [300, 120] starts 300 seconds before NOW and ends 180 before it.
  const spans = contractions.map(([ago, seconds]) => ({
    start: NOW - ago * 1000,
    end: NOW + (seconds - ago) * 1000,
  }));
  return { ...contractionStats(spans, NOW), pattern: hasPattern(spans, NOW), urgent: isUrgent(spans, NOW) };
}

/**
 * Six starts, 300 seconds apart, going back from the latest: with 120 these are 120, 420, 720,
 * 1020, 1320 and 1620 seconds ago. That is just two in each stretch of ten minutes, the least that
 * makes a pattern.
 */
const everyFiveMinutes = (latestAgo: number, seconds: number) =>
  [0, 1, 2, 3, 4, 5].map((back): [number, number] => [latestAgo + back * 300, seconds]);

// In "a rest since", 1440 to 780 is a gap of 660 seconds, over the 600 allowed, and the pattern
// ends; with 900 in its place the gap is 540 and it holds. The long one at 721 ended exactly 600
// seconds ago and still counts, while the forgotten one ended 601 ago and doesn't.
test.each([
  ['none', stats(), { count: 0, avgDuration: null, avgInterval: null, pattern: false, urgent: false }],
  ['one', stats([3540, 50]), { count: 1, avgDuration: 50, avgInterval: null }],
  ['an hour ago', stats([3600, 40]), { count: 1 }],
  ['longer ago', stats([3600.001, 40]), { count: 0 }],
  ['regular', stats(...everyFiveMinutes(120, 40)), { avgInterval: 300, pattern: true, urgent: false }],
  ['regular, but short', stats(...everyFiveMinutes(120, 25)), { pattern: false }],
  ['over', stats(...everyFiveMinutes(660, 40)), { pattern: false }],
  ['regular, and rarer since', stats(...everyFiveMinutes(1440, 40), [900, 40], [360, 40]), { pattern: true }],
  [
    'regular, and a rest since',
    stats(...everyFiveMinutes(1440, 40), [780, 40], [360, 40]),
    { pattern: false },
  ],
  [
    'regular over an hour ago, and rarer since',
    stats(
      ...everyFiveMinutes(4200, 40),
      ...[0, 1, 2, 3, 4, 5, 6].map((back): [number, number] => [570 + back * 510, 40]),
    ),
    { pattern: false },
  ],
  [
    'very many',
    stats(...[0, 1, 2, 3, 4, 5].map((back): [number, number] => [60 + back * 100, 40])),
    { urgent: true },
  ],
  ['two minutes long', stats([300, 120]), { urgent: false }],
  ['longer than that', stats([300, 121]), { urgent: true }],
  ['a long one, and a rest since', stats([3600, 121]), { urgent: true }],
  ['a long one, and another since', stats([721, 121], [400, 40]), { urgent: true }],
  ['one that was forgotten until the next began', stats([1000, 399], [600, 40]), { urgent: false }],
  [
    'very many, and fewer since',
    stats([60, 40], ...[0, 1, 2, 3, 4, 5].map((back): [number, number] => [900 + back * 100, 40])),
    { urgent: true },
  ],
  [
    'every four minutes, timed by both parents',
    stats(
      ...[0, 1, 2, 3].flatMap((back): [number, number][] => [
        [60 + back * 240, 50],
        [55 + back * 240, 45],
      ]),
    ),
    { count: 4, avgInterval: 240, urgent: false },
  ],
  [
    'regular, while the other parent has forgotten to end one',
    stats(...everyFiveMinutes(120, 40), [5000, 4990]),
    { count: 6, pattern: true, urgent: false },
  ],
  ['a long one, over an hour ago', stats([3601, 121]), { urgent: false }],
])('contractions: %s', (_, result, expected) => {
  // Matches just the fields that a case names, so a case can leave out the figures it isn't about.
  expect(result).toMatchObject(expected);
});
