import { useState } from 'react';

import type { BreastSide, CombinedFeedData } from '@/data/entry/entry';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import type { EntryForm } from '@/editor/save-entry';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useFormTime } from '@/editor/use-form-time';
import { wholeMl } from '@/editor/whole-ml';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { useSettings } from '@/settings/settings';
import { AmountField } from '@/ui/form/amount-field';
import { FieldGroup } from '@/ui/form/field-group';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { AppText } from '@/ui/kit/app-text';

import { breastSpan, breastSpanError, minutesOf } from './breast-span';
import { CombinedBottle } from './combined-bottle';
import {
  clearCombinedDraft,
  type CombinedDraft,
  EMPTY_DRAFT,
  setCombinedDraft,
  useCombinedDraft,
  withTimerStopped,
} from './combined-draft';
import { CombinedTimer } from './combined-timer';

/** Breast and bottle in one feed. The breast part of a new one outlives the form. */
export function CombinedForm({ editor }: { editor: EntryEditor<'feed'> }) {
  const { t } = useTranslation();
  const settings = useSettings();
  const { now, lookAgain } = useFormTime();

  const { entry, baby } = editor;
  const before = entry?.data.method === 'combined' ? entry.data : null;
  const stored = useCombinedDraft(entry ? undefined : baby.id) ?? EMPTY_DRAFT;
  const [edited, setEdited] = useState<CombinedDraft>({
    timer: null,
    leftMin: minutesOf(before?.leftSeconds ?? 0),
    rightMin: minutesOf(before?.rightSeconds ?? 0),
  });
  const [breastMilk, setBreastMilk] = useState(settings.toDisplayVolume(before?.breastMilkMl ?? 0));
  const [formula, setFormula] = useState(settings.toDisplayVolume(before?.formulaMl ?? 0));
  const [start, setStart] = useState(entry?.startedAt ?? null);
  const [timedSince, setTimedSince] = useState<number>();
  const [attempted, setAttempted] = useState(false);

  const draft = entry ? edited : stored;
  const { leftMin, rightMin, timer } = draft;
  const breastMilkMl = wholeMl(breastMilk, before?.breastMilkMl ?? 0, settings);
  const formulaMl = wholeMl(formula, before?.formulaMl ?? 0, settings);
  const error = combinedError(timer ? 1 : leftMin + rightMin, breastMilkMl + formulaMl);
  const span = breastSpan(start, leftMin + rightMin, now, timedSince);
  // Who saves while a side is timed has fed until then.
  const savedAt = (time: number) => {
    const counted = withTimerStopped(draft, time);
    return { counted, times: breastSpan(start, counted.leftMin + counted.rightMin, time, timedSince) };
  };
  const startError = attempted ? breastSpanError(savedAt(now).times, baby.birthDate, now) : null;

  function change(changes: Partial<CombinedDraft>) {
    const changed = { ...draft, ...changes };
    if (entry) setEdited(changed);
    else setCombinedDraft(baby.id, changed);
  }

  function startTimer(side: BreastSide) {
    const since = Date.now();
    change({ timer: { side, since } });
    setTimedSince(timedSince ?? since);
  }

  async function save() {
    setAttempted(true);
    const time = lookAgain();
    const { counted, times } = savedAt(time);
    if (error || breastSpanError(times, baby.birthDate, time)) return;
    const data: CombinedFeedData = {
      method: 'combined',
      leftSeconds: counted.leftMin * 60,
      rightSeconds: counted.rightMin * 60,
      breastMilkMl,
      formulaMl,
    };
    const form: EntryForm = { kind: 'feed', ...times, data };
    if (entry) return editor.save(form);
    await editor.save(form, async () => async () => setCombinedDraft(baby.id, draft));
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
          onStop={() => change(withTimerStopped(draft, Date.now()))}
        />
        <AmountField
          label={t('feed.left')}
          unit="min"
          step={1}
          value={leftMin}
          onChange={(minutes) => change({ leftMin: minutes })}
        />
        <AmountField
          label={t('feed.right')}
          unit="min"
          step={1}
          value={rightMin}
          onChange={(minutes) => change({ rightMin: minutes })}
        />
      </FieldGroup>
      <CombinedBottle
        breastMilk={breastMilk}
        formula={formula}
        onBreastMilk={setBreastMilk}
        onFormula={setFormula}
        error={attempted && error ? t(error) : null}
      />
      <FieldGroup>
        <EntryTimeField
          label={t('common.start')}
          baby={baby}
          value={span.startedAt}
          onChange={setStart}
          error={startError}
        />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}

function combinedError(minutes: number, ml: number): TextKey | null {
  if (minutes <= 0) return 'feed.combinedBreastRequired';
  return ml <= 0 ? 'feed.combinedBottleRequired' : null;
}
