/*
 * Plays random but repeatable histories of sleeps and feeds on a diary and checks that its entries
 * pass the checks of their own forms and that Undo restores what was there. openHistory sets up
 * one history and returns its parts: steps are what is done on this phone, arrivals are writes
 * from elsewhere, and diary and problems read the outcome. The test draws from the same seeded
 * generator as the steps, so a seed gives the same choices again. The clock is faked and moves
 * only when the test moves it.
 */
import { wasForgotten } from '@/data/entry/end-timer';
import type { ActivityKind, BreastSide, Entry } from '@/data/entry/entry';
import { minutesOf } from '@/data/entry/timer-measures';
import { changeEntry } from '@/data/records/change-entry';
import {
  createEntry,
  lastEntryOfKind,
  listEntriesBetween,
  listEntriesOfKinds,
  updateEntry,
} from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import { DAY, HOUR, latestNow, MINUTE } from '@/data/time/dates';
import { type EntryForm, saveEditedEntry, saveFinishedFeed, saveNewEntry } from '@/editor/save-entry';
import {
  addNightWaking,
  earliestToggle,
  findRunningBreastFeed,
  findRunningSleep,
  pauseBreastFeed,
  removeEntry,
  setBreastFeedStart,
  startBreastSide,
  toggleSleep,
} from '@/editor/timers';
import { openDiary } from '@tests/open-diary';
import { seededRandom } from '@tests/seeded-random';

import { breastSpan, breastSpanError } from './feed/breast-span';
import { applyPendingActions, type PendingAction } from './notifications/pending-actions-applier';
import { checkSleep } from './sleep/sleep-checks';

const START = new Date(2025, 5, 1, 12, 10, 22);
const BIRTH = new Date(2025, 0, 1);
const HISTORIES = 200;
const STEPS = 30;

// The three functions left out stay real, so that awaited work can go on while the clock stands
// still.
beforeEach(() =>
  jest.useFakeTimers({ now: START, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] }),
);
afterEach(() => jest.useRealTimers());

const now = () => new Date();
/**
 * Rounds down, so the result is never later than the time it came from.
 */
const wholeMinute = (time: Date) => new Date(Math.floor(time.getTime() / MINUTE) * MINUTE);

/** One baby's days. Each step gives its Undo, or none when there was nothing to do. */
async function openHistory(seed: number) {
  const { db, babyId } = await openDiary();
  // Steps, arrivals and the test loop all draw from this one sequence. An added, dropped or moved
  // call of random changes what follows in the history of a seed.
  const random = seededRandom(seed);
  // An empty list would give undefined in spite of the type, so callers check the length first
  // where a list can be empty.
  const oneOf = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;
  /** Within the last hours, as the wheels give it or as a press does. */
  const lately = (hours: number) => {
    const time = new Date(Date.now() - random() * hours * HOUR);
    return random() < 0.5 ? wholeMinute(time) : time;
  };
  const sideNow = (): BreastSide => oneOf(['left', 'right']);

  const sleepProblems = async (sleep: Entry<'sleep'>) => {
    const { startedAt: start, endedAt: end } = sleep;
    // A running sleep has no end, so others are looked up until a minute past now. That keeps the
    // range from being empty for a sleep that began this very moment.
    const until = end ?? new Date(Date.now() + MINUTE);
    const sleeps = await listEntriesBetween(db, babyId, start, until, ['sleep']);
    const wakings = (sleep.data.wakings ?? []).map((text) => new Date(text));
    return checkSleep({ start, end, wakings, entry: sleep, birthDate: BIRTH, sleeps, now: now() });
  };

  // Lays the changes over the entry and saves it as the form would. A sleep is checked first, and
  // a refused one gives null with nothing written; other kinds are saved without this check.
  async function edit(entry: Entry<ActivityKind>, changes: Partial<EntryForm>): Promise<Undo | null> {
    const form = { ...entry, ...changes } as EntryForm;
    if (form.kind === 'sleep') {
      const problems = await sleepProblems({ ...entry, ...form } as Entry<'sleep'>);
      if (problems.any) return null;
    }
    return (await saveEditedEntry(db, entry, form)).undo;
  }

  /** Then the form asks for the minutes. */
  const feedWasForgotten = async () => {
    const feed = await findRunningBreastFeed(db, babyId);
    return feed !== null && wasForgotten(feed, now());
  };

  const steps: Record<string, () => Promise<Undo | null>> = {
    async sleepButton() {
      const last = await lastEntryOfKind(db, babyId, 'sleep');
      const running = await findRunningSleep(db, babyId);
      const chosen = lately(1);
      // A chosen time before the earliest one at which the last sleep can be toggled is moved up
      // to it.
      const at = last && chosen < earliestToggle(last) ? earliestToggle(last) : chosen;
      if (running && wasForgotten(running, at)) {
        // A forgotten sleep is not toggled but ended through the form, eight hours after its
        // start: one from 22:00 ends at 06:00.
        return edit(running, { endedAt: new Date(running.startedAt.getTime() + 8 * HOUR) });
      }
      return (await toggleSleep(db, babyId, running, at))?.undo ?? null;
    },
    async waking() {
      const running = await findRunningSleep(db, babyId);
      return running && ((await addNightWaking(db, running))?.undo ?? null);
    },
    async notification() {
      const action = oneOf<PendingAction['action']>(['slept', 'waking', 'woke']);
      // At most 0.2 hours, which is 12 minutes, before now.
      const applied = await applyPendingActions(db, babyId, [{ action, at: lately(0.2).getTime() }]);
      return applied?.undo ?? null;
    },
    async breastButton() {
      // A forgotten feed is left as it is. The breast steps give null even when they did
      // something, so the test never undoes them but still checks the entries after them.
      if (await feedWasForgotten()) return null;
      await startBreastSide(db, babyId, sideNow(), random() < 0.3 ? { startedAt: lately(0.5) } : {});
      return null;
    },
    async pause() {
      const feed = await findRunningBreastFeed(db, babyId);
      if (feed && !(await feedWasForgotten())) await pauseBreastFeed(db, feed);
      return null;
    },
    async moveFeed() {
      const feed = await findRunningBreastFeed(db, babyId);
      if (feed) await setBreastFeedStart(db, feed, lately(1));
      return null;
    },
    async finishFeed() {
      const feed = await findRunningBreastFeed(db, babyId);
      if (!feed || wasForgotten(feed, now())) return null;
      const bottle = random() < 0.3 ? { breastMilkMl: 0, formulaMl: 60 } : undefined;
      return (await saveFinishedFeed(db, feed, [], bottle)).undo;
    },
    async bottle() {
      const time = lately(1);
      const data = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
      return (await saveNewEntry(db, babyId, { kind: 'feed', startedAt: time, endedAt: time, data }, []))
        .undo;
    },
    async editSleep() {
      const sleeps = await listEntriesOfKinds(db, babyId, ['sleep']);
      const sleep = sleeps.length > 0 ? oneOf(sleeps) : null;
      if (!sleep) return null;
      // Up to an hour either way: a draw of 0.25 moves the start 30 minutes back.
      const moved = () => new Date(sleep.startedAt.getTime() + (random() - 0.5) * 2 * HOUR);
      // One change is picked and only then called, so the others draw no random numbers. The last
      // one makes the sleep run again, which edit refuses where checkSleep finds a problem.
      return edit(
        sleep,
        oneOf<() => Partial<EntryForm>>([
          () => ({ note: `Note ${random()}` }),
          () => ({ startedAt: moved() }),
          () => ({ endedAt: new Date(sleep.startedAt.getTime() + random() * 3 * HOUR) }),
          () => ({ endedAt: null }),
        ])(),
      );
    },
    async remove() {
      const entries = await listEntriesOfKinds(db, babyId, ['sleep', 'feed']);
      if (entries.length === 0) return null;
      return removeEntry(db, oneOf(entries));
    },
  };

  /** What comes from another phone, whose clock may be wrong, and from files. */
  const arrivals: Record<string, () => Promise<unknown>> = {
    async sleepStartedTwice() {
      const running = await findRunningSleep(db, babyId);
      if (!running) return;
      // The same sleep started on a second phone 15 seconds earlier, which leaves two running at
      // once.
      const startedAt = new Date(running.startedAt.getTime() - 15_000);
      await createEntry(db, { babyId, kind: 'sleep', startedAt, endedAt: null, data: {} });
    },
    async ahead() {
      // Between 100 and 101 days ahead, as from a phone whose clock is far off.
      const startedAt = new Date(Date.now() + DAY * (100 + random()));
      const endedAt = new Date(startedAt.getTime() + HOUR);
      await createEntry(db, { babyId, kind: 'sleep', startedAt, endedAt, data: {} });
      const data = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
      await createEntry(db, { babyId, kind: 'feed', startedAt, endedAt: startedAt, data });
    },
    async ended() {
      const running = await findRunningSleep(db, babyId);
      if (running && !wasForgotten(running, now())) await changeEntry(db, running.id, { endedAt: now() });
    },
    async noted() {
      const last = await lastEntryOfKind(db, babyId, 'sleep');
      if (last) await updateEntry(db, last.id, { note: `From the other phone ${random()}` });
    },
  };

  const diary = async () => {
    const entries = await listEntriesOfKinds(db, babyId, ['sleep', 'feed']);
    // An Undo is a write of its own and may give a new updatedAt, so that field is kept out of the
    // comparison.
    return entries.map(({ updatedAt, ...entry }) => entry);
  };

  async function problems(): Promise<unknown[]> {
    const found: unknown[] = [];
    for (const entry of await listEntriesOfKinds(db, babyId, ['sleep', 'feed'])) {
      // An entry that begins beyond latestNow is skipped, so arrivals far ahead are not held
      // against the steps.
      if (entry.startedAt > latestNow()) continue;
      if (entry.kind === 'sleep') {
        const checked = await sleepProblems(entry);
        if (checked.any) found.push({ entry, checked });
      } else if (entry.data.method === 'breast' && entry.endedAt) {
        const { leftSeconds, rightSeconds } = entry.data;
        const counted = (leftSeconds + rightSeconds) * 1000;
        const span = breastSpan(
          entry.startedAt,
          minutesOf(leftSeconds) + minutesOf(rightSeconds),
          Date.now(),
        );
        const error = breastSpanError(span, BIRTH, Date.now());
        const lasted = entry.endedAt.getTime() - entry.startedAt.getTime();
        // The sides together cannot have been counted for longer than the feed lasted: 600 and 300
        // seconds count 900,000 ms, so a feed of 14 minutes, 840,000 ms, is reported.
        if (error || counted > lasted) found.push({ entry, error, counted, lasted });
      }
    }
    return found;
  }

  return { db, random, oneOf, steps, arrivals, diary, problems };
}

test('whatever is logged, its own form accepts, and Undo gives the diary back as it was', async () => {
  for (let seed = 1; seed <= HISTORIES; seed++) {
    jest.setSystemTime(START);
    const { db, random, oneOf, steps, arrivals, diary, problems } = await openHistory(seed);
    const told: string[] = [`seed ${seed}`];
    for (let step = 0; step < STEPS; step++) {
      // The fourth power makes most gaps short and a few long: a draw of 0.5 gives 37.5 minutes,
      // one of 0.9 about six and a half hours.
      jest.advanceTimersByTime(Math.floor(random() ** 4 * 10 * HOUR));
      const before = await diary();
      const name = oneOf(Object.keys(steps));
      const undo = await steps[name]!();
      told.push(`${new Date().toISOString()} ${name}`);
      // The history stands on both sides, so it never causes a failure itself but is printed with
      // one.
      expect([told, await problems()]).toEqual([told, []]);
      if (undo && random() < 0.4) {
        // An arrival between a step and its Undo changes the diary too, so it need not match the
        // earlier state and only the forms' rules are checked. Without one, the diary has to be
        // equal to before, in content and order.
        const arrival = random() < 0.3 ? oneOf(Object.keys(arrivals)) : null;
        if (arrival) await arrivals[arrival]!();
        jest.advanceTimersByTime(3000);
        await db.transaction(undo);
        told.push(`  ${arrival ?? ''} undone`);
        if (arrival) expect([told, await problems()]).toEqual([told, []]);
        else if (JSON.stringify(await diary()) !== JSON.stringify(before))
          throw new Error(
            told.join('\n') + JSON.stringify([before.slice(0, 4), (await diary()).slice(0, 4)], null, 1),
          );
      } else if (random() < 0.2) {
        // What this arrival leaves behind is checked after the next step, if there is one.
        const arrival = oneOf(Object.keys(arrivals));
        await arrivals[arrival]!();
        told.push(`  ${arrival}`);
      }
    }
  }
});
