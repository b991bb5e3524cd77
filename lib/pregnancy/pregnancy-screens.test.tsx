/*
 * Runs the pregnancy screens over a database and checks what is stored as well as what is shown.
 * The cases are those where time or other writers interfere: a pregnancy that ends while its
 * screen is open, a double press, a change that arrives while a form is being filled in. Most
 * tests open a pregnancy, draw a route and press by label. Where the clock is stopped, a plain
 * press can count as the second half of a double one, and pressLater is used for a press that must
 * count by itself.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby, listBabies } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { addPhoto } from '@/data/records/photos';
import { addDaysTo, toDay } from '@/data/time/calendar-day';
import { t } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import * as errorGuide from '@/ui/frame/use-error-guide';
import { address } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { tray } from '@tests/notification-tray';
import { openPregnancy } from '@tests/open-pregnancy';
import { layOutSteps, openScreen, press, pressLater, SAME_SPOT } from '@tests/open-screen';

import AchievementsScreen from '../../routes/achievements';
import CelebrateScreen from '../../routes/celebrate';
import BellyEntryScreen from '../../routes/entry/pregnancy';
import HelloBabyScreen from '../../routes/hello-baby';
import BornScreen from '../../routes/pregnancy/born';
import PregnancyCheckupsScreen from '../../routes/pregnancy/checkups';
import ClosePregnancyScreen from '../../routes/pregnancy/close';
import ContractionsScreen from '../../routes/pregnancy/contractions';
import DeletePregnancyScreen from '../../routes/pregnancy/delete';
import PregnancyMemoriesScreen from '../../routes/pregnancy/memories';
import PregnancyPartnerScreen from '../../routes/pregnancy/partner';
import PregnancySetupScreen from '../../routes/pregnancy/setup';
import PregnancyWeekScreen from '../../routes/pregnancy/week';
import { saveBirth } from './birth/save-birth';
import { closePregnancy, deletePregnancy } from './closing/end-pregnancy';
import { changePregnancy } from './record/change-pregnancy';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ session: null }) }));
jest.mock('@/platform/files/photo-files', () => ({ photoUri: (name: string) => name }));
// The factory loads the tray itself, because mocks are lifted above the imports. It is the same
// object as the imported one, so a test can set what it answers.
jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

/**
 * Zero stands for not measured: a field left blank at the birth is handed on as 0 too.
 */
const ONA = { name: 'Ona', sex: 'girl', weightKg: 0, lengthCm: 0 } as const;

/** As a sync would bring it. */
const elsewhere = (db: Database, change: (tx: Database) => Promise<unknown>) =>
  act(async () => void (await dataStateOf(db).write(change)));

/** However slow the machine is, two presses in a row are then a double press. */
const stopTime = () => jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });

// Clears the recorded calls, so that the counts of router.back begin at zero, but leaves the
// mocks' implementations in place.
beforeEach(() => jest.clearAllMocks());
// Done here and not at the end of a test, so that a failing one doesn't leave its stopped clock to
// the next.
afterEach(() => jest.useRealTimers());

test.each([
  ['the birth', BornScreen],
  ['the closing', ClosePregnancyScreen],
  ['the deletion', DeletePregnancyScreen],
  ['the details', PregnancySetupScreen],
  ['the check-ups', PregnancyCheckupsScreen],
  ['the weeks', PregnancyWeekScreen],
  ['the partner’s guide', PregnancyPartnerScreen],
  ['the badges', AchievementsScreen],
  ['a countdown', CelebrateScreen],
  ['a belly’s week', BellyEntryScreen],
])('the screen of %s closes with its pregnancy, and doesn’t go on with the next', async (_name, Screen) => {
  const { db, baby, babyId } = await openPregnancy();
  // A second pregnancy is left after the closing, which a screen that simply takes the current one
  // would go on with.
  await createBaby(db, { ...baby, id: 'another' });
  const [week, day] = [{ type: 'belly', week: 20 } as const, new Date()];
  const log = { babyId, kind: 'pregnancy', data: week, startedAt: day, endedAt: day } as const;
  // Only the belly screen gets the id of an entry. For the others this is false, and spreading
  // false adds no parameter.
  const belly = Screen === BellyEntryScreen && { id: await createEntry(db, log) };
  await openScreen(db, Screen, { kind: 'pregnancy', value: 'countdown30', ...belly });
  await elsewhere(db, (tx) => closePregnancy(tx, babyId));
  expect(screen.queryByRole('button')).toBeNull();
  // Exactly once: a second step back would also leave the screen underneath.
  expect(router.back).toHaveBeenCalledTimes(1);
});

test('a child that is born is not deleted as a pregnancy', async () => {
  const { db, babyId } = await openPregnancy();
  await saveBirth(db, babyId, new Date(), [ONA]);
  await render(
    <InApp db={db}>
      <DeletePregnancyScreen />
    </InApp>,
  );
  await act(() => dataStateOf(db).start());
  expect(router.back).toHaveBeenCalled();
  await cleanup();

  // Null says that nothing was done. Both functions refuse a born child by themselves, so this
  // doesn't depend on the screen having closed in time.
  expect(await deletePregnancy(db, babyId, 'expected')).toBeNull();
  expect(await closePregnancy(db, babyId)).toBeNull();
  expect(await listBabies(db)).toHaveLength(1);
});

test.each([
  ['a deletion', DeletePregnancyScreen, {}, 'Delete all data', 'Yes, delete forever'],
  [
    'the way back from a birth',
    PregnancyMemoriesScreen,
    { bornAt: new Date().toISOString() },
    'Back to the pregnancy',
    'Yes, go back',
  ],
])('a double press only arms %s', async (_name, Screen, record, button, confirm) => {
  const { db, stored } = await openPregnancy(record);
  // Kept whole, so that the comparisons below notice any change to the record, and the last one
  // proves that Undo restores all of it.
  const before = await stored();
  stopTime();
  await openScreen(db, Screen);
  await press(button);
  // The first press turned the button into its confirmation, and this one follows with no time in
  // between, so it must not confirm.
  await press(confirm);
  expect(await stored()).toEqual(before);

  await pressLater(confirm);
  expect(await stored()).not.toEqual(before);
  // The screen stays open after the change, with Undo still to be pressed on it.
  expect(router.back).not.toHaveBeenCalled();
  await press('Undo');
  expect(await stored()).toEqual(before);
});

test('a double press starts a contraction and doesn’t end it', async () => {
  const { db, babyId } = await openPregnancy();
  stopTime();
  await openScreen(db, ContractionsScreen);
  await screen.findByText('Tap when it starts');
  await press('Starts', SAME_SPOT);
  await screen.findByText('Contraction in progress');
  // The button to end appears where the button to start was, so the second half of a double press
  // lands on it. It has to be ignored there.
  await press('It’s over', SAME_SPOT);
  expect(await listEntriesOfKinds(db, babyId, ['pregnancy'])).toMatchObject([{ endedAt: null }]);
});

test('a check-up is marked with today, and the Undo of unmarking gives its old day back', async () => {
  const { db, stored } = await openPregnancy({ done: { scan2: '2025-04-01' } });
  const row = (name: RegExp) => act(async () => fireEvent.press(screen.getByRole('checkbox', { name })));
  await openScreen(db, PregnancyCheckupsScreen);
  // This check-up is not done yet and gets today's date; the next row is already done, and
  // pressing it takes its date away.
  await row(/strep/);
  await row(/Anomaly/);
  const gbs = toDay(new Date());
  expect((await stored())?.pregnancy?.done).toEqual({ gbs });
  await press('Undo');
  // Undo returns the old date of scan2, not today's, and leaves the mark made just before it
  // alone.
  expect((await stored())?.pregnancy?.done).toEqual({ gbs, scan2: '2025-04-01' });
  await row(/Week 12/);
  expect(screen.getAllByText(/^Marked as done on/)).toHaveLength(1);
});

test('whoever expects check-up reminders learns beside the check-ups that notifications are off', async () => {
  const warning = /^Notifications are off/;
  tray.isAllowed.mockResolvedValue(false);
  const { db, babyId } = await openPregnancy();
  await openScreen(db, PregnancyCheckupsScreen);
  expect(await screen.findByRole('button', { name: warning })).toBeOnTheScreen();

  // Notifications are still off, but after the birth there are no check-ups to be reminded of, so
  // the warning goes.
  await elsewhere(db, (tx) => saveBirth(tx, babyId, new Date(), [ONA]));
  expect(screen.queryByRole('button', { name: warning })).toBeNull();
});

test('the wizard stores nothing without consent, and leads back to a date that can’t be', async () => {
  const { db } = await openPregnancy();
  stopTime();
  await openScreen(db, PregnancySetupScreen, { new: '1' });
  await layOutSteps();
  await press('Next');
  // A cycle of 20 days is refused, though not at once: the wizard lets the user go on and only the
  // last button leads back.
  await fireEvent.changeText(screen.getByLabelText('Cycle length'), '20');
  for (const name of ['Next', 'Next', 'Accept to start']) await press(name);
  // Back at the second step, where the cycle length is corrected below.
  expect(screen.getByRole('progressbar', { value: { now: 2 } })).toBeOnTheScreen();

  await fireEvent.changeText(screen.getByLabelText('Cycle length'), '30');
  await pressLater('Next');
  for (const name of ['Next', 'Accept to start']) await press(name);
  expect(screen.getByText(/^To continue, agree/)).toBeOnTheScreen();
  // Still only the pregnancy that the test opened with: the missing consent kept the new one from
  // being stored.
  expect(await listBabies(db)).toHaveLength(1);

  await fireEvent.press(screen.getByRole('checkbox'));
  await pressLater('Start');
  const [, made] = await listBabies(db);
  expect(made?.pregnancy).toMatchObject({ cycleDays: 30, consentAt: expect.any(String) });
  await press('Undo');
  expect(await listBabies(db)).toHaveLength(1);
});

test('the details are saved beside a tick that came meanwhile, and keep a due date of unknown origin', async () => {
  // Only the due date is given, with nothing that says how it was reckoned.
  const dueDate = toDay(addDaysTo(new Date(), 70));
  const { db, babyId, stored } = await openPregnancy({ dueDate });
  await openScreen(db, PregnancySetupScreen);
  await fireEvent.press(screen.getByRole('tab', { name: 'Twins' }));
  // Written after the form was drawn, so the form doesn't have it among its values. Saving must
  // add the twins without putting back the older lists.
  await changePregnancy(db, babyId, () => ({ lists: { bag: ['hat'] } }));
  await press('Save');
  // The whole record is compared, so saving may not add a way of dating that the user never gave.
  expect((await stored())?.pregnancy).toEqual({
    dueDate,
    babies: 2,
    lists: { bag: ['hat'] },
  });
});

test('a name for the baby leaves the day that the other parent has put right meanwhile', async () => {
  const ago = (days: number) => toDay(addDaysTo(new Date(), -days));
  const { db, babyId, stored } = await openPregnancy({ datedBy: 'lmp', lmp: ago(200), cycleDays: 28 });
  await openScreen(db, PregnancySetupScreen);
  // Ten weeks at a scan 140 days ago make 210 days today, where the old date gave 200. The
  // undefined lmp takes that date away, so a form that saved all its fields would bring it back.
  const scan = { datedBy: 'ultrasound', scanDate: ago(140), scanWeeks: 10, lmp: undefined } as const;
  await elsewhere(db, (tx) => changePregnancy(tx, babyId, () => scan, { profile: { sex: 'girl' } }));
  const corrected = await stored();
  await fireEvent.changeText(screen.getByLabelText(t('pregnancy.form.name')), 'Ona');
  await press('Save');
  // Only the name was touched, so the scan and the sex that came from elsewhere both stay.
  expect(await stored()).toEqual({ ...corrected, name: 'Ona' });
});

test('the birth takes neither grams nor metres, and offers a liked name to one twin only', async () => {
  // Ona and ona count as the same name in spite of the capital, so each twin is offered it once.
  const { db } = await openPregnancy({ babies: 2, nameVotes: { a: ['Pau', 'Ona'], b: ['ona'] } });
  stopTime();
  await openScreen(db, BornScreen);
  await fireEvent.press(screen.getAllByRole('button', { name: 'Ona' })[0]!);
  // There was one button for each twin. Now that the first has taken the name, only one is left.
  expect(screen.getAllByRole('button', { name: 'Ona' })).toHaveLength(1);
  await fireEvent.press(screen.getAllByRole('button', { name: 'Pau' })[1]!);
  // Grams in a field for kilograms: 3300 is far above the limit of 10, so the birth is refused.
  await fireEvent.changeText(screen.getAllByLabelText('Birth weight')[0]!, '3300');
  await press('Save the birth');
  expect(screen.getByText(/^At most 10 kg/)).toBeOnTheScreen();
  expect(await listBabies(db)).toHaveLength(1);

  await fireEvent.changeText(screen.getAllByLabelText('Birth weight')[0]!, '3.3');
  // Metres in a field for centimetres. The value is questioned as unusual, and nothing is saved
  // yet.
  await fireEvent.changeText(screen.getAllByLabelText('Birth length')[1]!, '0.5');
  await pressLater('Save the birth');
  expect(screen.getByText(/^Unusual value/)).toBeOnTheScreen();
  expect(await listBabies(db)).toHaveLength(1);

  await fireEvent.changeText(screen.getAllByLabelText('Birth length')[1]!, '50');
  await pressLater('Save the birth');
  expect(screen.getByText('They’re here: Ona, Pau!')).toBeOnTheScreen();
  expect(router.back).not.toHaveBeenCalled();
  // The measurements are those of the first child: 3.3 kg become 3300 g, and the length is 0
  // because hers was left blank. The 50 cm belong to Pau, who is passed on by name only.
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/hello-baby',
    params: { weightG: 3300, lengthMm: 0, others: 'Pau' },
  });
});

test('one name is enough for twins: one who is left without has no profile, and nothing speaks of it', async () => {
  const { db, babyId } = await openPregnancy({ babies: 2 });
  stopTime();
  await openScreen(db, BornScreen);
  await press('Save the birth');
  // Without any name the birth isn't saved, and the profile keeps the name it had.
  expect(await listBabies(db)).toMatchObject([{ id: babyId, name: 'Baby' }]);

  await fireEvent.changeText(screen.getAllByLabelText(t('onboarding.name'))[1]!, 'Ona');
  await fireEvent.changeText(screen.getAllByLabelText('Birth weight')[1]!, '2.4');
  await pressLater('Save the birth');
  expect(screen.getByText('Welcome, Ona!')).toBeOnTheScreen();
  // The existing profile goes to the child with a name, even though she was entered second, and no
  // other is made.
  expect(await listBabies(db)).toMatchObject([{ id: babyId, name: 'Ona' }]);
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/hello-baby',
    params: { weightG: 2400, lengthMm: 0, others: '' },
  });
});

test('what was measured of a twin without a name is left out by the second press that could save, and by no double one', async () => {
  const { db } = await openPregnancy({ babies: 2 });
  const [unkept, save] = [/^Measurements are kept/, 'Save the birth'];
  // Takes the place of the real guide, so that the test can tell whether the screen tried to lead
  // the user to an error.
  const guide = { scroller: { current: null }, onScroll() {}, watchError: jest.fn(), leadToError: jest.fn() };
  const guides = jest.spyOn(errorGuide, 'useErrorGuide').mockReturnValue(guide);
  stopTime();
  await openScreen(db, BornScreen);
  await fireEvent.changeText(screen.getAllByLabelText('Birth length')[1]!, '46');
  await press(save);
  // With no name at all both fields ask for one. The notice about lost measurements stays away,
  // since this press couldn't have saved anyway.
  expect(screen.getAllByText('Enter a name to continue.')).toHaveLength(2);
  expect(screen.queryByText(unkept)).toBeNull();

  await fireEvent.changeText(screen.getAllByLabelText(t('onboarding.name'))[0]!, 'Ona');
  // Ona could be saved now, but 46 cm belong to a twin without a name. This press only shows the
  // notice, and the double press after it must not pass for agreement.
  await pressLater(save);
  await press(save);
  expect(screen.getAllByText(unkept)).toHaveLength(1);
  expect(await listBabies(db)).toMatchObject([{ name: 'Baby' }]);
  // Whoever takes the first letter of the name back stays there.
  guide.leadToError.mockClear();
  for (const name of ['P', '']) {
    await fireEvent.changeText(screen.getAllByLabelText(t('onboarding.name'))[1]!, name);
  }
  expect(screen.getAllByText(unkept)).toHaveLength(1);
  expect(guide.leadToError).not.toHaveBeenCalled();
  // The notice has been seen, and this press counts by itself, so the birth is saved and the
  // nameless twin's length is dropped.
  await pressLater(save);
  expect(await listBabies(db)).toMatchObject([{ name: 'Ona' }]);
  // Clearing the mocks before each test would leave this replacement in place, so it is taken back
  // here.
  guides.mockRestore();
});

// Parameters arrive as text and may hold anything. A negative weight and an infinite length are
// left out, and so is the empty name between the bars in the last row. With three children
// announced, the weight isn't told either, although it is a usable number.
test.each([
  [{ weightG: '3300', lengthMm: '500', baby: 'ona' }, 'Hello, Ona!', ['weight', 'length', 'weeks']],
  [{ weightG: '-1', lengthMm: 'Infinity' }, 'Hello, Ona!', ['weeks']],
  [{ weightG: '3300', others: 'Pau||Pol' }, 'Hello, Ona, Pau and Pol!', ['weeks']],
])('the announcement of %j says “%s” and tells of %j', async (params, title, facts) => {
  const { db, babyId } = await openPregnancy();
  await saveBirth(db, babyId, new Date(), [ONA]);
  address.params = params;
  await render(
    <InApp db={db}>
      <HelloBabyScreen />
    </InApp>,
  );
  await screen.findByRole('heading', { name: title });
  expect(['weight', 'length', 'weeks'].filter((fact) => screen.queryByText(fact))).toEqual(facts);
});

test('after the birth the tools tell what was logged, without those that only serve the wait', async () => {
  // The one risk and the one packed thing return below as the 1 of extra care and the 1 of 25 in
  // the hospital bag.
  const { db, babyId } = await openPregnancy({ babies: 2, risks: ['multiple'], lists: { bag: ['hat'] } });
  const log = (daysAgo: number, data: { type: 'weight'; kg: number } | { type: 'belly'; week: number }) => {
    const time = addDaysTo(new Date(), -daysAgo);
    return createEntry(db, { babyId, kind: 'pregnancy', startedAt: time, endedAt: time, data });
  };
  // Two weights on different days: the later one, 64.5, is what the tool has to show.
  await log(9, { type: 'weight', kg: 62 });
  await log(2, { type: 'weight', kg: 64.5 });
  await addPhoto(db, { entryId: await log(20, { type: 'belly', week: 19 }), localName: 'a.jpg' });
  await addPhoto(db, { entryId: await log(12, { type: 'belly', week: 20 }), localName: 'b.jpg' });
  // A later entry for week 20, without a photo. It stands for that week in place of the one
  // before, so only week 19 counts as having a photo.
  await log(11, { type: 'belly', week: 20 });
  await saveBirth(db, babyId, new Date(), [ONA]);

  await openScreen(db, PregnancyMemoriesScreen);
  await screen.findByText('64.5 kg');
  await screen.findByText('1 week with a photo');
  expect(screen.getByRole('button', { name: 'Extra care', value: { text: '1' } })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Hospital bag', value: { text: '1/25' } })).toBeOnTheScreen();
  // Knowing when to call only serves the wait, so its tool is gone after the birth.
  expect(screen.queryByRole('button', { name: 'When to call' })).toBeNull();
});
