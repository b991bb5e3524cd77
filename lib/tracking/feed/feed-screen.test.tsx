/*
 * Runs the feed screen against a test diary and checks what it stores, from the first press to
 * Undo. Tests set up entries or a draft, open the screen, press and type by visible label, then
 * read the diary back. The clock is faked and moved by hand, so durations are exact. Opening the
 * screen again within a test shows what outlives the form, since the diary and the draft stay
 * while the form starts anew.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import type { FeedData, PumpData } from '@/data/entry/entry';
import { createBaby } from '@/data/records/babies';
import { createEntry, getEntry, listEntriesOfKinds } from '@/data/records/entries';
import { MINUTE } from '@/data/time/dates';
import { saveFinishedFeed } from '@/editor/save-entry';
import { findRunningBreastFeed } from '@/editor/timers';
import type { Database } from '@/platform/database/database-types';
import { DOUBLE_PRESS } from '@/platform/screen/double-press';
import { fakeRouter } from '@tests/fake-router';
import { openDiary } from '@tests/open-diary';
import { openScreen, press, pressLater, SAME_SPOT } from '@tests/open-screen';

import FeedEntryScreen from '../../../routes/entry/feed';
import { readSideTimer, setCombinedDraft } from './combined-draft';

// Jest lifts this call above the imports, so the factory has to fetch the fake router itself
// instead of using the imported one.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * Months count from 0, so this is 10 June, 12:30:20. The odd seconds reveal a time that was cut to
 * the minute.
 */
const NOW = new Date(2025, 5, 10, 12, 30, 20);
/**
 * Negative minutes lie ahead of NOW: ago(-10) is 12:40:20.
 */
const ago = (minutes: number) => new Date(NOW.getTime() - minutes * MINUTE);

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  // These three stay real, so that asynchronous work can finish while the clock stands still.
  jest.useFakeTimers({ now: NOW, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  diary = await openDiary();
});

// Without this the faked clock would still be in place after a test is over.
afterEach(() => jest.useRealTimers());

const open = (params?: Record<string, string>) => openScreen(diary.db, FeedEntryScreen, params);
const choose = (role: 'tab' | 'radio', name: RegExp) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
const type = (label: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getByLabelText(label), text));
const feeds = () => listEntriesOfKinds(diary.db, diary.babyId, ['feed']);
const logFeed = (data: FeedData, from: number, to: number) =>
  createEntry(diary.db, {
    babyId: diary.babyId,
    kind: 'feed',
    startedAt: ago(from),
    endedAt: ago(to),
    data,
  });
/**
 * Logs pumped milk that was put in the fridge some minutes before NOW. It carries no usedAt, so it
 * counts as still in stock.
 */
const store = (totalMl: number, minutes: number) => {
  const data: PumpData = { mode: 'total', leftMl: 0, rightMl: 0, totalMl, stash: { place: 'fridge' } };
  const at = ago(minutes);
  return createEntry(diary.db, { babyId: diary.babyId, kind: 'pump', startedAt: at, endedAt: at, data });
};
/**
 * Undefined for as long as no bottle has taken this milk.
 */
const used = async (id: string) => (await getEntry(diary.db, id, 'pump'))!.data.stash?.usedAt;

test('a feed of some minutes ends now, and asks for them first', async () => {
  await open();
  await press('Save');
  expect(screen.getByText('Enter minutes for at least one side.')).toBeOnTheScreen();
  await type('Left', '10');
  await press('Save');
  // The 10 minutes are counted back from the time of saving, and the only side with minutes
  // becomes the last one.
  expect(await feeds()).toMatchObject([
    {
      startedAt: ago(10),
      endedAt: NOW,
      data: { method: 'breast', leftSeconds: 600, rightSeconds: 0, lastSide: 'left' },
    },
  ]);
});

test('a timed feed is edited in whole minutes, and only on the side that is changed', async () => {
  const timed = { method: 'breast', leftSeconds: 89, rightSeconds: 90, lastSide: 'left' } as const;
  const id = await logFeed(timed, 10, 2);
  await open({ id });
  // The right side's 90 seconds are shown as 2 minutes, yet have to be stored as 90 again below,
  // because that field isn't touched.
  expect(screen.getByLabelText('Right')).toHaveDisplayValue('2');
  await type('Left', '4');
  await press('Save');
  const { startedAt, endedAt, data } = (await getEntry(diary.db, id))!;
  // The start stays and the end moves: 4 and 2 whole minutes after ago(10) give ago(4).
  expect([startedAt, endedAt]).toEqual([ago(10), ago(4)]);
  expect(data).toEqual({ ...timed, leftSeconds: 240 });
});

// The 20 seconds must survive as they are: saving a note neither rounds them nor asks for minutes.
test('a breast feed of a few seconds can get a note', async () => {
  const id = await logFeed({ method: 'breast', leftSeconds: 20, rightSeconds: 0 }, 10, 9);
  await open({ id });
  await type('Notes', 'Fell asleep');
  await press('Save');
  expect(await getEntry(diary.db, id)).toMatchObject({ note: 'Fell asleep', data: { leftSeconds: 20 } });
});

test('a bottle takes the oldest stored milk, unless it is told not to', async () => {
  // The older milk has 80 ml and the newer 110, so the amount in the field tells which of them was
  // taken.
  const [older, newer] = [await store(80, 90), await store(110, 60)];

  await open();
  await press('Bottle');
  await choose('tab', /Breast milk/);
  expect(screen.getByDisplayValue('80')).toBeOnTheScreen();
  await press('Save');
  expect([await used(older), await used(newer)]).toEqual([NOW.toISOString(), undefined]);

  // This time the newer milk is asked for by its id and then declined: its 110 ml stay in the
  // bottle, but the milk isn't marked as used.
  await open({ stash: newer });
  await press('From the stash');
  await choose('radio', /Not from the stash/);
  await press('Save');
  expect(await used(newer)).toBeUndefined();
  expect((await feeds()).map(({ data }) => data)).toEqual([
    { method: 'bottle', breastMilkMl: 110, formulaMl: 0 },
    { method: 'bottle', breastMilkMl: 80, formulaMl: 0 },
  ]);
});

test('a bottle of more than any baby drinks asks for its number', async () => {
  await open();
  await press('Bottle');
  // After the tab of that name.
  const fill = (text: string) =>
    act(async () => fireEvent.changeText(screen.getAllByLabelText('Formula').at(-1)!, text));
  await fill('1200');
  await press('Save');
  expect(screen.getByText('Unusual value: check the number and unit.')).toBeOnTheScreen();
  // The message alone would not prove a refusal; the diary has to be empty too.
  expect(await feeds()).toEqual([]);
  await fill('120');
  await press('Save');
  expect(await feeds()).toHaveLength(1);
});

// The total of 900 ml was stored before, so a save that adds just a note must not be held up over
// it.
test('a bottle that was stored with more can get a note', async () => {
  const id = await logFeed({ method: 'bottle', breastMilkMl: 0, formulaMl: 900 }, 10, 10);
  await open({ id });
  await type('Notes', 'All day');
  await press('Save');
  expect(await getEntry(diary.db, id)).toMatchObject({ note: 'All day', data: { formulaMl: 900 } });
});

test('a bottle that was opened for expired milk is not filled with other milk unasked', async () => {
  // The first is five days old and the second an hour.
  const [expired, fresh] = [await store(120, 5 * 24 * 60), await store(80, 60)];
  await open({ stash: expired });
  // Waits until the fresh milk is on offer. Otherwise the refused save below might only mean that
  // the stash had not loaded yet.
  await screen.findByText(/^80\smL · Fridge/);
  await press('Save');
  expect(screen.getByText('Enter an amount to save.')).toBeOnTheScreen();
  expect(await used(fresh)).toBeUndefined();

  await press('From the stash');
  await choose('radio', /^80/);
  await press('Save');
  expect(await feeds()).toMatchObject([{ data: { breastMilkMl: 80 } }]);
  // Choosing the fresh milk by hand uses up that one alone; the expired milk the screen was opened
  // for stays unmarked.
  expect([await used(expired), await used(fresh)]).toEqual([undefined, NOW.toISOString()]);
});

test('a bottle on top of a breast feed that runs makes one feed of both, which Undo parts again', async () => {
  await open();
  await press('Start on the left side');
  // Ten minutes pass on the left side, which become the 600 seconds below.
  jest.setSystemTime(ago(-10));
  await press('Bottle');
  // A tile was pressed before, so this press adds the breast to the bottle instead of changing
  // over to it.
  await press('Breast');
  // With no amount in the bottle the feed must go on running; the second press, after 60 ml, ends
  // it.
  await press('Finish feed');
  expect(screen.getByText(/^Enter the bottle amount/)).toBeOnTheScreen();
  await type('Formula', '60');
  await press('Finish feed');
  const times = { startedAt: NOW, endedAt: ago(-10) };
  const data = { method: 'combined', leftSeconds: 600, rightSeconds: 0, breastMilkMl: 0, formulaMl: 60 };
  expect(await feeds()).toEqual([expect.objectContaining({ ...times, data })]);

  // Undo leaves a single feed at the breast again, without an end and with its left side running.
  await press('Undo');
  expect(await feeds()).toMatchObject([
    { endedAt: null, data: { method: 'breast', running: { side: 'left' } } },
  ]);
});

test('a breast timer that was forgotten asks for its minutes, and keeps the note that came before it', async () => {
  await open();
  await type('Notes', 'After the bath');
  await press('Start on the left side');
  // 9.4 hours are the 564 minutes that the form offers further down.
  jest.setSystemTime(ago(-9.4 * 60));
  await open();
  await pressLater('Finish feed');
  const [running] = await feeds();
  // The press on Finish stored no end: the feed still runs and waits for its minutes.
  expect(running).toMatchObject({ endedAt: null, note: 'After the bath' });

  // The screen answers by changing its route parameters. The router is a fake, so the test opens
  // the screen with them itself.
  const [[params]] = jest.mocked(fakeRouter.router.setParams).mock.calls;
  await open(params);
  expect(screen.getByText(/^Too long/)).toBeOnTheScreen();
  expect(screen.getByLabelText('Left')).toHaveProp('value', '564');
  await type('Left', '20');
  await pressLater('Save');
  expect(await feeds()).toMatchObject([
    { id: running!.id, endedAt: ago(-20), note: 'After the bath', data: { leftSeconds: 1200 } },
  ]);
  // Undo makes the feed run again, with its note; nothing but the time of the update may differ.
  await press('Undo');
  expect(await feeds()).toEqual([{ ...running, updatedAt: expect.anything() }]);
});

describe('when the other parent ends the feed whose stopwatch is on show', () => {
  const setParams = jest.mocked(fakeRouter.router.setParams);
  // Writes through the diary's data state, not through the screen, so the open form learns of the
  // change only from the data.
  const elsewhere = (change: (tx: Database) => Promise<unknown>) =>
    act(async () => void (await dataStateOf(diary.db).write(change)));
  const bottle: FeedData = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 };
  // Starts and ends 12 minutes after the stopwatch was started, so those 12 minutes are what the
  // breast feed counts.
  const logsBottle = (tx: Database) =>
    createEntry(tx, {
      babyId: diary.babyId,
      kind: 'feed',
      startedAt: ago(-12),
      endedAt: ago(-12),
      data: bottle,
    });

  beforeEach(async () => {
    // Calls from earlier tests would otherwise add to the exact list of calls checked below.
    setParams.mockClear();
    await open();
    await press('Start on the left side');
    jest.setSystemTime(ago(-12));
  });

  // Each row has a name, the change made elsewhere and the notice it should cause. Null means that
  // the screen says nothing about it.
  test.each<[string, (tx: Database) => Promise<unknown>, RegExp | null]>([
    ['by a bottle', logsBottle, /^Breastfeeding from 12:30.PM was still running: it counts as 12.min/],
    [
      'by its own button',
      async (tx) => saveFinishedFeed(tx, (await findRunningBreastFeed(tx, diary.babyId))!, []),
      null,
    ],
  ])('%s, the form goes on with what was counted', async (_, change, text) => {
    const [running] = await feeds();
    await elsewhere(change);
    // The screen moves on to the entry that was running, and does so exactly once.
    expect(setParams.mock.calls).toEqual([[{ id: running!.id }]]);
    if (text) expect(screen.getByText(text)).toBeOnTheScreen();
    else expect(screen.queryByText(/^Breastfeeding/)).toBeNull();

    await open({ id: running!.id });
    expect(screen.getByLabelText('Left')).toHaveDisplayValue('12');
    await type('Left', '15');
    // Saving at 20 minutes must not stretch the feed: its end follows from the start and the 15
    // minutes typed.
    jest.setSystemTime(ago(-20));
    await press('Save');
    expect(await getEntry(diary.db, running!.id)).toMatchObject({
      endedAt: ago(-15),
      data: { leftSeconds: 900 },
    });
  });

  test('nothing is taken from whoever fills in a bottle meanwhile, nor said to whoever ends it here', async () => {
    // On the bottle form the screen no longer follows the end of the running feed, so the 60 ml
    // filled in next stay.
    await press('Bottle');
    await act(async () => fireEvent.press(screen.getByText(/^60\smL$/)));
    await elsewhere(logsBottle);
    expect(screen.getByDisplayValue('60')).toBeOnTheScreen();

    // The second half starts another feed and ends it on this very screen, which must not count as
    // ended elsewhere.
    await open();
    await press('Start on the left side');
    jest.setSystemTime(ago(-20));
    await pressLater('Finish feed');
    expect(setParams).not.toHaveBeenCalled();
  });
});

test('the breast part of a combined feed outlives its form, until the feed is saved', async () => {
  await open();
  await press('Bottle');
  await press('Breast');
  // Two presses on one spot without time between them: the second is dropped, so the side goes on
  // being timed.
  await press('Start on the left side', SAME_SPOT);
  // The second half of a double press, which finds another button there.
  await press('Stop', SAME_SPOT);
  // Gets past the span in which a second press is ignored, so that the next ones count.
  jest.advanceTimersByTime(DOUBLE_PRESS);
  jest.setSystemTime(ago(-7.6));

  await open();
  // The clock is at 12:37:56 by now. The start on show is still the moment when the side was first
  // timed.
  expect(screen.getByText('Today · 12:30 PM')).toBeOnTheScreen();
  await press('Stop');
  await press('Save');
  expect(screen.getByText(/^Enter the bottle amount/)).toBeOnTheScreen();
  jest.advanceTimersByTime(DOUBLE_PRESS);
  jest.setSystemTime(ago(-7.6));
  await type('Formula', '50');
  await press('Start on the right side');
  // What is still being timed counts too.
  await press('Save');
  // The 7.6 minutes on the left count as 8 and the right side, only just started, as 1. Those 9
  // minutes are counted back from the end at ago(-7.6), which gives ago(1.4).
  expect(await feeds()).toMatchObject([
    {
      startedAt: ago(1.4),
      endedAt: ago(-7.6),
      data: { method: 'combined', leftSeconds: 480, rightSeconds: 60, breastMilkMl: 0, formulaMl: 50 },
    },
  ]);
  // Saving ended the draft, so a new feed finds no side that is timed.
  await open();
  expect(screen.queryByRole('button', { name: 'Stop' })).toBeNull();
});

/**
 * Sets a draft in which the left side is still timed, after 4 minutes on the right. For 14 minutes
 * the whole feed began at ago(18), which is why timedSince goes back 4 minutes more than the
 * timer.
 */
const timedLeft = (minutes: number) =>
  setCombinedDraft(diary.babyId, {
    timer: { side: 'left', since: ago(minutes).getTime() },
    leftMin: 0,
    rightMin: 4,
    timedSince: ago(minutes + 4).getTime(),
    lastSide: 'left',
  });
/**
 * Reads the stored draft, so it tells whether a side is timed without a screen being open.
 */
const sideRuns = async () => (await readSideTimer(diary.babyId)) !== null;

// The feed opens as combined, since a side is timed, and each list of presses ends at the breast
// alone. For Bottle three times the method goes to breast, back to combined and to breast again.
test.each([
  ['Bottle is turned off while a side runs', ['Bottle']],
  ['the side is stopped, then Bottle turned off', ['Stop', 'Bottle']],
  ['Bottle is turned off, then the side stopped', ['Bottle', 'Stop']],
  ['Breast is turned off and on again, then Bottle off', ['Breast', 'Breast', 'Bottle']],
  ['Bottle is turned off, on and off again', ['Bottle', 'Bottle', 'Bottle']],
])('a timed feed stays whole when %s', async (_, presses) => {
  timedLeft(14);
  await open();
  // A tile may be pressed twice in a row here, and with pressLater the second press isn't dropped
  // as a double one.
  for (const name of presses) await pressLater(name);
  await pressLater('Save');
  const [feed] = await feeds();
  // However the tiles were pressed, 14 and 4 minutes add up to 18, so the feed starts at ago(18)
  // and ends now.
  expect(feed).toMatchObject({
    startedAt: ago(18),
    endedAt: NOW,
    data: { method: 'breast', leftSeconds: 14 * 60, rightSeconds: 4 * 60, lastSide: 'left' },
  });
  expect(await sideRuns()).toBe(false);
});

test('a bottle ends the side that was timed before Breast was turned off, until it is taken back', async () => {
  const fill = () => act(async () => fireEvent.press(screen.getByText(/^60\smL$/)));
  timedLeft(14);
  await open();
  // Dropping the breast from a combined feed leaves the bottle form, with the side still timed
  // behind it.
  await press('Breast');
  await fill();
  await press('Save');
  expect(await feeds()).toMatchObject([{ data: { method: 'bottle', formulaMl: 60 } }]);
  // The bottle is later than ago(18), when the timing began, so saving it clears the draft. Undo
  // then sets the same draft again.
  expect(await sideRuns()).toBe(false);
  await press('Undo');
  expect(await sideRuns()).toBe(true);

  // What was in a bottle before this feed is another one.
  jest.setSystemTime(ago(60));
  await open();
  await press('Breast');
  // The clock moves on after the form was opened, yet the bottle keeps the earlier time, as the
  // start checked below shows.
  jest.setSystemTime(NOW);
  await fill();
  await press('Save');
  expect(await feeds()).toMatchObject([{ startedAt: ago(60) }]);
  // A bottle at ago(60) comes before the draft's timedSince at ago(18), so saving it leaves the
  // draft alone.
  expect(await sideRuns()).toBe(true);
});

test('a bottle of stored milk leaves the minutes that were counted before it', async () => {
  const stash = await store(80, 90);
  // These minutes are counted but no side runs, so the screen doesn't open as combined because of
  // them.
  setCombinedDraft(diary.babyId, { timer: null, leftMin: 14, rightMin: 0, timedSince: ago(20).getTime() });
  // Opened with stored milk, the screen starts on the bottle without a press on a tile. The
  // counted minutes are never on show, so this save must not end the draft.
  await open({ section: 'milk', stash });
  await press('Save');
  expect(await feeds()).toMatchObject([{ data: { method: 'bottle', breastMilkMl: 80 } }]);

  await open();
  // Bottle changes over and Breast then adds to it, which brings up the combined form with the 14
  // minutes that were kept.
  await press('Bottle');
  await pressLater('Breast');
  expect(screen.getByLabelText('Left')).toHaveDisplayValue('14');
});

test('Undo of a feed leaves alone what was timed since', async () => {
  await open();
  await press('Bottle');
  await act(async () => fireEvent.press(screen.getByText(/^60\smL$/)));
  await press('Save');
  // The draft is set after the bottle was saved. Undo takes back the bottle alone and must not put
  // an older, empty draft over this one.
  await act(async () => timedLeft(0));
  await press('Undo');
  expect(await feeds()).toEqual([]);
  expect(await sideRuns()).toBe(true);
});

test('a combined feed whose stopwatch was forgotten says why it is not saved', async () => {
  // Five hours on one side. The bottle is filled in below, so the length is the one reason left to
  // refuse the save.
  const timer = { side: 'left', since: ago(5 * 60).getTime() } as const;
  setCombinedDraft(diary.babyId, { timer, leftMin: 0, rightMin: 0 });
  await open();
  await type('Formula', '50');
  await press('Save');
  expect(await feeds()).toEqual([]);
  expect(screen.getByText(/^Too long/)).toBeOnTheScreen();
});

test.each(['breast', 'combined'])(
  'a %s feed of more minutes than a calendar has is too long',
  async (method) => {
    await open();
    if (method === 'combined') {
      await press('Bottle');
      await press('Breast');
      await type('Formula', '50');
    }
    // So many minutes are about 6e16 milliseconds, while a Date ends at 8.64e15 from 1970.
    // Counting the start back from now would leave no valid date, and the form still has to answer
    // with its message.
    await type('Left', '999999999999');
    await press('Save');
    expect(screen.getByText(/^Too long/)).toBeOnTheScreen();
    expect(await feeds()).toEqual([]);
  },
);

test('a meal that a twin gets too is reviewed for the twin', async () => {
  const twin = await createBaby(diary.db, { name: 'Marc', sex: null, birthDate: new Date(2024, 9, 1) });
  // The reaction names no food, but banana is the only one in that meal.
  const reactionDetail = { symptoms: [], severity: 'mild' as const, foods: [] };
  const data: FeedData = {
    method: 'solids',
    meal: 'lunch',
    foods: ['banana'],
    customFoods: [],
    reactionDetail,
  };
  // Logged for the twin alone: the baby whose screen is open has no reaction in its diary, so the
  // notice has to come from the twin's.
  await createEntry(diary.db, { babyId: twin.id, kind: 'feed', startedAt: ago(90), endedAt: ago(90), data });
  await writePreference('activeBabyId', diary.babyId);
  await writePreference('twins.alsoFor', [twin.id]);
  await open({ section: 'food' });
  await act(async () => fireEvent.press(screen.getByRole('switch', { name: /^Only/ })));
  await type('Search foods', 'banana');
  await act(async () => fireEvent.press(await screen.findByRole('button', { name: 'Banana' })));
  // Accepts the food and the word reaction in either order, so the wording of the notice may
  // change.
  await screen.findByText(/reaction.*Banana|Banana.*reaction/);
});

test('a typed food can be what caused a reaction, and is reviewed as far as it is known', async () => {
  await open({ section: 'food' });
  await type('Other foods', 'Stew');
  await press('Add');
  // Add isn't pressed for this one. Its review shows while it is still in the field, and the save
  // below stores it too.
  await type('Other foods', 'Miel');
  await screen.findByText(/^Honey: recommended from 12 months/);
  // A typed food that isn't known gets no review of its own.
  expect(screen.queryByText(/^Stew: /)).toBeNull();

  await act(async () => fireEvent.press(screen.getByRole('switch', { name: 'Had a reaction' })));
  const suspects = await screen.findAllByRole('button', { name: 'Stew' });
  await act(async () => fireEvent.press(suspects[0]!));
  await press('Save');
  // A typed food is named as a suspect by its text in lower case after a prefix, while the meal
  // keeps it as it was typed.
  expect(await feeds()).toMatchObject([
    { data: { foods: [], customFoods: ['Stew', 'Miel'], reactionDetail: { foods: ['typed:stew'] } } },
  ]);
});

test('a meal isn’t called good for what nobody knows of it', async () => {
  // Old enough for bananas.
  jest.setSystemTime(new Date(2025, 9, 10));
  await open({ section: 'food' });
  await type('Search foods', 'banana');
  await act(async () => fireEvent.press(await screen.findByRole('button', { name: 'Banana' })));
  await screen.findByText('All good for their age.');
  // The word is still in the field, and that is enough to withdraw the verdict, as nothing is
  // known of this food.
  await type('Other foods', 'Stew');
  expect(screen.queryByText('All good for their age.')).toBeNull();
});

test('a stored meal gets what was typed for it, which Undo takes back, and nothing for a blank', async () => {
  const data: FeedData = { method: 'solids', meal: 'lunch', foods: ['banana'], customFoods: ['Stew'] };
  const id = await logFeed(data, 5, 5);
  const before = await getEntry(diary.db, id);
  // A blank, and a food the meal already has but for its capital and a space at the end: neither
  // may change the list.
  for (const nothing of [' ', 'stew ']) {
    await open({ id });
    await type('Other foods', nothing);
    await press('Save');
    expect(await getEntry(diary.db, id)).toEqual({ ...before, updatedAt: expect.anything() });
  }

  await open({ id });
  await type('Other foods', 'Rusk ');
  await press('Save');
  // The new food goes to the end of the list, without the space that was typed after it.
  expect((await getEntry(diary.db, id))?.data).toEqual({ ...data, customFoods: ['Stew', 'Rusk'] });
  await press('Undo');
  expect((await getEntry(diary.db, id))?.data).toEqual(data);
});

test('a double press on a thumb keeps what it told of the food', async () => {
  await open({
    id: await logFeed({ method: 'solids', meal: 'lunch', foods: ['banana'], customFoods: [] }, 5, 5),
  });
  const liked = () => screen.findByRole('button', { name: 'Banana: Liked it' });
  await liked();
  // The first of these presses selects the thumb. The second follows at once and has to be
  // ignored, or it would clear the answer.
  await press('Banana: Liked it');
  await press('Banana: Liked it');
  expect(await liked()).toBeSelected();
  // The same press, made later, is meant and takes the answer back.
  await pressLater('Banana: Liked it');
  expect(await liked()).not.toBeSelected();
});
