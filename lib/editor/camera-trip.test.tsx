/*
 * Tests that a form left for the camera comes back with its content and the photo when the app was
 * ended meanwhile. A test opens a real screen beside CameraReturn, fills it and presses Camera,
 * which leaves a note in `mockPhone`. `startAgain` then unmounts everything and mounts
 * CameraReturn alone, which reads the note and pushes an address. That address carries `returned`,
 * so a form gets its state back only if it is opened with what `startAgain` gave. The module state
 * of camera-trip lives on through this, as only components are unmounted.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Image } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby } from '@/data/records/babies';
import { createEntry, deleteEntry, listEntriesBetween, updateEntry } from '@/data/records/entries';
import { readSeries } from '@/data/records/photo-series';
import { listPhotos } from '@/data/records/photos';
import { DAY, MINUTE } from '@/data/time/dates';
import { takePhoto } from '@/platform/files/photo-picker';
import { DOUBLE_PRESS } from '@/platform/screen/double-press';
import { fakeRouter } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import DiaperEntryScreen from '../../routes/entry/diaper';
import FeedEntryScreen from '../../routes/entry/feed';
import FirstsEntryScreen from '../../routes/entry/firsts';
import GrowthEntryScreen from '../../routes/entry/growth';
import HealthEntryScreen from '../../routes/entry/health';
import PumpEntryScreen from '../../routes/entry/pump';
import RoutineEntryScreen from '../../routes/entry/routine';
import SleepEntryScreen from '../../routes/entry/sleep';
import MenuScreen from '../../routes/food/menu';
import MonthlyScreen from '../../routes/monthly';
import { CameraReturn } from './camera-trip';
import { takePhotoHere } from './take-photo-here';

/**
 * A text to press, or a field's label with what is typed into it.
 */
type Step = string | [label: string, text: string];

/** What outlives the app's end. */
const mockPhone: { note: string | null; photo: string | null } = { note: null, photo: null };

// Jest lifts these calls above the imports, so a factory can't use an imported name: it has to
// require the fake router itself. Variables whose names begin with `mock` are exempt, which is why
// the factories below may use `mockPhone`.
jest.mock('expo-router', () => {
  const { address, fakeRouter } = jest.requireActual('@tests/fake-router');
  return { ...fakeRouter, usePathname: () => '/here', useGlobalSearchParams: () => address.params };
});
jest.mock('@/platform/files/photo-picker', () => ({ takePhoto: jest.fn() }));
jest.mock('@/platform/files/camera-files', () => ({
  leaveNote: (text: string) => (mockPhone.note = text),
  // Reading empties it, so a note can be taken once. The tests rely on that: a null note tells
  // them that somebody has taken it.
  takeNote() {
    const { note } = mockPhone;
    mockPhone.note = null;
    return note;
  },
  // The time asked for is ignored here, so the age of a photo is judged by CameraReturn alone.
  photoTakenSince: () => mockPhone.photo,
}));
// A stored file keeps its source as its name, so a saved photo can be compared with PHOTO
// directly.
jest.mock('@/platform/files/own-files', () => ({
  ownFiles: () => ({ store: async (source: string) => source, uri: (name: string) => name }),
}));

const NOW = new Date(2025, 10, 10, 12, 30, 20);
const TOMORROW = new Date(NOW.getTime() + DAY);
const PHOTO = 'file:///cache/a.jpg';

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  // The clock stands at NOW until a test moves it. The three functions named here stay real, so
  // that work queued through them goes on without the clock being advanced.
  jest.useFakeTimers({ now: NOW, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  jest.spyOn(Image, 'getSize').mockImplementation(async () => ({ width: 4, height: 3 }));
  jest.mocked(fakeRouter.router.push).mockClear();
  // Changed in place, because the factories above hold on to this very object.
  Object.assign(mockPhone, { note: null, photo: PHOTO });
  diary = await openDiary();
});

afterEach(() => jest.useRealTimers());

/**
 * CameraReturn has to be there too: it records which place is open, and without a place no note is
 * left when the camera opens.
 */
const open = (Screen: ComponentType, params?: Record<string, string>) =>
  openScreen(
    diary.db,
    () => (
      <>
        <CameraReturn />
        <Screen />
      </>
    ),
    params,
  );

/** Presses what has a text, or types into the field of a label. */
async function fill(steps: readonly Step[]) {
  for (const step of steps) {
    if (typeof step === 'string') await fireEvent.press((await screen.findAllByText(step))[0]!);
    else await fireEvent.changeText(screen.getAllByLabelText(step[0]).at(-1)!, step[1]);
    // Waits until the next press can't count as the second half of a double press. The medicine
    // form, for one, presses Ibuprofen twice in a row.
    await act(() => jest.advanceTimersByTimeAsync(DOUBLE_PRESS));
  }
}

let closeCamera: () => void;

async function leaveForCamera() {
  // The camera stays open until `closeCamera` is called, which answers with no photos. A test that
  // ends the app simply never calls it.
  jest.mocked(takePhoto).mockReturnValueOnce(new Promise((resolve) => (closeCamera = () => resolve([]))));
  await press('Camera');
  expect(mockPhone.note).not.toBeNull();
}

/** Ends the app, so that the camera never answers, and starts it again. Gives the address of what opens by itself. */
async function startAgain(): Promise<Record<string, string> | undefined> {
  await cleanup();
  await render(
    <InApp db={diary.db}>
      <CameraReturn />
    </InApp>,
  );
  // The note is gone before the photo has been read and the screen opened, so the advance below
  // gives those steps time to finish.
  await waitFor(() => expect(mockPhone.note).toBeNull());
  await act(() => jest.advanceTimersByTimeAsync(DOUBLE_PRESS));
  // Undefined when nothing was pushed. An earlier push would be found here as well, so a test that
  // expects none has to clear the mock first.
  return jest.mocked(fakeRouter.router.push).mock.calls.at(-1)?.[0].params;
}

/** What `press` has stored, which is taken away again. */
async function storedBy(button: string) {
  // Both saves that a test compares happen at 12:37:20, so a value taken while saving can't differ
  // by how long the steps before it took.
  jest.setSystemTime(NOW.getTime() + 7 * MINUTE);
  await press(button);
  const [entry, ...others] = await listEntriesBetween(diary.db, diary.babyId, new Date(0), TOMORROW);
  expect(others).toEqual([]);
  const { id, startedAt, endedAt, data, note } = entry!;
  const photos = (await listPhotos(diary.db, id)).map(({ localName }) => localName);
  // Makes room for the next save in the same diary, which must again find exactly one entry. The
  // id is left out of the result because it differs from save to save.
  await deleteEntry(diary.db, id);
  return { startedAt, endedAt, data, note, photos };
}

const NOTE: Step = ['Notes', 'In the car'];

/**
 * The name in the test's title, the screen, the params it is opened with, and the steps that fill
 * it.
 */
const FORMS: [string, ComponentType, Record<string, string>, Step[]][] = [
  ['sleep', SleepEntryScreen, {}, ['More details', 'Crib', 'Add', NOTE]],
  ['diaper', DiaperEntryScreen, {}, ['Dirty', 'A lot', 'Redness', NOTE]],
  ['growth', GrowthEntryScreen, {}, [['Weight', '7.35'], ['Length', '66'], NOTE]],
  ['pump', PumpEntryScreen, {}, [['Left', '80'], ['Duration', '10'], NOTE]],
  ['routine', RoutineEntryScreen, {}, ['Which routine', 'Walk', ['Minutes', '20'], NOTE]],
  ['first time', FirstsEntryScreen, {}, [['What happened', 'Saw the sea'], NOTE]],
  ['medicine', HealthEntryScreen, {}, ['Medicine', 'Ibuprofen', 'Ibuprofen', ['Dose', '2 ml'], 'Done', NOTE]],
  ['breast feed', FeedEntryScreen, {}, [['Left', '12'], ['Right', '7'], NOTE]],
  ['bottle', FeedEntryScreen, {}, ['Bottle', ['Formula', '130'], NOTE]],
  ['feed of both', FeedEntryScreen, {}, ['Bottle', 'Breast', ['Left', '12'], ['Formula', '60'], NOTE]],
  [
    'meal',
    FeedEntryScreen,
    { section: 'food' },
    [['Search foods', 'banana'], 'Banana', ['Other foods', 'Stew'], NOTE],
  ],
  ['prepared meal', MenuScreen, { add: 'banana' }, [['Search foods', 'pear'], 'Pear']],
];

test.each(FORMS)('the form of a %s opens again with all that was in it, and its photo', async (...form) => {
  const [, Screen, params, steps] = form;
  const button = Screen === MenuScreen ? 'Confirm and log' : 'Save';
  await open(Screen, params);
  await fill(steps);
  // What is expected comes from the same steps without a camera, so no row has to spell out its
  // data. The clock then goes back to NOW, since `storedBy` has moved it.
  const uninterrupted = await storedBy(button);

  jest.setSystemTime(NOW);
  await open(Screen, params);
  await fill(steps);
  await leaveForCamera();
  const returned = await startAgain();
  expect(returned).toMatchObject(params);
  await open(Screen, returned);
  expect(await storedBy(button)).toEqual({ ...uninterrupted, photos: [PHOTO] });
});

/** What no entry has yet, and how it is found. */
const UNSAVED: [string, ComponentType, Record<string, string>, Step[], () => unknown][] = [
  [
    'a food that wasn’t added',
    FeedEntryScreen,
    { section: 'food' },
    [['Other foods', 'Soup']],
    () => screen.getByDisplayValue('Soup'),
  ],
  [
    'a reaction without a name',
    HealthEntryScreen,
    { type: 'vaccine' },
    ['Yes'],
    () => screen.getByText('What have you noticed?'),
  ],
  [
    'what kept it from being saved',
    FirstsEntryScreen,
    {},
    ['Save'],
    () => screen.getByText('Describe what happened.'),
  ],
];

test.each(UNSAVED)('a form opens again with %s', async (_, Screen, params, steps, find) => {
  await open(Screen, params);
  await fill(steps);
  // Proves that the state is there before the camera opens; otherwise finding it afterwards would
  // say nothing about its return.
  find();
  await leaveForCamera();
  await open(Screen, await startAgain());
  find();
});

/** Opens a form, leaves it for the camera, and ends the app after `minutes`. */
async function endDuringDiaper(minutes = 1) {
  await open(DiaperEntryScreen);
  await fill([NOTE]);
  await leaveForCamera();
  jest.setSystemTime(NOW.getTime() + minutes * MINUTE);
}

const noteShown = () => screen.getByLabelText('Notes').props.value;

// One minute is within the 30 that a form without a photo is kept for, and 60 are not. With a
// photo the limit is a day. The clock isn't set back in between: the last note is written about an
// hour after NOW, so at 26 hours it is some 25 hours old.
test('a form that was left without a photo comes back soon after, and never later', async () => {
  mockPhone.photo = null;
  await endDuringDiaper();
  await open(DiaperEntryScreen, await startAgain());
  expect(noteShown()).toBe(NOTE[1]);

  // Otherwise the push of the first return would still be the last one, and `startAgain` would
  // give its address.
  jest.mocked(fakeRouter.router.push).mockClear();
  await endDuringDiaper(60);
  expect(await startAgain()).toBeUndefined();

  mockPhone.photo = PHOTO;
  await endDuringDiaper(26 * 60);
  expect(await startAgain()).toBeUndefined();
});

test('nothing is left once the camera has closed, and all until then, even after a double press', async () => {
  await open(DiaperEntryScreen);
  await leaveForCamera();
  // The second call answers at once while the first is still open. The note has to outlast it, and
  // goes when the last open camera has closed.
  jest.mocked(takePhoto).mockResolvedValueOnce([]);
  await takePhotoHere();
  expect(mockPhone.note).not.toBeNull();
  await act(async () => closeCamera());
  expect(mockPhone.note).toBeNull();
});

test('no form gets it that was opened otherwise, nor the same one twice', async () => {
  await endDuringDiaper();
  const returned = await startAgain();
  const notes = [];
  // Without `returned` nothing matches, and what was brought back keeps waiting. The second form
  // matches and takes it, which empties it, so the third finds nothing under the same address.
  for (const params of [{}, returned, returned]) {
    await open(DiaperEntryScreen, params);
    notes.push(noteShown());
  }
  expect(notes).toEqual(['', NOTE[1], '']);
});

test('it stays with its baby, whoever is chosen next', async () => {
  const leo = await createBaby(diary.db, { name: 'Leo', sex: null, birthDate: diary.baby.birthDate });
  await endDuringDiaper();
  await act(async () => dataStateOf(diary.db).chooseBaby(leo.id));
  await open(DiaperEntryScreen, await startAgain());
  // The switches offer the other babies. Leo's being the only one shows that the form still
  // belongs to the baby it was left with.
  expect(screen.getAllByRole('switch', { name: /^Also for/ })).toEqual([
    screen.getByRole('switch', { name: 'Also for Leo' }),
  ]);
  expect(await storedBy('Save')).toMatchObject({ note: NOTE[1], photos: [PHOTO] });
});

// Cutting off the last nine characters breaks the JSON, so reading it fails and no screen opens.
// In the other row `$&` puts back the matched text and adds a 0, so the program no longer equals
// the running one: the screen opens, but without the kept fields.
test.each([
  ['damaged', (note: string) => note.slice(0, -9), false],
  ['from another version', (note: string) => note.replace(/"program":"/, '$&0'), true],
])('a form opens without what a note holds that is %s', async (_, change, opens) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await endDuringDiaper();
  mockPhone.note = change(mockPhone.note!);
  const returned = await startAgain();
  expect(returned !== undefined).toBe(opens);
  await open(DiaperEntryScreen, returned);
  expect(noteShown()).toBe('');
});

test('an edit changes only what the user has changed, whatever came in meanwhile', async () => {
  const data = { wet: true, dirty: false };
  const id = await createEntry(diary.db, {
    babyId: diary.babyId,
    kind: 'diaper',
    startedAt: NOW,
    endedAt: NOW,
    data,
  });
  await open(DiaperEntryScreen, { id });
  await fill([NOTE]);
  await leaveForCamera();
  // Stored after the form's state went into the note. Saving has to write the typed note and still
  // leave this amount in place.
  await updateEntry(diary.db, id, { data: { ...data, wetAmount: 'lots' } });
  await open(DiaperEntryScreen, await startAgain());
  expect(await storedBy('Save')).toMatchObject({ note: NOTE[1], data: { wetAmount: 'lots' } });
});

test('a photo for a month hangs there when its screen opens again', async () => {
  await open(MonthlyScreen);
  await press('Add the 10-month photo');
  await leaveForCamera();
  await open(MonthlyScreen, await startAgain());
  await screen.findByText(/10-month/);
  // Nothing is pressed after the return: the reopened screen files the photo under its month by
  // itself.
  expect(await readSeries(diary.db, diary.babyId, 'month')).toMatchObject([{ n: 10, cover: PHOTO }]);
});
