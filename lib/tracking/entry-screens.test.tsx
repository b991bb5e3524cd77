/*
 * Drives the entry screens and the appointment screen by their labels and buttons, then reads the
 * diary to see what was stored. Before each test a diary is opened and the clock set to NOW, so
 * default times can be compared exactly. The router is a fake, so navigation is checked by the
 * calls it received and the params it was given. Several tests change the diary while a form is
 * open, or press Undo after saving, because both must leave alone what the form didn't change.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ComponentType } from 'react';

import { dataStateOf } from '@/data/diary/data-state';
import { readOrFail, writePreference } from '@/data/diary/preferences';
import type { EntryContent } from '@/data/entry/entry';
import { createBaby, deleteBaby, updateBaby } from '@/data/records/babies';
import {
  createEntry,
  type EntryInput,
  getEntry,
  listEntriesOfKinds,
  updateEntry,
} from '@/data/records/entries';
import { HOUR, MINUTE } from '@/data/time/dates';
import { address } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';
import { openScreen, press } from '@tests/open-screen';

import AppointmentScreen from '../../routes/appointment';
import DiaperEntryScreen from '../../routes/entry/diaper';
import FeedEntryScreen from '../../routes/entry/feed';
import HealthEntryScreen from '../../routes/entry/health';
import PumpEntryScreen from '../../routes/entry/pump';
import RoutineEntryScreen from '../../routes/entry/routine';
import SleepEntryScreen from '../../routes/entry/sleep';

// Jest lifts this call above the imports, so the screens already get the fake router when they
// load. The factory has to fetch it with requireActual, as it may not use the imported names.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * Months count from zero, so this is 10 June 2025, 12:30:20. The odd seconds show whether a screen
 * keeps a time exactly or cuts it to the minute.
 */
const NOW = new Date(2025, 5, 10, 12, 30, 20);
/**
 * A local time on the day of NOW: at(9) is 9:00, three and a half hours before it.
 */
const at = (hours: number, minutes = 0) => new Date(2025, 5, 10, hours, minutes);

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  // Date and the timers stand still, while the three functions named here stay real, so
  // asynchronous work that waits on them can still finish.
  jest.useFakeTimers({ now: NOW, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  diary = await openDiary();
});

// Gives the real clock back even after a failed test, so a time set within one doesn't reach the
// next.
afterEach(() => jest.useRealTimers());

/**
 * The helpers read diary when they are called, because it is assigned anew before each test.
 */
const open = (Screen: ComponentType, params?: Record<string, string>) => openScreen(diary.db, Screen, params);

/**
 * Stores an entry for the diary's own baby without going through a form, and resolves to its id.
 */
const log = (entry: EntryContent & Pick<EntryInput, 'startedAt' | 'endedAt'>) =>
  createEntry(diary.db, { ...entry, babyId: diary.babyId });
const stored = (id: string) => getEntry(diary.db, id);
const undo = () => press('Undo');

describe('the sleep screen', () => {
  test('keeps what came in while the form of a running sleep was open', async () => {
    const id = await log({ kind: 'sleep', startedAt: at(9), endedAt: null, data: {} });
    await open(SleepEntryScreen, { id });
    const meanwhile = { endedAt: at(12), data: { wakings: [at(11).toISOString()] } };
    // Written behind the open form, which was filled when the sleep had neither an end nor a
    // waking.
    await updateEntry(diary.db, id, meanwhile);

    await press('More details');
    await press('Crib');
    await press('Save');
    // Only the place was chosen, so Save may add that and nothing else: the end at 12:00 and the
    // waking at 11:00 must survive.
    const data = { ...meanwhile.data, place: 'crib' };
    expect(await stored(id)).toMatchObject({ startedAt: at(9), endedAt: at(12), data });
    // Undo goes back to the diary as it was just before Save, not to the running sleep the form
    // was opened with.
    await undo();
    expect(await stored(id)).toMatchObject(meanwhile);
  });

  test('refuses a sleep at the time of another, though not of an open one that was left over', async () => {
    await log({ kind: 'sleep', startedAt: at(1), endedAt: null, data: {} });
    const nap = await log({ kind: 'sleep', startedAt: at(5), endedAt: at(12), data: {} });
    await open(SleepEntryScreen);
    // An untouched new sleep covers the last hour, 11:30:20 to 12:30:20, and so runs into the nap
    // that ends at 12:00.
    await press('Save');
    expect(screen.getByText(/^Overlaps another sleep \(5:00/)).toBeOnTheScreen();
    // For arrays toMatchObject compares the length too, so neither the refused sleep nor the one
    // left open at 1:00 may be in the list.
    expect(await listEntriesOfKinds(diary.db, diary.babyId, ['sleep'])).toMatchObject([{ id: nap }]);

    // The nap now ends 20 seconds before the new sleep would start, which is enough for Save to
    // accept it.
    await updateEntry(diary.db, nap, { endedAt: at(11, 30) });
    await open(SleepEntryScreen);
    await press('Save');
    const [sleep, ...others] = await listEntriesOfKinds(diary.db, diary.babyId, ['sleep']);
    // One hour until now, and nothing that wasn't chosen.
    expect(sleep).toMatchObject({ startedAt: new Date(NOW.getTime() - HOUR), endedAt: NOW, data: {} });
    expect(others.map(({ id }) => id)).toEqual([nap]);
  });

  test('takes a waking that is added to a new sleep for one in the middle of it', async () => {
    await open(SleepEntryScreen);
    await press('Add a waking');
    await press('Save');
    // The middle of 11:30:20 to 12:30:20 is 12:00:20, and the waking is stored as 12:00, without
    // the seconds.
    expect(await listEntriesOfKinds(diary.db, diary.babyId, ['sleep'])).toMatchObject([
      { data: { wakings: [at(12).toISOString()] } },
    ]);
  });

  test('takes an id that names no sleep for none, and another baby for whose sleep it is', async () => {
    const twin = await createBaby(diary.db, { name: 'Leo', sex: 'boy', birthDate: at(0) });
    const walk = await log({
      kind: 'routine',
      startedAt: at(9),
      endedAt: at(9),
      data: { routine: 'walk' },
    });
    await open(SleepEntryScreen, { id: walk });
    // No Delete button means that the form is one for a new sleep: the walk's id was not taken for
    // the entry to edit.
    expect(screen.queryByRole('button', { name: 'Delete' })).toBeNull();

    const sleep = { kind: 'sleep', startedAt: at(9), endedAt: at(10), data: {} } as const;
    // Both children sleep from 9:00 to 10:00. Saving Leo's must not be refused as an overlap,
    // since only a child's own sleeps count.
    await log(sleep);
    const id = await createEntry(diary.db, { ...sleep, babyId: twin.id });
    await open(SleepEntryScreen, { id });
    await press('Save');
    // The home goes on with the other, and says nothing of it.
    expect(screen.getByText('Sleep saved for Leo')).toBeOnTheScreen();
    // The entry stays with Leo although the form was opened in the diary of the other child.
    expect(await stored(id)).toMatchObject({ babyId: twin.id, ...sleep });
  });
});

test('a new entry never goes to the child who is active next', async () => {
  const twin = await createBaby(diary.db, { name: 'Leo', sex: 'boy', birthDate: at(0) });
  await writePreference('activeBabyId', diary.babyId);
  await open(SleepEntryScreen);
  // The baby is deleted while the form for a new sleep is open. The form must close without
  // offering Save, rather than carry on for the twin.
  await act(async () => {
    await dataStateOf(diary.db).write((db) => deleteBaby(db, diary.babyId));
  });
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  expect(router.back).toHaveBeenCalled();
  expect(await listEntriesOfKinds(diary.db, twin.id, ['sleep'])).toEqual([]);
});

test.each([
  ['sleep', SleepEntryScreen],
  ['feed', FeedEntryScreen],
  ['diaper', DiaperEntryScreen],
  ['health', HealthEntryScreen],
])(
  'for a baby who is still expected there is no form of a %s, unless to delete one',
  async (kind, Screen) => {
    const { db, babyId } = await openPregnancy();
    const show = async (params: Record<string, string>) => {
      // The params are set before the render, so that the screen finds them in its first one.
      address.params = params;
      await render(
        <InApp db={db}>
          <Screen />
        </InApp>,
      );
      await act(() => dataStateOf(db).start());
    };
    // The count starts here, so that calls from earlier tests don't add to the single one expected
    // below.
    jest.mocked(router.back).mockClear();
    await show({});
    // Without an id the screen goes back by itself and shows no button at all.
    expect(screen.queryByRole('button')).toBeNull();
    expect(router.back).toHaveBeenCalledTimes(1);

    // One valid content for each kind in the table above, because createEntry needs data that fits
    // its kind.
    const contents: Record<string, EntryContent> = {
      sleep: { kind: 'sleep', data: {} },
      feed: { kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } },
      diaper: { kind: 'diaper', data: { wet: true, dirty: false } },
      health: { kind: 'health', data: { type: 'vaccine', vaccines: ['flu'], customVaccines: [] } },
    };
    const times = { startedAt: at(9), endedAt: at(10) };
    const id = await createEntry(db, { ...contents[kind]!, ...times, babyId });
    // Unmounts the first screen, so that the Delete button found next can only belong to the one
    // opened with the id.
    await cleanup();
    await show({ id });
    expect(await screen.findByRole('button', { name: 'Delete' })).toBeOnTheScreen();
  },
);

describe('the pump screen', () => {
  test('times a pumping with what was filled in before, until it is finished', async () => {
    await open(PumpEntryScreen);
    const note = 'At work';
    await fireEvent.changeText(screen.getByLabelText('Left'), '30');
    await fireEvent.changeText(screen.getByLabelText('Notes'), note);
    await press('Start timer');
    const [{ id } = { id: '' }] = await listEntriesOfKinds(diary.db, diary.babyId, ['pump']);
    // The 30 typed before the start is stored with the timer as the left side. In this mode
    // totalMl stays 0; the sides aren't added up in it.
    const data = { mode: 'sides', leftMl: 30, rightMl: 0, totalMl: 0 };
    expect(await stored(id)).toMatchObject({ startedAt: NOW, endedAt: null, data, note });
    // The address gets the id of the new entry, so the open form goes on as the form of that
    // pumping.
    expect(router.setParams).toHaveBeenCalledWith({ id });

    // Without the id too: a second one beside it would never be meant.
    await open(PumpEntryScreen);
    const finished = new Date(NOW.getTime() + 20 * MINUTE);
    // Moves the clock on to 12:50:20 without running any timers; Finish must take this moment as
    // the end and keep the start.
    jest.setSystemTime(finished);
    await press('Finish and save');
    expect(await stored(id)).toMatchObject({ startedAt: NOW, endedAt: finished, data, note });
    await undo();
    // Undo makes the pumping a running one again instead of removing it.
    expect(await stored(id)).toMatchObject({ endedAt: null });
  });

  test('leaves used milk used, wherever it was', async () => {
    // Milk with a usedAt has left the stash. Changing its place or its amount afterwards must not
    // put it back.
    const usedAt = at(12).toISOString();
    const data = { mode: 'sides', leftMl: 60, rightMl: 45, totalMl: 0 } as const;
    const id = await log({
      kind: 'pump',
      startedAt: at(9),
      endedAt: at(9, 15),
      data: { ...data, stash: { place: 'fridge', usedAt } },
    });
    await open(PumpEntryScreen, { id });
    await fireEvent.press(screen.getByRole('combobox'));
    await fireEvent.press(screen.getByRole('radio', { name: 'Freezer' }));
    // The sides of 60 and 45 aren't carried over as 105. The total starts empty, which is why the
    // first Save asks for an amount.
    await fireEvent.press(screen.getByRole('tab', { name: 'Total' }));
    await press('Save');
    expect(screen.getByText('Enter an amount to save.')).toBeOnTheScreen();
    await fireEvent.changeText(screen.getAllByPlaceholderText('0')[0]!, '100');
    await press('Save');
    // toEqual checks the whole record: the sides are set back to 0 once the total counts, and
    // usedAt outlives the move from fridge to freezer.
    expect((await stored(id))?.data).toEqual({
      mode: 'total',
      leftMl: 0,
      rightMl: 0,
      totalMl: 100,
      stash: { place: 'freezer', usedAt },
    });
  });
});

describe('the routine screen', () => {
  // A function, since the baby's id is known only once beforeEach has run.
  const TIMER = () => `routineTimer.${diary.babyId}`;
  // 7 minutes and 20 seconds before NOW, which is 12:23:00. The entry counts full minutes, so 7
  // are expected.
  const since = NOW.getTime() - 7 * MINUTE - 20_000;
  const routines = () => listEntriesOfKinds(diary.db, diary.babyId, ['routine']);

  test('stores what the stopwatch says and clears it then, until Undo', async () => {
    const running = { routine: 'walk', since };
    await writePreference(TIMER(), running);
    // The address asks for tummy time, but the stopwatch is running for a walk, and it is the walk
    // that gets stored.
    await open(RoutineEntryScreen, { routine: 'tummyTime' });

    let finish = () => {};
    // Holds a transaction open until finish is called, so that the save has to wait and the moment
    // before it is stored can be looked at.
    const busy = diary.db.transaction(() => new Promise<void>((resolve) => (finish = resolve)));
    await press('Save');
    // The stopwatch may be cleared only once the entry is stored. Cleared earlier, its time would
    // be lost if the save failed.
    expect(await readOrFail(TIMER())).toEqual(running);
    finish();
    await act(() => busy);

    await screen.findByText('Saved · Routine');
    const [walk] = await routines();
    expect(walk).toMatchObject({ startedAt: new Date(since), data: { routine: 'walk', minutes: 7 } });
    expect(await readOrFail(TIMER())).toBeNull();
    await undo();
    expect(await routines()).toEqual([]);
    // Undo has two things to put back: the entry goes, and the stopwatch runs on from its old
    // start.
    expect(await readOrFail(TIMER())).toEqual(running);
  });
});

test('a vitamin is for one child until another is asked for, whoever got the last diaper', async () => {
  const leo = await createBaby(diary.db, { name: 'Leo', sex: null, birthDate: new Date(2025, 0, 1) });
  // The choice remembered from an earlier entry, which is why the switch for Leo is on when the
  // screen opens.
  await writePreference('twins.alsoFor', [leo.id]);
  await open(RoutineEntryScreen);
  const alsoForLeo = () => screen.getByRole('switch', { name: 'Also for Leo' });
  expect(alsoForLeo()).toBeChecked();
  await press('Which routine');
  await act(async () => fireEvent.press(screen.getByRole('radio', { name: /^Vitamin/ })));
  // Choosing the vitamin turns the remembered choice off, so Save stores one entry for the diary's
  // baby and none for Leo.
  expect(alsoForLeo()).not.toBeChecked();
  await press('Save');
  expect(await listEntriesOfKinds(diary.db, diary.babyId, ['routine'])).toHaveLength(1);
  expect(await listEntriesOfKinds(diary.db, leo.id, ['routine'])).toEqual([]);
});

test('a forgotten breast feed is told of with its child, when that isn’t the one at home', async () => {
  const leo = await createBaby(diary.db, { name: 'Leo', sex: null, birthDate: new Date(2025, 0, 1) });
  const timed = {
    method: 'breast',
    leftSeconds: 0,
    rightSeconds: 0,
    firstSide: 'left',
    lastSide: 'left',
  } as const;
  // A breast feed whose timer has been running since 3:00, with nothing counted yet on either
  // side.
  const feed = (babyId: string) => ({
    babyId,
    kind: 'feed' as const,
    startedAt: at(3),
    endedAt: null,
    data: { ...timed, running: { side: 'left' as const, since: at(3).toISOString() } },
  });
  const bottle = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  // The first round is about the child who isn't at home, so the message starts with the name; the
  // second has none. The dot before AM matches whichever space the time format uses.
  for (const { babyId, text } of [
    { babyId: leo.id, text: /^Leo: Breastfeeding from 3:00.AM is running again/ },
    { babyId: diary.babyId, text: /^Breastfeeding from 3:00.AM is running again/ },
  ]) {
    await createEntry(diary.db, feed(babyId));
    const after = { kind: 'feed', startedAt: at(9), endedAt: at(9), data: bottle } as const;
    await open(FeedEntryScreen, { id: await createEntry(diary.db, { ...after, babyId }) });
    // With the 9:00 bottle deleted, the feed from 3:00 is the child's latest again, and the
    // message says that it is running.
    await press('Delete');
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
});

describe('the health screen', () => {
  // The async act lets the updates that follow the typing settle before the test goes on.
  const type = (field: string, text: string) =>
    act(async () => fireEvent.changeText(screen.getByLabelText(field), text));

  test('a step to another visit brings its vaccines, and leaves what was typed', async () => {
    const data = { type: 'vaccine' as const, vaccines: ['flu'], customVaccines: ['Typhoid'] };
    const id = await log({
      kind: 'health',
      startedAt: at(9),
      endedAt: at(9),
      data: { ...data, reactions: ['fever', 'Hiccups'] },
    });
    await open(HealthEntryScreen, { id });
    // The stored entry names no visit, so there is only a step forward and none back.
    expect(screen.getByText('No visit chosen')).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Previous visit' })).toBeNull();
    await press('Next visit');
    // Answers that there were no reactions, so both the listed one and the typed one must be gone
    // from the record.
    await act(async () => fireEvent.press(screen.getByRole('tab', { name: 'No' })));
    await press('Save');
    const vaccines = ['hexavalent', 'pneumococcal', 'menB', 'rotavirus'];
    // The vaccines of the visit replace the flu, while the typed Typhoid stays.
    expect((await stored(id))!.data).toEqual({ ...data, vaccines, visit: 'vaccines-2' });
    await undo();
    expect((await stored(id))!.data).toEqual({ ...data, reactions: ['fever', 'Hiccups'] });
  });

  // The diary is passed as a function, because the table is built before beforeEach has opened
  // one.
  test.each([
    ['for a child', [], () => diary],
    ['for one who is expected', ['Pregnancy'], openPregnancy],
  ])('an appointment that is entered by hand %s is nothing else', async (_, named, openFor) => {
    const { db, babyId } = await openFor();
    await openScreen(db, AppointmentScreen, { text: 'See you soon' });
    await press('Add it by hand');
    const params = { type: 'appointment' };
    expect(router.replace).toHaveBeenLastCalledWith({ pathname: '/entry/health', params });

    await openScreen(db, HealthEntryScreen, params);
    // None of the controls for symptoms, medicines or the time of the entry may show, nor a way to
    // remove the visit, as an appointment is nothing without it.
    for (const other of [/^Add symptom/, 'Add medicine', 'Remove next visit', 'Time']) {
      expect(screen.queryByRole('button', { name: other })).toBeNull();
    }
    expect(screen.queryByRole('tab')).toBeNull();
    // Before the birth the specialty is filled in as Pregnancy, in a text field. For a child there
    // is no such field, so the list is empty.
    expect(screen.queryAllByLabelText('Which specialty?').map(({ props }) => props.value)).toEqual(named);
    await press('Specialty');
    await act(async () => fireEvent.press(screen.getByRole('radio', { name: 'Dentist' })));
    await press('Save');
    // The suggested visit is a week after NOW, at 10:00, while the entry itself starts at the
    // moment it was made.
    const data = { specialty: 'dentist', nextVisit: new Date(2025, 5, 17, 10).toISOString() };
    expect(await listEntriesOfKinds(db, babyId, ['health'])).toMatchObject([
      { startedAt: NOW, data: { type: 'doctor', ...data, appointment: true } },
    ]);
  });

  // The last column holds what the specialty adds to the record. For a pediatrician that is
  // nothing, although the screen shows a title.
  test.each([
    ['Scan appointment on 24 June at 9:30', 'Pregnancy', { specialty: 'other', specialtyName: 'Pregnancy' }],
    ['Midwife appointment on 24 June at 9:30', 'Nurse', { specialty: 'nurse' }],
    ['Check-up with the pediatrician on 24 June at 9:30', 'Pediatrician', {}],
  ])('“%s” opens as what it is before the birth: %s', async (text, title, visit) => {
    const { db, babyId } = await openPregnancy();
    await openScreen(db, AppointmentScreen, { text });
    expect(screen.getByText(title)).toBeOnTheScreen();
    await press('Save appointment');
    const [entry] = await listEntriesOfKinds(db, babyId, ['health']);
    const { id, data } = entry!;
    // The text names no year, so 24 June is taken as the one in 2025, two weeks after NOW.
    const nextVisit = new Date(2025, 5, 24, 9, 30).toISOString();
    const appointment = { type: 'doctor', medicines: [], customMedicines: [], appointment: true };
    expect(data).toEqual({ ...appointment, ...visit, nextVisit });

    await openScreen(db, HealthEntryScreen, { id });
    expect(screen.queryByText('Cough')).toBeNull();
    await type('Place', 'Room 3');
    await press('Save');
    // Opening the stored appointment in the health form and saving it adds the place and changes
    // nothing else.
    expect((await getEntry(db, id))!.data).toEqual({ ...data, place: 'Room 3' });
  });

  test('an appointment stays one, whenever it was made', async () => {
    const data = {
      type: 'doctor' as const,
      medicines: [],
      customMedicines: [],
      nextVisit: new Date(2025, 6, 1, 9).toISOString(),
      appointment: true,
    };
    // Months before NOW. Saving must leave this time alone, and the form offers no button to
    // change it.
    const madeBeforeBirth = new Date(2024, 11, 20);
    const times = { startedAt: madeBeforeBirth, endedAt: madeBeforeBirth };
    const id = await log({ kind: 'health', ...times, data });
    await open(HealthEntryScreen, { id });
    expect(screen.queryByRole('button', { name: 'Time' })).toBeNull();
    expect(screen.queryByRole('button', { name: 'Remove next visit' })).toBeNull();
    await type('Place', 'Clinic');
    await press('Save');
    expect(await stored(id)).toMatchObject({ ...times, data: { ...data, place: 'Clinic' } });
  });

  test('the time of an appointment that has been can be corrected, and a new one lies ahead', async () => {
    const appointment = { type: 'doctor' as const, medicines: [], customMedicines: [], appointment: true };
    // 3 June is a week before NOW, so the appointment is over, yet its time can still be moved.
    const data = { ...appointment, nextVisit: new Date(2025, 5, 3, 10).toISOString() };
    const times = { startedAt: new Date(2025, 4, 20), endedAt: new Date(2025, 4, 20) };
    const id = await log({ kind: 'health', ...times, data });
    await open(HealthEntryScreen, { id });
    await press('Date and time of the appointment');
    const hours = screen.getByRole('slider', { name: 'Hours' });
    // One step of the slider is one hour, from 10:00 to 11:00.
    await fireEvent(hours, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
    await press('Done');
    await press('Save');
    expect((await stored(id))!.data).toMatchObject({ nextVisit: new Date(2025, 5, 3, 11).toISOString() });

    await open(HealthEntryScreen, { type: 'appointment' });
    await press('Date and time of the appointment');
    // 9 June is the day before NOW: a new appointment can't be put there, unlike the stored one
    // above.
    expect(screen.getByTestId('day-2025-06-09')).toBeDisabled();
  });

  test('says what is missing, and warns who has a very young baby', async () => {
    // Born on 1 May, the baby is 40 days old at NOW, well under the 3 months of the warning.
    await updateBaby(diary.db, { ...diary.baby, birthDate: new Date(2025, 4, 1) });
    await open(HealthEntryScreen, { type: 'symptoms' });
    await press('Save');
    expect(screen.getAllByText('Choose at least one symptom or enter the temperature.')).not.toEqual([]);
    // From an empty field the first step lands on 37, not on 0.1.
    await press('Temperature +0.1');
    expect(screen.getByLabelText('Temperature')).toHaveDisplayValue('37');
    // The limit lies between these two values: 37.9 brings no warning, 38 does.
    await type('Temperature', '37.9');
    expect(screen.queryByText(/^Under 3 months/)).toBeNull();
    await type('Temperature', '38');
    expect(screen.getByText(/^Under 3 months/)).toBeOnTheScreen();
    await press('Save');
    const [entry] = await listEntriesOfKinds(diary.db, diary.babyId, ['health']);
    expect(entry?.data).toMatchObject({ temperatureC: 38, only: 'symptoms' });
  });
});
