/*
 * Runs the medical screen against a real diary, with the photo picker, the photo files, the router
 * and the timer notification replaced. The tests follow what reaches the database, the preferences
 * and the share sheet: unsaved fields, a change of baby, package photos that arrive late or are
 * removed, and an undo that must leave other fields alone. Package photos are kept apart from the
 * card, in a preference for each baby that maps a medicine's name to a file name.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { readPreference, writePreference } from '@/data/diary/preferences';
import { createBaby, listBabies, updateBabyMedical } from '@/data/records/babies';
import { removePhotoFile, storePhoto } from '@/platform/files/photo-files';
import { type PickedImage, pickPhotos } from '@/platform/files/photo-picker';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import MedicalScreen from '../../../routes/medical';

jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/platform/files/photo-picker', () => ({
  pickPhotos: jest.fn(async () => [{ uri: 'picked.jpg' }]),
}));
// Storing renames `picked.jpg` to `stored.jpg` and `picked-late.jpg` to `stored-late.jpg`, so a
// test can tell which pick a kept photo came from.
jest.mock('@/platform/files/photo-files', () => ({
  storePhoto: jest.fn(async (source: string) => source.replace('picked', 'stored')),
  removePhotoFile: jest.fn(),
  photoUri: (name: string) => name,
}));

// The last test turns on fake timers, which must not leak into others.
afterEach(() => jest.useRealTimers());

test('the shared card has what is filled in, saved or not', async () => {
  const share = jest
    .spyOn(Share, 'share')
    .mockResolvedValue({ action: 'sharedAction', activityType: undefined });
  const { db, babyId } = await openDiary();
  // The plans are stored with the card but are none of `CARD_FIELDS`, so the message must not show
  // them.
  await updateBabyMedical(db, babyId, { notes: 'Born early', allergies: 'Kiwi', medicationPlans: '{}' });
  await openScreen(db, MedicalScreen);
  // Typed and not saved, with spaces that the message has to lose.
  await fireEvent.changeText(screen.getByLabelText('Pediatrician'), ' Dr Roca ');
  // A placeholder that starts like this would be a key shown in place of its text.
  expect(screen.queryByPlaceholderText(/^medical\./)).toBeNull();
  await press('Share card');
  expect(share).toHaveBeenCalledWith({
    message: expect.stringMatching(
      /^Vera \(.+\): medical card\n\nAllergies: Kiwi\nPediatrician: Dr Roca\nNotes: Born early$/,
    ),
  });
});

test('a card that is being filled in stays its child’s when another is chosen', async () => {
  const { db, baby, babyId } = await openDiary();
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: baby.birthDate });
  const state = dataStateOf(db);
  state.chooseBaby(babyId);
  await openScreen(db, MedicalScreen);
  await fireEvent.changeText(screen.getByLabelText('Pediatrician'), 'Dr Roca');
  // The choice changes while the form still holds unsaved text. Saving must write to the baby
  // whose card was opened, and leave Leo's without a pediatrician.
  await act(async () => state.chooseBaby(leo.id));
  await press('Save');
  const cards = (await listBabies(db)).map(({ medical }) => medical.pediatrician);
  expect(cards).toEqual(['Dr Roca', undefined]);
});

test('a package photo is kept for its medicine, whatever that is called, and goes with it', async () => {
  const { db, babyId } = await openDiary();
  const preference = `medical.medPhotos.${babyId}`;
  // Every plain object inherits something called `constructor`, so a careless lookup by that name
  // would find a photo where none is kept.
  await updateBabyMedical(db, babyId, { medications: 'constructor\nHierro' });
  await writePreference(preference, { Hierro: 'iron.jpg' });
  await openScreen(db, MedicalScreen);
  await fireEvent.press(screen.getByText('constructor'));
  await press('Add a photo of the package');
  expect(storePhoto).toHaveBeenCalledWith('picked.jpg');
  expect(await readPreference(preference, {})).toEqual({ Hierro: 'iron.jpg', constructor: 'stored.jpg' });

  await press('Remove medicine');
  // The file may go a moment after the press, hence the wait. The entry for Hierro has to outlast
  // it.
  await waitFor(() => expect(removePhotoFile).toHaveBeenCalledWith('stored.jpg'));
  expect(await readPreference(preference, {})).toEqual({ Hierro: 'iron.jpg' });
});

test('a package photo that comes late takes no other medicine’s away', async () => {
  const { db, babyId } = await openDiary();
  await updateBabyMedical(db, babyId, { medications: 'Iron\nZinc' });
  // Holds back the first pick, Iron's, until the test resolves it. Zinc's pick falls back to the
  // mock's usual answer and finishes first.
  const late = Promise.withResolvers<PickedImage[]>();
  jest.mocked(pickPhotos).mockReturnValueOnce(late.promise);
  await openScreen(db, MedicalScreen);
  for (const medicine of ['Iron', 'Zinc']) {
    await fireEvent.press(screen.getByText(medicine));
    await press('Add a photo of the package');
    await press('Done');
  }
  // Iron's photo arrives when its sheet is closed and Zinc's photo is already kept. Writing back a
  // map that was read before the wait would lose Zinc's.
  await act(async () => late.resolve([{ uri: 'picked-late.jpg', width: 4, height: 3 }]));
  const kept = await readPreference(`medical.medPhotos.${babyId}`, {});
  expect(kept).toEqual({ Iron: 'stored-late.jpg', Zinc: 'stored.jpg' });
});

test('Done keeps the whole card, and its Undo takes back the medicines alone', async () => {
  const { db, babyId } = await openDiary();
  await updateBabyMedical(db, babyId, { medications: 'Iron', notes: 'Born early' });
  await openScreen(db, MedicalScreen);
  // Penicillin and the pediatrician are changed on the form itself, outside the medicine's sheet,
  // and yet Done has to save them.
  await press('Penicillin');
  await fireEvent.changeText(screen.getByLabelText('Pediatrician'), 'Dr Roca');
  await fireEvent.press(screen.getByText('Iron'));
  await press('How often');
  await act(async () => fireEvent.press(screen.getByRole('radio', { name: /^Every 8\sh$/ })));
  await press('Done');
  await screen.findByText('Card saved');
  // Reads the database anew at each call, so it shows what is saved and not what the form holds.
  const stored = async () => (await listBabies(db))[0]?.medical;
  const rest = {
    allergies: 'Penicillin',
    medications: 'Iron',
    notes: 'Born early',
    pediatrician: 'Dr Roca',
  };
  // Only the interval was chosen; the reminder comes switched on with it.
  expect(await stored()).toEqual({ ...rest, medicationPlans: '{"Iron":{"everyHours":8,"remind":true}}' });

  // Typed after Done and not yet saved, so Undo must neither store it nor wipe it from the form.
  await fireEvent.changeText(screen.getByLabelText('Notes'), 'Born at 36 weeks');
  await press('Undo');
  // The plan is gone, while the allergy and the pediatrician saved by the same Done remain.
  // `toEqual` would also accept a plan that is there but undefined.
  expect(await stored()).toEqual(rest);
  await press('Save');
  // The notes typed before Undo are saved now, and the form doesn't bring the plan back.
  expect(await stored()).toEqual({ ...rest, notes: 'Born at 36 weeks' });
});

test('a double press removes a package photo, and asks for no other', async () => {
  // With a fake clock the time between the two presses doesn't depend on how fast the test runs.
  // The three exceptions stay real so that work waiting on them can go on.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { db, babyId } = await openDiary();
  const preference = `medical.medPhotos.${babyId}`;
  await updateBabyMedical(db, babyId, { medications: 'Iron' });
  await writePreference(preference, { Iron: 'iron.jpg' });
  await openScreen(db, MedicalScreen);
  await fireEvent.press(screen.getByText('Iron'));
  await press('Remove photo');
  // Once the photo is gone, the button to add one is offered, and the second half of a double
  // press would hit it. If that press counted, the mocked picker would deliver a photo at once and
  // the preference would not be empty.
  await press('Add a photo of the package');
  expect(await readPreference(preference, {})).toEqual({});
});
