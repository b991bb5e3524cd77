/*
 * Runs the background task against a test diary, with fakes for the tray, the app icon and the
 * exchange with the family. A test sets up a diary, makes it the one the task finds open, and then
 * runs the task once for each moment it wants to look at. News from another phone is played by an
 * exchange that writes into the same diary and answers true, which makes the task go through
 * profiles, reminders and timers a second time. Scope, permission and preferences outlive a test,
 * so tests that change them put them back.
 */
import { AppState } from 'react-native';

import { registerAppDatabase } from '@/data/diary/app-database';
import { dataStateOf } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import type { DoctorData } from '@/data/entry/entry';
import { createBaby, deleteBaby } from '@/data/records/babies';
import { createEntry, lastEntryOfKind } from '@/data/records/entries';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { noteLine } from '@/sync/background-runs';
import { syncPass } from '@/sync/sync-pass';
import { EMPTY_DRAFT, setCombinedDraft } from '@/tracking/feed/combined-draft';
import { launcher } from '@tests/launcher';
import { tray } from '@tests/notification-tray';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';

import { timerSyncTask } from './timer-sync';

jest.mock('@/platform/database/open-database', () => ({ openDatabase: jest.fn() }));
jest.mock('@/platform/app/launcher-icon', () => ({
  launcherIcon: jest.requireActual('@tests/launcher').launcher,
}));
jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));
// By default the exchange brings nothing, and the task ends after its first half.
jest.mock('@/sync/sync-pass', () => ({ syncPass: jest.fn(async () => false) }));

const HOUR = 3_600_000;

/** A sleep since two hours, and "woke up" pressed an hour ago. */
async function pressWokeUp() {
  const { db, babyId } = await openDiary();
  const woke = Date.now() - HOUR;
  await createEntry(db, {
    babyId,
    kind: 'sleep',
    startedAt: new Date(woke - HOUR),
    endedAt: null,
    data: {},
  });
  // The task takes a registered diary before it would open one itself, so it works on the entries
  // made here.
  registerAppDatabase(db, () => undefined);
  tray.shown.clear();
  tray.press('woke', woke);
  return {
    revision: dataStateOf(db).revisions.get,
    woke: new Date(woke),
    // A function, since the tests ask for the end again after each run of the task.
    endOfSleep: async () => (await lastEntryOfKind(db, babyId, 'sleep'))?.endedAt,
  };
}

beforeEach(() => {
  // The task returns at once while the app is active, and one test below leaves that state behind
  // for a while.
  AppState.currentState = 'background';
});

test('in the background a press reaches the diary and the notifications, also without a network', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  const { woke, endOfSleep, revision } = await pressWokeUp();
  // The exchange comes last in the task, so its failure must not cost the press that was applied
  // before it.
  jest.mocked(syncPass).mockRejectedValueOnce(new Error('offline'));
  await timerSyncTask();
  expect(await endOfSleep()).toEqual(woke);
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is awake: Since/)]);
  expect(tray.setBackupSync).toHaveBeenLastCalledWith(null);
  expect(logged).toHaveBeenCalledWith('[TimerSync] error', new Error('offline'));
  // The refresh stands in a finally block, so open screens hear of the press although the run
  // ended with an error.
  expect(revision()).toBe(1);
  logged.mockRestore();
});

test('a side that is timed for a combined feed keeps its notification with the app closed', async () => {
  const { db, babyId } = await openDiary();
  registerAppDatabase(db, () => undefined);
  tray.shown.clear();
  // This timer lives in the draft and has no entry in the diary, so the task has to look there
  // once it finds no running feed.
  setCombinedDraft(babyId, { ...EMPTY_DRAFT, timer: { side: 'left', since: Date.now() - HOUR } });
  await timerSyncTask();
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is breastfeeding: Left/)]);
});

test('a press waits while the diary can only be read, and while the app is in front', async () => {
  const { woke, endOfSleep } = await pressWokeUp();
  await writePreference('data.scope', { familyId: null, readOnly: true });
  await timerSyncTask();
  expect(await endOfSleep()).toBeNull();
  // With a read-only diary the press is not even taken from the bridge, and the notification loses
  // its buttons.
  expect([...tray.shown.values()]).toMatchObject([{ title: 'Vera is sleeping', actions: [] }]);

  await writePreference('data.scope', { familyId: null, readOnly: false });
  AppState.currentState = 'active';
  await timerSyncTask();
  expect(await endOfSleep()).toBeNull();

  AppState.currentState = 'background';
  await timerSyncTask();
  // The press has waited through two runs and still counts with the time at which it was made, an
  // hour before the test began.
  expect(await endOfSleep()).toEqual(woke);
});

test('a dose that another phone has logged moves the reminder of the next with the app closed', async () => {
  const { db, babyId } = await openDiary();
  registerAppDatabase(db, () => undefined);
  await writePreference('reminders.discreet', true);
  async function arrives(at: Date) {
    const data: DoctorData = { type: 'doctor', medicines: ['ibuprofen'], customMedicines: [] };
    const dose = { babyId, kind: 'health', startedAt: at, endedAt: at, data } as const;
    // The created entry becomes true, which tells the task that something new has arrived and that
    // reminders have to be planned again.
    jest.mocked(syncPass).mockImplementationOnce(async () => Boolean(await createEntry(db, dose)));
    await timerSyncTask();
  }
  const now = Date.now();
  await arrives(new Date(now - 5 * HOUR));
  await arrives(new Date(now));
  // The first dose, five hours ago, would put the reminder one hour from now. The second one moves
  // it to six hours from now. The title names no medicine because discreet reminders are switched
  // on.
  expect(tray.next('dose-ibuprofen')).toMatchObject({
    at: now + 6 * HOUR,
    title: 'You have a reminder',
  });
});

test('a family’s phone looks for news a few times a day while it holds reminders, and more often while a timer runs or changes wait for a line', async () => {
  const { db, babyId } = await openPregnancy();
  registerAppDatabase(db, () => undefined);
  // Runs the task in the given scope and gives the arguments of the last request for background
  // runs.
  const every = async (familyId: string | null) => {
    await writePreference('data.scope', { familyId, readOnly: false });
    await timerSyncTask();
    return tray.setBackupSync.mock.lastCall;
  };
  expect(await every(null)).toEqual([null]);
  expect(await every('family')).toEqual([360]);
  await noteLine(true);
  // The change is asked for as soon as the waiting changes are noted, without another run of the
  // task.
  expect(tray.setBackupSync).toHaveBeenLastCalledWith(15);
  expect(await every('family')).toEqual([15]);
  await noteLine(false);
  expect(tray.setBackupSync).toHaveBeenLastCalledWith(360);
  await createEntry(db, { babyId, kind: 'sleep', startedAt: new Date(), endedAt: null, data: {} });
  // Nothing waits for a line any more, so it is the running sleep that shortens the interval here.
  expect(await every('family')).toEqual([15]);
  await deleteBaby(db, babyId);
  // The family is still there, but with the last profile gone there is nothing left to look for.
  expect(await every('family')).toEqual([null]);
  await writePreference('data.scope', null);
});

test('in a fever a family’s phone looks for the other parent’s doses as often as for a timer', async () => {
  // The fake clock also moves on by itself, so awaited timers still fire, while the test can jump
  // ahead by hours.
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 5, 10, 9) });
  const { db, babyId } = await openDiary();
  registerAppDatabase(db, () => undefined);
  await writePreference('data.scope', { familyId: 'family', readOnly: false });
  // Moves the clock, lets the tray deliver what has come due, and runs the task, with a dose from
  // the other parent if one is given. Gives the interval asked for and the number of notifications
  // shown.
  async function look(inHours: number, ...given: string[]) {
    jest.setSystemTime(Date.now() + inHours * HOUR);
    tray.deliver();
    const at = new Date();
    const data: DoctorData = { type: 'doctor', medicines: given, customMedicines: [] };
    const dose = { babyId, kind: 'health', startedAt: at, endedAt: at, data } as const;
    if (given.length > 0)
      jest.mocked(syncPass).mockImplementationOnce(async () => Boolean(await createEntry(db, dose)));
    await timerSyncTask();
    return [tray.setBackupSync.mock.lastCall?.[0], tray.shown.size];
  }
  expect(await look(0)).toEqual([360, 0]);
  expect(await look(0, 'ibuprofen')).toEqual([15, 0]);
  expect(await look(5)).toEqual([15, 0]);
  // The phone has said it, and hears of the dose that follows just as soon.
  expect(await look(1.5)).toEqual([15, 1]);
  // Seven hours after the first dose the next one arrives, and the reminder that was on show is
  // taken away.
  expect(await look(0.5, 'ibuprofen')).toEqual([15, 0]);
  // 25 hours after the last dose the interval is the long one again.
  expect(await look(25)).toEqual([360, 0]);
  await writePreference('data.scope', null);
  jest.useRealTimers();
});

test('the phone of a family that expects a baby looks for news without the right to notify, and with no reminder', async () => {
  const { db, babyId } = await openPregnancy();
  registerAppDatabase(db, () => undefined);
  await writePreference('data.scope', { familyId: 'family', readOnly: false });
  tray.isAllowed.mockResolvedValue(false);
  const every = async () => {
    await timerSyncTask();
    return tray.setBackupSync.mock.lastCall;
  };
  expect(await every()).toEqual([360]);
  await writePreference('reminders.system', false);
  // Neither the missing permission nor the reminders being off changes the interval: the pregnancy
  // and the family are enough.
  expect(await every()).toEqual([360]);
  await closePregnancy(db, babyId);
  expect(await every()).toEqual([null]);
  tray.isAllowed.mockResolvedValue(true);
  await writePreference('reminders.system', true);
  await writePreference('data.scope', null);
});

test('a contraction that was started with the app closed can be stopped from its notification', async () => {
  const { db } = await openPregnancy();
  registerAppDatabase(db, () => undefined);
  // The key of the first button, or undefined when no contraction notification is shown.
  const button = () => tray.shown.get('running-contraction')?.actions[0]?.key;
  tray.press('contractionStart', Date.now() - 40_000);
  await timerSyncTask();
  // Applying the start has to draw the notification again with the opposite button, or the
  // contraction could not be stopped from there.
  expect(button()).toBe('contractionStop');
  tray.press('contractionStop', Date.now());
  await timerSyncTask();
  expect(button()).toBe('contractionStart');
});

test.each([
  ['closed', closePregnancy],
  ['deleted', deleteBaby],
])('a pregnancy that another phone has %s falls silent with the app closed', async (_how, end) => {
  const { db, babyId } = await openPregnancy();
  registerAppDatabase(db, () => undefined);
  // This run plans the reminders of the pregnancy. The run after the press adds the contraction,
  // so that there is something to silence in both places.
  await timerSyncTask();
  await launcher.setAppIcon('countdown');
  tray.shown.clear();
  tray.press('contractionStart', Date.now() - 40_000);
  await timerSyncTask();
  // One that an earlier version of the app has left there.
  tray.shown.set('pregnancy-scan3', { ...tray.shown.get('running-contraction')!, id: 'pregnancy-scan3' });
  await timerSyncTask();
  // Makes sure that all three kinds are really there, since the empty lists expected below would
  // otherwise prove nothing.
  expect([...tray.scheduled.keys(), ...tray.shown.keys()]).toEqual(
    expect.arrayContaining([`pregnancy-gbs@${babyId}`, 'running-contraction', 'pregnancy-scan3']),
  );
  expect(await launcher.getAppIcon()).toBe('countdown');

  // The end arrives with the exchange, so the first half of this run still sees the pregnancy and
  // the second half has to clear up after it.
  jest.mocked(syncPass).mockImplementationOnce(async () => Boolean(await end(db, babyId)));
  await timerSyncTask();
  expect([...tray.scheduled.keys(), ...tray.shown.keys()]).toEqual([]);
  expect(await launcher.getAppIcon()).toMatch(/^(day|default)$/);
});

test('when one of two pregnancies ends, the other keeps its reminders and its contraction', async () => {
  const { db, baby } = await openPregnancy();
  // The same pregnancy under a second id, so both would have the same reminders.
  await createBaby(db, { ...baby, id: 'twice' });
  registerAppDatabase(db, () => undefined);
  tray.press('contractionStart', Date.now() - 40_000);
  await timerSyncTask();

  jest.mocked(syncPass).mockImplementationOnce(async () => Boolean(await deleteBaby(db, 'twice')));
  await timerSyncTask();
  expect(tray.next('pregnancy-gbs')).toBeDefined();
  // The contraction notification is not kept per baby, so the task has to show it again for the
  // one that remains after silencing the other.
  expect(tray.shown.has('running-contraction')).toBe(true);
});
