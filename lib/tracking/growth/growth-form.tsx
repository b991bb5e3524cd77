/*
 * Form for weighing and measuring a baby, for a new entry or a stored one. The fields hold numbers
 * in the units of the settings, and each render turns them back into a stored record, which is
 * what gets validated, judged as unusual and saved. Time and its checks come from `useMoment`,
 * saving and deleting from the editor.
 */
import { StyleSheet, View } from 'react-native';

import { validateGrowth } from '@/data/entry/validate-entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { poundsAndOunces } from '@/settings/units';
import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { SheetScreen } from '@/ui/frame/sheet-screen';
import { AppText } from '@/ui/kit/app-text';

import { GROWTH_MEASURES, growthRecord, isUnusual, shownGrowth } from './growth-measures';

export function GrowthForm({ editor }: { editor: EntryEditor<'growth'> }) {
  const { t } = useTranslation();
  const settings = useSettings();
  const { entry, baby } = editor;
  // Empty for a new entry, so every field starts at 0, which stands for not measured.
  const before = entry?.data ?? {};
  // In display units, not in grams or millimetres. Only the first render converts; afterwards the
  // state is what was typed.
  const [shown, setShown] = useKeptState('growth', () => shownGrowth(before, settings));
  const { time, setTime, error, attempted, check } = useMoment(editor);

  // Needs `before` as well: a field that still shows what the stored value shows keeps that value
  // exactly, instead of one rounded by the way through pounds or inches.
  const data = growthRecord(shown, before, settings);
  const errors = validateGrowth(data);

  async function save() {
    // `check` stands first, so the time is checked even when the measures have errors of their
    // own.
    if (!check() || Object.keys(errors).length > 0) return;
    // The record as it would be had nobody touched the fields, made by the same conversion as
    // `data`, so that the two differ only by what was typed. For a new entry there is none, and
    // null is passed on.
    const untouched = growthRecord(shownGrowth(before, settings), before, settings);
    await editor.save(
      recordAt(time, { kind: 'growth', data }),
      entry && recordAt(entry.startedAt, { kind: 'growth', data: untouched }),
    );
  }

  return (
    <SheetScreen kind="growth" title={t('growth.title')} onSave={save} onDelete={editor.remove}>
      <FieldGroup>
        {GROWTH_MEASURES.map(({ field, name, unit: measured }) => {
          const { unit, step } = settings[measured];
          // A missing measure goes in as 0, which doesn't count as unusual.
          const unusual = isUnusual(baby, time, name, data[field] ?? 0);
          // Pounds with decimals get a caption in pounds and ounces, worked out from the grams. It
          // is left out while the value has an error.
          const grams = unit === 'lb' && !errors[field] ? data[field] : null;
          // An error goes before the hint about an unusual value. The hint doesn't stop saving,
          // since `save` looks at `errors` alone.
          const problem = errors[field] ?? (unusual ? 'growth.unusual' : null);
          return (
            <View key={field}>
              <AmountField
                label={t(`growth.${name}`)}
                unit={unit}
                step={step}
                value={shown[field]}
                onChange={(value) => setShown({ ...shown, [field]: value })}
              />
              {!!grams && (
                <AppText variant="caption" muted style={styles.ounces}>
                  {poundsAndOunces(grams)}
                </AppText>
              )}
              <FieldError message={problem && t(problem)} inline />
            </View>
          );
        })}
        <FieldError message={attempted && errors.form ? t(errors.form) : null} inline />
      </FieldGroup>
      <FieldGroup>
        <EntryTimeField label={t('common.date')} baby={baby} value={time} onChange={setTime} error={error} />
      </FieldGroup>
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}

const styles = StyleSheet.create({
  ounces: { marginTop: 4, textAlign: 'center' },
});
