/*
 * Shows and saves a bottle feed. The draft keeps only what the user typed or chose; on each render
 * it is filled with the last brand and the stored milk, and the record to save is worked out from
 * that. The fields write back to the draft, so what the diary fills in can still change while
 * nothing was chosen. Saving a new bottle with breast milk also takes its container from the
 * stash.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import { bottleTotalMl } from '@/data/entry/timer-measures';
import { validateMilk } from '@/data/entry/validate-entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import { TotalRow } from '@/editor/total-row';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { stashItems } from '@/tracking/pump/stash';
import { takeFromStash } from '@/tracking/pump/take-from-stash';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { Segmented } from '@/ui/form/segmented';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { BottleAmount } from './bottle-amount';
import {
  type BottleDraft,
  bottleRecord,
  filledBottle,
  openedBottle,
  withContainer,
  withMilk,
} from './bottle-draft';
import { readBottleHistory } from './bottle-history';
import { BottleStashSelect } from './bottle-stash-select';
import { FormulaBrandRow } from './formula-brand-row';

interface BottleFormProps {
  editor: EntryEditor<'feed'>;
  /** The pump entry whose milk a new bottle is filled with. */
  stash?: string;
}

/** A bottle of breast milk, formula or both. */
export function BottleForm({ editor, stash }: BottleFormProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const settings = useSettings();
  const { formatVolume, fromDisplayVolume } = settings;
  const minute = useMinute();

  const { entry, baby } = editor;
  // A feed by another method counts as no bottle, so the form then starts from an empty draft.
  const before = entry?.data.method === 'bottle' ? entry.data : null;
  const [draft, setDraft] = useKeptState('bottle', () => openedBottle(before, stash, settings));
  const { time, setTime, error, attempted, check } = useMoment(editor);

  const history = useLiveQuery((db) => readBottleHistory(db, baby.id), [baby.id]);
  // Until the query has answered there are no containers and no brand. The draft doesn't copy
  // these defaults, so the real ones appear as soon as they arrive.
  const { recent = [], lastBrand = '', storedMilk = [] } = history ?? {};
  // An entry that is already stored gets no containers, so editing it can't take milk from the
  // stash again. The list is worked out anew with the minute, so one that expires while the form
  // is open drops out.
  const containers = entry ? [] : stashItems(storedMilk, minute).filter(({ status }) => status !== 'expired');
  const bottle = filledBottle(draft, containers, lastBrand, settings);
  const { milk, breastMilk, formula, brand, container } = bottle;
  const data = bottleRecord(bottle, before, settings);
  // Judged by the record and not by the fields: an amount left over in the hidden kind of milk
  // doesn't count.
  const empty = bottleTotalMl(data) <= 0;
  const tooMuch = validateMilk('feed', bottleTotalMl(data), before ? bottleTotalMl(before) : 0);

  const change = (fields: Partial<BottleDraft>) => setDraft({ ...draft, ...fields });

  async function save() {
    // check comes first so that it runs even when the amount is missing or too large.
    if (!check() || empty || tooMuch) return;
    // A container is filled in for a formula bottle too. It may be used up only if breast milk
    // really goes into the record.
    const used = data.breastMilkMl > 0 ? container : null;
    // What an untouched form would save, worked out with the current containers and brand. For a
    // stored entry it goes to the editor beside the new record, at the entry's old time.
    const opened = filledBottle(openedBottle(before, stash, settings), containers, lastBrand, settings);
    // The stash is handed over as a function of the database, so the editor decides when it runs
    // as part of the save.
    await editor.save(
      recordAt(time, { kind: 'feed', data }),
      entry && recordAt(entry.startedAt, { kind: 'feed', data: bottleRecord(opened, before, settings) }),
      used ? (db) => takeFromStash(db, used.entry.id) : undefined,
    );
  }

  useSheetAction(t('common.save'), save);

  return (
    <>
      <FieldGroup>
        <Segmented
          options={[
            { value: 'breastMilk', label: t('feed.breastMilkShort') },
            { value: 'formula', label: t('feed.formula') },
            { value: 'both', label: t('feed.bothMilks') },
          ]}
          value={milk}
          onChange={(chosen) => setDraft(withMilk(draft, bottle, chosen))}
        />
        <EntryTimeField label={t('common.time')} baby={baby} value={time} onChange={setTime} error={error} />
      </FieldGroup>
      <FieldGroup>
        {milk !== 'formula' && (
          <BottleAmount
            label={t('feed.breastMilk')}
            value={breastMilk}
            onChange={(amount) => change({ breastMilk: amount })}
            given={recent.map(({ breastMilkMl }) => breastMilkMl)}
          />
        )}
        {milk !== 'formula' && containers.length > 0 && (
          <BottleStashSelect
            containers={containers}
            chosen={container}
            onChange={(chosen) => setDraft(withContainer(draft, bottle, chosen))}
          />
        )}
        {milk !== 'breastMilk' && (
          <>
            <BottleAmount
              label={t('feed.formula')}
              value={formula}
              onChange={(amount) => change({ formula: amount })}
              given={recent.map(({ formulaMl }) => formulaMl)}
            />
            <FormulaBrandRow value={brand} onChange={(name) => change({ brand: name })} />
          </>
        )}
        {milk === 'both' && (
          <TotalRow
            label={t('feed.total')}
            value={formatVolume(fromDisplayVolume(breastMilk + formula))}
            color={colors.activity.feed.on}
          />
        )}
        <FieldError message={attempted && empty ? t('entry.amountRequired') : tooMuch && t(tooMuch)} inline />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}
