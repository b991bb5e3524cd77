import { useState } from 'react';

import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry, SleepData } from '@/data/entry/entry';
import { timestamp } from '@/data/records/stored-values';
import { HOUR, MINUTE } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { listSleepsBetween } from '@/editor/sleeps-between';
import { dropOrphanSleeps } from '@/editor/timers';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { checkSleep } from './sleep-checks';
import { type SleepDetails, SleepDetailsGroup } from './sleep-details';
import { SleepTimes } from './sleep-times';
import { inOrder } from './wakings';
import { WakingsField } from './wakings-field';

/** A sleep that is over, or one that still runs. A new one ends when it is saved, unless its end is chosen. */
export function SleepForm({ editor }: { editor: EntryEditor<'sleep'> }) {
  const { t } = useTranslation();
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  const { wakings: storedWakings = [], ...storedDetails } = entry?.data ?? {};
  const [start, setStart] = useState(() => entry?.startedAt ?? new Date(Date.now() - HOUR));
  const [chosenEnd, setChosenEnd] = useState(entry?.endedAt ?? null);
  const [wakings, setWakings] = useState(() => inOrder(storedWakings.map((time) => new Date(time))));
  const [details, setDetails] = useState<SleepDetails>(storedDetails);
  const [touched, setTouched] = useState(entry !== null);
  const [attempted, setAttempted] = useState(false);

  const endAt = (time: number) => chosenEnd ?? (entry ? null : new Date(time));
  const end = endAt(now);
  // Up to the end of the minute, for what may begin before the next look at the clock.
  const until = (Math.floor((end?.getTime() ?? now) / MINUTE) + 1) * MINUTE;
  const sleeps = useLiveQuery(
    (db) => listSleepsBetween(db, baby.id, start, new Date(until)),
    [baby.id, start.getTime(), until],
  );

  const problemsAt = (time: number) =>
    checkSleep({
      start,
      end: endAt(time),
      wakings,
      entry,
      birthDate: baby.birthDate,
      sleeps: sleeps ?? [],
      now: new Date(time),
    });

  function touch() {
    setTouched(true);
    lookAgain();
  }

  async function save() {
    setAttempted(true);
    const time = lookAgain();
    const endedAt = endAt(time);
    if (problemsAt(time).any) return;
    const data: SleepData = { ...details };
    if (entry || wakings.length > 0) data.wakings = wakings.map((waking) => timestamp(waking));
    await editor.save({ kind: 'sleep', startedAt: start, endedAt, data }, (db) =>
      dropOrphanSleeps(db, baby.id),
    );
  }

  const { startError, endError, overlap } = problemsAt(now);
  const shownEndError = attempted || endError === 'entry.endBeforeStart' ? endError : null;
  return (
    <SheetScreen kind="sleep" title={t('sleep.title')} onSave={save} onDelete={editor.remove}>
      <SleepTimes
        start={start}
        end={end}
        live={!entry && !chosenEnd}
        withDuration={!startError && !endError}
        baby={baby}
        startError={attempted ? startError : null}
        endError={
          (shownEndError && t(shownEndError)) ||
          (overlap && (attempted || touched) ? overlapText(overlap, t) : null)
        }
        onStart={(time) => {
          setStart(time);
          touch();
        }}
        onEnd={(time) => {
          setChosenEnd(time);
          touch();
        }}
      />
      <FieldGroup>
        <WakingsField value={wakings} onChange={setWakings} start={start} end={end} showErrors={attempted} />
      </FieldGroup>
      <SleepDetailsGroup value={details} onChange={setDetails} />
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
