import { act, renderHook } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { HOUR, MINUTE } from '@/data/time/dates';

import { EMPTY_DRAFT, setCombinedDraft, useCombinedDraft, withTimerStopped } from './combined-draft';

const settled = () => act(async () => new Promise(setImmediate));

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
  expect(screens.map(({ result }) => result.current)).toEqual([draft, draft]);
});

test.each([
  [10_000, 1],
  [90_000, 2],
  [7 * MINUTE + 20_000, 7],
])('a side timed for %d ms counts %d min', (elapsed, minutes) => {
  const draft = { timer: { side: 'right', since: 0 }, leftMin: 2, rightMin: 1 } as const;
  expect(withTimerStopped(draft, elapsed)).toEqual({ timer: null, leftMin: 2, rightMin: 1 + minutes });
});
