/** Two phones change the same rows without hearing of each other. */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, before, describe, test } from 'node:test';

import { isClosed } from '@/data/pregnancy/pregnancy-calendar';
import {
  createBaby,
  deleteBaby,
  deleteBabyAndData,
  getBaby,
  restoreBaby,
  updateBaby,
  updateBabyMedical,
} from '@/data/records/babies';
import type { MedicalRecord, PregnancyRecord } from '@/data/records/baby';
import { splitLabels } from '@/data/records/card-lists';
import { listDayNotes, saveDayNote } from '@/data/records/day-notes';
import {
  createEntry,
  deleteEntry,
  getEntry,
  importEntries,
  listEntriesBetween,
  restoreEntry,
  updateEntry,
} from '@/data/records/entries';
import {
  CUSTOM_FOODS,
  getFamilyFood,
  listFamilyFoods,
  saveCustomFood,
  setCatalogFoodHidden,
  setFoodTriedBefore,
} from '@/data/records/family-foods';
import { getMealPlan, MEAL_PLANS, type MealPlanInput, saveMealPlan } from '@/data/records/meal-plans';
import { saveForm } from '@/data/records/save-form';
import type { Undo } from '@/data/records/undo';
import { changeRows } from '@/data/records/write-row';
import { HOUR, MINUTE } from '@/data/time/dates';
import { saveEditedEntry, saveFinishedFeed, saveNewEntry } from '@/editor/save-entry';
import {
  findRunningBreastFeed,
  findRunningSleep,
  removeEntry,
  startBreastSide,
  startSleep,
  toggleSleep,
} from '@/editor/timers';
import { saveCard } from '@/health/medical-card/save-card';
import { setCover } from '@/photos/viewer/set-cover';
import type { Database } from '@/platform/database/database-types';
import { saveBirth } from '@/pregnancy/birth/save-birth';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { changePregnancy } from '@/pregnancy/record/change-pregnancy';
import { adoptLocalBabies } from '@/sync/engine/family-data';
import { takeFromStash } from '@/tracking/pump/take-from-stash';

import { startBackend } from '../browser/support/start-backend.ts';
import { type Device, type Network, OFFLINE, ONLINE } from './support/device';
import { foundFamily, join, newUser } from './support/family';

/**
 * One backend serves the whole run. It is awaited at module level because the users and the family
 * below are made on it before a test is registered.
 */
const backend = await startBackend();
after(() => backend.stop());

/**
 * Months count from zero here, so 8 is September: the same day as the '2025-09-01' that newDiary
 * writes into the pregnancy.
 */
const DUE = new Date(2025, 8, 1);
/**
 * The night runs nine hours, from 20:00 to 05:00 UTC, and WAKING at 01:00 lies inside it. Later
 * tests count their times from END, so a shift here moves their naps too.
 */
const START = new Date('2025-06-01T20:00:00Z');
const END = new Date('2025-06-02T05:00:00Z');
const WAKING = '2025-06-02T01:00:00.000Z';

interface Diary {
  babyId: string;
  sleepId: string;
}
/**
 * An edit gets the diary's ids only when it runs, so the cases can be written down before there is
 * a diary.
 */
type Edit = (db: Database, diary: Diary) => Promise<unknown>;

/**
 * Both devices are shared by all the tests. A test that swaps a device's network has to put ONLINE
 * back, or the next one starts cut off.
 */
const [mom, dad] = await Promise.all([newUser(backend), newUser(backend)]);
const parents = [mom, dad];
const familyId = await foundFamily(mom);
await join(dad, mom, familyId);

/** A pregnancy, and a sleep that is still running. */
async function newDiary(): Promise<Diary> {
  // All of this happens on mom's device, so dad knows nothing of the diary before a sync. The rows
  // are created first and then handed to the family, whose id adoptLocalBabies is given.
  return mom.act(async ({ db }) => {
    const pregnancy: PregnancyRecord = { dueDate: '2025-09-01', lists: { bag: ['towel'] } };
    const baby = await createBaby(db, { name: 'Bean', sex: null, birthDate: DUE, pregnancy });
    const sleep = { babyId: baby.id, kind: 'sleep', startedAt: START, endedAt: null, data: {} } as const;
    const sleepId = await createEntry(db, sleep);
    await adoptLocalBabies(db, familyId, mom.id);
    return { babyId: baby.id, sleepId };
  });
}

async function sharedDiary(): Promise<Diary> {
  const diary = await newDiary();
  await syncAll();
  return diary;
}

async function syncAll(): Promise<void> {
  // Mom goes twice because one turn each isn't enough: her first sends her changes, dad's fetches
  // them and sends his own, and her second brings his back. Her changes also reach the server
  // before his, which several tests count on.
  for (const device of [mom, dad, mom]) await device.sync();
}

const edit = (device: Device, diary: Diary, change: Edit) => device.act(({ db }) => change(db, diary));

/**
 * Appends to the list as this phone has it at that moment, and spreads the other lists so that
 * they are kept. With ['towel'] on both phones, a 'hat' on one and 'socks' on the other give two
 * different lists of two, which the sync has to bring together.
 */
const tick =
  (item: string): Edit =>
  (db, { babyId }) =>
    changePregnancy(db, babyId, ({ lists }) => ({ lists: { ...lists, bag: [...(lists?.bag ?? []), item] } }));
const close: Edit = (db, { babyId }) => closePregnancy(db, babyId);
/**
 * The birth gives the child a new name and a sex, and its moment is END. That is why the cases
 * below look for 'Ona', 'girl' and END as the birth.
 */
const born: Edit = (db, { babyId }) =>
  saveBirth(db, babyId, END, [{ name: 'Ona', sex: 'girl', weightKg: 3.2, lengthCm: 0 }]);
/**
 * Two steps on the same profile: it is deleted first, and then deleted together with its data.
 */
const wipe: Edit = async (db, { babyId }) => {
  await deleteBaby(db, babyId);
  await deleteBabyAndData(db, babyId);
};
const rename: Edit = (db, { babyId: id }) =>
  updateBaby(db, { id, name: 'Bean the second', sex: null, birthDate: DUE });
/**
 * This and the next edit touch the same row but different fields, one endedAt and the other data.
 * A merge that took a whole row from one phone would lose one of the two.
 */
const end: Edit = (db, { sleepId }) => updateEntry(db, sleepId, { endedAt: END });
const wake: Edit = (db, { sleepId }) => updateEntry(db, sleepId, { data: { wakings: [WAKING] } });
const note =
  (text: string): Edit =>
  (db, { sleepId }) =>
    updateEntry(db, sleepId, { note: text });
const remove: Edit = (db, { sleepId }) => deleteEntry(db, sleepId);

/**
 * Flattens what one phone shows into plain fields, so that a case can name just those it is about.
 * Rows that are gone don't throw: a missing baby gives undefined for its fields, and for a missing
 * sleep asleep is null, as against false for one that has ended and true for one that is running.
 */
async function seen({ db }: Device, { babyId, sleepId }: Diary) {
  const baby = await getBaby(db, babyId);
  const sleep = await getEntry(db, sleepId, 'sleep');
  return {
    name: baby?.name,
    sex: baby?.sex,
    bag: baby?.pregnancy?.lists?.bag,
    closed: isClosed(baby?.pregnancy),
    born: baby?.pregnancy?.bornAt,
    asleep: sleep && !sleep.endedAt,
    wakings: sleep?.data.wakings,
    note: sleep?.note,
  };
}

/**
 * Neither phone has heard of the other's edits when it makes its own. The end lists just the
 * fields that matter to the case, and it has to hold on both phones and with dad's clock on either
 * side of mom's.
 */
const CASES: Record<string, { mom: Edit[]; dad: Edit[]; end: Partial<Awaited<ReturnType<typeof seen>>> }> = {
  'a tick doesn’t open a closed pregnancy again': {
    mom: [close],
    dad: [tick('hat')],
    end: { closed: true, bag: ['towel', 'hat'] },
  },
  'a rename doesn’t undo a birth': {
    mom: [born],
    dad: [rename, tick('hat')],
    end: { name: 'Ona', sex: 'girl', born: END.toISOString(), bag: ['towel', 'hat'] },
  },
  'a closing doesn’t put away a child that is born': {
    mom: [born],
    dad: [close],
    end: { name: 'Ona', closed: false, born: END.toISOString() },
  },
  'a profile that was deleted for good stays away': {
    mom: [wipe],
    dad: [tick('hat'), note('new')],
    end: { name: undefined, asleep: null },
  },
  'a waking doesn’t start an ended sleep again': {
    mom: [end],
    dad: [wake],
    end: { asleep: false, wakings: [WAKING] },
  },
  'a deleted entry stays deleted': { mom: [remove], dad: [note('new')], end: { asleep: null } },
  'ticks of both stay': {
    mom: [tick('hat')],
    dad: [tick('socks')],
    end: { bag: ['towel', 'hat', 'socks'] },
  },
};

// Each case runs twice, with dad's stamps five minutes later than mom's and five minutes earlier.
// An outcome that hung on whose stamp is newer would fail in one of the two.
for (const [clock, skew] of Object.entries({ ahead: 5 * MINUTE, behind: -5 * MINUTE })) {
  describe(`with the other phone’s clock ${clock}`, () => {
    const diaries = new Map<string, Diary>();
    // The work of all the cases is done here at once, each on a diary of its own, so that two
    // rounds of syncing serve them all. The tests below just read, and their order doesn't matter.
    before(async () => {
      for (const name of Object.keys(CASES)) diaries.set(name, await newDiary());
      await syncAll();
      // Set after the diaries are shared, so both phones start from the same rows and the skew
      // falls on the edits that follow.
      dad.skew = skew;
      for (const [name, diary] of diaries) {
        for (const change of CASES[name]?.mom ?? []) await edit(mom, diary, change);
        for (const change of CASES[name]?.dad ?? []) await edit(dad, diary, change);
      }
      await syncAll();
    });
    for (const [name, { end: expected }] of Object.entries(CASES)) {
      test(name, async () => {
        for (const device of parents) {
          const state = await seen(device, diaries.get(name)!);
          // Lays the expected fields over the real state and compares the result with that state.
          // A field the case doesn't name is compared with itself and passes; with { asleep: null
          // }, just asleep can fail.
          assert.deepEqual({ ...state, ...expected }, state);
        }
      });
    }
  });
}

test('what both have changed is the later one’s, and an end that was seen can be taken back', async () => {
  const diary = await sharedDiary();
  // Reads the note on both phones, so the checks below ask for agreement as well as for the right
  // text.
  const notes = () => Promise.all(parents.map(async (device) => (await seen(device, diary)).note));
  // Dad writes second in both rounds. In the first his clock is a minute ahead and his note wins;
  // in the second it is a minute behind and hers wins, so it is the stamp that decides and not the
  // order of the edits.
  for (const [skew, later] of [
    [MINUTE, 'his'],
    [-MINUTE, 'hers'],
  ] as const) {
    dad.skew = skew;
    await edit(mom, diary, note('hers'));
    await edit(dad, diary, note('his'));
    await syncAll();
    assert.deepEqual(await notes(), [later, later]);
  }

  // Dad has heard of the deletion when he restores the sleep, with a clock last set a minute
  // behind. Mom then notes a waking on a sleep that is still deleted on her phone. The entry has
  // to come back on both, with the note of the second round.
  await edit(mom, diary, remove);
  await syncAll();
  await edit(dad, diary, (db, { sleepId }) => restoreEntry(db, sleepId));
  await edit(mom, diary, wake);
  await syncAll();
  assert.deepEqual(await notes(), ['hers', 'hers']);
});

describe('a feed that one phone has ended, and the other has overtaken without hearing of it, stays as it was ended,', () => {
  const bottle = { kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } } as const;
  // A bottle starts and ends at the same moment. The result carries the new id and an undo, and
  // the ways of overtaking below use one or the other.
  const log = (db: Database, babyId: string, at: Date) =>
    saveNewEntry(db, babyId, { ...bottle, startedAt: at, endedAt: at }, []);
  const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * MINUTE);

  // What dad does while mom's ended feed is still running on his phone. Entries call one another
  // by their title when they run, not when the object is built, so one may use another that stands
  // further down; a changed title has to be changed there too.
  const OVERTAKES: Record<string, (db: Database, babyId: string) => Promise<unknown>> = {
    'by a bottle': (db, babyId) => log(db, babyId, minutesAgo(0)),
    'by a bottle that is taken back': async (db, babyId) => (await log(db, babyId, minutesAgo(0))).undo(db),
    'by a bottle that is deleted': async (db, babyId) => {
      const { id } = await log(db, babyId, minutesAgo(0));
      await removeEntry(db, { id, kind: 'feed' });
    },
    'by a bottle that is deleted, and with a note since': async (db, babyId) => {
      // The window from 180 to 60 minutes ago takes in the feed, which began 125 minutes ago, and
      // leaves out a bottle logged now.
      const [feed] = await listEntriesBetween(db, babyId, minutesAgo(180), minutesAgo(60), ['feed']);
      await OVERTAKES['by a bottle that is deleted']!(db, babyId);
      // Read again after the bottle, because logging it may have changed the feed. The edit then
      // starts from what is stored now and adds nothing but the note.
      const opened = (await getEntry(db, feed!.id, 'feed'))!;
      await saveEditedEntry(db, opened, { ...opened, note: 'His note' });
    },
    'by a bottle that is deleted, with the feed deleted and restored since': async (db, babyId) => {
      const [feed] = await listEntriesBetween(db, babyId, minutesAgo(180), minutesAgo(60), ['feed']);
      await OVERTAKES['by a bottle that is deleted']!(db, babyId);
      const undo = await removeEntry(db, feed!);
      await undo(db);
    },
    'by a bottle that is deleted, with the profile deleted and restored since': async (db, babyId) => {
      await OVERTAKES['by a bottle that is deleted']!(db, babyId);
      // The argument is worked out first, so the profile is deleted before restoreBaby is called
      // with what that deletion returned.
      await restoreBaby(db, babyId, await deleteBaby(db, babyId));
    },
    'by two bottles a day later, and with a note between them': async (db, babyId) => {
      await OVERTAKES['by a bottle, and with a note since']!(db, babyId);
      // Moves the clock on for the second bottle alone. Adding and then subtracting the same 25
      // hours leaves whatever skew was there before.
      dad.skew += 25 * HOUR;
      await log(db, babyId, minutesAgo(0));
      dad.skew -= 25 * HOUR;
    },
    'by a bottle, and with a note since': async (db, babyId) => {
      const [feed] = await listEntriesBetween(db, babyId, minutesAgo(180), minutesAgo(60), ['feed']);
      await log(db, babyId, minutesAgo(0));
      const opened = (await getEntry(db, feed!.id, 'feed'))!;
      await saveEditedEntry(db, opened, { ...opened, note: 'His note' });
    },
    'by a bottle, and with a note since that is taken back': async (db, babyId) => {
      const [feed] = await listEntriesBetween(db, babyId, minutesAgo(180), minutesAgo(60), ['feed']);
      await log(db, babyId, minutesAgo(0));
      const opened = (await getEntry(db, feed!.id, 'feed'))!;
      await (await saveEditedEntry(db, opened, { ...opened, note: 'His note' })).undo(db);
    },
  };
  for (const [how, overtake] of Object.entries(OVERTAKES)) {
    test(how, async () => {
      const { babyId } = await sharedDiary();
      const since = minutesAgo(125);
      const data = { method: 'breast', leftSeconds: 0, rightSeconds: 0 } as const;
      // Both sides start at zero seconds and the left one runs from the start of the feed, so the
      // twenty minutes checked at the end come from this running stretch alone.
      const running = { side: 'left', since: since.toISOString() } as const;
      const id = await mom.act(({ db }) =>
        createEntry(db, {
          babyId,
          kind: 'feed',
          startedAt: since,
          endedAt: null,
          data: { ...data, running },
        }),
      );
      await syncAll();
      // The feed began 125 minutes ago and her clock now reads 105 minutes ago, so she finishes it
      // after 20 minutes. Her stamp is thereby far older than what dad does next, and a plain
      // comparison of stamps would favour his.
      mom.skew = -105 * MINUTE;
      await mom.act(async ({ db }) => {
        const feed = (await findRunningBreastFeed(db, babyId))!;
        await saveFinishedFeed(db, feed, [], { breastMilkMl: 0, formulaMl: 60 });
      });
      await dad.act(({ db }) => overtake(db, babyId));
      // Dad goes first here, so the server already has his version when mom's end arrives. The
      // second pair of turns carries the outcome back to both.
      for (const device of [dad, mom, dad, mom]) await device.sync();
      for (const device of parents) {
        const feed = await getEntry(device.db, id, 'feed');
        // A breast feed finished with 60 ml of formula is stored as 'combined'. The check also
        // narrows the type, so that the seconds and the formula can be read below.
        assert.ok(feed?.data.method === 'combined');
        // A busy machine takes a second for these steps.
        assert.deepEqual([Math.round(feed.data.leftSeconds / 60), feed.data.formulaMl], [20, 60]);
        // Twenty minutes from the start is mom's own end. An end taken from dad's bottle would lie
        // about 125 minutes after it.
        assert.equal(Math.round((feed.endedAt!.getTime() - since.getTime()) / MINUTE), 20);
      }
    });
  }
});

test('a night whose end comes late stays when the other phone ends the next nap', async () => {
  const { babyId, sleepId } = await sharedDiary();
  const night = (await getEntry(mom.db, sleepId, 'sleep'))!;
  await mom.act(async ({ db }) => {
    // With the night passed in, the toggle ends it at 05:00; with null, the next one starts a nap
    // at 06:00. Mom now has two changes to entries waiting to be sent.
    await toggleSleep(db, babyId, night, END);
    await toggleSleep(db, babyId, null, new Date(END.getTime() + HOUR));
  });
  let writes = 0;
  // Lets the first write to entries through and cuts off those after it. The counter stands behind
  // the && and so goes up for such writes alone; reads and other tables pass untouched.
  mom.network = ({ method, url }, send) =>
    /(POST|PATCH) .*entries/.test(`${method} ${url}`) && writes++ > 0
      ? OFFLINE({ method, url }, send)
      : send();
  // The sync has to fail here, or the server would have all of mom's changes and nothing would
  // come late.
  await assert.rejects(mom.sync());
  await dad.sync();
  assert.equal((await seen(dad, { babyId, sleepId })).asleep, false);
  // Dad toggles whatever his own phone finds running, at 07:00, two hours after the night's end.
  await dad.act(async ({ db }) =>
    toggleSleep(db, babyId, await findRunningSleep(db, babyId), new Date(END.getTime() + 2 * HOUR)),
  );
  await dad.sync();
  mom.network = ONLINE;
  await syncAll();
  // The night keeps mom's 05:00. Neither the nap's start at 06:00 nor its end at 07:00 may take
  // its place.
  for (const device of parents) assert.deepEqual((await getEntry(device.db, sleepId))?.endedAt, END);
});

test('what one presses and takes back leaves the other’s timer as it was', async () => {
  const { babyId, sleepId } = await sharedDiary();
  const feedId = await mom.act(({ db }) => startBreastSide(db, babyId, 'left'));
  const bottle = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  // Dad's stamps are ten minutes later than mom's. Anything that his two steps left behind on the
  // timers would therefore look newer than her running feed and sleep.
  dad.skew = 10 * MINUTE;
  // He hasn't heard of the feed yet, nor would he have of the sleep.
  await dad.act(async ({ db }) => {
    const at = new Date();
    // The null says that no sleep is running as far as he knows. His own is started and undone
    // before any sync, so neither may leave a trace on the sleep the two share.
    await (await startSleep(db, babyId, null, at)).undo(db);
    const { id } = await saveNewEntry(
      db,
      babyId,
      { kind: 'feed', data: bottle, startedAt: at, endedAt: at },
      [],
    );
    await removeEntry(db, { id, kind: 'feed' });
  });
  await syncAll();
  for (const { db } of parents) {
    assert.equal((await findRunningSleep(db, babyId))?.id, sleepId);
    assert.equal((await findRunningBreastFeed(db, babyId))?.id, feedId);
  }
});

test('a night goes on for both when each has ended the sleep before its short waking', async () => {
  const { babyId, sleepId } = await sharedDiary();
  const at = (minutes: number) => new Date(END.getTime() + minutes * MINUTE);
  // Looks up the running sleep on the phone's own database at the moment of the call, so dad ends
  // the one that mom has already ended on hers.
  const stop = (device: Device, minutes: number) =>
    device.act(async ({ db }) => toggleSleep(db, babyId, await findRunningSleep(db, babyId), at(minutes)));
  // Mom ends the sleep at 05:00 and starts the next at 05:05. Dad, a minute ahead and unaware of
  // both, ends the first at 05:08, which is after the second has begun. The second has to run on
  // all the same.
  await stop(mom, 0);
  const next = await mom.act(({ db }) => toggleSleep(db, babyId, null, at(5)));
  dad.skew = MINUTE;
  await stop(dad, 8);
  await syncAll();
  for (const { db } of parents) assert.equal((await findRunningSleep(db, babyId))?.id, next?.id);
  // The sleep that goes on is an entry of its own, not the first one opened again.
  assert.notEqual(next?.id, sleepId);
});

test('the Undo of a deletion brings back the end that the other has set meanwhile', async () => {
  const diary = await sharedDiary();
  await edit(dad, diary, end);
  await dad.sync();
  // Mom hasn't heard of the end yet, so the sleep she removes is still running on her phone. An
  // Undo that wrote back the row as she knew it would clear the end that dad has set.
  const undo = await mom.act(({ db }) => removeEntry(db, { id: diary.sleepId, kind: 'sleep' }));
  await mom.sync();
  await mom.act(({ db }) => undo(db));
  await syncAll();
  for (const device of parents) {
    const { endedAt } = (await getEntry(device.db, diary.sleepId))!;
    assert.deepEqual(endedAt, END);
  }
});

test('a night that one phone has ended comes back when the other has noted a waking and logged what came after', async () => {
  const diary = await sharedDiary();
  await edit(mom, diary, end);
  // Dad notes the waking on a sleep that still runs for him, and his version reaches the server
  // first. Mom's end waits on her phone until after his naps are logged.
  await edit(dad, diary, wake);
  await dad.sync();
  const nap = (hours: number) => ({
    kind: 'sleep' as const,
    data: {},
    startedAt: new Date(END.getTime() + hours * HOUR),
    endedAt: new Date(END.getTime() + (hours + 1) * HOUR),
  });
  // Two naps of an hour each, starting at 07:00 and at 10:00, both after the end that dad doesn't
  // know of.
  for (const hours of [2, 5])
    await edit(dad, diary, (db, { babyId }) => saveNewEntry(db, babyId, nap(hours), []));
  for (const device of [dad, mom, dad]) await device.sync();
  for (const device of parents) {
    const { asleep, wakings } = await seen(device, diary);
    assert.deepEqual([asleep, wakings], [false, [WAKING]]);
  }
});

test('what both mark on a food for the first time stays, and Undo takes back one’s own mark', async () => {
  const food = { familyId, catalogKey: 'egg' };
  const mark = (device: Device, baby: string, tried: boolean) =>
    device.act(({ db }) => setFoodTriedBefore(db, food, baby, tried));
  const marks = async ({ db }: Device) => {
    const rows = await listFamilyFoods(db, familyId);
    // Copied before sorting, since sort changes the array in place, and sorted because the order
    // of the marks doesn't matter here.
    return rows.map(({ hidden, triedBy }) => [hidden, [...triedBy].sort()]);
  };
  await mark(mom, 'Ona', true);
  // Neither phone has heard of the other's mark, so both write about 'egg' for the first time. The
  // check below expects a single row with both names, not a row from each.
  await mark(dad, 'Pau', true);
  await dad.act(({ db }) => setCatalogFoodHidden(db, familyId, 'egg', true));
  await syncAll();
  // This compares the whole list of the family's foods, and the family is shared by all tests. A
  // test placed before this one that stores a food could add a row here.
  for (const device of parents) assert.deepEqual(await marks(device), [[true, ['Ona', 'Pau']]]);
  // Taking back Ona's mark may touch neither Pau's nor the hiding, though both came from the other
  // phone.
  await mark(mom, 'Ona', false);
  await syncAll();
  for (const device of parents) assert.deepEqual(await marks(device), [[true, ['Pau']]]);
});

describe('what the other has done meanwhile stays', () => {
  // Some changes have nothing to take back and return null or nothing, which is skipped. The rest
  // run one after the other.
  const takeBackAll = (device: Device, undos: (Undo | null | void)[]) =>
    device.act(async ({ db }) => {
      for (const undo of undos) await undo?.(db);
    });

  test('when an own food and a planned meal are saved, and taken back', async () => {
    const { babyId } = await sharedDiary();
    const rusk = { familyId, name: 'Rusk', category: 'grain', minMonths: 6, allergen: null, choking: false };
    const lunch: MealPlanInput = { babyId, day: '2025-06-02', meal: 'lunch', foods: ['pear'] };
    // Keeps the form as it was first saved, together with its id. The later saves start from this
    // copy and not from what is stored by then.
    const food = await mom.act(async ({ db }) => ({ ...rusk, id: await saveCustomFood(db, rusk) }));
    const plan = await mom.act(async ({ db }) => ({ ...lunch, id: await saveMealPlan(db, lunch) }));
    const stored = () =>
      Promise.all(
        parents.map(async ({ db }) => {
          const { name, allergen, choking } = (await getFamilyFood(db, food.id))!;
          const { meal, foods } = (await getMealPlan(db, plan.id))!;
          return { name, allergen, choking, meal, foods };
        }),
      );

    await syncAll();
    await dad.act(({ db }) => saveCustomFood(db, { ...food, allergen: 'gluten' }));
    await dad.act(({ db }) => saveMealPlan(db, { ...plan, foods: ['egg'] }));
    await syncAll();
    // Mom's forms still hold the old values, though dad's have already arrived: her food says
    // allergen null where 'gluten' is stored. Since just the name and the meal differ between her
    // two versions, just those may be written.
    const undos = await mom.act(async ({ db }) => [
      await saveForm(db, CUSTOM_FOODS, food, { ...food, name: 'Rusks' }),
      await saveForm(db, MEAL_PLANS, plan, { ...plan, meal: 'dinner' }),
    ]);
    await syncAll();
    const both = { name: 'Rusks', allergen: 'gluten', choking: false, meal: 'dinner', foods: ['egg'] };
    assert.deepEqual(await stored(), [both, both]);

    // The spread of both carries choking: false, so the true has to come after it.
    await dad.act(({ db }) => saveCustomFood(db, { ...food, ...both, choking: true }));
    await syncAll();
    await takeBackAll(mom, undos);
    await syncAll();
    // Her Undo takes back the name and the meal. The allergen, the foods and the choking mark are
    // dad's and stay, even the one he set after her save.
    const his = { ...both, name: 'Rusk', choking: true, meal: 'lunch' };
    assert.deepEqual(await stored(), [his, his]);
  });

  test('when a bottle and a cover are taken back', async () => {
    const { babyId } = await sharedDiary();
    const at = { babyId, startedAt: START, endedAt: START };
    const milk = { mode: 'total', leftMl: 0, rightMl: 0, totalMl: 90, stash: { place: 'fridge' } } as const;
    const [pumpId, monthId] = await mom.act(async ({ db }) => [
      await createEntry(db, { ...at, kind: 'pump', data: milk }),
      await createEntry(db, { ...at, kind: 'firsts', data: { title: 'Month 2', month: 2 } }),
    ]);
    await syncAll();
    // Returns both undos in order. Mom's are kept for later, and dad's are dropped because his
    // changes are to stay.
    const change = (device: Device, cover: string) =>
      device.act(async ({ db }) => [await takeFromStash(db, pumpId), await setCover(db, monthId, cover)]);
    const undos = await change(mom, 'hers');
    // A minute ahead, so that his cover is the later one and wins before mom takes hers back.
    dad.skew = MINUTE;
    await change(dad, 'his');
    await syncAll();
    await takeBackAll(mom, undos);
    await syncAll();
    for (const { db } of parents) {
      // Both have taken the same milk, so it stays used when one of them takes that back. The
      // cover likewise stays his and doesn't fall back to having none.
      assert.ok((await getEntry(db, pumpId, 'pump'))?.data.stash?.usedAt);
      assert.equal((await getEntry(db, monthId, 'firsts'))?.data.cover, 'his');
    }
  });
});

test('what each adds to the medical card stays, and what each removes goes', async () => {
  const { babyId } = await sharedDiary();
  // The save gets the card as it was opened and as it was left, so what was added or removed can
  // be told from what was simply there.
  const save = (device: Device, from: MedicalRecord, to: MedicalRecord) =>
    device.act(({ db }) => saveCard(db, babyId, { from, to }));
  // Builds the stored text from names and hours: { Iron: 24 } becomes
  // {"Iron":{"everyHours":24,"remind":true}}.
  const plans = (names: Record<string, number>) =>
    JSON.stringify(
      Object.fromEntries(
        Object.entries(names).map(([name, everyHours]) => [name, { everyHours, remind: true }]),
      ),
    );
  const card = {
    allergies: 'Latex, Pollen',
    medications: 'Iron — 5 ml\nZinc',
    medicationPlans: plans({ Iron: 24 }),
  };
  await save(mom, {}, card);
  await syncAll();
  // Against the shared card mom drops Pollen and Zinc, and adds Penicillin, Amoxicillin and a
  // note.
  await save(mom, card, {
    allergies: 'Latex, Penicillin',
    medications: 'Iron — 5 ml\nAmoxicillin — 3 ml',
    medicationPlans: plans({ Iron: 24, Amoxicillin: 8 }),
    notes: 'Hers',
  });
  // Dad starts from the same card and not from hers. Pollen and Zinc are still in his text because
  // he left them alone, so they mustn't count as his additions.
  await save(dad, card, {
    allergies: 'Latex, Pollen, Egg',
    medications: 'Iron — 6 ml\nZinc\nVitamin D',
    medicationPlans: plans({ Iron: 12, 'Vitamin D': 24 }),
    bloodType: '0+',
  });
  await syncAll();
  for (const device of parents) {
    const { medical } = (await getBaby(device.db, babyId))!;
    // Pollen is gone because mom removed it, and Egg and Penicillin are both in. Sorting keeps the
    // check free of the order in which the merge puts them.
    assert.deepEqual(splitLabels(medical.allergies).sort(), ['Egg', 'Latex', 'Penicillin']);
    assert.deepEqual(medical.medications?.split('\n').sort(), [
      'Amoxicillin — 3 ml',
      'Iron — 6 ml',
      'Vitamin D',
    ]);
    // Compared as objects, so the order of the names in the text doesn't matter. Iron has dad's 12
    // hours because mom left it at 24.
    assert.deepEqual(
      JSON.parse(medical.medicationPlans ?? ''),
      JSON.parse(plans({ Iron: 12, Amoxicillin: 8, 'Vitamin D': 24 })),
    );
    assert.deepEqual([medical.notes, medical.bloodType], ['Hers', '0+']);
  }
});

test('a text of the medical card that is nested thousands deep stops no phone with a change of its own', async () => {
  const diary = await sharedDiary();
  // 18,000 objects inside one another, about 108,000 characters. The text is put together by
  // repeating, so the test itself needn't walk through the depth, which could exhaust the stack.
  const medicationPlans = '{"a":'.repeat(18_000) + '1' + '}'.repeat(18_000);
  const medical = { allergies: 'Latex', medicationPlans };
  const save = (card: MedicalRecord) =>
    dad.act(({ db }) => saveCard(db, diary.babyId, { from: {}, to: card }));
  // Written straight to the medical record and not through saveCard, while dad saves a note of his
  // own to the same card.
  await mom.act(({ db }) => updateBabyMedical(db, diary.babyId, medical));
  await save({ notes: 'His' });
  // An ordinary change made after the deep text. It reaches dad only if the sync gets past that
  // text.
  await edit(mom, diary, note('after it'));
  await syncAll();
  for (const device of parents) {
    const { notes, allergies } = (await getBaby(device.db, diary.babyId))!.medical;
    assert.deepEqual([notes, allergies, (await seen(device, diary)).note], ['His', 'Latex', 'after it']);
  }
});

describe('a day’s first note that both write apart from each other', () => {
  const DAY = '2025-06-02';
  const write = (device: Device, { babyId }: Diary, text: string) =>
    device.act(({ db }) => saveDayNote(db, babyId, DAY, text));
  // Joins the notes of the day with a comma, so two rows would read 'Hers,His' and fail. No row at
  // all gives the empty string.
  const texts = ({ babyId }: Diary) =>
    Promise.all(
      parents.map(async ({ db }) =>
        (await listDayNotes(db, babyId, DAY, DAY)).map(({ text }) => text).join(),
      ),
    );
  const isNote = ({ method, url }: { method: string; url: string }) =>
    method !== 'GET' && url.includes('day_notes');
  // A lost question never reaches the server. A lost answer does its work there first, and the
  // phone sees the same failure in both cases. Requests that don't write a day's note go through.
  const losing =
    (what: 'question' | 'answer'): Network =>
    async (request, send) => {
      if (!isNote(request)) return send();
      if (what === 'answer') await send();
      return OFFLINE(request, send);
    };

  // Each act runs after both have written their first text and before the final syncs. It may
  // leave a network broken, as that is mended before the result is read.
  const MEETINGS: Record<string, { act: (diary: Diary) => Promise<unknown>; end: string }> = {
    'stays with both texts': { act: async () => undefined, end: 'Hers\nHis' },
    'stays when his was tried to send before': {
      async act(diary) {
        dad.network = losing('question');
        await assert.rejects(dad.sync());
        await write(mom, diary, 'Hers, later');
      },
      end: 'Hers, later\nHis',
    },
    'isn’t doubled when the answer is lost': {
      async act() {
        await mom.sync();
        // The server gets dad's note each time, but his phone doesn't learn of it and sends again.
        // His line may still appear just once.
        for (let time = 0; time < 2; time++) {
          dad.network = losing('answer');
          await assert.rejects(dad.sync());
        }
      },
      end: 'Hers\nHis',
    },
    'stays when hers changes before his has arrived': {
      async act(diary) {
        await mom.sync();
        dad.network = losing('question');
        await assert.rejects(dad.sync());
        await write(mom, diary, 'Hers, later');
      },
      end: 'Hers, later\nHis',
    },
    'stays when she takes hers back without having heard of his': {
      async act(diary) {
        // Her note is on the server though she believes it failed, and dad's sync then adds his to
        // it. When she empties hers she knows of no other text, so his has to remain.
        mom.network = losing('answer');
        await assert.rejects(mom.sync());
        await dad.sync();
        await write(mom, diary, '');
      },
      end: 'His',
    },
    'stays hers when he has taken his back': { act: (diary) => write(dad, diary, ''), end: 'Hers' },
    'stays his when she has taken hers back': { act: (diary) => write(mom, diary, ''), end: 'His' },
    'is deleted by whoever has seen both': {
      async act(diary) {
        // After this sync the text on her phone holds both lines, so emptying it is meant for
        // both. That sets it apart from the cases where she empties it unaware of his.
        await syncAll();
        await write(mom, diary, '');
      },
      end: '',
    },
    'is edited by whoever has seen both': {
      async act(diary) {
        await syncAll();
        await write(dad, diary, 'Ours');
      },
      end: 'Ours',
    },
  };
  for (const [what, { act, end: expected }] of Object.entries(MEETINGS)) {
    test(what, async () => {
      const diary = await sharedDiary();
      // Dad's text gets the older stamp, so a rule by which the later note simply wins would drop
      // it.
      dad.skew = -MINUTE;
      await write(dad, diary, 'His');
      await write(mom, diary, 'Hers');
      await act(diary);
      for (const device of parents) device.network = ONLINE;
      await syncAll();
      // A second round carries on what the first one merged, and shows that syncing again adds no
      // line twice.
      await syncAll();
      assert.deepEqual(await texts(diary), [expected, expected]);
    });
  }
});

test('a line of a day’s note that was tried to send before stays beside the other’s', async () => {
  const diary = await sharedDiary();
  const write = (device: Device, text: string) =>
    device.act(({ db }) => saveDayNote(db, diary.babyId, '2025-06-02', text));
  await write(mom, 'Both');
  await syncAll();
  await write(dad, 'Both\nHis');
  // Stops the writing of notes alone, so dad's phone can still read while his line stays unsent.
  dad.network = (request, send) =>
    request.method !== 'GET' && request.url.includes('day_notes') ? OFFLINE(request, send) : send();
  await assert.rejects(dad.sync());
  await write(mom, 'Both\nHers');
  dad.network = ONLINE;
  await syncAll();
  await syncAll();
  for (const { db } of parents) {
    const notes = await listDayNotes(db, diary.babyId, '2025-06-02', '2025-06-02');
    // 'Both' was known to the two before they parted and appears once, with each one's new line
    // after it.
    assert.deepEqual(
      notes.map(({ text }) => text),
      ['Both\nHers\nHis'],
    );
  }
});

test('an edit whose answer is lost brings back nothing that was removed since', async () => {
  const diary = await sharedDiary();
  // The request is carried out before the answer is lost, so the server has the change while mom's
  // phone still counts it as unsent.
  mom.network = async (request, send) => {
    const answer = await send();
    return /(PATCH|POST) .*babies/.test(`${request.method} ${request.url}`) ? OFFLINE(request, send) : answer;
  };
  await edit(mom, diary, tick('hat'));
  await assert.rejects(mom.sync());
  // Takes the hat out again on her phone, while the server already has it from the sync that
  // seemed to fail.
  await edit(mom, diary, (db, { babyId }) =>
    changePregnancy(db, babyId, () => ({ lists: { bag: ['towel'] } })),
  );
  await dad.sync();
  assert.deepEqual((await seen(dad, diary)).bag, ['towel', 'hat']);
  // Dad's list is now towel, hat and socks. When it reaches mom, the hat has to be known as her
  // own, since removed, and the socks as his addition.
  await edit(dad, diary, tick('socks'));
  await dad.sync();
  mom.network = ONLINE;
  for (const device of parents) await device.sync();
  for (const device of parents) assert.deepEqual((await seen(device, diary)).bag, ['towel', 'socks']);
});

test('what reaches the server just before our own edit is kept', async () => {
  const diary = await sharedDiary();
  dad.network = async (request, send) => {
    if (/PATCH .*entries/.test(`${request.method} ${request.url}`)) {
      // Put back first, so that this happens once. Dad's request is already made up when mom's end
      // slips in before it, so his phone can't have taken the end into account.
      dad.network = ONLINE;
      await edit(mom, diary, end);
      await mom.sync();
    }
    return send();
  };
  // His waking carries the later stamp, so keeping the newer row as a whole would lose mom's end.
  dad.skew = MINUTE;
  await edit(dad, diary, wake);
  await syncAll();
  for (const device of parents) {
    const { asleep, wakings } = await seen(device, diary);
    assert.deepEqual([asleep, wakings], [false, [WAKING]]);
  }
});

test('a change of the whole diary spares what the other has edited', async () => {
  const { babyId } = await sharedDiary();
  const sleep = { kind: 'sleep', data: {}, startedAt: START, endedAt: END } as const;
  // All 120 sleeps have the same times and differ just in their ids, so they have to be kept apart
  // by id.
  const sleeps = Array.from({ length: 120 }, () => ({ ...sleep, id: randomUUID() }));
  await mom.act(({ db }) => importEntries(db, babyId, sleeps));
  await syncAll();
  dad.skew = MINUTE;
  const diary = { babyId, sleepId: sleeps[0]!.id };
  await edit(mom, diary, wake);
  // One change to all of the baby's entries at once, the row with mom's waking among them. It sets
  // the note alone, so even with the later stamp it may not overwrite her data.
  await dad.act(({ db }) => changeRows(db, 'entries', { note: 'his' }, 'baby_id = ?', babyId));
  await syncAll();
  for (const device of parents) {
    const { note: text, wakings } = await seen(device, diary);
    assert.deepEqual([text, wakings], ['his', [WAKING]]);
  }
});
