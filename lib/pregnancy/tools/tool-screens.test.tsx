/*
 * Drives the pregnancy screens by their labels and roles, and checks what reaches the database. A
 * test opens a pregnancy, renders a route on it, presses or types, and reads back through `stored`
 * or `logs`. The clock is fake in every test, so pauses and double presses depend on how far
 * `wait` moves it. Changes from elsewhere are written beside the open screen, to see that it
 * follows them or leaves them alone.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Linking } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { DAY, MINUTE } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import { printer } from '@/platform/share/printer';
import { InApp } from '@tests/in-app';
import { openPregnancy } from '@tests/open-pregnancy';
import { layOutSteps, openScreen, press } from '@tests/open-screen';

import BirthPlanScreen from '../../../routes/pregnancy/birth-plan';
import PregnancyExerciseScreen from '../../../routes/pregnancy/exercise';
import PregnancyListScreen from '../../../routes/pregnancy/list';
import PregnancyMovementsScreen from '../../../routes/pregnancy/movements';
import PregnancyRiskScreen from '../../../routes/pregnancy/risk';
import PregnancySymptomsScreen from '../../../routes/pregnancy/symptoms';
import PregnancyWeightScreen from '../../../routes/pregnancy/weight';
import { closePregnancy } from '../closing/end-pregnancy';
import { changePregnancy, type RecordChange } from '../record/change-pregnancy';

// The fake is loaded inside the factory because jest lifts `jest.mock` above the imports, where an
// imported name couldn't be used yet.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
// Nothing is printed: the mock only records the content and options it was given, for the test of
// the notes to look at.
jest.mock('@/platform/share/printer', () => ({ printer: { sharePdf: jest.fn() } }));

/**
 * The async form lets promises settle between timers, and `act` applies the renders that follow
 * from them.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * The async `act` also takes in updates that come from promises started by the press.
 */
const choose = (role: string, name: string) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
/**
 * Reads the stored entries and not the screen, so a test sees a log that was written twice or not
 * at all.
 */
const logs = (db: Database, babyId: string) => listEntriesOfKinds(db, babyId, ['pregnancy']);

/** As a sync would bring it. */
const elsewhere = (db: Database, babyId: string, change: RecordChange) =>
  act(async () => void (await dataStateOf(db).write((tx) => changePregnancy(tx, babyId, change))));

/** Long enough after the last press not to be its double. */
async function save() {
  await wait(1000);
  await press('Save');
}

beforeEach(() => {
  // Forgets the calls of the test before. Without it, `router.back` would add up over the cases
  // that expect it exactly once.
  jest.clearAllMocks();
  jest.useFakeTimers();
});
// Real timers return before the preference is reset, so the reset can't hang on a clock that
// nobody moves. Returning it lets jest wait for it.
afterEach(() => {
  jest.useRealTimers();
  return writePreference('data.scope', null);
});

// The same check for each screen: once its pregnancy is closed underneath it, it shows nothing to
// press and goes back once.
test.each([
  ['the weight', PregnancyWeightScreen],
  ['the symptoms', PregnancySymptomsScreen],
  ['the exercise', PregnancyExerciseScreen],
  ['the movements', PregnancyMovementsScreen],
  ['the risks', PregnancyRiskScreen],
  ['a list', PregnancyListScreen],
  ['the birth plan', BirthPlanScreen],
])('the screen of %s closes with its pregnancy', async (_name, Screen) => {
  const { db, baby, babyId } = await openPregnancy();
  // With a second baby there is something else that the screen could turn to. It has to close all
  // the same.
  await createBaby(db, { ...baby, id: 'another' });
  await openScreen(db, Screen);
  await act(async () => void (await dataStateOf(db).write((tx) => closePregnancy(tx, babyId))));
  expect(screen.queryByRole('button')).toBeNull();
  expect(router.back).toHaveBeenCalledTimes(1);
});

test('ten quick ticks store ten, beside the other lists', async () => {
  // "retired" isn't among the ticks that the screen counts, and "papers" is another list. Both
  // have to survive the ticking.
  const { db, stored } = await openPregnancy({ lists: { bag: ['retired'], papers: ['healthCard'] } });
  // The name of a list that doesn't exist opens the bag, as the lengths checked below show.
  await openScreen(db, PregnancyListScreen, { list: 'unknown' });
  await layOutSteps();
  await press('Next');
  const tiles = screen.getAllByRole('checkbox');
  // All presses fall in one turn, with no render between them, so each tile still has the handler
  // from before the first. Ten ticks are stored only if each change builds on the latest record
  // and not on the one rendered.
  await act(async () => tiles.forEach((tile) => tile.props.onClick({ nativeEvent: {} })));
  expect(screen.getByText('10 of 10')).toBeOnTheScreen();
  const lists = (await stored())?.pregnancy?.lists;
  // The ten new ticks and "retired", which the screen leaves out of its "10 of 10".
  expect(lists?.bag).toHaveLength(11);
  expect(lists?.papers).toEqual(['healthCard']);
});

describe('the weight', () => {
  test('stores only the fields that were changed, and its Undo takes back no more', async () => {
    // The second decimal gives away a needless write: an untouched 60.04 that was stored again
    // from its field could come back rounded, as the weighing of 68.04 does in the next test.
    const { db, babyId, stored } = await openPregnancy({ prePregnancyKg: 60.04, heightCm: 165 });
    await openScreen(db, PregnancyWeightScreen);
    await type('Height', '170');
    await save();
    expect((await stored())?.pregnancy).toMatchObject({ prePregnancyKg: 60.04, heightCm: 170 });

    // This comes between the save and its Undo. The Undo has to put the height back to 165 and
    // keep the 58, which it would lose if it restored the whole record.
    await elsewhere(db, babyId, () => ({ prePregnancyKg: 58 }));
    expect(screen.getByText('Details saved')).toBeOnTheScreen();
    await press('Undo');
    expect((await stored())?.pregnancy).toMatchObject({ prePregnancyKg: 58, heightCm: 165 });
    // Only the details were changed, so no weighing may be logged.
    expect(await logs(db, babyId)).toEqual([]);
  });

  test('refuses impossible amounts, then logs a weighing whose Undo leaves the rest', async () => {
    const { db, babyId, baby, stored } = await openPregnancy();
    await openScreen(db, PregnancyWeightScreen);
    // Two of the three are out of range: 680 is above 350 kg, and 1.65 is a height in metres where
    // centimetres are asked for. The 60 is fine, yet it isn't stored either, since a save takes
    // all the fields or none.
    await type('Today’s weight', '680');
    await type('Weight before pregnancy', '60');
    await type('Height', '1.65');
    await save();
    expect(screen.getByText(/^Between 25.kg and 350.kg/)).toBeOnTheScreen();
    expect(screen.getByText(/^Between 100 and 250 cm/)).toBeOnTheScreen();
    expect((await stored())?.pregnancy).toEqual(baby.pregnancy);
    expect(await logs(db, babyId)).toEqual([]);

    await type('Today’s weight', '68.04');
    await type('Height', '165');
    await save();
    // A second save with nothing new typed must not log the same weighing again.
    await save();
    expect(await logs(db, babyId)).toMatchObject([{ data: { kg: 68 } }]);
    expect(screen.getByText('You’re within the usual range.')).toBeOnTheScreen();
    // Takes back the weighing alone. The weight before pregnancy and the height, typed on the same
    // screen, stay as stored.
    await press('Undo');
    expect(await logs(db, babyId)).toEqual([]);
    expect((await stored())?.pregnancy).toMatchObject({ prePregnancyKg: 60, heightCm: 165 });
  });

  test('is logged once, however long the diary takes', async () => {
    const { db, babyId } = await openPregnancy();
    await openScreen(db, PregnancyWeightScreen);
    await type('Today’s weight', '68');
    // The write below stays open until `resolve` is called, so both saves are pressed while the
    // diary is still busy.
    const { promise, resolve } = Promise.withResolvers<void>();
    const before = dataStateOf(db).write(() => promise);
    await save();
    await save();
    // Lets the held write finish, and what waited for it, before the logs are counted.
    await act(async () => {
      resolve();
      await before;
    });
    expect(await logs(db, babyId)).toHaveLength(1);
  });

  test('stops at the birth', async () => {
    // Six weeks ago, so the second weighing below, 42 days after the birth, falls on today.
    const bornAt = new Date(Date.now() - 6 * 7 * DAY);
    const { db, babyId } = await openPregnancy({
      prePregnancyKg: 62,
      heightCm: 165,
      bornAt: bornAt.toISOString(),
    });
    // One weighing on the day before the birth and one long after it. Only the first belongs to
    // the pregnancy: 74 − 62 gives the +12 kg expected below, where 65 would have given +3.
    for (const [days, kg] of [
      [-1, 74],
      [42, 65],
    ] as const) {
      const startedAt = new Date(bornAt.getTime() + days * DAY);
      await createEntry(db, {
        babyId,
        kind: 'pregnancy',
        startedAt,
        endedAt: startedAt,
        data: { type: 'weight', kg },
      });
    }
    await openScreen(db, PregnancyWeightScreen);
    expect(screen.getAllByText(/^\+12.kg$/)).toHaveLength(2);
    expect(screen.queryByText(/^65.kg$/)).toBeNull();
    // After the birth there is no field for a new weighing.
    expect(screen.queryByLabelText('Today’s weight')).toBeNull();
  });
});

test('exercise of nothing or of more than a day isn’t stored', async () => {
  const { db, babyId } = await openPregnancy();
  await openScreen(db, PregnancyExerciseScreen);
  // Nothing at all, one minute more than the 1440 of a day, and a fraction. Only the last is
  // stored.
  for (const minutes of ['0', '1441', '22.5']) {
    await type('Duration', minutes);
    // The message is for the amount above a day only; 0 is refused without it.
    expect(screen.queryByText(/^At most 24 hours/) !== null).toBe(minutes === '1441');
    await save();
  }
  // The minutes are rounded to 23, but the start is reckoned from the 22.5 that were typed. The
  // exact time can be compared because the fake clock hasn't moved since the save.
  expect(await logs(db, babyId)).toMatchObject([
    { data: { activity: 'walk', minutes: 23 }, startedAt: new Date(Date.now() - 22.5 * MINUTE) },
  ]);
});

test('three low moods in a row point to help, until a log without one', async () => {
  const { db, babyId } = await openPregnancy();
  const help = () => screen.queryByText(/^Your mood has been low/);
  await openScreen(db, PregnancySymptomsScreen);
  // The help must be missing before each of the three, so two low moods aren't enough, and "Low"
  // and "Very low" count alike.
  for (const mood of ['Low', 'Very low', 'Low']) {
    expect(help()).toBeNull();
    await choose('radio', mood);
    await save();
  }
  expect(help()).toBeOnTheScreen();

  // This log has symptoms and no mood, which is enough to end the row of low ones.
  await press('Aches');
  await choose('checkbox', 'Headache');
  await choose('checkbox', 'Back pain');
  await press('Done');
  await save();
  expect(help()).toBeNull();
  // The three moods are among the logs as well, so this looks for one that equals it and not for
  // the whole list.
  expect((await logs(db, babyId)).map(({ data }) => data)).toContainEqual({
    type: 'symptoms',
    symptoms: ['headache', 'backPain'],
  });
});

test('a double press on a mood chooses it, and a later one takes it back', async () => {
  const { db } = await openPregnancy();
  await openScreen(db, PregnancySymptomsScreen);
  // No time passes between these two presses, so the second counts as the double of the first and
  // doesn't untick it.
  await choose('radio', 'Low');
  await choose('radio', 'Low');
  expect(screen.getByRole('radio', { name: 'Low' })).toBeChecked();
  // After half a second a press is one of its own, and takes the choice back.
  await wait(500);
  await choose('radio', 'Low');
  expect(screen.getByRole('radio', { name: 'Low' })).not.toBeChecked();
});

test('twins count as a risk that can’t be unticked, and isn’t stored', async () => {
  // The two babies make the risk of twins by themselves; it isn't in the stored risks.
  const { db, stored } = await openPregnancy({ babies: 2, risks: ['thyroid', 'age40'] });
  await openScreen(db, PregnancyRiskScreen);
  // Three presses with three outcomes: twins stay ticked and unstored, "rhNegative" is added, and
  // "age40", ticked before, is taken out.
  for (const risk of ['Twins or more', 'Rh negative', 'Aged 40 or over']) await choose('checkbox', risk);
  expect(screen.getByRole('checkbox', { name: 'Twins or more' })).toBeChecked();
  expect((await stored())?.pregnancy?.risks).toEqual(['thyroid', 'rhNegative']);
});

test('who may only look can call 112, and is told the number where there is no dialer', async () => {
  const { db } = await openPregnancy();
  // The call has to work although this state allows no writing.
  dataStateOf(db).setReadOnly(true);
  await openScreen(db, PregnancyMovementsScreen);
  await press('I feel fewer movements');
  // Fails the next call only, as on a device that can't open `tel:` links. The screen then has to
  // show the number in words.
  jest.mocked(Linking.openURL).mockRejectedValueOnce(new Error('No dialer'));
  await press('It’s urgent: call 112');
  expect(Linking.openURL).toHaveBeenCalledWith('tel:112');
  expect(screen.getByText('This device can’t make calls: dial 112')).toBeOnTheScreen();
});

test('a double press on an answer of the birth plan keeps it, and leads to the next question', async () => {
  const { db, stored } = await openPregnancy();
  await openScreen(db, BirthPlanScreen);
  await layOutSteps();
  // The second press comes 150 ms after the first, within the 250 ms that `useSteps` waits, and
  // the 500 after it outlast that pause.
  for (const pause of [150, 500]) {
    await act(async () => fireEvent.press(screen.getAllByRole('radio')[0]!));
    await wait(pause);
  }
  expect((await stored())?.pregnancy?.birthPlan).toEqual({ choices: { companion: ['partner'] } });
  // The second page, not the third: two presses lead on only once.
  expect(screen.getByRole('progressbar', { value: { now: 2 } })).toBeOnTheScreen();
});

describe('the birth plan’s notes', () => {
  async function openNotes() {
    const diary = await openPregnancy({ birthPlan: { choices: { mirror: ['no'] }, notes: 'First' } });
    await openScreen(diary.db, BirthPlanScreen);
    await layOutSteps();
    // The notes come after eighteen pages, so this count has to follow when a page is added or
    // removed.
    for (let page = 0; page < 18; page++) await press('Next');
    return {
      ...diary,
      plan: async () => (await diary.stored())?.pregnancy?.birthPlan,
      // Renders nothing in the place of the screen, so that it unmounts and does what it does on
      // leaving. The wait of 0 lets a write started by that go through.
      async leave() {
        await screen.rerender(<InApp db={diary.db}>{null}</InApp>);
        await wait(0);
      },
    };
  }

  test('follow what is stored while they are untouched, and never write', async () => {
    const { db, babyId, plan, leave } = await openNotes();
    await elsewhere(db, babyId, () => ({ birthPlan: { choices: {}, notes: 'Theirs' } }));
    expect(screen.getByLabelText('Notes')).toHaveDisplayValue('Theirs');
    // Written straight to the database and not through `dataStateOf`, so the open screen still
    // shows "Theirs". If leaving stored the shown text regardless, this one would be lost.
    await changePregnancy(db, babyId, () => ({ birthPlan: { choices: {}, notes: 'Not shown yet' } }));
    await leave();
    expect(await plan()).toMatchObject({ notes: 'Not shown yet' });
  });

  test('are shared as typed, and stored on leaving', async () => {
    const { plan, leave } = await openNotes();
    await type('Notes', 'Last words');
    await press('Share PDF');
    expect(printer.sharePdf).toHaveBeenCalledWith(
      expect.stringContaining('Last words'),
      expect.objectContaining({ name: 'Birth-plan-Baby.pdf' }),
    );
    // No time has passed since the typing, so the shared text came from the field and not from the
    // record.
    expect(await plan()).toMatchObject({ notes: 'First' });
    // Leaving stores at once what the pause after typing hasn't stored yet, and keeps the choices
    // beside it.
    await leave();
    expect(await plan()).toEqual({ choices: { mirror: ['no'] }, notes: 'Last words' });
  });

  test('are stored after a pause, and not kept when they are empty', async () => {
    const { plan } = await openNotes();
    await type('Notes', '');
    // Long enough for the pause after typing to end while the screen stays open.
    await wait(800);
    // The plan began with "First", so its notes were taken away and not left as an empty text.
    expect(await plan()).toEqual({ choices: { mirror: ['no'] } });
  });
});
