import { useState } from 'react';

import type { BreastSide } from '@/data/entry/entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AmountField } from '@/ui/form/amount-field';
import { FieldGroup } from '@/ui/form/field-group';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { AppText } from '@/ui/kit/app-text';

import { breastSpan, breastSpanError } from './breast-span';
import { CombinedBottle } from './combined-bottle';
import {
  clearCombinedDraft,
  EMPTY_DRAFT,
  setCombinedDraft,
  useCombinedDraft,
  withTimerStopped,
} from './combined-draft';
import { combinedError, type CombinedFeed, combinedRecord, openedCombined } from './combined-feed';
import { CombinedTimer } from './combined-timer';

/** Breast and bottle in one feed. The breast part of a new one outlives the form. */
export function CombinedForm({ editor }: { editor: EntryEditor<'feed'> }) {
  const { t } = useTranslation();
  const settings = useSettings();
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  const before = entry?.data.method === 'combined' ? entry.data : null;
  const stored = useCombinedDraft(entry ? undefined : baby.id) ?? EMPTY_DRAFT;
  const [opened, setOpened] = useKeptState('combined', () => openedCombined(entry, settings));
  const [attempted, setAttempted] = useState(false);

  const feed = entry ? opened : { ...opened, breast: stored };
  const { breast, start } = feed;
  const { leftMin, rightMin, timer, timedSince } = breast;
  const span = breastSpan(start, leftMin + rightMin, now, timedSince);
  const record = combinedRecord(feed, before, now, settings);
  const error = combinedError(record.data);
  const startError = breastSpanError(record.times, baby.birthDate, now);

  function change(fields: Partial<CombinedFeed>) {
    setOpened({ ...feed, ...fields });
    if (!entry && fields.breast) setCombinedDraft(baby.id, fields.breast);
  }

  function startTimer(side: BreastSide) {
    const since = Date.now();
    change({ breast: { ...breast, timer: { side, since }, timedSince: timedSince ?? since } });
  }

  async function save() {
    setAttempted(true);
    const time = lookAgain();
    const { times, data } = combinedRecord(feed, before, time, settings);
    if (combinedError(data) || breastSpanError(times, baby.birthDate, time)) return;
    const form = { kind: 'feed', ...times, data } as const;
    if (entry) return editor.save(form);
    await editor.save(form, async () => async () => setCombinedDraft(baby.id, breast));
    clearCombinedDraft(baby.id);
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
      </FieldGroup>
      <CombinedBottle
        value={feed.bottle}
        onChange={(bottle) => change({ bottle })}
        error={attempted && error ? t(error) : null}
      />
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
