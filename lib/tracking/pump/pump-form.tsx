import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { PumpData, StashPlace } from '@/data/entry/entry';
import { pumpTotalMl } from '@/data/entry/timer-measures';
import { validateTimes } from '@/data/entry/validate-entry';
import { createEntry } from '@/data/records/entries';
import { DAY, MINUTE } from '@/data/time/dates';
import { BreathingStopwatch } from '@/editor/breathing-stopwatch';
import { EntryTimeField } from '@/editor/entry-time-field';
import { FormButton } from '@/editor/form-button';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { TotalRow } from '@/editor/total-row';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { VolumeField } from '@/editor/volume-field';
import { wholeMl } from '@/editor/whole-ml';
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

const USUAL_MINUTES = 15;
const PLACES = ['none', 'fridge', 'freezer'] as const satisfies ('none' | StashPlace)[];

/** A pumping that is over, or one that still runs. A new one can be timed instead of typed in. */
export function PumpForm({ editor }: { editor: EntryEditor<'pump'> }) {
  const { t } = useTranslation();
  const { write } = useData();
  const { colors, space } = useTheme();
  const palette = colors.activity.pump;
  const settings = useSettings();
  const { formatVolume, fromDisplayVolume, toDisplayVolume } = settings;
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  const before = entry?.data;
  const running = entry !== null && !entry.endedAt;
  const [mode, setMode] = useState<PumpData['mode']>(before?.mode ?? 'sides');
  const [left, setLeft] = useState(toDisplayVolume(before?.leftMl ?? 0));
  const [right, setRight] = useState(toDisplayVolume(before?.rightMl ?? 0));
  const [total, setTotal] = useState(toDisplayVolume(before?.totalMl ?? 0));
  const [start, setStart] = useState(() => entry?.startedAt ?? new Date(Date.now() - USUAL_MINUTES * MINUTE));
  const [minutes, setMinutes] = useState(
    entry?.endedAt
      ? Math.round((entry.endedAt.getTime() - entry.startedAt.getTime()) / MINUTE)
      : USUAL_MINUTES,
  );
  const [place, setPlace] = useState<(typeof PLACES)[number]>(before?.stash?.place ?? 'none');
  const [attempted, setAttempted] = useState(false);
  const started = useRef(false);

  const bySides = mode === 'sides';
  const data: PumpData = {
    mode,
    leftMl: bySides ? wholeMl(left, before?.leftMl ?? 0, settings) : 0,
    rightMl: bySides ? wholeMl(right, before?.rightMl ?? 0, settings) : 0,
    totalMl: bySides ? 0 : wholeMl(total, before?.totalMl ?? 0, settings),
  };
  if (place !== 'none') data.stash = { ...before?.stash, place };
  const empty = pumpTotalMl(data) <= 0;

  // A day is refused already, and what can be typed may lead out of the calendar.
  const length = Math.min(minutes * MINUTE, DAY);
  const endAt = (time: number) => new Date(running ? time : start.getTime() + length);
  const timeErrorAt = (time: number) =>
    validateTimes({
      kind: 'pump',
      start,
      end: running || minutes > 0 ? endAt(time) : null,
      birthDate: baby.birthDate,
      now: new Date(time),
    });

  async function save() {
    setAttempted(true);
    const time = lookAgain();
    if (empty || timeErrorAt(time)) return;
    await editor.save({ kind: 'pump', startedAt: start, endedAt: endAt(time), data });
  }

  /** What is filled in already goes along, photos too: the screen stays and goes on with the new entry. */
  async function startTimer() {
    // The button is still there until the new entry is read.
    if (started.current) return;
    const startedAt = new Date();
    if (validateTimes({ kind: 'pump', start: startedAt, end: null, birthDate: baby.birthDate })) return;
    const id = await write((db) =>
      createEntry(db, { babyId: baby.id, kind: 'pump', startedAt, endedAt: null, data, note: editor.note }),
    );
    started.current = true;
    router.setParams({ id });
  }

  const error = attempted ? timeErrorAt(now) : null;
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
          onChange={setMode}
        />
        {bySides ? (
          <>
            <VolumeField label={t('feed.left')} value={left} onChange={setLeft} />
            <VolumeField label={t('feed.right')} value={right} onChange={setRight} />
            <TotalRow
              label={t('feed.total')}
              value={formatVolume(fromDisplayVolume(left + right))}
              color={palette.on}
            />
          </>
        ) : (
          <VolumeField label={t('pump.total')} value={total} onChange={setTotal} />
        )}
        <FieldError message={attempted && empty ? t('entry.amountRequired') : null} inline />
      </FieldGroup>
      <FieldGroup>
        <EntryTimeField
          label={t('common.start')}
          baby={baby}
          value={start}
          onChange={(time) => {
            setStart(time);
            lookAgain();
          }}
          error={error}
        />
        {!running && (
          <AmountField label={t('pump.duration')} unit="min" step={5} value={minutes} onChange={setMinutes} />
        )}
      </FieldGroup>
      <FieldGroup>
        <AppText variant="bodyBold">{t('stash.whereTitle')}</AppText>
        <Select
          label={t('stash.whereTitle')}
          options={optionsOf(PLACES, (value) => t(`stash.place.${value}`))}
          value={place}
          onChange={setPlace}
        />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
