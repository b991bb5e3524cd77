/*
 * Moves a fake clock past the end of a pregnancy, or the loss of a child, and checks what the app
 * still says about it. The first table gathers everything that is shown on the day after. The
 * later tests watch a tray of notifications, shown and scheduled, on a phone with the app open or
 * closed. There the order matters: set the clock, fill the diary, empty the tray, open the phone,
 * and after each step in time call `tray.deliver` and let the phone live on before reading the
 * tray.
 */
import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { suitsProfile } from '@/celebrations/screen/use-occasion';
import { checkToday } from '@/celebrations/today/check-today';
import { lookAtSeen } from '@/celebrations/today/seen';
import { registerAppDatabase } from '@/data/diary/app-database';
import { dataStateOf, shownProfile, visibleProfiles } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import type { DoctorData } from '@/data/entry/entry';
import { forgottenPregnancies } from '@/data/pregnancy/forgotten-pregnancies';
import { lastLoss } from '@/data/pregnancy/last-loss';
import { createBaby, deleteBaby, deleteBabyAndData, listBabies } from '@/data/records/babies';
import { createEntry, deleteEntry, restoreEntry } from '@/data/records/entries';
import { addDays, DAY, HOUR } from '@/data/time/dates';
import { appointmentEntry } from '@/health/appointments/appointment-entry';
import type { DetectedAppointment } from '@/health/appointments/detect-appointment';
import { readWidgetState } from '@/health/widget/widget-state';
import { t } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { backToPregnancy, saveBirth } from '@/pregnancy/birth/save-birth';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { gatherReminders } from '@/reminders/gather-reminders';
import type { ReminderContext } from '@/reminders/reminder-context';
import { syncPass } from '@/sync/sync-pass';
import { timerSyncTask } from '@/tracking/notifications/timer-sync';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { tray } from '@tests/notification-tray';
import { openPregnancy } from '@tests/open-pregnancy';
import { openWorkers } from '@tests/open-workers';

jest.mock('expo-router', () => ({ router: {} }));
jest.mock('@/platform/app/home-widget', () => ({ updateHomeWidget: jest.fn() }));
jest.mock('@/platform/app/launcher-icon', () => ({
  launcherIcon: jest.requireActual('@tests/launcher').launcher,
}));
jest.mock('@/platform/database/open-database', () => ({ openDatabase: jest.fn() }));
jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));
// By default a sync brings nothing. The closed phone below lends it one change for a single call,
// after which it gives false again.
jest.mock('@/sync/sync-pass', () => ({ syncPass: jest.fn(async () => false) }));

/** The older child is a year old on the day after. */
const END = new Date(2026, 4, 1, 12);
const BEAN = { name: 'Bean', sex: 'none', weightKg: 0, lengthCm: 0 } as const;
const SETTINGS: ReminderContext['settings'] = {
  systemReminders: true,
  discreetReminders: false,
  feedReminderHours: 0,
  remindersOff: [],
  vaccineCountry: 'ES',
};

const giveBirth = (db: Database, id: string) => saveBirth(db, id, END, [BEAN]);
const giveBirthByMistake = (db: Database, id: string) =>
  giveBirth(db, id).then(() => backToPregnancy(db, id));
/**
 * The birth is dated three days back, and the deletion then meets a profile that is a child's and
 * no longer a pregnancy's.
 */
const loseNewborn = (db: Database, id: string) =>
  saveBirth(db, id, addDays(END, -3), [BEAN]).then(() => deleteBaby(db, id));

// A day before the end, so that the diary is made while the pregnancy still goes on.
beforeEach(() => jest.useFakeTimers({ now: END.getTime() - DAY }));
afterEach(() => jest.useRealTimers());

/** What the app has to say, by itself or where something was left open. */
async function shownTo(db: Database, chosenId: string, now: Date) {
  const profiles = await listBabies(db);
  const { babies } = visibleProfiles(profiles, { familyId: null, readOnly: false });
  // `chosenId` stays that of the pregnancy even after its end. Passing on to the sister is the
  // work of `shownProfile`, and she is there in each row of the table, so there is a profile to
  // show.
  const baby = shownProfile(babies, chosenId, await forgottenPregnancies(profiles))!;
  const look = { now, lang: 'en', night: false, seen: lookAtSeen } as const;
  const { celebration, icon } = await checkToday(db, baby, look);
  const reminders = await gatherReminders(db, baby, {
    now: now.getTime(),
    settings: SETTINGS,
    nightHours: DEFAULT_NIGHT_HOURS,
    t,
    language: 'en',
  });
  // Each field asks another part of the app, so a failed comparison names the part that still
  // speaks of the pregnancy, or has fallen silent without reason.
  return {
    profile: baby.name,
    celebration: celebration?.key,
    icon,
    countdownCard: suitsProfile(baby, { kind: 'pregnancy', value: 'countdown30' }),
    checkups: reminders.some(({ id }) => id.startsWith('pregnancy-')),
    widget: (await readWidgetState(db, baby, t)).title,
    quietWelcome: (await lastLoss(db)) !== null,
  };
}

/**
 * Vera was born on 2 May 2025 and the day after is 2 May 2026, her first birthday. Still no
 * celebration is expected so soon after the loss.
 */
const AFTER_LOSS = {
  profile: 'Vera',
  celebration: undefined,
  icon: 'day',
  countdownCard: false,
  checkups: false,
  widget: 'Vera',
  quietWelcome: true,
};
/**
 * On 2 May there are 27 days left until the due date of 29 May, so the countdown of 30 days is on.
 * A birth that was taken back must leave all this as it was.
 */
const EXPECTED = {
  profile: 'Bean',
  celebration: 'preg-countdown30-2026-05-29',
  icon: 'countdown',
  countdownCard: true,
  checkups: true,
  widget: 'Zelto Baby',
  quietWelcome: false,
};

const AFTER_BIRTH = { ...AFTER_LOSS, profile: 'Bean', widget: 'Bean', quietWelcome: false };

test.each([
  ['closed', closePregnancy, AFTER_LOSS],
  ['deleted', deleteBabyAndData, AFTER_LOSS],
  ['born, and the child has died', loseNewborn, AFTER_LOSS],
  ['born', giveBirth, AFTER_BIRTH],
  ['born by mistake', giveBirthByMistake, EXPECTED],
])('the day after a pregnancy was %s', async (_how, end, expected) => {
  const { db, babyId } = await openPregnancy({ dueDate: '2026-05-29' });
  await createBaby(db, { name: 'Vera', sex: 'girl', birthDate: new Date(2025, 4, 2) });
  jest.setSystemTime(END);
  await end(db, babyId);
  const dayAfter = addDays(END, 1);
  jest.setSystemTime(dayAfter);
  expect(await shownTo(db, babyId, dayAfter)).toEqual(expected);
});

/**
 * When she is chosen, the home is hers and the pregnancy is the one beside it. Otherwise she is in
 * the diary, and the choice stays as it was.
 */
async function addVera(db: Database, isChosen: boolean) {
  const { id } = await createBaby(db, { name: 'Vera', sex: 'girl', birthDate: new Date(2025, 4, 2) });
  if (isChosen) await writePreference('activeBabyId', id);
  return id;
}

/**
 * Works on the database that it is handed, so that the same change can be written by the open app
 * or come in with a sync.
 */
type Change = (db: Database) => Promise<unknown>;

/** An appointment of the one who is expected, and the sister. */
type Booked = Record<'id' | 'babyId' | 'vera', string> & { choose: (id: string) => Change };

/** Each gives the way to let some time pass on that phone, in which the diary may change. */
const PHONES = {
  'with the app open': async (db: Database) => {
    AppState.currentState = 'active';
    await openWorkers(db);
    return async (change?: Change) => {
      // Written through the data state and not straight into the database, as a change made in the
      // open app.
      if (change) await act(() => dataStateOf(db).write(change));
      // Advancing the timers moves the clock too: each call leaves it six minutes later, with
      // whatever came due in between already run.
      await act(() => jest.advanceTimersByTimeAsync(6 * 60_000));
    };
  },
  'with the app closed': async (db: Database) => {
    AppState.currentState = 'background';
    // The background task takes no database as an argument, so one has to be registered before it
    // runs.
    registerAppDatabase(db, () => undefined);
    return async (change?: Change) => {
      // The closed app doesn't make the change itself: it arrives during the sync pass of the
      // task, which then has to put the notifications right in the same run.
      if (change) jest.mocked(syncPass).mockImplementationOnce(() => change(db).then(() => true));
      await timerSyncTask();
    };
  },
};

describe.each(Object.entries(PHONES))('%s', (_, openPhone) => {
  // After the name come whether the child is born, whether there is a sister and if the home is
  // hers, with null for no sister, and how the profile ends.
  test.each<[string, boolean, 'hidden' | 'chosen' | null, (db: Database, id: string) => Promise<unknown>]>([
    ['a pregnancy that was closed', false, 'hidden', closePregnancy],
    ['a pregnancy that was closed beside the home', false, 'chosen', closePregnancy],
    ['a pregnancy that was deleted', false, null, deleteBaby],
    ['a pregnancy that was deleted beside the home', false, 'chosen', deleteBaby],
    ['a child who has died', true, 'hidden', deleteBaby],
    ['an only child who has died', true, null, deleteBaby],
  ])('nothing on the phone speaks of %s', async (_what, isBorn, sister, end) => {
    jest.setSystemTime(addDays(END, -2));
    const { db, babyId } = await openPregnancy(isBorn ? { bornAt: addDays(END, -9).toISOString() } : {});
    if (sister) await addVera(db, sister === 'chosen');
    const later = isBorn ? END : addDays(END, 40);
    const log = { babyId, startedAt: new Date() };
    // The visit is one day after `later`. With the clock there, the reminder of the eve is on show
    // and that of the day itself is still scheduled, so the end of the profile has to clear both.
    const nextVisit = addDays(later, 1).toISOString();
    const data: DoctorData = { type: 'doctor', medicines: [], customMedicines: [], nextVisit };
    await createEntry(db, { ...log, kind: 'health', data, endedAt: new Date() });
    // A sleep without an end is still running, so the child has a timer besides the appointment.
    if (isBorn) await createEntry(db, { ...log, kind: 'sleep', data: {}, endedAt: null });
    tray.shown.clear();
    tray.scheduled.clear();
    const live = await openPhone(db);
    await live();
    // What is the child's, or the pregnancy's, which have no name.
    const told = (where: ReadonlyMap<string, { title: string }>) =>
      [...where.values()].map(({ title }) => title).filter((title) => !title.includes('Vera'));

    jest.setSystemTime(later);
    tray.deliver();
    await live();
    // Proves that there was something to take away; without these two lines the empty list at the
    // end would also pass on a phone that never reminds.
    expect(told(tray.shown)).toContainEqual(expect.stringMatching(/^Tomorrow at .*appointment$/));
    expect(told(tray.scheduled)).toContainEqual(expect.stringMatching(/^At .*appointment$/));

    await live((tx) => end(tx, babyId));
    expect([...told(tray.shown), ...told(tray.scheduled)]).toEqual([]);
  });

  test.each<[string, 'hidden' | 'chosen', (it: Booked) => Change[], string[]]>([
    ['a birth', 'hidden', ({ babyId }) => [(tx) => giveBirth(tx, babyId)], ['eve']],
    ['a birth beside the home', 'chosen', ({ babyId }) => [(tx) => giveBirth(tx, babyId)], ['eve']],
    [
      'two looks at another child',
      'chosen',
      ({ babyId, vera, choose }) => [choose(babyId), choose(vera)],
      ['eve'],
    ],
    ['Undo', 'chosen', ({ id }) => [(tx) => deleteEntry(tx, id), (tx) => restoreEntry(tx, id)], []],
  ])('an appointment outlasts %s, and is reminded of once', async (_what, sister, changes, onShow) => {
    jest.setSystemTime(addDays(END, -2));
    const { db, babyId } = await openPregnancy();
    const vera = await addVera(db, sister === 'chosen');
    const found = { at: addDays(END, 1), specialty: 'nurse' } as DetectedAppointment;
    const id = await createEntry(db, appointmentEntry(babyId, found, '', new Date()));
    tray.shown.clear();
    tray.scheduled.clear();
    const live = await openPhone(db);
    await live();
    jest.setSystemTime(END);
    tray.deliver();
    const choose = (chosen: string) => async () => dataStateOf(db).chooseBaby(chosen);
    // Each change gets its own stretch of time. Done in one go, a deletion and its Undo would
    // cancel out before the phone had noticed either.
    for (const change of changes({ babyId, vera, id, choose })) await live(change);
    // Takes the last word before the @ of a visit's key: `visit-a-eve@1` gives 'eve'. Other keys
    // give an empty list, which `flatMap` drops.
    const visits = (where: ReadonlyMap<string, unknown>) =>
      [...where.keys()].flatMap((key) => /^visit-.*-(\w+)@/.exec(key)?.[1] ?? []);
    // The reminder of the day has to be scheduled exactly once in each case. After Undo none is on
    // show: the deletion took away that of the eve, and the return of the entry doesn't announce
    // it again.
    expect([visits(tray.shown), visits(tray.scheduled)]).toEqual([onShow, ['soon']]);
  });
});

test('a dose that one twin may have stays on show when the other is chosen, whose own is still to come', async () => {
  const { db, babyId } = await openPregnancy({ bornAt: addDays(END, -200).toISOString() });
  const twin = await createBaby(db, { name: 'Vera', sex: 'girl', birthDate: addDays(END, -200) });
  const data: DoctorData = { type: 'doctor', medicines: ['ibuprofen'], customMedicines: [] };
  const give = (id: string, at: Date) =>
    createEntry(db, { babyId: id, kind: 'health', data, startedAt: at, endedAt: at });
  const live = await PHONES['with the app closed'](db);
  jest.setSystemTime(END);
  // At the end of the day's wait, two hours after `END`, this dose is seven hours old and the
  // twin's two. So one may have the next and the other not yet.
  await give(babyId, new Date(END.getTime() - 5 * HOUR));
  await give(twin.id, END);
  await writePreference('activeBabyId', babyId);
  tray.shown.clear();
  await live();
  jest.setSystemTime(END.getTime() + 2 * HOUR);
  tray.deliver();

  await writePreference('activeBabyId', twin.id);
  await live();
  // The notice about the first child survives the choice of the twin, while hers is scheduled
  // under her own name. Neither may replace the other, though the medicine is the same.
  expect(tray.texts()).toEqual([expect.stringMatching(/^Baby: Ibuprofen can be given now/)]);
  expect(tray.next('dose-ibuprofen')?.title).toMatch(/^Vera: Ibuprofen/);

  // A new dose for the first child makes the notice untrue, so it has to go, even with the twin
  // chosen.
  await live(() => give(babyId, new Date()));
  expect(tray.texts()).toEqual([]);
});
