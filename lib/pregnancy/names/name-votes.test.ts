/*
 * Checks how votes are toggled, matched and counted, and what becomes of them when a diary joins a
 * family. The tables call the functions directly; the last test goes through a database and reads
 * back what was stored.
 */
import { createBaby, getBaby } from '@/data/records/babies';
import { adoptLocalBabies, claimDiary } from '@/sync/engine/family-data';
import { openPregnancy } from '@tests/open-pregnancy';

import { matches, otherVoters, toggleVote } from './name-votes';

// Capitals and outer spaces don't count, so "ona" takes back both "Ona" and "ONA". Accents do:
// "Lia" is added beside "Lía".
test.each([
  [undefined, ' Ona ', ['Ona']],
  [['Ona', 'Lía', 'ONA'], 'ona', ['Lía']],
  [['Lía'], 'Lia', ['Lía', 'Lia']],
  [['Lía'], 'Lía', []],
])('%j and a press on %j give %j', (own, name, after) => {
  expect(toggleVote({ dad: ['Ona'], ...(own && { mom: own }) }, 'mom', name)).toEqual({
    dad: ['Ona'],
    mom: after,
  });
});

// A match needs every voter with a vote: the aunt's lone "Pau" rules out "Ona". Dad's empty list
// counts neither as a voter nor against a match.
test.each([
  [{ mom: ['Ona'], dad: [] }, [], 0],
  [{ mom: ['Lía', 'ONA', 'Pau'], dad: ['Pau', 'Lia', 'Ona'] }, ['ONA', 'Pau'], 1],
  [{ mom: ['Ona', 'Pau'], dad: ['Ona', 'Pau'], aunt: ['Pau'] }, ['Pau'], 2],
])('%j match in %j', (votes, matched, others) => {
  expect([matches(votes), otherVoters(votes, 'mom')]).toEqual([matched, others]);
});

test('a profile that joins a family brings its votes as the user’s, so that nobody matches with themselves', async () => {
  const { db, baby, stored } = await openPregnancy({
    nameVotes: { local: ['Ona', 'Pau'], mom: ['ona', 'Lía'] },
    heightCm: 160,
  });
  // A second baby, in another family, shows that the adoption leaves its votes alone.
  await createBaby(db, { ...baby, id: 'theirs' });
  await db.run("UPDATE babies SET family_id = 'other' WHERE id = 'theirs'");

  await claimDiary(db, 'mom');
  await adoptLocalBabies(db, 'family', 'mom');
  expect(await stored()).toEqual({
    ...baby,
    familyId: 'family',
    pregnancy: { ...baby.pregnancy, nameVotes: { mom: ['Ona', 'Pau', 'Lía'] } },
  });
  expect((await getBaby(db, 'theirs'))?.pregnancy).toEqual(baby.pregnancy);
});
