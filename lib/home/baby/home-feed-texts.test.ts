/*
 * Checks the wording of the feed tile in each of its states, joined into one line per case. The
 * clock is fixed at noon, and each case names only what differs from an empty state.
 */
import type { DaySummary } from '@/data/entry/day-summary';
import type { Entry, FeedData } from '@/data/entry/entry';
import { t } from '@/i18n/i18n';
import { unitConverters } from '@/settings/units';

import { feedTexts } from './home-feed-texts';

const { formatters } = unitConverters({ volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
const at = (hour: number, minute = 0, second = 0) => new Date(2026, 5, 10, hour, minute, second);
const NOW = at(12).getTime();

/**
 * Without an end given, the feed ends as it starts, like a bottle. A null is kept as it is and
 * makes the feed a running one.
 */
const feed = (data: FeedData, startedAt: Date, endedAt: Date | null = startedAt) =>
  ({ kind: 'feed', data, startedAt, endedAt }) as Entry<'feed'>;
/**
 * 90 seconds in all. With the right side running since 11:59, noon adds 60 more, which makes the
 * 0:02:30 expected below.
 */
const BREAST = { method: 'breast', leftSeconds: 60, rightSeconds: 30, lastSide: 'right' } as const;
const BOTTLE = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;

type State = Partial<Parameters<typeof feedTexts>[0]>;

/** All that the tile says, with plain spaces. */
function textsOf(state: State) {
  // Only the fields that the feed texts read, hence the cast.
  const today = { feeds: 0, bottleMl: 0 } as DaySummary;
  const all = { lastFeed: null, sideTimer: null, today, reminderHours: 0, ...state };
  const { label, value, caption, more, icon } = feedTexts(all, NOW, t, formatters);
  // A running feed gives a function of the time instead of a text, so it is asked for its value at
  // noon.
  const shown = typeof value === 'string' ? value : value(NOW);
  return [icon, label, shown, caption, ...(more ?? [])].join(' | ').replace(/\s/g, ' ');
}

// The reminder counts from the start of a feed. 10:00 and 2.5 hours make 12:30, which is still
// ahead; 9:00 and 3 hours make 12:00, which is no longer later than now, so that line is left out.
test.each<{ case: string; state: State; expected: string }>([
  { case: 'nothing yet', state: {}, expected: 'feed | Last feed | — | No feeds yet' },
  {
    case: 'a side is timed',
    state: {
      lastFeed: feed(
        { ...BREAST, running: { side: 'right', since: at(11, 59).toISOString() } },
        at(11, 50),
        null,
      ),
    },
    expected: 'nursing | Feeding · Right | 0:02:30 | Since 11:50 AM',
  },
  {
    case: 'the breast side of a combined feed is timed',
    state: { lastFeed: feed(BOTTLE, at(9)), sideTimer: { side: 'left', since: at(11, 58).getTime() } },
    expected: 'nursing | Feeding · Left | 0:02:00 | Since 11:58 AM',
  },
  {
    case: 'a bottle, with the next one due',
    state: {
      lastFeed: feed(BOTTLE, at(10)),
      reminderHours: 2.5,
      today: { feeds: 3, bottleMl: 240 } as DaySummary,
    },
    expected:
      'feed | Last feed | 2 h ago | Bottle · 90 mL | Today: 3 feeds · 240 mL | Next feed around 12:30 PM',
  },
  {
    case: 'a finished breast feed whose reminder has passed',
    state: { lastFeed: feed(BREAST, at(9), at(9, 20)), reminderHours: 3 },
    expected: 'feed | Last feed | 3 h ago | Last side: Right',
  },
])('$case', ({ state, expected }) => {
  expect(textsOf(state)).toBe(expected);
});
