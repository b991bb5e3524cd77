/*
 * Lets a feed at the breast be entered or corrected by its start and the minutes of both sides, or
 * a new one be begun with a stopwatch. The entry's seconds become minutes that serve as the
 * baseline, and the edits are kept beside them. breastSpan turns start and minutes into a time
 * span, both for the start field and for the save. A save checks that span first, then hands the
 * new record to the editor, along with the opened one where that is already stored.
 */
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
import type { EntryRecord } from '@/editor/save-entry';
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

interface Minutes {
  /** None until one is chosen. */
  start: Date | null;
  left: number;
  right: number;
  /**
   * Passed on by a save; breastData falls back on it where both sides have minutes, since these
   * can't tell which came last.
   */
  lastSide?: BreastSide;
}

/**
 * An entry that isn't a breast feed still gives its start, but no minutes. Without an entry the
 * start is null too.
 */
function openedMinutes(entry: Entry<'feed'> | null): Minutes {
  if (!entry || !isBreastFeed(entry)) return { start: entry?.startedAt ?? null, left: 0, right: 0 };
  const { leftSeconds, rightSeconds, lastSide } = entry.data;
  return { start: entry.startedAt, left: minutesOf(leftSeconds), right: minutesOf(rightSeconds), lastSide };
}

/** A feed that is over, by its minutes; a new one can be timed instead. */
export function BreastMinutes({ editor, entry }: BreastMinutesProps) {
  const { t } = useTranslation();
  const { write } = useData();
  const now = useMinute();
  // No setter is taken: this is what the form opened with, and both empty and save compare against
  // it.
  const [opened] = useKeptState('minutes', () => openedMinutes(entry));
  const [start, setStart] = useKeptState('start', () => opened.start);
  const [left, setLeft] = useKeptState('left', () => opened.left);
  const [right, setRight] = useKeptState('right', () => opened.right);
  // When the editor already has an end, the errors show at once, without a first press on save.
  const [attempted, setAttempted] = useKeptState('attempted', () => editor.ended !== null);
  // Kept apart from the errors of a save: it judges a start without an end, as a timer has none
  // yet.
  const [timerError, setTimerError] = useKeptState<TextKey | null>('timerError', () => null);
  const { id: babyId, birthDate } = editor.baby;
  const lastSide = useLiveQuery((db) => lastBreastSide(db, babyId), [babyId]);

  const total = left + right;
  // One of a few seconds has no minutes to show, and may get a note all the same.
  const empty = total <= 0 && (!entry || opened.left + opened.right > 0);
  // With no start chosen, 10 and 5 minutes at 12:00 give 11:45 to 12:00, and more minutes move the
  // start further back. A chosen start stays, and the end moves.
  const span = breastSpan(start, total, now);
  const startError = (attempted && breastSpanError(span, birthDate, now)) || timerError;

  async function startTimer(side: BreastSide) {
    // Without a chosen start there is nothing to check: error is null, which also clears an
    // earlier message, and the timer is given undefined.
    const error = start && validateTimes({ kind: 'feed', start, end: null, birthDate });
    setTimerError(error);
    if (error) return;
    const { note } = editor;
    await write((db) => startBreastSide(db, babyId, side, { startedAt: start ?? undefined, note }));
  }

  async function save() {
    setAttempted(true);
    // Read once for the check and both records, so that they can't disagree about now.
    const time = Date.now();
    // Serves the edited and the opened minutes alike, so a form that nobody touched gives two
    // records with the same content.
    const record = (minutes: Minutes): EntryRecord => ({
      kind: 'feed',
      ...breastSpan(minutes.start, minutes.left + minutes.right, time),
      data: breastData(minutes.left, minutes.right, opened.lastSide),
    });
    if (empty || breastSpanError(breastSpan(start, total, time), birthDate, time)) return;
    // Of a timer that was forgotten, nothing is stored yet of what the form says.
    await editor.save(record({ start, left, right }), entry && !editor.ended ? record(opened) : null);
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
            // The message was about the former start.
            setTimerError(null);
          }}
          error={startError}
        />
        <AmountField label={t('feed.left')} unit="min" step={1} value={left} onChange={setLeft} />
        <View>
          <AmountField label={t('feed.right')} unit="min" step={1} value={right} onChange={setRight} />
          <FieldError message={attempted && empty ? t('entry.minutesRequired') : null} inline />
        </View>
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}
