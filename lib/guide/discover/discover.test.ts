/*
 * Checks the order and timing of suggestions as pure functions, and the store against a mocked
 * key-value storage. The pure tests start from `DUE`, an input that just qualifies, and change it
 * a little. The store tests go through `startApp`, which fills the storage first and then loads a
 * fresh store, so that no test inherits what another one read or queued.
 */
import { DAY } from '@/data/time/dates';
import type { KeyValueStore } from '@/platform/database/key-value-store-types';

import { type DiscoverState, newState } from './discover-state';
import type * as Store from './discover-store';
import { groupsForAge, stepToSuggest, type SuggestionInput, suggestionOrder } from './step-to-suggest';

/**
 * A fixed time, so that the limits can be tested to the millisecond.
 */
const START = Date.UTC(2026, 8, 16, 10);
/**
 * Sits exactly on both limits, 7 days and 15 entries, so one millisecond or one entry less must
 * silence it. `lastShown` is 0, which puts the last suggestion far enough back.
 */
const DUE: SuggestionInput = {
  state: newState(START),
  seen: new Set(),
  entries: 15,
  ageMonths: 1,
  pregnancyWeeks: null,
  now: START + 7 * DAY,
  busy: false,
};

/** A new run of the app, which has read nothing yet of what is stored. */
async function startApp(stored: Record<string, unknown> = {}) {
  // Has to come before both requires below: the store and the mock are then loaded anew, and share
  // the same storage instance.
  jest.resetModules();
  const { keyValueStore } = jest.requireMock<{ keyValueStore: KeyValueStore }>(
    '@/platform/database/key-value-store',
  );
  // Written before the store is loaded and before `set` is spied on, so these writes are not
  // counted in `writes`.
  for (const [name, value] of Object.entries(stored))
    await keyValueStore.set(`pref:${name}`, JSON.stringify(value));
  // Reads the storage directly, past the store, to show what was really kept. A missing key gives
  // null.
  const read = async (name: string) => JSON.parse((await keyValueStore.get(`pref:${name}`)) ?? 'null');
  return {
    ...jest.requireActual<typeof Store>('./discover-store'),
    state: (): Promise<DiscoverState> => read('discover.state'),
    seen: (): Promise<string[]> => read('discover.seen'),
    writes: jest.spyOn(keyValueStore, 'set'),
  };
}

// Three months leave out `food`, which starts at 4, so the first round is sounds, growth, family.
// In the row with 5 months and 0 weeks the pregnancy wins, since 0 is not null. With neither
// known, nothing fits.
test.each([
  [3, null, 'sounds growth family reminders milestones dayCard tips celebrations report album'],
  [
    4,
    null,
    'sounds growth foods family reminders milestones allergens dayCard tips celebrations mealPlan report album',
  ],
  [5, 0, 'checkups pregnancyWeight symptoms'],
  [null, 20, 'checkups bag pregnancyWeight birthPlan symptoms names'],
  [null, 28, 'checkups bag movements pregnancyWeight birthPlan contractions symptoms names partner'],
  [null, null, ''],
])('the order at %s months and %s weeks of pregnancy', (months, weeks, order) => {
  const steps = suggestionOrder(groupsForAge(months, weeks));
  expect(steps.map(({ step }) => step.id).join(' ')).toBe(order);
});

// The changes are spread over `DUE` one level deep, so a row that changes `state` has to give all
// of it.
test.each<[string, Partial<SuggestionInput>, string | undefined]>([
  ['a week and fifteen entries', {}, 'sounds'],
  ['a moment less', { now: DUE.now - 1 }, undefined],
  ['an entry less', { entries: 14 }, undefined],
  ['a busy parent', { busy: true }, undefined],
  ['suggestions switched off', { state: { ...DUE.state, off: true } }, undefined],
  [
    'one visited and one dismissed',
    { seen: new Set(['sounds']), state: { ...DUE.state, done: ['growth'] } },
    'family',
  ],
])('with %s', (_, change, id) => {
  expect(stepToSuggest({ ...DUE, ...change })?.step.id).toBe(id);
});

test('a suggestion stays a day, and comes every third until it is dismissed', async () => {
  const app = await startApp({ 'discover.state': newState(START) });
  // Day 7 sets `lastShown`, and the mark at 7.9 leaves it, so day 8 is a full day later and
  // silent. Day 10 is three days on and starts a new turn with the same step. The dismissal at
  // 10.5 doesn't move `lastShown`, hence the next step on day 13.
  const days: [day: number, suggested?: string, dismissed?: true][] = [
    [7, 'sounds'],
    [7.9, 'sounds'],
    [8],
    [9.9],
    [10, 'sounds'],
    [10.5, 'sounds', true],
    [10.6],
    [12.9],
    [13, 'growth'],
  ];
  for (const [day, suggested, dismissed] of days) {
    const now = START + day * DAY;
    const id = stepToSuggest({ ...DUE, state: await app.state(), now })?.step.id;
    expect([day, id]).toEqual([day, suggested]);
    if (id) await app.markShown(id, now);
    if (id && dismissed) await app.markDone(id);
  }
});

test('updates that begin together before anything is read all count, in their order', async () => {
  const before = { ...newState(START), done: ['tips'] };
  const app = await startApp({ 'discover.state': before, 'discover.seen': ['home'] });
  // Nothing is awaited in between. If each call worked from a state read at the start, the later
  // write of `off` would lose `album`, and `growth` would lose `sounds`.
  await Promise.all([
    app.markDone('album'),
    app.setDiscoverOff(true),
    app.markSeen('sounds'),
    app.markSeen('growth'),
  ]);
  expect(await app.state()).toEqual({ ...before, off: true, done: ['tips', 'album'] });
  expect(await app.seen()).toEqual(['home', 'sounds', 'growth']);

  // Forgets the writes made so far, so that the check below sees only updates that change nothing.
  app.writes.mockClear();
  await Promise.all([app.startDiscovery(), app.markDone('tips'), app.markSeen('home')]);
  expect(app.writes).not.toHaveBeenCalled();

  await app.markShown('report');
  await app.resetDiscover();
  // The reset puts `lastShown` back to 0 but leaves `since` and `current` as they were.
  expect(await app.state()).toEqual({ ...newState(START), current: 'report' });
});

test('only the latest two hundred screens are kept', async () => {
  // The list is full already: `home` makes it 201 long, and the oldest, `screen0`, has to go.
  const keys = Array.from({ length: 200 }, (_, index) => `screen${index}`);
  const app = await startApp({ 'discover.seen': keys });
  await app.markSeen('home');
  expect(await app.seen()).toEqual([...keys.slice(1), 'home']);
});

// Each value is stored as both the state and the seen list: a plain text, a list with a number in
// it, a record whose time is no number, and one whose `done` is no list.
test.each([['text'], [[1]], [{ since: 'May' }], [{ ...newState(START), done: null }]])(
  '%j in the storage counts as nothing',
  async (damaged) => {
    const app = await startApp({ 'discover.state': damaged, 'discover.seen': damaged });
    await Promise.all([app.startDiscovery(), app.markSeen('home')]);
    // The new state begins at the real clock, so only the type of `since` can be known.
    expect(await app.state()).toEqual(newState(expect.any(Number)));
    expect(await app.seen()).toEqual(['home']);
  },
);
