/*
 * Runs the baby form through its screen against a diary database: each test opens a diary, renders
 * the route, types and presses by label, then reads the babies back from the database. What is
 * compared is therefore what was stored, not what the form shows. Undo is pressed after the form
 * has closed, and the shared fake router counts how often that happened.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { siblingId } from '@/data/pregnancy/siblings';
import { createBaby, getBaby, listBabies, updateBaby } from '@/data/records/babies';
import { t } from '@/i18n/i18n';
import { fakeRouter } from '@tests/fake-router';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';
import { openScreen, press } from '@tests/open-screen';

import EditBabyScreen from '../../../routes/baby';

// Jest hoists this call above the imports, so the factory loads the fake itself instead of using
// the imported name. Both reach the same object, which lets the tests count the calls the screen
// makes.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

// The fake router is shared by all tests here, and calls left from one would spoil the counts of
// the next.
beforeEach(() => fakeRouter.router.back.mockClear());

/**
 * The async `act` lets the state settle, so the next press sees the new text.
 */
const type = (label: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getByLabelText(label), text));

test('a child of seven can be renamed, and Undo brings back all that was changed', async () => {
  const { db, baby: born } = await openDiary();
  // 38 weeks is term, which the form holds as null. The weeks must survive a rename all the same,
  // since null is also what the form opened with.
  const baby = { ...born, birthDate: new Date(new Date().getFullYear() - 7, 0, 1), gestationWeeks: 38 };
  await updateBaby(db, baby);
  await openScreen(db, EditBabyScreen);
  await type('Name', ' Verónica ');
  await press('Save');
  expect(await listBabies(db)).toEqual([{ ...baby, name: 'Verónica' }]);
  await press('Undo');
  expect(await listBabies(db)).toEqual([baby]);
});

test('what the other parent puts right while the form is open stays', async () => {
  const { db, baby } = await openDiary();
  await openScreen(db, EditBabyScreen);
  // Stored after the form has opened, so the form still holds the old date and weeks when it
  // saves.
  const corrected = { ...baby, birthDate: new Date(2025, 0, 2, 4, 30), gestationWeeks: 35 };
  await updateBaby(db, corrected);
  await type('Name', 'Alba');
  await press('Save');
  expect(await listBabies(db)).toEqual([{ ...corrected, name: 'Alba' }]);
});

test('a corrected birth date keeps its hour and brings the weeks, for a twin too', async () => {
  // Due on October 4, a birth on September 16 is 18 days early: 37 weeks and 3 days, which is
  // term. September 12 is 22 days early: 36 weeks and 6 days, stored as 36.
  const birthDate = new Date(2025, 8, 16, 4, 30);
  const { db, babyId } = await openPregnancy({
    dueDate: '2025-10-04',
    babies: 2,
    bornAt: birthDate.toISOString(),
  });
  const twin = await createBaby(db, { id: siblingId(babyId, 2), name: 'Pau', sex: 'boy', birthDate });
  // Has to be written before the screen opens, as it makes the twin the baby to edit.
  await writePreference('activeBabyId', twin.id);
  await openScreen(db, EditBabyScreen);
  await press('Date of birth');
  await press('Friday, September 12, 2025');
  await press('Done');
  await press('Save');
  expect(await getBaby(db, twin.id)).toMatchObject({
    birthDate: new Date(2025, 8, 12, 4, 30),
    gestationWeeks: 36,
  });
});

test('a baby needs a name and possible weeks, and is added once', async () => {
  const { db } = await openDiary();
  await openScreen(db, EditBabyScreen, { new: '1' });
  await type('Name', '  ');
  // A blank name is no error until Save has been tried.
  expect(screen.queryByText('Enter a name to continue.')).toBeNull();
  await press('Save');
  screen.getByText('Enter a name to continue.');

  await type('Name', 'Leo');
  await act(async () => fireEvent.press(screen.getByRole('switch')));
  // 21 is below the fewest weeks, 37 is term, and 36.5 would round to 37.
  for (const weeks of ['21', '36.5', '37']) {
    await type('Weeks at birth', weeks);
    screen.getByText(/^Between 22 and 36 weeks/);
    await press('Save');
  }
  await type('Weeks at birth', '36');
  // The second press must not add a second Leo.
  await press('Save');
  await press('Save');
  expect(await listBabies(db)).toMatchObject([
    { name: 'Vera' },
    { name: 'Leo', sex: null, gestationWeeks: 36 },
  ]);
  expect(fakeRouter.router.back).toHaveBeenCalledTimes(1);
  await press('Undo');
  expect(await listBabies(db)).toHaveLength(1);
});

test('a save that failed is told of, and can be tried again', async () => {
  const { db } = await openDiary();
  const error = jest.spyOn(console, 'error').mockImplementation();
  await openScreen(db, EditBabyScreen);
  await type('Name', 'Alba');
  // Makes each update of a baby fail while reads go on working, so the form gets as far as the
  // write.
  await db.exec(`CREATE TRIGGER full BEFORE UPDATE ON babies BEGIN SELECT raise(FAIL, 'disk full'); END`);
  await press('Save');
  screen.getByText(t('sync.errors.unknown'));
  expect(fakeRouter.router.back).not.toHaveBeenCalled();

  // The form is still open with the typed name, so pressing Save again is enough.
  await db.exec('DROP TRIGGER full');
  await press('Save');
  expect(await listBabies(db)).toMatchObject([{ name: 'Alba' }]);
  error.mockRestore();
});
