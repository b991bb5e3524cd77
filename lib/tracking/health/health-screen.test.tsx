/*
 * Drives the health entry screen as a parent would, against a diary opened anew for each test, and
 * checks both what is in sight and what is stored. Children's ages are set relative to now,
 * because warnings and proposed visits depend on them. Entries are read back newest first, which
 * the tests rely on when they take the first one.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { createBaby, updateBaby, updateBabyMedical } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { addDays, DAY } from '@/data/time/dates';
import { buildSchedule } from '@/health/calendar/schedule';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import HealthEntryScreen from '../../../routes/entry/health';

// Jest lifts this call above the imports, so the factory has to load the fake router itself
// instead of using an imported one.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * Matches a part of the warning, so the texts around it may differ, such as a child's name in
 * front.
 */
const WARNING = /no ibuprofen/;

// At 60 days the child is under 3 months. The medicine is chosen under one tab and saved under
// another, so the warning has to follow the medicine and not the tab.
test('a fever medicine of a very young baby is warned of wherever it would be saved', async () => {
  const { db, baby, babyId } = await openDiary();
  await updateBaby(db, { ...baby, birthDate: new Date(Date.now() - 60 * DAY) });
  await openScreen(db, HealthEntryScreen, { type: 'medicine' });
  // Age alone doesn't warn; a medicine has to be chosen first.
  expect(screen.queryByText(WARNING)).toBeNull();
  await act(async () => fireEvent.press(screen.getByText('Ibuprofen')));
  expect(screen.getByText(WARNING)).toBeOnTheScreen();

  await act(async () => fireEvent.press(screen.getByRole('tab', { name: 'Symptoms' })));
  expect(screen.getByText(WARNING)).toBeOnTheScreen();
  await act(async () => fireEvent.press(screen.getByText('Cough')));
  await press('Save');
  // The entry is saved as symptoms, yet it still carries the medicine, which is why the warning
  // had to stay.
  expect(await listEntriesOfKinds(db, babyId, ['health'])).toMatchObject([
    { data: { only: 'symptoms', symptoms: ['cough'], medicines: ['ibuprofen'] } },
  ]);
});

// The name is typed in words that aren't the ones on a chip, so this covers recognising a medicine
// by its name.
test('it is warned of too when its name was typed', async () => {
  const { db, baby } = await openDiary();
  await updateBaby(db, { ...baby, birthDate: new Date(Date.now() - 28 * DAY) });
  await openScreen(db, HealthEntryScreen, { type: 'medicine' });
  await press('Add medicine');
  await act(async () =>
    fireEvent.changeText(screen.getByPlaceholderText('Name of the medicine'), 'acetaminophen'),
  );
  await press('Add');
  expect(screen.getByText(WARNING)).toBeOnTheScreen();
});

/**
 * Moves to another kind of entry within the same screen, without opening it again.
 */
const tab = (name: string) => act(async () => fireEvent.press(screen.getByRole('tab', { name })));

test('what was filled in for one kind of entry stays in sight in another, and can be taken back', async () => {
  const { db, babyId } = await openDiary();
  // The newest health entry. It is undefined while nothing is saved, in spite of the assertion,
  // and the first check below uses that.
  const latest = async () => (await listEntriesOfKinds(db, babyId, ['health']))[0]!;
  const measure = (typed: string) =>
    act(async () => fireEvent.changeText(screen.getByLabelText('Temperature'), typed));

  await openScreen(db, HealthEntryScreen, { type: 'symptoms' });
  // Out of range in either unit, so the later save must be refused although the field belongs to
  // the other tab.
  await measure('382');
  await tab('Medicine');
  await press('Ibuprofen');
  await press('Save');
  // Nothing was stored, and the field is still there to be corrected.
  expect(await latest()).toBeUndefined();
  await measure('38.5');
  await press('Save');
  const dose = await latest();
  expect(dose).toMatchObject({ data: { only: 'medicine', temperatureC: 38.5 } });
  // Opened by its id, a medicine entry with a temperature must show the field again, though the
  // field isn't one of its own.
  await openScreen(db, HealthEntryScreen, { id: dose.id });
  // Nor does the field go while another number is typed.
  await measure('');
  await measure('38.7');
  await press('Save');
  expect(await latest()).toMatchObject({ data: { only: 'medicine', temperatureC: 38.7 } });

  // The screen opens with the medicine chosen already, as it does from a link for one medicine.
  await openScreen(db, HealthEntryScreen, { type: 'medicine', medicine: 'ibuprofen' });
  await tab('Symptoms');
  await press('Cough');
  // Pressing a chosen medicine opens its dose instead of taking it off, so removing it is a second
  // step in the sheet.
  await press('Ibuprofen');
  await press('Remove medicine');
  await press('Save');
  expect(await latest()).toMatchObject({ data: { only: 'symptoms', medicines: [] } });

  await openScreen(db, HealthEntryScreen);
  await press('Add next visit');
  await tab('Symptoms');
  await press('Cough');
  await press('Remove next visit');
  await press('Save');
  // A visit that was removed leaves no property behind, not even a null one.
  expect((await latest()).data).not.toHaveProperty('nextVisit');
});

test('under a medicine stands the dose that it has, or will get when it is chosen', async () => {
  const { db, babyId } = await openDiary();
  // The card is free text; the part after the dash is read as the dose.
  await updateBabyMedical(db, babyId, { medications: 'Ibuprofen — 5 ml' });
  await openScreen(db, HealthEntryScreen, { type: 'medicine' });
  // A string matches the whole text and must be found exactly once, so this is the dose line by
  // itself and not a label that contains it.
  expect(screen.getByText('5 ml')).toBeOnTheScreen();
  await press('Ibuprofen');
  expect(screen.getByText('5 ml')).toBeOnTheScreen();
  await press('Iron');
  // It is chosen by now, so this press opens its dose sheet.
  await press('Ibuprofen');
  await act(async () => fireEvent.changeText(screen.getByLabelText('Dose'), '3 ml'));
  await press('Remove medicine');
  // The typed dose outlives the removal and takes precedence over the 5 ml of the card.
  expect(screen.getByText('3 ml')).toBeOnTheScreen();
});

test('a symptom beside a medicine stays in sight when it is taken off', async () => {
  const { db } = await openDiary();
  await openScreen(db, HealthEntryScreen, { type: 'symptoms' });
  await press('Cough');
  await tab('Medicine');
  // Looked up anew at each call, so the check after the press sees the current chip.
  const cough = () => screen.getByRole('button', { name: 'Cough' });
  expect(cough()).toBeSelected();
  await press('Cough');
  expect(cough()).not.toBeSelected();
});

// The field's own unit is °C, but 101.2 can only be meant in °F; it is about 38.4 °C, above the
// 100.4 °F named in the text.
test('who types a temperature in °F learns where a fever starts there', async () => {
  const { db } = await openDiary();
  await openScreen(db, HealthEntryScreen, { type: 'symptoms' });
  await act(async () => fireEvent.changeText(screen.getByLabelText('Temperature'), '101.2'));
  expect(screen.getByText(/fever.*100\.4\s°F/)).toBeOnTheScreen();
});

/** A child in Britain, so many days old. */
async function openBritishDiary(days: number) {
  const { db, baby, babyId } = await openDiary();
  const birthDate = addDays(new Date(), -days);
  await updateBaby(db, { ...baby, birthDate });
  // Written before a screen opens, so that the visits proposed are those of the British calendar.
  await writePreference('health.country', 'GB');
  // Works the schedule out again from the stored entries at each call and gives the keys of the
  // visits that count as done.
  const doneVisits = async () =>
    buildSchedule(birthDate, await listEntriesOfKinds(db, babyId, ['health']), Date.now(), 'GB')
      .filter(({ done }) => done)
      .map(({ key }) => key);
  return { db, babyId, birthDate, doneVisits };
}

test('a fever on the day after the vaccines is logged with their visit, and not with the next one', async () => {
  const { db, babyId, doneVisits } = await openBritishDiary(62);
  // The first round logs the vaccines, the second a reaction to them. Both must be offered the
  // 2-month visit, and the second must not mark another one as done.
  for (const reaction of ['No', 'Yes']) {
    await openScreen(db, HealthEntryScreen, { type: 'vaccine' });
    expect(screen.getByText('2 months')).toBeOnTheScreen();
    await act(async () => fireEvent.press(screen.getByRole('tab', { name: reaction })));
    await press('Save');
    expect(await doneVisits()).toEqual(['vaccines-2']);
    // The next round opens a screen of its own, so this one has to go first.
    await screen.unmount();
  }
  // Newest first, so the reaction from the second round comes before the vaccines.
  const [fever, vaccines] = await listEntriesOfKinds(db, babyId, ['health']);
  expect(vaccines).toMatchObject({ data: { visit: 'vaccines-2' } });
  expect(fever).toMatchObject({ data: { vaccines: ['hexavalent', 'rotavirus', 'menB'] } });
});

test('what one child was given is only logged for another who was chosen for it, and warned of', async () => {
  const { db, babyId } = await openDiary();
  // At 42 days he is young enough for the warning, which the first child doesn't get.
  const leo = await createBaby(db, { name: 'Leo', sex: 'boy', birthDate: new Date(Date.now() - 42 * DAY) });
  // Switched on for the diapers.
  await writePreference('activeBabyId', babyId);
  // He is preselected by this preference elsewhere; vaccines and medicines must not follow it.
  await writePreference('twins.alsoFor', [leo.id]);
  // The number of health entries of each child, Vera's first and Leo's second.
  const logged = async () =>
    (await Promise.all([babyId, leo.id].map((id) => listEntriesOfKinds(db, id, ['health'])))).map(
      ({ length }) => length,
    );
  const alsoForLeo = () => screen.getByRole('switch', { name: 'Also for Leo' });

  await openScreen(db, HealthEntryScreen, { type: 'vaccine' });
  expect(alsoForLeo()).not.toBeChecked();
  await press('Hexavalent (DTaP-IPV-Hib-HepB)');
  await press('Save for Vera');
  expect(await logged()).toEqual([1, 0]);

  await openScreen(db, HealthEntryScreen, { type: 'medicine', medicine: 'ibuprofen' });
  expect(screen.queryByText(WARNING)).toBeNull();
  await fireEvent.press(alsoForLeo());
  // The warning begins with the name of the child that it concerns, as only one of the two is too
  // young.
  expect(screen.getByText(WARNING)).toHaveTextContent(/^Leo · Under 3 months/);
  await press('Save for Vera and Leo');
  expect(await logged()).toEqual([2, 1]);
  // Choosing him for one medicine leaves the stored preference as it was.
  expect(await readPreference('twins.alsoFor', [])).toEqual([leo.id]);

  await openScreen(db, HealthEntryScreen, { type: 'medicine' });
  // The choice made for the last medicine isn't carried over to the next entry either.
  expect(alsoForLeo()).not.toBeChecked();
  // Symptoms are one child's own.
  await act(async () => fireEvent.press(screen.getByRole('tab', { name: 'Symptoms' })));
  expect(screen.queryByRole('switch', { name: 'Also for Leo' })).toBeNull();
  await press('Save for Vera');
});

test('a vaccine that is made up for counts for the visit that missed it, not for the one that is proposed', async () => {
  // At 86 days the 3-month visit is proposed, while the one at 2 months still lacks a vaccine.
  const { db, babyId, birthDate, doneVisits } = await openBritishDiary(86);
  const at = addDays(birthDate, 60);
  // The 2-month visit also has menB, so these two alone don't complete it.
  const data = { type: 'vaccine' as const, vaccines: ['hexavalent', 'rotavirus'], customVaccines: [] };
  await createEntry(db, { babyId, kind: 'health', startedAt: at, endedAt: at, data });

  await openScreen(db, HealthEntryScreen, { type: 'vaccine' });
  expect(screen.getByText('3 months')).toBeOnTheScreen();
  // A proposed visit comes with its vaccines chosen, so these two presses take off what was given
  // before and leave what was missed.
  await press('Hexavalent (DTaP-IPV-Hib-HepB)');
  await press('Rotavirus (RV)');
  await press('Save');
  // The missed visit is now complete, and the proposed one stays open although it was on the
  // screen when saving.
  expect(await doneVisits()).toEqual(['vaccines-2']);
});

test('a vaccine that was typed a week ago isn’t logged again with the visit that is chosen now', async () => {
  const { db, baby, babyId } = await openDiary();
  await updateBaby(db, { ...baby, birthDate: addDays(new Date(), -40) });
  const lastWeek = addDays(new Date(), -7);
  await createEntry(db, {
    babyId,
    kind: 'health',
    startedAt: lastWeek,
    endedAt: lastWeek,
    data: { type: 'vaccine', vaccines: [], customVaccines: ['Nimenrix'] },
  });
  await openScreen(db, HealthEntryScreen, { type: 'vaccine' });
  // The vaccine typed last week is in sight before any visit is chosen.
  expect(screen.getByText('Nimenrix')).toBeOnTheScreen();
  await press('Next visit');
  await press('Save');
  const [visit] = await listEntriesOfKinds(db, babyId, ['health']);
  // Choosing a visit replaces what was shown, so the typed vaccine isn't stored a second time.
  expect(visit).toMatchObject({ data: { visit: 'vaccines-2', customVaccines: [] } });
});
