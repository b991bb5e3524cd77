/*
 * Edits a pumping, whether new, timed or over, by way of one draft in the user's units. Each
 * change replaces the draft, and every render derives from it the record in millilitres and the
 * checks on the amount. Saving checks the times against a fresh now before the editor gets the
 * entry. Starting the timer stores the record at once and points the route at the new entry, with
 * which the form goes on.
 */
import { router } from 'expo-router';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { pumpTotalMl } from '@/data/entry/timer-measures';
import { validateMilk, validateTimes } from '@/data/entry/validate-entry';
import { createEntry } from '@/data/records/entries';
import { MINUTE } from '@/data/time/dates';
import { BreathingStopwatch } from '@/editor/breathing-stopwatch';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { FormButton } from '@/editor/form-button';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { findRunningPump } from '@/editor/timers';
import { TotalRow } from '@/editor/total-row';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { VolumeField } from '@/editor/volume-field';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { Segmented } from '@/ui/form/segmented';
import { Select } from '@/ui/form/select';
import { optionsOf } from '@/ui/form/select-option';
import { SheetScreen } from '@/ui/frame/sheet-screen';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import {
  openedPump,
  PUMP_PLACES,
  type PumpDraft,
  pumpEnd,
  pumpRecord,
  pumpTimeError,
  wasPumpForgotten,
} from './pump-draft';

/** A pumping that is over, or one that still runs. A new one can be timed instead of typed in. */
export function PumpForm({ editor }: { editor: EntryEditor<'pump'> }) {
  const { t } = useTranslation();
  const { write } = useData();
  const { colors, space } = useTheme();
  const palette = colors.activity.pump;
  const settings = useSettings();
  // formatVolume takes millilitres. The sum of the two sides is in the user's unit, so it has to
  // pass through fromDisplayVolume first.
  const { formatVolume, fromDisplayVolume } = settings;
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  // Without an entry the draft starts 15 minutes ago, lasts 15 minutes and has no amounts.
  const [draft, setDraft] = useKeptState('pump', () => openedPump(entry, Date.now(), settings));
  const [attempted, setAttempted] = useKeptState('attempted', () => false);
  // A ref, since a second press must see the new value even if no render has come between.
  const started = useRef(false);

  // It builds on the draft of this render. Fields that change together must go into one call, or
  // the second call would undo the first.
  const change = (fields: Partial<PumpDraft>) => setDraft({ ...draft, ...fields });
  const { mode, left, right, total, start, minutes, place } = draft;
  // Null minutes are the only mark of a running timer. They bring up the stopwatch, hide the
  // duration and change the label of the save button.
  const running = minutes === null;
  // Only the amounts of the chosen mode count; the others are stored as 0, though the draft keeps
  // them. After a switch from sides to total, an empty total therefore makes the form empty, and
  // switching back brings the sides back.
  const data = pumpRecord(draft, entry?.data, settings);
  const empty = pumpTotalMl(data) <= 0;
  // Unlike a missing amount, this error shows while typing, before any attempt to save.
  const tooMuch = validateMilk('pump', pumpTotalMl(data), entry ? pumpTotalMl(entry.data) : 0);

  async function save() {
    setAttempted(true);
    if (tooMuch) return;
    const time = lookAgain();
    // Nothing is saved on this press. The minutes until now are filled in, which ends the timing
    // and shows the duration field. After 3 hours it reads 180, and the user can correct it before
    // saving again.
    if (wasPumpForgotten(draft, time))
      return change({ minutes: Math.round((time - start.getTime()) / MINUTE) });
    if (empty || pumpTimeError(draft, baby.birthDate, time)) return;
    // The stored entry goes through the same rounding as the draft. One that lasted 20 minutes and
    // 20 seconds opens as 20 minutes, so both versions end 20 minutes after the start, and the
    // rounding alone makes no difference between them.
    const untouched = entry && openedPump(entry, time, settings);
    await editor.save(
      { kind: 'pump', startedAt: start, endedAt: pumpEnd(draft, time), data },
      untouched && {
        kind: 'pump',
        startedAt: untouched.start,
        // One that was timed until now ends by this form.
        endedAt: entry.endedAt && pumpEnd(untouched, time),
        data: pumpRecord(untouched, entry.data, settings),
      },
    );
  }

  /** What is filled in already goes along, photos too: the screen stays and goes on with the new entry. */
  async function startTimer() {
    // The button is still there until the new entry is read.
    if (started.current) return;
    // The timer counts from the press, not from the draft's start, which lies 15 minutes back in a
    // new form.
    const startedAt = new Date();
    if (validateTimes({ kind: 'pump', start: startedAt, end: null, birthDate: baby.birthDate })) return;
    const id = await write(async (db) => {
      // If the baby already has a running pump, its id is used and no second entry is made.
      const running = await findRunningPump(db, baby.id);
      const pump = {
        babyId: baby.id,
        kind: 'pump',
        startedAt,
        endedAt: null,
        data,
        note: editor.note,
      } as const;
      return running?.id ?? createEntry(db, pump);
    });
    // Set only after the write has succeeded, so that a failed start can be tried again.
    started.current = true;
    router.setParams({ id });
  }

  // Errors about the time wait for the first attempt to save.
  const error = attempted ? pumpTimeError(draft, baby.birthDate, now) : null;
  return (
    <SheetScreen
      kind="pump"
      title={t('pump.title')}
      saveLabel={running ? t('pump.finish') : undefined}
      onSave={save}
      onDelete={editor.remove}
    >
      {running && (
        <Card background={palette.base} style={{ gap: space.xs }}>
          <AppText variant="label" color={palette.on} style={styles.centered}>
            {t('common.inProgress')}
          </AppText>
          <BreathingStopwatch kind="pump" since={start.getTime()} />
        </Card>
      )}
      {!entry && <FormButton kind="pump" label={t('pump.startTimer')} onPress={startTimer} />}
      <FieldGroup>
        <Segmented
          options={[
            { value: 'sides', label: t('pump.sides') },
            { value: 'total', label: t('pump.total') },
          ]}
          value={mode}
          onChange={(chosen) => change({ mode: chosen })}
        />
        {mode === 'sides' ? (
          <>
            <VolumeField
              label={t('feed.left')}
              value={left}
              onChange={(amount) => change({ left: amount })}
            />
            <VolumeField
              label={t('feed.right')}
              value={right}
              onChange={(amount) => change({ right: amount })}
            />
            <TotalRow
              label={t('feed.total')}
              value={formatVolume(fromDisplayVolume(left + right))}
              color={palette.on}
            />
          </>
        ) : (
          <VolumeField
            label={t('pump.total')}
            value={total}
            onChange={(amount) => change({ total: amount })}
          />
        )}
        <FieldError message={attempted && empty ? t('entry.amountRequired') : tooMuch && t(tooMuch)} inline />
      </FieldGroup>
      <FieldGroup>
        <EntryTimeField
          label={t('common.start')}
          baby={baby}
          value={start}
          onChange={(time) => {
            // The minutes stay as they are, so the end moves along: 15 minutes from 10:00 become
            // 15 minutes from 11:00. While it is timed, the end remains now.
            change({ start: time });
            lookAgain();
          }}
          error={error}
        />
        {!running && (
          <AmountField
            label={t('pump.duration')}
            unit="min"
            step={5}
            value={minutes}
            onChange={(length) => change({ minutes: length })}
          />
        )}
      </FieldGroup>
      <FieldGroup>
        <AppText variant="bodyBold">{t('stash.whereTitle')}</AppText>
        <Select
          label={t('stash.whereTitle')}
          options={optionsOf(PUMP_PLACES, (value) => t(`stash.place.${value}`))}
          value={place}
          onChange={(chosen) => change({ place: chosen })}
        />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
