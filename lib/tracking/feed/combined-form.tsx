/*
 * Renders the form of a feed that has minutes at the breast and, while the bottle is on, amounts
 * of milk, and saves both as one record. For a new feed the breast part is read from the draft
 * kept under the baby's id, while the bottle and the chosen start sit in the form's own kept
 * state; for a stored entry everything comes from that state. Edits pass through one change
 * function. Rendering and saving build the record with the same functions, so the errors on show
 * follow the rules that decide whether a save goes through.
 */
import type { BreastSide } from '@/data/entry/entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { AppText } from '@/ui/kit/app-text';

import { breastSpan, breastSpanError } from './breast-span';
import { CombinedBottle } from './combined-bottle';
import {
  EMPTY_DRAFT,
  setCombinedDraft,
  useCombinedDraft,
  withTimerStarted,
  withTimerStopped,
} from './combined-draft';
import { combinedError, type CombinedFeed, combinedRecord, openedCombined } from './combined-feed';
import { CombinedTimer } from './combined-timer';

interface CombinedFormProps {
  editor: EntryEditor<'feed'>;
  /** Turned off, it leaves what was counted at the breast. */
  withBottle: boolean;
}

/** Breast and bottle in one feed. The breast part of a new one outlives the form. */
export function CombinedForm({ editor, withBottle }: CombinedFormProps) {
  const { t } = useTranslation();
  const settings = useSettings();
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  // The stored amounts are the reference for rounding and validating the bottle; without them both
  // count from 0.
  const before = entry?.data.method === 'combined' ? entry.data : null;
  // A stored entry looks up no draft, so a feed that is being timed for the baby can't leak into
  // the one that is edited.
  const stored = useCombinedDraft(entry ? undefined : baby.id) ?? EMPTY_DRAFT;
  const [opened, setOpened] = useKeptState('combined', () => openedCombined(entry, settings));
  const [attempted, setAttempted] = useKeptState('attempted', () => false);

  const { bottle } = opened;
  const feed = {
    ...opened,
    breast: entry ? opened.breast : stored,
    bottle: withBottle ? bottle : null,
  };
  const { breast, start } = feed;
  const { leftMin, rightMin, timer, timedSince } = breast;
  // This span, which the start field shows, leaves out the stretch still being timed; the record
  // below counts it.
  const span = breastSpan(start, leftMin + rightMin, now, timedSince);
  const record = combinedRecord(feed, before, now, settings);
  const error = combinedError(record.data, before);
  const errorText = attempted && error ? t(error) : null;
  const startError = breastSpanError(record.times, baby.birthDate, now);

  function change(fields: Partial<CombinedFeed>) {
    setOpened({ ...opened, ...fields });
    // The draft is what a new feed reads its breast part from, so without this line an edit of the
    // minutes would not appear in the form.
    if (!entry && fields.breast) setCombinedDraft(baby.id, fields.breast);
  }

  function startTimer(side: BreastSide) {
    change({ breast: withTimerStarted(breast, side, Date.now()) });
  }

  async function save() {
    // Set before the checks, so that a refused save shows its reasons.
    setAttempted(true);
    // One fresh time serves the record, its checks and the untouched copy; the record of the last
    // render may be older than the press.
    const time = lookAgain();
    const { times, data } = combinedRecord(feed, before, time, settings);
    if (combinedError(data, before) || breastSpanError(times, baby.birthDate, time)) return;
    // What a save would give had nothing been changed. It goes through the same conversions to
    // whole minutes and display units, so the editor can tell an edit from mere rounding.
    const untouched = entry && combinedRecord(openedCombined(entry, settings), before, time, settings);
    await editor.save(
      { kind: 'feed', ...times, data },
      untouched && { kind: 'feed', ...untouched.times, data: untouched.data },
    );
  }

  useSheetAction(t('common.save'), save);

  return (
    <>
      <FieldGroup>
        <AppText variant="title">{t('feed.breast')}</AppText>
        <CombinedTimer
          timer={timer}
          onStart={startTimer}
          onStop={() => change({ breast: withTimerStopped(breast, Date.now()) })}
        />
        <AmountField
          label={t('feed.left')}
          unit="min"
          step={1}
          value={leftMin}
          onChange={(minutes) => change({ breast: { ...breast, leftMin: minutes } })}
        />
        <AmountField
          label={t('feed.right')}
          unit="min"
          step={1}
          value={rightMin}
          onChange={(minutes) => change({ breast: { ...breast, rightMin: minutes } })}
        />
        {!withBottle && <FieldError message={errorText} inline />}
      </FieldGroup>
      {withBottle && (
        <CombinedBottle value={bottle} onChange={(milk) => change({ bottle: milk })} error={errorText} />
      )}
      <FieldGroup>
        <EntryTimeField
          label={t('common.start')}
          baby={baby}
          value={span.startedAt}
          onChange={(chosen) => change({ start: chosen })}
          error={attempted ? startError : null}
        />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}
