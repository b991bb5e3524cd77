/*
 * Checks how `mergeRows` puts together a row that was changed here and on the server. Small
 * builders make entries and babies whose `updated_at` is the minute given first. That minute
 * settles which side is later, and so who wins a plain conflict. The known states decide which
 * side has changed a value at all. The table of cases covers single fields of a record with theirs
 * the later; the tests after it cover whole rows: missing states, the merged time, ends, starts
 * and deletions.
 */
import { parseJson } from '@/data/records/stored-values';

import { mergeRows } from './merge-rows';
import { BABIES, ENTRIES, type LocalRow } from './tables';

/**
 * One digit only: times are compared as text, and a minute of 10 would give a malformed one.
 */
const at = (minute: number) => `2025-06-01T12:0${minute}:00.000Z`;

/**
 * The kind stays `sleep` for feeds too, since the merge tells a feed by the `method` in its
 * record. Without a `created_at`, two such rows count as made at the same time.
 */
const ENTRY = { id: 'entry', kind: 'sleep', started_at: at(0), ended_at: null, note: null, deleted_at: null };
const BABY = { id: 'baby', name: 'Bean', birth_date: at(9), medical: '{}', deleted_at: null };

type Fields = Record<string, unknown>;

/** The entry's columns, and the fields of its record. */
function entry(minute: number, data: Fields, columns: Partial<LocalRow> = {}): LocalRow {
  // `columns` comes last, so that a test can replace any column, even the time or the record.
  return { ...ENTRY, updated_at: at(minute), data: JSON.stringify(data), ...columns };
}
function baby(minute: number, pregnancy: Fields, columns: Partial<LocalRow> = {}): LocalRow {
  return { ...BABY, updated_at: at(minute), pregnancy: JSON.stringify(pregnancy), ...columns };
}

/**
 * An entry has no `pregnancy` and a baby no `data`, so one reader serves both.
 */
const recordOf = (row: LocalRow) => parseJson(String(row.data ?? row.pregnancy));

const breast = (leftSeconds: number, rightSeconds: number, more = {}) => ({
  method: 'breast',
  leftSeconds,
  rightSeconds,
  ...more,
});

describe('a record, with theirs the later', () => {
  type Case = [what: string, known: Fields, ours: Fields, theirs: Fields, merged: Fields];
  // In "codes added and removed", theirs still has `a`, as before, so that our removal counts. `d`
  // and `c` are new on one side each, and both stay. Theirs are listed first, which gives b, d, c.
  test.each<Case>([
    ['fields of both', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 2 }, { a: 2, b: 2 }],
    ['a field of both', { a: 1 }, { a: 2 }, { a: 3 }, { a: 3 }],
    ['a field that one removed', { a: 1, b: 1 }, { b: 1 }, { a: 1, b: 2 }, { b: 2 }],
    [
      'codes added and removed',
      { l: ['a', 'b'] },
      { l: ['b', 'c'] },
      { l: ['a', 'b', 'd'] },
      { l: ['b', 'd', 'c'] },
    ],
    ['the last code removed, and one added', { l: ['a'] }, {}, { l: ['a', 'b'] }, { l: ['b'] }],
    [
      'keys of a nested record',
      { done: { a: 1 } },
      { done: { b: 2 } },
      { done: { a: 1, c: 3 } },
      { done: { c: 3, b: 2 } },
    ],
    [
      'the first marks of a record',
      {},
      { lists: { bag: ['a'] } },
      { lists: { shop: ['b'] }, done: { c: 3 } },
      { lists: { shop: ['b'], bag: ['a'] }, done: { c: 3 } },
    ],
    [
      'the first mark taken back, and one added',
      { done: { a: 1 } },
      {},
      { done: { a: 1, b: 2 } },
      { done: { b: 2 } },
    ],
    [
      'one added, and the first mark taken back',
      { done: { a: 1 } },
      { done: { a: 1, b: 2 } },
      {},
      { done: { b: 2 } },
    ],
    [
      'the only mark taken back',
      { done: { a: 1 }, b: 1 },
      { b: 1 },
      { done: { a: 1 }, b: 2 },
      { done: {}, b: 2 },
    ],
    [
      'a container that left the stash, and was used up',
      { stash: { place: 'fridge' } },
      {},
      { stash: { place: 'fridge', usedAt: at(2) } },
      { stash: { place: 'fridge', usedAt: at(2) } },
    ],
    ['a timer', breast(1, 1), breast(5, 1), breast(1, 7, { note: 'x' }), breast(1, 7, { note: 'x' })],
    [
      'a bottle on top',
      breast(1, 1),
      breast(5, 1, { method: 'combined', formulaMl: 60 }),
      breast(1, 7),
      breast(1, 7, { method: 'combined', formulaMl: 60 }),
    ],
    [
      'another method',
      breast(1, 1),
      { method: 'bottle', formulaMl: 90 },
      breast(1, 1),
      { method: 'bottle', formulaMl: 90 },
    ],
    [
      'a list by position',
      { sexes: ['boy', 'girl'] },
      { sexes: ['girl', 'girl'] },
      { sexes: ['boy', 'boy'] },
      { sexes: ['boy', 'boy'] },
    ],
    [
      'an answer',
      { birthPlan: { choices: { cord: ['delayed'] } } },
      { birthPlan: { choices: { cord: ['askMe'], mirror: ['yes'] } } },
      { birthPlan: { choices: { cord: ['teamDecides'] } } },
      { birthPlan: { choices: { cord: ['teamDecides'], mirror: ['yes'] } } },
    ],
  ])('%s', (_, known, ours, theirs, merged) => {
    // The state is from minute 1, before theirs at 3; a later one would be passed over unless it
    // equalled theirs.
    const result = mergeRows(ENTRIES, [entry(1, known)], entry(2, ours), entry(3, theirs));
    expect(recordOf(result)).toEqual(merged);
  });
});

// The different `created_at` matters: with no states, both rows are then compared with nothing,
// and each value counts as added. Were the times equal, our row would pass for the earlier state,
// and its weight and note would be lost.
test('what both have made without each other is one', () => {
  const both = mergeRows(
    ENTRIES,
    [],
    entry(2, { weightG: 3200 }, { note: 'ours', created_at: at(2) }),
    entry(3, { lengthMm: 500 }, { created_at: at(3) }),
  );
  expect([recordOf(both), both.note]).toEqual([{ weightG: 3200, lengthMm: 500 }, 'ours']);
});

// With the same `created_at` and no states, the earlier row serves as what was there before. So
// its waking, note and end count as removed by the newer one, whichever side that is on.
test('an edit from before the phone kept states stays as it was made', () => {
  const older = entry(1, { wakings: [at(1)] }, { note: 'x', ended_at: at(1), created_at: at(0) });
  const newer = entry(2, {}, { created_at: at(0) });
  expect(mergeRows(ENTRIES, [], newer, older)).toBe(newer);
  expect(mergeRows(ENTRIES, [], older, newer)).toBe(newer);
});

test('the merged row is later than both, unless it is only ours or only theirs', () => {
  const known = entry(1, { a: 1 });
  const times = (ours: LocalRow, theirs: LocalRow) => mergeRows(ENTRIES, [known], ours, theirs).updated_at;
  // Each side has a change of its own, so the result gets the later time, minute 3, plus one
  // millisecond.
  expect(times(entry(2, { a: 2 }), entry(3, { a: 1 }, { note: 'x' }))).toBe('2025-06-01T12:03:00.001Z');
  // The known state isn't older than theirs here, as it is the same row. It still counts because
  // its values are equal.
  expect(times(entry(2, { a: 2 }), known)).toBe(at(2));
  const theirs = entry(3, { a: 2 });
  // Ours is later but holds the same values. It has to be the very object `theirs`, because
  // `mergeUnsent` tells by identity that nothing is left to send.
  expect(mergeRows(ENTRIES, [known], entry(4, { a: 2 }), theirs)).toBe(theirs);
});

test('what was sent without an answer may have been seen or not', () => {
  const states = [entry(1, { l: ['a'] }), entry(2, { l: ['a', 'b'] })];
  const merge = (theirs: Fields) =>
    recordOf(mergeRows(ENTRIES, states, entry(3, { l: ['a'], x: 1 }), entry(4, theirs)));
  // `b` is in one state and not in the other, so either side may have begun with it or without it.
  // Theirs having it is no news, and our list without it decides; `c` is in neither state and
  // stays.
  expect(merge({ l: ['a', 'b', 'c'] })).toEqual({ l: ['a', 'c'], x: 1 });
  expect(merge({ l: ['a', 'c'] })).toEqual({ l: ['a', 'c'], x: 1 });
  // The state from minute 3 is later than theirs from minute 2 and differs from it, so it is left
  // out. If it counted, our 3 would look unchanged and their 2 would win.
  const sent = entry(3, { a: 3 });
  const merged = mergeRows(ENTRIES, [entry(1, { a: 1 }), sent], sent, entry(2, { a: 2 }));
  expect(recordOf(merged)).toEqual({ a: 3 });
});

test('an end and a start that don’t fit come from the later side, and an ended feed doesn’t run on', () => {
  const running = breast(10, 0, { running: { side: 'left', since: at(1) } });
  const known = entry(1, running);
  const moved = mergeRows(
    ENTRIES,
    [known],
    entry(2, running, { ended_at: at(3) }),
    entry(3, running, { started_at: at(5) }),
  );
  // Field by field this would start at 5 and end at 3. Both times are then taken from theirs, the
  // later side, which has no end.
  expect([moved.started_at, moved.ended_at]).toEqual([at(5), null]);

  const switched = breast(60, 0, { running: { side: 'right', since: at(2) } });
  // Theirs is later and wins the timer at first, with 60 seconds and still running. As the end is
  // ours, our 90 seconds replace it.
  const ended = mergeRows(ENTRIES, [known], entry(2, breast(90, 0), { ended_at: at(3) }), entry(3, switched));
  expect([ended.ended_at, recordOf(ended)]).toEqual([at(3), breast(90, 0)]);
});

test('what a feed has counted comes with its end, or with its start where the end doesn’t fit', () => {
  const running = breast(0, 0, { running: { side: 'left', since: at(0) } });
  const known = entry(0, running);
  const withBottle = breast(120, 0, { method: 'combined', formulaMl: 60 });
  const ended = entry(3, withBottle, { ended_at: at(2) });
  const paused = entry(4, breast(240, 0));
  const startedLater = entry(4, running, { started_at: at(3) });
  const endedLater = entry(5, withBottle, { ended_at: at(4) });
  // In the first row the paused side is later, with 240 seconds, yet the 120 of the ended side
  // stay. In the third, the start at 3 is after the end at 2, so the end goes, and the bottle with
  // it.
  for (const [state, ours, theirs, end, record] of [
    [known, paused, ended, at(2), withBottle],
    [known, ended, paused, at(2), withBottle],
    [known, ended, startedLater, null, running],
    // The bottle was taken back meanwhile.
    [ended, paused, endedLater, at(4), breast(120, 0)],
  ] as const) {
    const merged = mergeRows(ENTRIES, [state], ours, theirs);
    expect([merged.ended_at, recordOf(merged)]).toEqual([end, record]);
  }
});

// The lists are joined first, and then the waking at 4 is dropped because the sleep ended at 2. It
// makes no difference which side is ours.
test('an earlier end takes the wakings with it that the other side has noted after it', () => {
  const noted = entry(3, { wakings: [at(1), at(4)] });
  const ended = entry(5, {}, { ended_at: at(2) });
  for (const [ours, theirs] of [
    [noted, ended],
    [ended, noted],
  ] as const) {
    const merged = mergeRows(ENTRIES, [entry(0, {})], ours, theirs);
    expect([merged.ended_at, recordOf(merged)]).toEqual([at(2), { wakings: [at(1)] }]);
  }
});

describe('an end that the other side didn’t know of', () => {
  const known = baby(1, { dueDate: 'due' });
  const late = baby(5, { dueDate: 'later' }, { name: 'Pip', birth_date: at(8) });

  test('wins every conflict', () => {
    // The birth is from minute 2 and the other change from minute 5, so that time alone would
    // choose `Pip`. The due date is no conflict: only the other side has changed it.
    const born = baby(2, { dueDate: 'due', bornAt: at(2) }, { name: 'Ona', birth_date: at(2) });
    for (const [ours, theirs] of [
      [born, late],
      [late, born],
    ] as const) {
      const merged = mergeRows(BABIES, [known], ours, theirs);
      expect(merged).toMatchObject({ name: 'Ona', birth_date: at(2) });
      expect(recordOf(merged)).toEqual({ dueDate: 'later', bornAt: at(2) });
    }
  });

  test('leaves nothing of the other side when it was for good', () => {
    const wiped = { ...baby(2, {}), deleted_at: at(2), name: '-', sex: null, pregnancy: null };
    expect(mergeRows(BABIES, [known], late, wiped)).toBe(wiped);
    // When the wiped row is ours it still has to be sent, so it gets a time after both: minute 5
    // plus one millisecond.
    expect(mergeRows(BABIES, [], wiped, late)).toEqual({
      ...wiped,
      updated_at: '2025-06-01T12:05:00.001Z',
    });
  });

  test('can be taken back once it was seen', () => {
    const deleted = baby(2, { dueDate: 'due' }, { deleted_at: at(2) });
    const restored = baby(3, { dueDate: 'due' });
    const renamed = { ...deleted, name: 'Pip', updated_at: at(4) };
    // The deletion is in the known state, so it is no news and doesn't win. Only we changed
    // `deleted_at` and only they changed the name, and both changes stay.
    expect(mergeRows(BABIES, [deleted], restored, renamed)).toMatchObject({ name: 'Pip', deleted_at: null });

    const empty = entry(2, {}, { deleted_at: at(2) });
    const back = entry(3, {});
    expect(mergeRows(ENTRIES, [empty], back, empty)).toBe(back);
  });
});
