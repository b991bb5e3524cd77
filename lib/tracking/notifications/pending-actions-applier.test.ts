/*
 * Feeds batches of button presses to `applyPendingActions` on a test database and compares the
 * diary afterwards. Presses and entries are written as hours of one evening, which `at` turns into
 * dates and `spans` turns back. The tables apply each batch twice, since a batch may come again
 * and must then change nothing. The tests after them cover forgotten contractions, closed
 * pregnancies, unknown buttons and presses for another baby.
 */
import { createBaby, deleteBaby } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import type { Database } from '@/platform/database/database-types';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';

import { applyPendingActions, type PendingAction } from './pending-actions-applier';

/** Hours of an evening, going on into the next day: 26 is two at night. */
const at = (hour: number) => new Date(2025, 5, 1, 0, 0, 0, hour * 3_600_000);

/**
 * Fractions are parts of an hour: 22.25 is a quarter past ten.
 */
type Press = [action: PendingAction['action'], hour: number];
/** From, to and the wakings of a sleep, or of a contraction. */
type Span = [from: number, to: number | null, wakings?: number[]];

/**
 * Has no `babyId`, so the press goes to the chosen baby unless a test adds one.
 */
const pressed = ([action, hour]: Press): PendingAction => ({ action, at: at(hour).getTime() });

async function spans(db: Database, babyId: string, kind: 'sleep' | 'pregnancy'): Promise<Span[]> {
  // Takes strings as well, because wakings are stored as text.
  const hourOf = (time: Date | string) => (new Date(time).getTime() - at(0).getTime()) / 3_600_000;
  const entries = await listEntriesOfKinds(db, babyId, [kind]);
  // Reversed, so that the expected spans can be read from the earliest on.
  return entries.reverse().map(({ startedAt, endedAt, data }) => {
    // An entry that still runs keeps its null instead of becoming an hour.
    const [from, to] = [hourOf(startedAt), endedAt && hourOf(endedAt)];
    // The third place exists only where wakings were noted; an undefined one would make the array
    // longer than the expected `[from, to]`.
    return 'wakings' in data && data.wakings ? [from, to, data.wakings.map(hourOf)] : [from, to];
  });
}

// Without `before` the diary is empty, and without `told` the batch must return null. An example
// with a sleep from 20 to 22.25: the press at 22 is too early, the one at 22.5 starts a sleep, and
// the one at 23 finds it running. So 22.5 is told, not the last press.
test.each<{
  it: string;
  before?: Span[];
  presses: Press[];
  after: Span[];
  told?: [started: boolean, hour: number];
}>([
  {
    it: 'starts a sleep',
    before: [[20, 21.5]],
    presses: [['slept', 22]],
    after: [
      [20, 21.5],
      [22, null],
    ],
    told: [true, 22],
  },
  {
    it: 'starts none within an earlier one',
    before: [[20, 22.25]],
    presses: [['slept', 22]],
    after: [[20, 22.25]],
  },
  { it: 'starts none while one runs', before: [[20, null]], presses: [['slept', 22]], after: [[20, null]] },
  {
    it: 'starts with the first press that is not too early',
    before: [[20, 22.25]],
    presses: [
      ['slept', 22],
      ['slept', 22.5],
      ['slept', 23],
    ],
    after: [
      [20, 22.25],
      [22.5, null],
    ],
    told: [true, 22.5],
  },
  {
    it: 'notes a waking and the end',
    before: [[20, null]],
    presses: [
      ['waking', 26],
      ['woke', 30.5],
      ['waking', 31],
      ['woke', 32],
    ],
    after: [[20, 30.5, [26]]],
    told: [false, 30.5],
  },
  {
    it: 'notes nothing before the start',
    before: [[20, null]],
    presses: [
      ['waking', 18],
      ['woke', 19],
    ],
    after: [[20, null]],
  },
  {
    it: 'notes nothing while awake',
    before: [[20, 21]],
    presses: [
      ['waking', 20.5],
      ['woke', 22],
    ],
    after: [[20, 21]],
  },
  {
    it: 'writes a whole night that was pressed before the app was opened',
    presses: [
      ['slept', 20],
      ['waking', 23],
      ['waking', 26],
      ['woke', 30.5],
    ],
    after: [[20, 30.5, [23, 26]]],
    told: [false, 30.5],
  },
  {
    it: 'ends one sleep and starts the next',
    before: [[20, null]],
    presses: [
      ['woke', 22],
      ['slept', 23],
      ['waking', 25],
    ],
    after: [
      [20, 22],
      [23, null, [25]],
    ],
    told: [true, 23],
  },
])('a batch $it', async ({ before = [], presses, after, told }) => {
  const { db, babyId } = await openDiary();
  for (const [from, to] of before) {
    const endedAt = to === null ? null : at(to);
    await createEntry(db, { babyId, kind: 'sleep', startedAt: at(from), endedAt, data: {} });
  }
  const batch = presses.map(pressed);
  const applied = await applyPendingActions(db, babyId, batch);
  expect(await spans(db, babyId, 'sleep')).toEqual(after);
  // `id` is made anew on each run, so only the kind of change and its time are compared.
  expect(applied && [applied.started, applied.at]).toEqual(told ? [told[0], at(told[1]).getTime()] : null);

  // The app may have ended before it could forget the batch.
  expect(await applyPendingActions(db, babyId, batch)).toBeNull();
  // In the last row, `woke` at 22 now meets the sleep that began at 23 and is too early for it,
  // `slept` at 23 finds that sleep running, and the waking at 25 is noted already.
  expect(await spans(db, babyId, 'sleep')).toEqual(after);
});

// 1/128 of an hour is 28.125 seconds, less than the minute that `contractionsAround` looks ahead.
// On the second round the stop at 20.5 therefore finds the contraction that began after it, and
// has to leave it running because its start is a press of the same batch.
test.each<{ it: string; presses: Press[]; after: Span[] }>([
  { it: 'begins', presses: [['contractionStart', 20]], after: [[20, null]] },
  { it: 'ends only once it has begun', presses: [['contractionStop', 20]], after: [] },
  {
    it: 'begins once',
    presses: [
      ['contractionStart', 20],
      ['contractionStart', 21],
    ],
    after: [[20, null]],
  },
  {
    it: 'is one, however often its buttons are pressed',
    presses: [
      ['contractionStart', 20],
      ['contractionStart', 20.25],
      ['contractionStop', 20.5],
      ['contractionStop', 20.75],
    ],
    after: [[20, 20.5]],
  },
  {
    it: 'goes on when it began just after the end of another',
    presses: [
      ['contractionStart', 20],
      ['contractionStop', 20.5],
      ['contractionStart', 20.5 + 1 / 128],
    ],
    after: [
      [20, 20.5],
      [20.5 + 1 / 128, null],
    ],
  },
  {
    it: 'follows another',
    presses: [
      ['contractionStart', 20],
      ['contractionStop', 20.5],
      ['contractionStart', 21],
      ['contractionStop', 21.5],
    ],
    after: [
      [20, 20.5],
      [21, 21.5],
    ],
  },
])('a contraction $it, also when the batch is applied again', async ({ presses, after }) => {
  const { db, babyId } = await openPregnancy();
  // On the second round a start at 20 finds a contraction that has ended by now. It must count all
  // the same, or the entry would be there twice.
  for (let times = 0; times < 2; times++) {
    await applyPendingActions(db, babyId, presses.map(pressed));
    expect(await spans(db, babyId, 'pregnancy')).toEqual(after);
  }
});

// The stop at 20.5 comes twelve and a half hours after the start at 8, so that contraction no
// longer counts and nothing is ended. At 21 it doesn't stand in the way of a new one either, which
// the last stop then ends.
test('a contraction that was left open for twelve hours neither hinders the next nor is ended', async () => {
  const { db, babyId } = await openPregnancy();
  const presses: Press[] = [
    ['contractionStart', 8],
    ['contractionStop', 20.5],
    ['contractionStart', 21],
    ['contractionStop', 21.25],
  ];
  await applyPendingActions(db, babyId, presses.map(pressed));
  expect(await spans(db, babyId, 'pregnancy')).toEqual([
    [8, null],
    [21, 21.25],
  ]);
});

test('a press that waited adds nothing to a closed pregnancy, nor to the child who is active now', async () => {
  const { db, babyId } = await openPregnancy({ closedAt: at(19).toISOString() });
  const child = await createBaby(db, { name: 'Nico', sex: 'boy', birthDate: at(0) });
  // The first press names the closed pregnancy and the second falls to the chosen child, who has
  // no pregnancy. `takesPress` refuses both, each for its own reason.
  await applyPendingActions(db, child.id, [
    { ...pressed(['contractionStart', 20]), babyId },
    pressed(['contractionStart', 21]),
  ]);
  // Reads the whole table, so an entry under the wrong baby would show up too.
  expect(await db.all('SELECT * FROM entries')).toEqual([]);
});

test('a button that this version of the app does not know holds up no other', async () => {
  const { db, babyId } = await openDiary();
  // The way through JSON loses the type, which would not allow `napped`. Being the earliest, this
  // press is handled first: if it threw instead of being skipped, the two after it would never be
  // reached.
  const unknown = JSON.parse(JSON.stringify({ ...pressed(['slept', 19]), action: 'napped' }));
  await applyPendingActions(db, babyId, [unknown, pressed(['slept', 20]), pressed(['woke', 21])]);
  expect(await spans(db, babyId, 'sleep')).toEqual([[20, 21]]);
});

test('a press belongs to the baby whose timer it was, as long as there is such a baby', async () => {
  const { db, babyId } = await openDiary();
  const [twin, gone] = [
    await createBaby(db, { name: 'Nico', sex: 'boy', birthDate: at(0) }),
    await createBaby(db, { name: 'Lia', sex: 'girl', birthDate: at(0) }),
  ];
  // Deleted before the batch is applied, as when a press has waited on the phone meanwhile.
  await deleteBaby(db, gone.id);
  await applyPendingActions(db, babyId, [
    { ...pressed(['slept', 20]), babyId: twin.id },
    { ...pressed(['slept', 21]), babyId: gone.id },
    pressed(['slept', 22]),
  ]);
  // Each baby has a sleep of its own, so the one running for the twin doesn't keep the press at 22
  // from starting another.
  expect(await spans(db, twin.id, 'sleep')).toEqual([[20, null]]);
  expect(await spans(db, gone.id, 'sleep')).toEqual([]);
  expect(await spans(db, babyId, 'sleep')).toEqual([[22, null]]);
});
