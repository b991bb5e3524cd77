/*
 * Edits one routine, new or stored, and builds the record that the editor saves. The routine
 * itself is held by the parent, while name and minutes are kept here. For a new timed routine the
 * minutes and the start come from the baby's stopwatch while it runs, and otherwise from the
 * fields. The stopwatch is stored per baby outside the form, so starting, stopping, moving and
 * saving all go through setRunningRoutine, and the form sees the result as the running prop.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import { type Entry, ROUTINES } from '@/data/entry/entry';
import { timedMinutes } from '@/data/entry/timer-measures';
import { listToothEntries } from '@/data/records/entries';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import type { EntryRecord } from '@/editor/save-entry';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { optionsOf } from '@/ui/form/select-option';
import { LONGEST_LINE, TextField } from '@/ui/form/text-field';
import { SheetScreen } from '@/ui/frame/sheet-screen';
import { AppText } from '@/ui/kit/app-text';

import { isTimedRoutine, routineData, type RoutineKey } from './routine-data';
import { RoutineStopwatch } from './routine-stopwatch';
import { type RunningRoutine, setRunningRoutine } from './routine-timer';
import { TummyGoal } from './routine-tummy-goal';

interface RoutineFormProps {
  editor: EntryEditor<'routine'>;
  /** What a new entry begins with. */
  suggested: RoutineKey | null;
  /** None until one is. */
  chosen: RoutineKey | null;
  /**
   * The choice isn't kept in the form: it has to come back as chosen, or the selection stays at
   * what the form opened with.
   */
  onChoose(routine: RoutineKey): void;
  /** The baby's stopwatch, for this routine or another. */
  running: RunningRoutine | null;
}

/** A routine with its minutes, which a new one may get from the stopwatch. */
export function RoutineForm({ editor, suggested, chosen, onChoose, running }: RoutineFormProps) {
  const { t } = useTranslation();

  const { entry, baby } = editor;
  // An entry's own routine goes before the suggestion. An empty string means that none is selected
  // yet, and save then stops.
  const [opened] = useKeptState('opened', () => entry?.data.routine ?? suggested ?? '');
  const routine = chosen ?? opened;
  const [customName, setCustomName] = useKeptState('customName', () => entry?.data.customName ?? '');
  const moment = useMoment(editor);
  const [minutes, setMinutes] = useKeptState('minutes', () => entry?.data.minutes ?? 0);

  // Undefined until the query answers, so teeth is offered only once a tooth entry is known. An
  // entry that is already about teeth keeps the choice regardless, or its own value would be
  // missing from the list.
  const teeth = useLiveQuery(async (db) => (await listToothEntries(db, baby.id)).length > 0, [baby.id]);
  const choices = ROUTINES.filter((key) => key !== 'teeth' || teeth || entry?.data.routine === 'teeth');

  const timed = isTimedRoutine(routine);
  // A stored entry never takes its time from the stopwatch, and one that runs for another routine
  // is ignored here. Pressing start then replaces that other one, since a baby has a single
  // stopwatch.
  const stopwatch = !entry && running?.routine === routine ? running : null;
  const time = stopwatch ? new Date(stopwatch.since) : moment.time;
  const nameMissing = routine === 'custom' && !customName.trim();

  function start() {
    if (timed) setRunningRoutine(baby.id, { routine, since: Date.now() });
  }

  // Hands over what the stopwatch knew before clearing it: the measured minutes go to the field
  // and its start goes to the moment. Without the latter, the shown time would fall back to the
  // earlier moment.time as soon as the stopwatch is gone.
  function stop() {
    if (!stopwatch) return;
    setMinutes(timedMinutes(stopwatch.since, Date.now()));
    moment.setTime(time);
    setRunningRoutine(baby.id, null);
  }

  /** The stopwatch begins when the routine did: who started it late can put it right. */
  function setTime(chosen: Date) {
    if (stopwatch) setRunningRoutine(baby.id, { ...stopwatch, since: chosen.getTime() });
    else moment.setTime(chosen);
  }

  async function save() {
    // The moment is checked first, so its check runs on each save, even when the routine or the
    // name is missing.
    if (!moment.check() || !routine || nameMissing) return;
    // A stopwatch that still runs is measured at the moment of saving. For a routine without a
    // timer, routineData leaves the minutes out whatever they are.
    const length = stopwatch ? timedMinutes(stopwatch.since, Date.now()) : minutes;
    const form = recordAt(time, { kind: 'routine', data: routineData(routine, customName, length) });
    if (!stopwatch) return editor.save(form, entry && untouchedRoutine(entry));
    // Only what is stored may end it; with Undo it runs on.
    await editor.save(form, null, async () => async () => setRunningRoutine(baby.id, stopwatch));
    // Reached only when the save has resolved; if it rejects, the stopwatch runs on.
    setRunningRoutine(baby.id, null);
  }

  return (
    <SheetScreen
      kind="routine"
      title={t('routine.title')}
      onSave={save}
      onDelete={editor.remove}
      alsoFor={editor.alsoFor}
    >
      <FieldGroup>
        <ListSelect
          label={t('routine.which')}
          options={optionsOf([...choices, 'custom' as const], (value) => t(`routine.items.${value}`))}
          value={routine}
          onChange={(key) => key && onChoose(key)}
          error={moment.attempted && !routine ? t('routine.required') : null}
        />
        {routine === 'custom' && (
          <TextField
            label={t('routine.customName')}
            placeholder={t('routine.customPlaceholder')}
            maxLength={LONGEST_LINE}
            value={customName}
            onChangeText={setCustomName}
            error={moment.attempted && nameMissing ? t('routine.nameRequired') : null}
          />
        )}
      </FieldGroup>
      {timed && (
        <FieldGroup>
          <AppText variant="bodyBold">{t('routine.duration')}</AppText>
          {routine === 'tummyTime' && (
            <TummyGoal baby={baby} time={time} minutes={minutes} entryId={entry?.id} />
          )}
          {!entry && <RoutineStopwatch since={stopwatch?.since ?? null} onStart={start} onStop={stop} />}
          {!stopwatch && (
            <AmountField label={t('routine.minutesByHand')} step={5} value={minutes} onChange={setMinutes} />
          )}
        </FieldGroup>
      )}
      <FieldGroup>
        <EntryTimeField
          label={t('common.time')}
          baby={baby}
          value={time}
          onChange={setTime}
          error={moment.error}
        />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}

/**
 * Sends the stored values through the same routineData as the form's, so that trimming and
 * rounding affect both records alike. Missing minutes become 0, which routineData leaves out, just
 * as it does for an untouched field.
 */
function untouchedRoutine({ startedAt, data }: Entry<'routine'>): EntryRecord {
  const { routine, customName = '', minutes = 0 } = data;
  return recordAt(startedAt, { kind: 'routine', data: routineData(routine, customName, minutes) });
}
