/*
 * Checks when a celebration is offered, at two levels. The first tests mount a component that only
 * runs the hook, move fake timers past its delay and look at what was pushed to the fake router.
 * The later ones call checkToday directly and read the celebration and icon that it returns. Each
 * look leaves a trace of what was already earned or seen, so the order of looks, entries and marks
 * within a test matters.
 */
import { act, render } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import type { FirstsData } from '@/data/entry/entry';
import { createBaby, deleteBaby, updateBabyPregnancy } from '@/data/records/babies';
import { createEntry, type ImportedEntry, importEntries } from '@/data/records/entries';
import { addDays, HOUR } from '@/data/time/dates';
import { keyValueStore } from '@/platform/database/key-value-store';
import { fakeRouter } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { checkToday } from './check-today';
import { lookAtSeen, markSeen, readSeen } from './seen';
import { useCelebrations } from './use-celebrations';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
/**
 * Jest lifts mock calls above the imports and lets their factories reach only outer variables
 * whose names begin with mock. The promise is read when newsHeard is called, so a test can replace
 * it beforehand.
 */
let mockNews: Promise<void>;
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ newsHeard: () => mockNews }) }));

/** The diary's baby is three months old. */
const NOW = new Date(2025, 3, 1, 12);
const LOOK = { now: NOW, lang: 'en' as const, night: false, seen: lookAtSeen };

function Home() {
  useCelebrations();
  return null;
}

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  mockNews = Promise.resolve();
});
afterEach(() => {
  jest.restoreAllMocks();
  fakeRouter.router.push.mockClear();
});

/**
 * Leo is a second profile, to be deleted or switched to. Since dataStateOf gives one state per
 * database, the choice made here reaches the mounted provider.
 */
async function openHome() {
  const diary = await openDiary();
  const other = await createBaby(diary.db, { name: 'Leo', sex: 'boy', birthDate: new Date(2025, 2, 20) });
  await render(
    <InApp db={diary.db}>
      <Home />
    </InApp>,
  );
  const state = dataStateOf(diary.db);
  await act(async () => state.chooseBaby(diary.babyId));
  await pass(0);
  return { ...diary, other, state };
}

test('the home opens the card once, and a write is no reason to look again', async () => {
  const { babyId, state } = await openHome();
  // One millisecond short of the hook's delay of 800. The next 100 bring it to 899, and the check
  // runs.
  await pass(799);
  expect(fakeRouter.router.push).not.toHaveBeenCalled();
  await pass(100);
  // The write reads the profiles again, but the hook's effect depends on a string of their values.
  // That stays equal, so no new timer starts.
  await act(() => state.write(async () => undefined));
  await pass(2000);
  expect(fakeRouter.router.push.mock.calls).toEqual([
    [{ pathname: '/celebrate', params: { kind: 'month', value: '3', key: 'month-3', baby: babyId } }],
  ]);
});

test('who leaves the app open in the evening finds the card on coming back', async () => {
  jest.setSystemTime(new Date(2025, 2, 31, 22));
  const listen = jest.spyOn(AppState, 'addEventListener');
  await openHome();
  await pass(2000);
  expect(fakeRouter.router.push).not.toHaveBeenCalled();

  // Moves the clock without running a timer. At 22:00 on 31 March the baby is not yet three months
  // old, at 9:00 on 1 April it is.
  jest.setSystemTime(new Date(2025, 3, 1, 9));
  await act(async () => listen.mock.calls.forEach(([, follow]) => follow('active')));
  await pass(2000);
  expect(fakeRouter.router.push).toHaveBeenCalledTimes(1);
});

test('no card comes before the family’s news, which may be of a loss', async () => {
  let hear = () => {};
  mockNews = new Promise((resolve) => (hear = resolve));
  const { db, other } = await openHome();
  await pass(120_000);
  expect(fakeRouter.router.push).not.toHaveBeenCalled();
  // Deleted in the database, not through the shared state. A check that had counted before the
  // news came would still open month-3.
  await deleteBaby(db, other.id);
  hear();
  await pass(1000);
  expect(fakeRouter.router.push).not.toHaveBeenCalled();
});

test('a check that ends after another profile was chosen opens nothing', async () => {
  const { other, state } = await openHome();
  let answer = (_: null) => {};
  // Replaced only after the home is open, so that no earlier read uses up the single held answer.
  // The check hangs on it until answer is called.
  jest.spyOn(keyValueStore, 'get').mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await pass(900);
  // The other id changes the hook's grounds, and the effect's cleanup sets wanted to false. The
  // held check asks for that once more before it opens a screen.
  await act(async () => state.chooseBaby(other.id));
  answer(null);
  await pass(2000);
  expect(fakeRouter.router.push).not.toHaveBeenCalled();
});

test('a key that is marked during the first check is kept, also when nothing can be stored', async () => {
  const { db, baby } = await openDiary();
  let mark = Promise.resolve();
  jest.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('full'));
  jest.spyOn(keyValueStore, 'get').mockImplementationOnce(async () => {
    mark = markSeen(baby.id, 'month-3');
    // Gives the marking time to get ahead, so that the check receives a null that is already
    // outdated. As every write is refused too, the key can only survive in memory.
    for (let tick = 0; tick < 50; tick++) await Promise.resolve();
    return null;
  });
  await checkToday(db, baby, LOOK);
  await mark;
  expect(await readSeen(baby.id)).toMatchObject({ keys: ['month-3'], achievements: [] });
  expect((await checkToday(db, baby, LOOK)).celebration).toBeUndefined();
});

test('a record is held against the whole diary, from the midnight of the birth', async () => {
  const { db, baby: born, babyId } = await openDiary();
  // Born on 2 January, the baby has no month-day on 1 April, so no month card stands before the
  // record.
  const baby = { ...born, birthDate: new Date(2025, 0, 2, 18) };
  const sleep = (startedAt: Date, hours: number, wakings: string[] = []) =>
    createEntry(db, {
      babyId,
      kind: 'sleep',
      data: { wakings },
      startedAt,
      endedAt: new Date(+startedAt + hours * HOUR),
    });
  for (let day = 1; day <= 8; day++) await sleep(new Date(2025, 1, day), 1);
  // Twelve hours would beat the seven, but the data can't be parsed. The nine-hour sleeps further
  // down are longer too, and drop out because of their waking.
  await db.run('UPDATE entries SET data = ? WHERE id = ?', '{"broken', await sleep(new Date(2025, 2, 1), 12));
  await sleep(new Date(2025, 3, 1), 7);
  for (let day = 10; day <= 20; day++) await sleep(new Date(2025, 1, day), 9, ['2025-02-10T02:00:00.000Z']);
  expect((await checkToday(db, baby, LOOK)).celebration).toMatchObject({ kind: 'record', value: '7' });
  // Starts at 1:00 on the day of birth, before the stored hour of 18:00, and still counts. The
  // later seven hours now only equal an earlier sleep, which is no record.
  await sleep(new Date(2025, 0, 2, 1), 7);
  expect((await checkToday(db, baby, LOOK)).celebration).toBeUndefined();
});

test('a pregnancy earns its own achievements, but none at the first look', async () => {
  const { db, baby, babyId } = await openDiary();
  const offered = async (nameVotes: Record<string, string[]>) =>
    (await checkToday(db, { ...baby, pregnancy: { dueDate: '2025-11-01', nameVotes } }, LOOK)).celebration
      ?.key;
  await createEntry(db, {
    babyId,
    kind: 'pregnancy',
    data: { type: 'belly', week: 8 },
    startedAt: NOW,
    endedAt: NOW,
  });
  // The belly entry has already earned firstBelly, which the first look notes without offering it.
  // One vote is no match; the second matches although 'vera' and 'Vera' differ in case.
  expect(await offered({ ana: ['Vera'] })).toBeUndefined();
  expect(await offered({ ana: ['Vera'], pau: ['vera'] })).toBe('ach-nameMatch');
  await markSeen(babyId, 'ach-nameMatch', 'nameMatch');
  expect((await readSeen(babyId)).achievements).toEqual(['firstBelly', 'nameMatch']);
});

test('for a week after a loss nothing is celebrated, and then only what is new', async () => {
  const { db, baby, babyId } = await openDiary();
  const look = async (days: number) => {
    const now = addDays(NOW, days);
    jest.setSystemTime(now);
    const { celebration, icon } = await checkToday(db, baby, { ...LOOK, now });
    return [celebration?.key, icon];
  };
  const log = (data: FirstsData) =>
    createEntry(db, { babyId, kind: 'firsts', data, startedAt: NOW, endedAt: NOW });
  expect(await look(0)).toEqual(['month-3', 'month']);

  const pregnancy = { dueDate: '2025-11-01', closedAt: NOW.toISOString() };
  const closed = await createBaby(db, { name: 'Bean', sex: null, birthDate: NOW, pregnancy });
  await log({ title: '', tooth: 'l-r-ci' });
  // The closed pregnancy belongs to another profile, yet it silences the month card that was
  // offered just before, and the icon falls back to the plain one.
  expect(await look(0)).toEqual([undefined, 'day']);
  expect(await look(6)).toEqual([undefined, 'day']);
  expect(await look(8)).toEqual([undefined, 'day']);
  await log({ title: '', key: 'steps' });
  // The step is dated nine days back, beyond the three days of NEWS. So it is offered as an
  // achievement, while the icon stays plain.
  expect(await look(9)).toEqual(['ach-firstSteps', 'day']);

  await updateBabyPregnancy(db, closed.id, { dueDate: '2025-11-01' }, NOW);
  expect(await look(0)).toEqual(['month-3', 'month']);
});

test('what another phone brings in one go is no news, and what follows is', async () => {
  const { db, baby, babyId } = await openDiary();
  const log = (data: FirstsData) =>
    createEntry(db, { babyId, kind: 'firsts', data, startedAt: NOW, endedAt: NOW });
  const offered = async () =>
    (await checkToday(db, baby, { ...LOOK, now: addDays(NOW, 1) })).celebration?.key;
  expect(await offered()).toBeUndefined();
  // Nine words, a step and a tooth make eleven entries between two looks, and nothing they earn is
  // offered. The ten weights that follow do bring a card.
  for (let n = 0; n < 9; n++) await log({ title: `Word ${n}` });
  await log({ title: '', key: 'steps' });
  await log({ title: '', tooth: 'l-r-ci' });
  expect(await offered()).toBeUndefined();
  for (let n = 0; n < 10; n++)
    await createEntry(db, {
      babyId,
      kind: 'growth',
      data: { weightG: 6000 + n },
      startedAt: NOW,
      endedAt: NOW,
    });
  expect(await offered()).toBe('ach-growingUp');
});

describe('when the other parent has imported', () => {
  const offered = async ({ db, baby }: Awaited<ReturnType<typeof openDiary>>, hours: number) => {
    const now = new Date(addDays(NOW, 1).getTime() + hours * HOUR);
    jest.setSystemTime(now);
    return (await checkToday(db, baby, { ...LOOK, now })).celebration?.key;
  };
  const importDiapers = ({ db, babyId }: Awaited<ReturnType<typeof openDiary>>, count: number) => {
    const diapers = Array.from({ length: count }, (_, index) => {
      const time = new Date(2025, 1, 1, index);
      return { id: `diaper ${index}`, kind: 'diaper', data: {}, startedAt: time, endedAt: time, note: null };
    });
    return importEntries(db, babyId, diapers as ImportedEntry[]);
  };
  const log = ({ db, babyId }: Awaited<ReturnType<typeof openDiary>>, data: FirstsData, day: Date) =>
    createEntry(db, { babyId, kind: 'firsts', data, startedAt: day, endedAt: day });

  // Somebody remembers the step days later.
  test.each([100, 50])('%i diapers are no news, and what is logged after them is', async (count) => {
    const diary = await openDiary();
    expect(await offered(diary, 0)).toBeUndefined();
    await importDiapers(diary, count);
    expect(await offered(diary, 1)).toBeUndefined();
    // Dated 25 March, but logged after the look that took in the import. An old date alone doesn't
    // keep an entry from being news.
    await log(diary, { title: '', key: 'steps' }, addDays(NOW, -7));
    expect(await offered(diary, 2)).toBe('ach-firstSteps');
  });

  test('a first step of today is news, also at the first look after it', async () => {
    const diary = await openDiary();
    expect(await offered(diary, 0)).toBeUndefined();
    await importDiapers(diary, 100);
    // No look comes between the import and this step, so both meet the same one. The step, dated
    // that very day, is offered all the same.
    await log(diary, { title: '', key: 'steps' }, addDays(NOW, 1));
    expect(await offered(diary, 1)).toBe('ach-firstSteps');
    await markSeen(diary.babyId, 'ach-firstSteps', 'firstSteps');
    expect(await offered(diary, 2)).toBeUndefined();
  });
});
