/*
 * Builds the contents of notifications from made-up entries at a fixed time and compares the
 * texts, the clock and the buttons with what a user should read. `shown` flattens a content into
 * one line, so that a table can hold a case per row. What it leaves out, such as the bodies for
 * later wakings, the time to vanish and the template, has tests of its own below.
 */
import type { BreastFeed } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import { t, translatorFor } from '@/i18n/i18n';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

import { buildLiveTimer } from './live-notification';
import { buildContractionTimer } from './live-notification-contraction';
import { buildSleepTemplate } from './live-notification-template';

/**
 * Local time on one day in June. Hours past 23 run on into the next day: `at(32)` is eight in the
 * morning.
 */
const at = (hour: number, minute = 0) => new Date(2026, 5, 10, hour, minute);
/**
 * It is 22:00 in all the tests, and the limits in the table are measured back from there.
 */
const OPTIONS = {
  t,
  babyName: 'Vera',
  palette: THEME_STYLES.nursery.light.colors.activity,
  awakeTimer: true,
  now: at(22).getTime(),
};

/**
 * `updatedAt` matters for a paused feed only, whose clock stopped then.
 */
const entry = (startedAt: Date, endedAt: Date | null, data: object = {}, kind = 'sleep') =>
  ({
    id: 'id',
    babyId: 'vera',
    kind,
    startedAt,
    endedAt,
    data,
    updatedAt: at(21, 30).toISOString(),
  }) as Entry;
const sleep = (endedAt: Date | null, wakings: string[] = []) =>
  entry(at(8), endedAt, { wakings }) as Entry<'sleep'>;
/**
 * Both sides make 300 seconds, so the clock starts five minutes early: from 21:45 for a side
 * running since 21:50, and from 21:25 for a pause at 21:30.
 */
const feed = (running?: object) =>
  entry(
    at(21),
    null,
    { method: 'breast', leftSeconds: 100, rightSeconds: 200, running },
    'feed',
  ) as BreastFeed;
const contraction = (startedAt: Date, endedAt: Date | null) =>
  entry(startedAt, endedAt, { type: 'contraction' }, 'pregnancy') as Entry<'pregnancy'>;

/** The texts with plain spaces, then the start of the clock, then the buttons. */
function shown(content: ReturnType<typeof buildLiveTimer>) {
  if (!content) return null;
  const { title, body, countFrom, pausedAt, actions = [] } = content;
  // `pausedAt` is null while the timer runs. `toTimeString` gives local time, as `at` does.
  const clock = `${pausedAt ? 'stood' : 'runs'} from ${new Date(countFrom).toTimeString().slice(0, 8)}`;
  // `\s` matches no-break spaces too, which would look right in the expected texts and still not
  // be equal.
  return [title, body, clock, ...actions.map(({ key }) => key)].join(' | ').replace(/\s/g, ' ');
}

// The row for twelve hours ends its sleep at 10:00, exactly at the limit, which still counts. One
// millisecond earlier gives null.
test.each([
  ['nothing', buildLiveTimer(null, OPTIONS), null],
  [
    'a sleep',
    buildLiveTimer(sleep(null), OPTIONS),
    'Vera is sleeping | Since 8:00 AM · tap to finish | runs from 08:00:00 | waking | woke',
  ],
  [
    'being awake for twelve hours',
    buildLiveTimer(sleep(at(10)), OPTIONS),
    'Vera is awake | Since 10:00 AM | runs from 10:00:00 | slept',
  ],
  ['being awake for longer', buildLiveTimer(sleep(new Date(at(10).getTime() - 1)), OPTIONS), null],
  ['being awake, unwanted', buildLiveTimer(sleep(at(20)), { ...OPTIONS, awakeTimer: false }), null],
  [
    'a feed',
    buildLiveTimer(feed({ side: 'left', since: at(21, 50).toISOString() }), OPTIONS),
    'Vera is breastfeeding | Left side · since 9:00 PM | runs from 21:45:00',
  ],
  [
    'a paused feed',
    buildLiveTimer(feed(), OPTIONS),
    'Vera is breastfeeding | Paused · tap to resume or finish | stood from 21:25:00',
  ],
  [
    'the first contraction',
    buildContractionTimer([contraction(at(21), null)], OPTIONS),
    'Contraction in progress | Since 9:00 PM · tap to finish | runs from 21:00:00 | contractionStop',
  ],
  [
    'the time since the last contraction',
    buildContractionTimer(
      [contraction(at(21, 40), at(21, 41)), contraction(at(21, 30), at(21, 31))],
      OPTIONS,
    ),
    'Since the last contraction | Lasted 01:00 · coming every 10:00 | runs from 21:40:00 | contractionStart',
  ],
  ['a contraction that nobody ended', buildContractionTimer([contraction(at(9), null)], OPTIONS), null],
  ['a contraction of long ago', buildContractionTimer([contraction(at(19, 59), at(20))], OPTIONS), null],
])('a notification tells of %s', (_, content, expected) => {
  expect(shown(content)).toBe(expected);
});

test('a notification knows what to say after more wakings', () => {
  // Three wakings are noted already, and the button for another is the first one. Its bodies go on
  // from there: index 0 is for 3 + 0 + 1 = 4 wakings, index 11 for 15.
  const waking = buildLiveTimer(sleep(null, ['', '', '']), OPTIONS)?.actions?.[0];
  expect(waking?.nextBodies).toHaveLength(12);
  expect(waking?.nextBodies?.[0]).toMatch(/ 4 wakings/);
  expect(waking?.nextBodies?.[11]).toMatch(/ 15 wakings/);
});

test('the template leaves the time open, and has the time awake also while that is unwanted', () => {
  // The template carries `awakeTimer` as a flag and makes the awake texts regardless, unlike
  // `buildLiveTimer`, which gives null.
  const template = buildSleepTemplate('vera', { ...OPTIONS, awakeTimer: false }, 'en');
  expect(template).toMatchObject({
    awakeTimer: false,
    awake: { title: 'Vera is awake', body: 'Since {{time}}' },
    sleep: { title: 'Vera is sleeping', url: expect.stringContaining('entry/sleep?id=SLEEPID') },
  });
  // The index is the number of wakings, from 0 to 30, which makes 31 bodies.
  expect(template.sleep.bodies).toHaveLength(31);
  expect(template.sleep.bodies[30]).toBe('Since {{time}} · 30 wakings · tap to end');
});

test('a press between one and two finds its own article', () => {
  // Spanish has "la" before one o'clock and "las" before other hours. The texts are made with 3:07
  // and with 1:07 before the time is cut out, so the article stays behind.
  const template = buildSleepTemplate('vera', { ...OPTIONS, t: translatorFor('es') }, 'es');
  expect([template, template.atOne].map(({ awake, sleep }) => [awake.body, sleep.bodies[0]])).toEqual([
    ['A las {{time}}', expect.stringMatching(/^Desde las {{time}}/)],
    ['A la {{time}}', expect.stringMatching(/^Desde la {{time}}/)],
  ]);
});

test('what only counts for some hours ends by itself', () => {
  const since = contraction(at(21), at(21, 1));
  // Awake since 20:00 plus twelve hours is eight the next morning.
  expect(buildLiveTimer(sleep(at(20)), OPTIONS)?.until).toBe(at(32).getTime());
  // Counted from the start at 21:00, not from the end a minute later.
  expect(buildContractionTimer([since], OPTIONS)?.until).toBe(at(23).getTime());
  expect(buildLiveTimer(sleep(null), OPTIONS)?.until).toBeUndefined();
});
