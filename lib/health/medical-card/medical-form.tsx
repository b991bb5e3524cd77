/*
 * Shows and edits one baby's card as a pair: the card the edit started from and the card as it is
 * wanted. Inputs replace the wanted side through change, and store hands the pair to saveCard,
 * which can then tell the user's own changes from what arrived meanwhile. What store returns is
 * the reverse pair, which the toast's Undo sends through store again. Save writes the whole edit,
 * while a closing medicine sheet saves by itself if a medicine or plan differs.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Baby, MedicalRecord } from '@/data/records/baby';
import { sameValue } from '@/data/values/same-value';
import { ALLERGENS } from '@/food/allergens';
import { useTranslation } from '@/i18n/i18n';
import { shareText } from '@/platform/share/share-text';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { optionsOf } from '@/ui/form/select-option';
import { TextField } from '@/ui/form/text-field';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ReadOnlyLock } from '@/ui/frame/read-only-lock';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';
import { useSavePress } from '@/ui/frame/use-save-press';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { BLOOD_TYPES, CONDITIONS, OTHER_ALLERGIES } from './card-fields';
import { cardText } from './card-text';
import { LabelsField } from './labels-field';
import { MedicinesField } from './medicines-field';
import { type CardEdit, saveCard } from './save-card';

/**
 * Stands for a blank blood type in the list. It is turned back into '' on change, so the word
 * itself does not reach the card.
 */
const UNKNOWN = 'unknown';
const LINE = { maxLength: 80 };
const PHONE = { ...LINE, inputMode: 'tel' } as const;
/**
 * Each name is both a key of the card and the end of its translation keys. "as const" keeps the
 * names literal, so card[field] and the keys stay typed.
 */
const TEXT_FIELDS = [
  ['pediatrician', LINE],
  ['pediatricianPhone', PHONE],
  ['emergencyContact', LINE],
  ['emergencyPhone', PHONE],
  ['notes', { maxLength: 500, multiline: true }],
] as const;

/** A baby's medical card. It shows what is stored until the user changes something, and again after Save. */
export function MedicalForm({ baby }: { baby: Baby }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { readOnly, write } = useData();
  const { showToast } = useToast();
  const attempt = useAttempt();
  const press = useSavePress();
  const [unsaved, setUnsaved] = useState<CardEdit | null>(null);

  const edit = unsaved ?? { from: baby.medical, to: baby.medical };
  const card = edit.to;
  // Builds on the edit of this render, so a second call before the next render would drop the
  // fields of the first. That is why onDone of the medicines carries its fields along.
  const change = (fields: MedicalRecord) => setUnsaved({ ...edit, to: { ...card, ...fields } });

  /** What was typed meanwhile stays unsaved. */
  async function store(changes: CardEdit): Promise<CardEdit> {
    // If the write fails, the next line is not reached and the edit stays unsaved.
    const undo = await write((db) => saveCard(db, baby.id, changes));
    // Takes the current state and not the edit of the render that began the write, as the user can
    // go on typing while it runs.
    setUnsaved((current) => current && typedSince(current, changes.to));
    return undo;
  }

  async function save() {
    const undo = await store(edit);
    showToast(t('medical.saved'), () => attempt(() => store(undo)));
  }

  /** When the sheet of a medicine closes. "Card saved" has to be true of all the card; Undo is for the medicines alone. */
  async function keepMedicines(fields: MedicalRecord) {
    const wanted = { from: edit.from, to: { ...card, ...fields } };
    // A sheet that changed no medicine writes nothing, and edits to other fields go on waiting for
    // Save.
    if (sameValue(medicinesOf(wanted.from), medicinesOf(wanted.to))) return;
    const { from, to } = await store(wanted);
    // Both sides are the stored card except for the medicines. If notes were saved along with a
    // new dose, Undo puts the old dose back and keeps the notes.
    const undo = { from, to: { ...from, ...medicinesOf(to) } };
    showToast(t('medical.saved'), () => attempt(() => store(undo)));
  }

  async function share() {
    // Shares the card as it is on the screen, with changes that are not saved yet.
    const outcome = await shareText(cardText(baby, card, t, new Date()));
    if (outcome === 'copied') showToast(t('medical.copied'));
  }

  // Sharing writes nothing to the card, so it stays when the diary is read-only and Save goes.
  const footer = (
    <WrapRow>
      <ChunkyButton
        variant="secondary"
        label={t('medical.share')}
        onPress={() => press(share)}
        style={styles.button}
      />
      {!readOnly && (
        <ChunkyButton label={t('common.save')} onPress={() => press(save)} style={styles.button} />
      )}
    </WrapRow>
  );

  return (
    <ModalScreen title={t('medical.title')} help={t('medical.help')} writes="inline" footer={footer}>
      <ReadOnlyLock style={{ gap: space.lg }}>
        <FieldGroup>
          <LabelsField
            field="allergies"
            options={[
              ...ALLERGENS.map((allergen) => t(`food.allergens.${allergen}`)),
              ...OTHER_ALLERGIES.map((allergy) => t(`medical.allergyOptions.${allergy}`)),
            ]}
            value={card.allergies}
            onChange={(allergies) => change({ allergies })}
          />
          <MedicinesField
            babyId={baby.id}
            card={card}
            onChange={change}
            onDone={(fields) => void attempt(() => keepMedicines(fields))}
          />
          <LabelsField
            field="conditions"
            options={CONDITIONS.map((condition) => t(`medical.conditionOptions.${condition}`))}
            value={card.conditions}
            onChange={(conditions) => change({ conditions })}
          />
          <ListSelect
            label={t('medical.fields.bloodType')}
            options={optionsOf<string>([...BLOOD_TYPES, UNKNOWN], (type) =>
              type === UNKNOWN ? t('medical.bloodUnknown') : type,
            )}
            value={card.bloodType || UNKNOWN}
            onChange={(type) => change({ bloodType: type === UNKNOWN ? '' : type })}
          />
        </FieldGroup>
        <FieldGroup>
          {TEXT_FIELDS.map(([field, input]) => (
            <TextField
              key={field}
              label={t(`medical.fields.${field}`)}
              placeholder={t(`medical.placeholders.${field}`)}
              value={card[field] ?? ''}
              onChangeText={(text) => change({ [field]: text })}
              {...input}
            />
          ))}
        </FieldGroup>
      </ReadOnlyLock>
    </ModalScreen>
  );
}

/** The fields that were changed once more, on the card that is stored now. */
function typedSince({ from, to }: CardEdit, stored: MedicalRecord): CardEdit | null {
  // A field that was absent gives undefined here, so filling it in for the first time counts as a
  // change.
  const before = new Map(Object.entries(from));
  const typed = Object.entries(to).filter(([field, text]) => text !== before.get(field));
  // Notes opened as "a", saved as "ab" and typed on to "abc" give "abc" as wanted, with "ab" as
  // the new start. If nothing differs from the stored card, null lets the form follow baby.medical
  // again.
  const wanted = { ...stored, ...Object.fromEntries(typed) };
  return sameValue(stored, wanted) ? null : { from: stored, to: wanted };
}

/**
 * Names both fields even when they are undefined. Spread over a card, they then clear medicines
 * that were not there before, which Undo needs.
 */
function medicinesOf({ medications, medicationPlans }: MedicalRecord): MedicalRecord {
  return { medications, medicationPlans };
}

const styles = StyleSheet.create({
  button: { flexGrow: 1 },
});
