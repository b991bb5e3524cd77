/*
 * Gathers reminders from a diary filled afresh for each call, and compares their titles, links and
 * ids with what is expected. gather writes the same doctor's visit, feed and week of sleep each
 * time, so a case differs only in the settings, profile or appointment it passes. The clock is the
 * fixed now in the context, not the real one, so all entries are dated back from it.
 */
import type { EntryContent } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { createEntry } from '@/data/records/entries';
import { DAY, HOUR } from '@/data/time/dates';
import { t } from '@/i18n/i18n';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { openDiary } from '@tests/open-diary';

import { gatherReminders } from './gather-reminders';
import type { ReminderContext } from './reminder-context';

/** Vera is five months old. */
const now = new Date(2025, 5, 10, 8).getTime();

const SETTINGS: ReminderContext['settings'] = {
  systemReminders: true,
  discreetReminders: false,
  feedReminderHours: 2.5,
  remindersOff: [],
  vaccineCountry: 'ES',
};

/**
 * Both partial arguments are laid over the defaults. The appointment is at 10:00 unless a case
 * moves it; as that day has begun, it gets only the reminder an hour before, none for its eve.
 */
async function gather(
  settings: Partial<ReminderContext['settings']>,
  profile: Partial<Baby> = {},
  visitAt = new Date(now + 2 * HOUR),
) {
  const { db, baby, babyId } = await openDiary();
  const log = (content: EntryContent, ago: number, lasting = 0) =>
    createEntry(db, {
      ...content,
      babyId,
      startedAt: new Date(now - ago),
      endedAt: new Date(now - ago + lasting),
    });
  const nextVisit = visitAt.toISOString();
  await log(
    {
      kind: 'health',
      data: { type: 'doctor', medicines: ['paracetamol'], customMedicines: ['Drops'], nextVisit },
    },
    HOUR,
  );
  await log({ kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } }, HOUR);
  // Nights from eight to seven, and naps at ten and at three.
  for (let day = 0; day < 7; day++) {
    await log({ kind: 'sleep', data: {} }, day * DAY + 12 * HOUR, 11 * HOUR);
    // Counted back from 08:00, 17 hours give 15:00 and 22 give 10:00 on the day before.
    for (const hours of [17, 22]) await log({ kind: 'sleep', data: {} }, day * DAY + hours * HOUR, HOUR);
  }
  const medical = { medications: 'Drops', medicationPlans: '{"Drops":{"everyHours":8}}' };
  const context = {
    now,
    settings: { ...SETTINGS, ...settings },
    nightHours: DEFAULT_NIGHT_HOURS,
    t,
    language: 'en',
  };
  return gatherReminders(db, { ...baby, medical, ...profile }, context);
}

test('each kind says what it is about, unless it should be discreet', async () => {
  const reminders = await gather({});
  // Drops the scheme and puts "vera" for the baby's id, the first run of 36 hex digits and dashes.
  const leadsTo = (url: string) => url.split('://')[1]?.replace(/[\da-f-]{36}/, 'vera');
  expect(reminders.map(({ title, url }) => `${title.replace(/\s/g, ' ')} > ${leadsTo(url)}`)).toEqual([
    'Vera: Paracetamol (acetaminophen) can be given now > for/vera?to=',
    'Vera: Drops can be given now > for/vera?to=',
    'Tomorrow: Vera’s 6 months check-up > for/vera?to=checkups',
    'At 10:00 AM: Vera’s appointment > for/vera?to=',
    'Vera: 2.5 h since the last feed > for/vera?to=',
    'Vera may get sleepy soon > for/vera?to=entry/sleep',
  ]);
  // Every gather opens a diary again, so ids and links need only be strings. Times and order must
  // stay as they were.
  const some = expect.any(String);
  const text = { title: 'You have a reminder', body: 'Open the app to see it' };
  const discreet = { id: some, url: some, ...text };
  expect(await gather({ discreetReminders: true })).toEqual(
    reminders.map((reminder) => ({ ...reminder, ...discreet })),
  );
});

// In the first row the feed outlives the main switch; in the second it takes zero hours to silence
// it. The third has a baby of 40 days: paracetamol goes, the family's own Drops stay.
test.each<[string, Parameters<typeof gather>, string[]]>([
  ['all off but the feed', [{ systemReminders: false }], ['feed-next']],
  ['some kinds off', [{ remindersOff: ['dose', 'visit', 'nap'], feedReminderHours: 0 }], ['checkup-6']],
  [
    'no fever medicine for the youngest',
    [{ remindersOff: ['checkup', 'vaccines', 'visit', 'nap'] }, { birthDate: new Date(2025, 4, 1) }],
    ['dose-Drops', 'feed-next'],
  ],
])('%s', async (_, inputs, expected) => {
  expect((await gather(...inputs)).map(({ id }) => id.split('@')[0])).toEqual(expected);
});

// The number is the days from 20 June, when the baby turns four months, to the appointment. One
// near enough takes the place of the check-up's reminder but never of the vaccines', and only
// while appointments are reminded of.
test.each<[string, number, string[], ReminderContext['settings']['remindersOff']?]>([
  ['too late for them', 31, ['checkup-4', 'vaccines-4']],
  ['nine days after their date', 9, ['vaccines-4']],
  ['that nothing reminds of', 9, ['checkup-4', 'vaccines-4'], ['visit']],
  ['five days before it', -5, ['vaccines-4']],
  ['too early for them', -8, ['checkup-4', 'vaccines-4']],
])('of four months’ visits with an appointment %s', async (_, days, expected, remindersOff = []) => {
  const birthDate = new Date(2025, 1, 20, 12);
  const reminders = await gather({ remindersOff }, { birthDate }, new Date(2025, 5, 20 + days, 10));
  // Without the lookahead for "@", a number that merely begins with 4 would pass too.
  expect(reminders.flatMap(({ id }) => /^\w+-4(?=@)/.exec(id) ?? [])).toEqual(expected);
});

test('a pregnancy gets those of its check-ups and appointments, and none of a baby’s', async () => {
  // Due in 83 days, so 197 of 280 have passed: 28 weeks and a day.
  const reminders = await gather({}, { pregnancy: { dueDate: '2025-09-01' } });
  expect(reminders.find(({ id, at }) => id.startsWith('pregnancy') && at > now)).toMatchObject({
    id: expect.stringMatching(/^pregnancy-bloods3@/),
    title: expect.stringMatching(/^Now due: Third/),
    url: expect.stringMatching(/to=pregnancy\/checkups$/),
  });
  // The logged doses and feed are still in the diary, yet only the appointment is left.
  const others = await gather({ remindersOff: ['pregnancy'] }, { pregnancy: { dueDate: '2025-09-01' } });
  expect(others.map(({ title }) => title.replace(/\s/g, ' '))).toEqual(['At 10:00 AM: Vera’s appointment']);
});
