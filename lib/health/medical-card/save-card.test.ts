/*
 * Runs saveCard against a diary database and reads the card back. Each test stores a card, saves
 * an edit whose "from" may be older than that card, and compares the whole result, so a lost or
 * extra field fails too. Undo is tested by passing the returned edit to saveCard again.
 */
import { listBabies, updateBabyMedical } from '@/data/records/babies';
import type { MedicalRecord } from '@/data/records/baby';
import { openDiary } from '@tests/open-diary';

import { saveCard } from './save-card';

/**
 * Compared as text, so the order of the keys matters.
 */
const EVERY_SIX = '{"Paracetamol":{"everyHours":6,"remind":true}}';

async function openCard() {
  const { db, babyId } = await openDiary();
  return {
    db,
    babyId,
    // Writes past saveCard, as a change from elsewhere would.
    arrives: (card: MedicalRecord) => updateBabyMedical(db, babyId, card),
    stored: async () => (await listBabies(db))[0]?.medical,
  };
}

test('Save and Undo leave alone what came in meanwhile', async () => {
  const { db, babyId, arrives, stored } = await openCard();
  const from = { allergies: 'Egg', notes: 'Old', bloodType: 'A+' };
  await arrives({ ...from, allergies: 'Egg, Peanut', medications: 'Iron', pediatrician: 'Dr Roca' });
  const to = {
    allergies: 'Egg, Latex',
    notes: ' New ',
    bloodType: '',
    medications: 'Paracetamol — 2.5 ml ',
    medicationPlans: EVERY_SIX,
  };

  // Latex is the one allergy that differs between "from" and "to", so it joins Egg and Peanut. The
  // blank blood type removes the field.
  const undo = await saveCard(db, babyId, { from, to });
  const saved = await stored();
  expect(saved).toEqual({
    allergies: 'Egg, Peanut, Latex',
    medications: 'Iron\nParacetamol — 2.5 ml',
    medicationPlans: EVERY_SIX,
    pediatrician: 'Dr Roca',
    notes: 'New',
  });

  await arrives({ ...saved, allergies: 'Egg, Peanut, Latex, Fish' });
  // Takes back Latex but leaves Fish, which neither side of the undo names.
  await saveCard(db, babyId, undo);
  expect(await stored()).toEqual({
    ...from,
    allergies: 'Egg, Peanut, Fish',
    medications: 'Iron',
    pediatrician: 'Dr Roca',
  });
});

test('a note leaves the lists as they are, whoever wrote them', async () => {
  const { db, babyId, arrives, stored } = await openCard();
  const from = {
    allergies: 'Egg,Milk',
    medications: 'Paracetamol — 2.5 ml\nParacetamol — 5 ml at night',
    medicationPlans: '{"Paracetamol":{"everyHours":6,"remind":true,"ofNewerVersion":1}}',
  };
  // Splitting and joining would lose something here: two lines share the name Paracetamol, and the
  // plan has a key of its own.
  await arrives(from);
  const undo = await saveCard(db, babyId, { from, to: { ...from, notes: 'New' } });
  expect(await stored()).toEqual({ ...from, notes: 'New' });
  await saveCard(db, babyId, undo);
  expect(await stored()).toEqual(from);
});

test('a plan goes with its medicine, and a field of another version stays', async () => {
  const { db, babyId, arrives, stored } = await openCard();
  const from = { medications: 'Paracetamol', medicationPlans: EVERY_SIX, insurance: ' 42 ' };
  await arrives(from);
  // Only the medicine is cleared in the edit; its plan has to go with it.
  await saveCard(db, babyId, { from, to: { ...from, medications: '' } });
  expect(await stored()).toEqual({ insurance: '42' });
});

test('a value that is no text reads as blank', async () => {
  const { db, stored } = await openCard();
  // Plain SQL, as the typed functions take no list or null for a field.
  await db.run('UPDATE babies SET medical = ?', '{"medications":["Iron"],"allergies":null,"notes":"Fine"}');
  expect(await stored()).toEqual({ notes: 'Fine' });
});
