import { useState } from 'react';

import { useLiveQuery } from '@/data/diary/live-query';
import type { BottleFeedData } from '@/data/entry/entry';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { TotalRow } from '@/editor/total-row';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { wholeMl } from '@/editor/whole-ml';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { stashItems, type StashItem } from '@/tracking/pump/stash';
import { takeFromStash } from '@/tracking/pump/take-from-stash';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { Segmented } from '@/ui/form/segmented';
import { useSheetAction } from '@/ui/frame/sheet-action';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { BottleAmount } from './bottle-amount';
import { readBottleHistory } from './bottle-history';
import { BottleStashSelect } from './bottle-stash-select';
import { FormulaBrandRow } from './formula-brand-row';

type Milk = 'breastMilk' | 'formula' | 'both';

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
  const { formatVolume, fromDisplayVolume, toDisplayVolume } = settings;
  const minute = useMinute();

  const { entry, baby } = editor;
  const before = entry?.data.method === 'bottle' ? entry.data : null;
  const [milk, setMilk] = useState<Milk>(
    before ? milkOf(before) : stash && !entry ? 'breastMilk' : 'formula',
  );
  const [typedBreastMilk, setBreastMilk] = useState(before && toDisplayVolume(before.breastMilkMl));
  const [formula, setFormula] = useState(toDisplayVolume(before?.formulaMl ?? 0));
  const { time, setTime, error, check } = useMoment(editor);
  const [typedBrand, setBrand] = useState(before && (before.formulaBrand ?? ''));
  const [containerId, setContainerId] = useState<string | null | undefined>(stash);
  const [attempted, setAttempted] = useState(false);

  const history = useLiveQuery((db) => readBottleHistory(db, baby.id), [baby.id]);
  const { recent = [], lastBrand = '', storedMilk = [] } = history ?? {};
  const containers = entry ? [] : stashItems(storedMilk, minute).filter(({ status }) => status !== 'expired');
  // The oldest milk is used first, unless another container is chosen, or none. All of it, until an amount is typed.
  const container =
    containerId === null
      ? null
      : (containers.find((item) => item.entry.id === containerId) ?? containers[0] ?? null);
  // The one that was asked for has expired or is gone: Save alone must not empty another in its place.
  const standsIn = containerId !== undefined && containerId !== container?.entry.id;

  const withBreastMilk = milk !== 'formula';
  const withFormula = milk !== 'breastMilk';
  const breastMilk = typedBreastMilk ?? (standsIn ? 0 : toDisplayVolume(container?.ml ?? 0));
  const brand = typedBrand ?? lastBrand;

  const knownMl = before?.breastMilkMl ?? container?.ml ?? 0;
  const breastMilkMl = withBreastMilk ? wholeMl(breastMilk, knownMl, settings) : 0;
  const formulaMl = withFormula ? wholeMl(formula, before?.formulaMl ?? 0, settings) : 0;
  const empty = breastMilkMl + formulaMl <= 0;

  function chooseMilk(chosen: Milk) {
    setMilk(chosen);
    if (breastMilk === 0) setBreastMilk(null);
    if (!withBreastMilk && container) setContainerId(container.entry.id);
  }

  function chooseContainer(chosen: StashItem | null) {
    setContainerId(chosen?.entry.id ?? null);
    setBreastMilk(chosen ? null : breastMilk);
  }

  async function save() {
    setAttempted(true);
    const timeIsFine = check();
    if (empty || !timeIsFine) return;
    const data: BottleFeedData = { method: 'bottle', breastMilkMl, formulaMl };
    if (withFormula && brand.trim()) data.formulaBrand = brand.trim();
    const used = breastMilkMl > 0 ? container : null;
    await editor.save(
      { kind: 'feed', startedAt: time, endedAt: time, data },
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
          onChange={chooseMilk}
        />
        <EntryTimeField label={t('common.time')} baby={baby} value={time} onChange={setTime} error={error} />
      </FieldGroup>
      <FieldGroup>
        {withBreastMilk && (
          <BottleAmount
            label={t('feed.breastMilk')}
            value={breastMilk}
            onChange={setBreastMilk}
            given={recent.map((bottle) => bottle.breastMilkMl)}
          />
        )}
        {withBreastMilk && containers.length > 0 && (
          <BottleStashSelect containers={containers} chosen={container} onChange={chooseContainer} />
        )}
        {withFormula && (
          <>
            <BottleAmount
              label={t('feed.formula')}
              value={formula}
              onChange={setFormula}
              given={recent.map((bottle) => bottle.formulaMl)}
            />
            <FormulaBrandRow value={brand} onChange={setBrand} />
          </>
        )}
        {milk === 'both' && (
          <TotalRow
            label={t('feed.total')}
            value={formatVolume(fromDisplayVolume(breastMilk + formula))}
            color={colors.activity.feed.on}
          />
        )}
        <FieldError message={attempted && empty ? t('entry.amountRequired') : null} inline />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </>
  );
}

function milkOf({ breastMilkMl, formulaMl }: BottleFeedData): Milk {
  if (breastMilkMl > 0) return formulaMl > 0 ? 'both' : 'breastMilk';
  return 'formula';
}
