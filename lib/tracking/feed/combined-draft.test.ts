/*
 * Covers the draft of a combined feed in two ways. Through the hook it checks how stored values of
 * different shapes and ages are read, and that two readers agree after a write. Directly, with
 * made-up times, it checks how starting and stopping a side counts minutes and decides where a
 * feed begins.
 */
import { act, renderHook } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { HOUR, MINUTE } from '@/data/time/dates';

import {
  EMPTY_DRAFT,
  setCombinedDraft,
  useCombinedDraft,
  withTimerStarted,
  withTimerStopped,
} from './combined-draft';

/**
 * Waits for a turn of the event loop inside act, so that pending reads and the renders they cause
 * are done before a check.
 */
const settled = () => act(async () => new Promise(setImmediate));

// The bare timer has no changedAt and so counts as old, but is kept because a side still runs;
// timedSince is taken from its since. Without a timer, age decides: one hour is kept, 72 hours are
// dropped.
test.each([
  [
    'an earlier version',
    { side: 'right', since: 5 },
    { ...EMPTY_DRAFT, timer: { side: 'right', since: 5 }, timedSince: 5, lastSide: 'right' },
  ],
  [
    'this version, today',
    { timer: null, leftMin: 3, timedSince: 5, changedAt: Date.now() - HOUR },
    { ...EMPTY_DRAFT, leftMin: 3, timedSince: 5 },
  ],
  [
    'this version, three days ago',
    { timer: null, leftMin: 3, changedAt: Date.now() - 72 * HOUR },
    EMPTY_DRAFT,
  ],
  ['nobody', 'broken', EMPTY_DRAFT],
])('a draft stored by %s', async (name, stored, draft) => {
  // The case name takes the place of the baby's id, so no row reads what another has stored.
  await writePreference(`combinedTimer.${name}`, stored);
  const { result } = await renderHook(() => useCombinedDraft(name));
  await settled();
  expect(result.current).toEqual(draft);
});

test('what is set while the draft is still being read is what everyone gets', async () => {
  await writePreference('combinedTimer.baby', { timer: null, leftMin: 1, rightMin: 1 });
  const screens = [
    await renderHook(() => useCombinedDraft('baby')),
    await renderHook(() => useCombinedDraft('baby')),
  ];
  const draft = { timer: null, leftMin: 7, rightMin: 0 };
  await act(async () => setCombinedDraft('baby', draft));
  await settled();
  // The write adds changedAt, which reading leaves out again, so the plain draft is what comes
  // back.
  expect(screens.map(({ result }) => result.current)).toEqual([draft, draft]);
});

// Rounded to the nearest minute, but at least one: 10 s count as 1, 90 s as 2, and 7 min 20 s as
// 7, which makes 8 with the minute already there.
test.each([
  [10_000, 1],
  [90_000, 2],
  [7 * MINUTE + 20_000, 7],
])('a side timed for %d ms counts %d min', (elapsed, minutes) => {
  const draft = { timer: { side: 'right', since: 0 }, leftMin: 2, rightMin: 1 } as const;
  expect(withTimerStopped(draft, elapsed)).toMatchObject({ timer: null, leftMin: 2, rightMin: 1 + minutes });
});

// The left side stops at minute 10. A start at 35 is a break of 25 minutes, within the 30 allowed,
// so the feed still begins at 0; one at 150 comes after 140 and begins anew. The minutes counted
// stay either way.
test.each([
  ['at once', 10, 0],
  ['after a bottle', 35, 0],
  ['hours later, when the first was never saved', 150, 150],
])('the feed of a side that is timed %s begins with the right one', (_, minutes, since) => {
  const left = withTimerStopped(withTimerStarted(EMPTY_DRAFT, 'left', 0), 10 * MINUTE);
  expect(withTimerStarted(left, 'right', minutes * MINUTE)).toMatchObject({
    timer: { side: 'right', since: minutes * MINUTE },
    timedSince: since * MINUTE,
    leftMin: 10,
  });
});

// Each break lasts 15 minutes, from 5 to 20 and so on. Together they make 45, more than the 30
// allowed, but a break is measured from the last stop.
test('the breaks of a long feed don’t add up to another one', () => {
  const minutes = [0, 20, 40, 60];
  const fed = minutes.reduce(
    (draft, minute) =>
      withTimerStopped(withTimerStarted(draft, 'left', minute * MINUTE), (minute + 5) * MINUTE),
    EMPTY_DRAFT,
  );
  expect(fed).toMatchObject({ timedSince: 0, leftMin: 20 });
});
