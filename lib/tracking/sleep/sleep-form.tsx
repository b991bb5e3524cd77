/*
 * Holds a sleep as a draft, checks it against the clock and its neighbours, and saves it as a
 * record. The draft's end may be empty, and sleepEnd decides what that means: a stored sleep still
 * runs, a new one ends now. The same check serves rendering and saving, but with different times:
 * the last look at the clock for the display, and a fresh one for the save. Errors are mostly held
 * back until a save was attempted.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { MINUTE } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import { useKeptState } from '@/editor/camera-trip';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import type { EntryRecord } from '@/editor/save-entry';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { checkSleep } from './sleep-checks';
import { SleepDetailsGroup } from './sleep-details';
import { openedSleep, type SleepDraft, sleepEnd, sleepRecord } from './sleep-draft';
import { SleepTimes } from './sleep-times';
import { WakingsField } from './wakings-field';

/** A sleep that is over, or one that still runs. A new one ends when it is saved, unless its end is chosen. */
export function SleepForm({ editor }: { editor: EntryEditor<'sleep'> }) {
  const { t } = useTranslation();
  const { now, lookAgain } = useFormTime();

  const { entry, baby, ended } = editor;
  const [sleep, setSleep] = useKeptState('sleep', () => openedSleep(entry, Date.now(), ended));
  // Lets an overlap show before the first attempt to save: at once for a stored sleep, and for a
  // new one after a time was changed.
  const [touched, setTouched] = useKeptState('touched', () => entry !== null);
  // A form opened with an end already given shows its errors from the beginning.
  const [attempted, setAttempted] = useKeptState('attempted', () => ended !== null);

  const { start, wakings, details } = sleep;
  const end = sleepEnd(sleep, entry, now);
  // Up to the end of the minute, for what may begin before the next look at the clock.
  const until = (Math.floor((end?.getTime() ?? now) / MINUTE) + 1) * MINUTE;
  // The limit is a whole minute, so the query isn't repeated for each new now: 12:00:20 and
  // 12:00:50 both give 12:01.
  const sleeps = useLiveQuery(
    (db) => listEntriesBetween(db, baby.id, start, new Date(until), ['sleep']),
    [baby.id, start.getTime(), until],
  );

  // Takes the time as a parameter because save must check the moment it stores, which may be later
  // than the now of this render.
  const problemsAt = (time: number) =>
    checkSleep({
      ...sleep,
      end: sleepEnd(sleep, entry, time),
      entry,
      birthDate: baby.birthDate,
      sleeps: sleeps ?? [],
      now: new Date(time),
    });

  const change = (fields: Partial<SleepDraft>) => setSleep({ ...sleep, ...fields });

  // For start and end only. Wakings and details go through change directly, and so don't bring up
  // an overlap message.
  function changeTimes(times: Partial<Pick<SleepDraft, 'start' | 'end'>>) {
    change(times);
    setTouched(true);
    lookAgain();
  }

  async function save() {
    setAttempted(true);
    // This one time is used for the check and for the end of a new sleep, so what is stored is
    // what was checked.
    const time = lookAgain();
    if (problemsAt(time).any) return;
    const record = (form: SleepDraft): EntryRecord => ({
      kind: 'sleep',
      startedAt: form.start,
      endedAt: sleepEnd(form, entry, time),
      data: sleepRecord(form, entry),
    });
    // The record to compare with is built without the given end. An end that the form was opened
    // with therefore differs from it and counts as a change.
    await editor.save(record(sleep), entry && record(openedSleep(entry, time, null)));
  }

  const { startError, endError, overlap } = problemsAt(now);
  // An end before the start is shown immediately; the other end errors wait for an attempt to
  // save.
  const shownEndError = attempted || endError === 'entry.endBeforeStart' ? endError : null;
  return (
    <SheetScreen kind="sleep" title={t('sleep.title')} onSave={save} onDelete={editor.remove}>
      <SleepTimes
        start={start}
        end={end}
        live={!entry && !sleep.end}
        withDuration={!startError && !endError}
        baby={baby}
        startError={attempted ? startError : null}
        endError={
          (shownEndError && t(shownEndError)) ||
          (overlap && (attempted || touched) ? overlapText(overlap, t) : null)
        }
        onStart={(time) => changeTimes({ start: time })}
        onEnd={(time) => changeTimes({ end: time })}
      />
      <FieldGroup>
        <WakingsField
          value={wakings}
          onChange={(changed) => change({ wakings: changed })}
          start={start}
          end={sleep.end}
          running={!end}
          showErrors={attempted}
        />
      </FieldGroup>
      <SleepDetailsGroup value={details} onChange={(changed) => change({ details: changed })} />
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}

function overlapText({ startedAt, endedAt }: Entry<'sleep'>, t: Translate): string {
  const from = formatClock(startedAt);
  return endedAt
    ? t('entry.overlapsSleep', { from, to: formatClock(endedAt) })
    : t('entry.overlapsRunningSleep', { from });
}
