import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { isBreastFeed } from '@/data/entry/end-timer';
import type { BreastSide, Entry } from '@/data/entry/entry';
import { minutesOf } from '@/data/entry/timer-measures';
import { validateTimes } from '@/data/entry/validate-entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { lastBreastSide, startBreastSide } from '@/editor/timers';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { useMinute } from '@/ui/kit/use-minute';

import { breastData } from './breast-data';
import { breastSpan, breastSpanError } from './breast-span';
import { BreastStartButtons } from './breast-start-buttons';

interface BreastMinutesProps {
  editor: EntryEditor<'feed'>;
  entry: Entry<'feed'> | null;
}

/** A feed that is over, by its minutes; a new one can be timed instead. */
export function BreastMinutes({ editor, entry }: BreastMinutesProps) {
  const { t } = useTranslation();
  const { write } = useData();
  const now = useMinute();
  const stored = entry && isBreastFeed(entry) ? entry.data : null;
  const [start, setStart] = useKeptState('start', () => entry?.startedAt ?? null);
  const [left, setLeft] = useKeptState('left', () => minutesOf(stored?.leftSeconds ?? 0));
  const [right, setRight] = useKeptState('right', () => minutesOf(stored?.rightSeconds ?? 0));
  const [attempted, setAttempted] = useKeptState('attempted', () => editor.ended !== null);
  const [timerError, setTimerError] = useKeptState<TextKey | null>('timerError', () => null);
  const { id: babyId, birthDate } = editor.baby;
  const lastSide = useLiveQuery((db) => lastBreastSide(db, babyId), [babyId]);

  const total = left + right;
  const span = breastSpan(start, total, now);
  const startError = (attempted && breastSpanError(span, birthDate, now)) || timerError;

  async function startTimer(side: BreastSide) {
    const error = start && validateTimes({ kind: 'feed', start, end: null, birthDate });
    setTimerError(error);
    if (error) return;
    const { note } = editor;
    await write((db) => startBreastSide(db, babyId, side, { startedAt: start ?? undefined, note }));
  }

  async function save() {
    setAttempted(true);
    const time = Date.now();
    const times = breastSpan(start, total, time);
    if (total <= 0 || breastSpanError(times, birthDate, time)) return;
    await editor.save({ kind: 'feed', ...times, data: breastData(left, right, stored?.lastSide) });
  }

  useSheetAction(t('common.save'), save);

  return (
    <>
      {!entry && <BreastStartButtons last={lastSide} onPress={(side) => void startTimer(side)} />}
      <FieldGroup>
        <EntryTimeField
          label={t('common.start')}
          baby={editor.baby}
          value={span.startedAt}
          onChange={(time) => {
            setStart(time);
            setTimerError(null);
          }}
          error={startError}
        />
        <AmountField label={t('feed.left')} unit="min" step={1} value={left} onChange={setLeft} />
        <View>
          <AmountField label={t('feed.right')} unit="min" step={1} value={right} onChange={setRight} />
          <FieldError message={attempted && total <= 0 ? t('entry.minutesRequired') : null} inline />
        </View>
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}
