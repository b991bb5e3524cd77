/*
 * Checks the short texts of the child tab: the medical card, growth, monthly photos and check-ups.
 * The growth and photo tests write to a diary opened for the test and read it back through the
 * app's own functions, so the queries are tested along with the texts.
 */
import type { EntryContent } from '@/data/entry/entry';
import type { MedicalRecord } from '@/data/records/baby';
import { createEntry } from '@/data/records/entries';
import { readSeries } from '@/data/records/photo-series';
import { addPhoto } from '@/data/records/photos';
import { t } from '@/i18n/i18n';
import { unitConverters } from '@/settings/units';
import { openDiary } from '@tests/open-diary';

import { readChildDiary } from './child-diary';
import { growthParts, medicalStatus, monthlySubtitle, monthPhotos, nextHealthItem } from './child-summary';

/**
 * Opens a diary for the calling test and returns a `log` that writes an entry for its baby, ending
 * at the moment it starts.
 */
async function diary() {
  const { db, baby } = await openDiary();
  const log = (at: Date, content: EntryContent) =>
    createEntry(db, { ...content, babyId: baby.id, startedAt: at, endedAt: at });
  return { db, baby, log };
}

/**
 * Five filled fields. Notes and a field of blanks don't count, as the first case shows; one more
 * field makes the card almost complete, and all eight complete it.
 */
const FIVE = { allergies: 'a', medications: 'b', conditions: 'c', bloodType: 'd', pediatrician: 'e' };

test.each<[MedicalRecord, string]>([
  [{ notes: 'Shy', allergies: ' ' }, 'Not filled in'],
  [FIVE, 'Partly filled in'],
  [{ ...FIVE, pediatricianPhone: '1' }, 'Almost complete'],
  [{ ...FIVE, pediatricianPhone: '1', emergencyContact: 'f', emergencyPhone: '2' }, 'Complete'],
])('the card %j is: %s', (record, status) => {
  expect(t(medicalStatus(record))).toBe(status);
});

test('weight and length each come from the last time they were measured', async () => {
  const { db, baby, log } = await diary();
  await log(baby.birthDate, { kind: 'growth', data: { weightG: 3232, lengthMm: 490 } });
  // This later entry has a length but no weight, so the weight has to come from the one at birth.
  await log(new Date(2025, 0, 31, 10, 30), { kind: 'growth', data: { lengthMm: 537 } });
  const { growth } = await readChildDiary(db, baby.id);
  const units = unitConverters({ volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
  expect(growthParts(baby, growth, units)).toEqual(['3.232\u00a0kg · P50', '53.7\u00a0cm · P50']);
  // The percentile depends on the sex, so without one the bare measures are left.
  expect(growthParts({ ...baby, sex: null }, growth, units)).toEqual(['3.232\u00a0kg', '53.7\u00a0cm']);
});

test('the monthly tile asks for the photo that is due, and counts once it is there', async () => {
  const { db, baby, log } = await diary();
  // By this day three months are due, which is why the texts below count up to 3.
  const now = new Date(2025, 3, 5);
  const months = () => readSeries(db, baby.id, 'month');
  const subtitle = async () => monthlySubtitle(baby.birthDate, await months(), now, t);
  expect(await subtitle()).toBe('No photos yet');

  // Month 1 gets two photos, which still count as one month. Month 2 stays empty throughout.
  const entryId = await log(new Date(2025, 1, 1), { kind: 'firsts', data: { title: 'One', month: 1 } });
  for (const localName of ['first.jpg', 'second.jpg']) await addPhoto(db, { entryId, localName });
  expect(await subtitle()).toBe('Missing the 3-month photo');

  const due = await log(now, { kind: 'firsts', data: { title: 'Three', month: 3 } });
  const photo = await addPhoto(db, { entryId: due, localName: 'third.jpg' });
  // With neither a local name nor a remote path the photo doesn't count, although its entry for
  // month 3 exists.
  await db.run('UPDATE photos SET local_name = NULL WHERE id = ?', photo);
  expect(await subtitle()).toBe('Missing the 3-month photo');
  // A remote path is enough for it to count: months 1 and 3 are there, so 2 of 3.
  await db.run(`UPDATE photos SET remote_path = 'on its way' WHERE id = ?`, photo);
  expect(await subtitle()).toBe('2 of 3 months');
  // One place per month, the first for month 1, where the later photo wins. Month 3 counts above
  // but is null here, as it has no local name.
  expect(monthPhotos(baby.birthDate, await months(), now)).toEqual(['second.jpg', null, null]);
});

// For a birth on 1 January 2025, 20 July is 19 days past six months and still names that check-up.
// A month later the one at nine months is next, and at eight years none is left.
test.each([
  ['what was just missed', new Date(2025, 6, 20), 'checkup-6'],
  ['what comes later, once that is long past', new Date(2025, 7, 20), 'checkup-9'],
  ['nothing for a child beyond the calendar', new Date(2033, 0, 1), undefined],
])('the check-ups tile names %s', (_, now, key) => {
  expect(nextHealthItem(new Date(2025, 0, 1), [], now.getTime(), 'ES')?.key).toBe(key);
});
