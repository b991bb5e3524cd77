/*
 * Lets a family enter or change a food of its own. The name and the other traits are held in two
 * states, and each render puts them together into the record that would be stored. Saving hands
 * that record to `saveForm` beside the one the form opened with, then closes the screen and offers
 * the way back in a toast. An empty name or one the catalogue already has stops the save before
 * anything is written.
 */
import { useState } from 'react';

import { useBaby, useData } from '@/data/diary/data-context';
import { CUSTOM_FOODS } from '@/data/records/family-foods';
import { saveForm } from '@/data/records/save-form';
import { ALLERGENS } from '@/food/allergens';
import { FOOD_CATEGORIES } from '@/food/catalog';
import { type FoodItem, UNKNOWN_ALLERGEN } from '@/food/food-items';
import { foodNamed } from '@/food/names/food-named';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { optionsOf } from '@/ui/form/select-option';
import { SwitchRow } from '@/ui/form/switch-row';
import { TextField } from '@/ui/form/text-field';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

/**
 * Limits the typed text through the field and a suggested name through `slice`, as a suggestion
 * does not pass through typing.
 */
const LONGEST_FOOD_NAME = 60;
/**
 * In months. An age that is not known is a choice of its own in the list, and is held as null.
 */
const OWN_FOOD_MIN_AGES = [6, 8, 9, 12, 24, 36];
/**
 * Leaves the category "avoid" out of what the list offers for an own food.
 */
const OWN_CATEGORIES = FOOD_CATEGORIES.filter((category) => category !== 'avoid');

/**
 * What the form can change beside the name. `allergen` and `allergenUnknown` are two halves of one
 * answer and have to be set together: null means "none" only while the other is false.
 */
type Traits = Pick<FoodItem, 'category' | 'minMonths' | 'allergen' | 'allergenUnknown' | 'choking'>;

/** Nobody has looked yet what is in it: it is no food without an allergen, for six months on. */
const UNKNOWN: Traits = {
  category: 'fruit',
  minMonths: null,
  allergen: null,
  allergenUnknown: true,
  choking: false,
};

interface EditFoodFormProps {
  /** None for a new food. */
  initial: FoodItem | null;
  /**
   * Fills the name only when `initial` brings no custom name, and is cut to 60 characters.
   */
  suggestedName?: string;
}

/** A food of the family's own. */
export function EditFoodForm({ initial, suggestedName = '' }: EditFoodFormProps) {
  const { t } = useTranslation();
  const { familyId } = useBaby();
  const { write } = useData();
  const { showToast } = useToast();
  const { press, close } = useSaveAndClose();
  const [name, setName] = useState(initial?.customName ?? suggestedName.slice(0, LONGEST_FOOD_NAME));
  // An existing food goes in whole, with more fields than `Traits` names. They do no harm, since
  // `food` below picks out by name what is to be stored.
  const [traits, setTraits] = useState<Traits>(initial ?? UNKNOWN);
  // Holds back the message for an empty name until the first try to save, so that a new form does
  // not open with an error.
  const [attempted, setAttempted] = useState(false);

  const { category, minMonths, choking } = traits;
  // Folds the two fields into the single value that the list shows and the record stores: the
  // marker for unknown, an allergen, or null for none. Without it a food nobody has checked would
  // be stored as one without an allergen.
  const allergen = traits.allergenUnknown ? UNKNOWN_ALLERGEN : traits.allergen;
  const food = { id: initial?.rowId, familyId, name, category, minMonths, allergen, choking };
  // State without a setter keeps the value of the first render, so this stays as the form was
  // opened while `food` follows each change. A suggested name is part of it already.
  const [untouched] = useState(food);
  // Spreads the traits of the current render, so a second call in the same handler would drop what
  // the first one set. Fields that belong together go in one call, as the allergen list does.
  const change = (fields: Partial<Traits>) => setTraits({ ...traits, ...fields });
  const empty = name.trim() === '';
  // Worked out anew with each letter, so this error shows at once, before any try to save.
  const clash = catalogName(name, t);
  const required = attempted && empty ? t('food.edit.nameRequired') : null;

  // The attempt is noted before the early return, as that is what brings up the message for an
  // empty name.
  async function save() {
    setAttempted(true);
    if (empty || clash) return;
    const undo = await write((db) => saveForm(db, CUSTOM_FOODS, untouched, food));
    // Deleted elsewhere in this very moment: the screen closes by itself.
    if (!undo) return;
    // Reached only once the write has given its undo, so the form stays open with its input until
    // then.
    close();
    showToast(t('food.saved'), () => write(undo));
  }

  return (
    <ModalScreen
      title={t(initial ? 'food.edit.titleEdit' : 'food.edit.titleNew')}
      writes="form"
      footer={<ChunkyButton label={t('common.save')} onPress={() => press(save)} />}
    >
      <TextField
        label={t('food.edit.name')}
        placeholder={t('food.edit.namePlaceholder')}
        autoCapitalize="sentences"
        maxLength={LONGEST_FOOD_NAME}
        value={name}
        onChangeText={setName}
        error={clash ? t('food.edit.exists', { name: clash }) : required}
      />
      <FieldGroup>
        <ListSelect
          label={t('food.edit.category')}
          options={optionsOf(OWN_CATEGORIES, (option) => t(`food.categories.${option}`))}
          value={category}
          onChange={(chosen) => change({ category: chosen })}
        />
        <ListSelect
          label={t('food.edit.minAge')}
          options={[
            ...OWN_FOOD_MIN_AGES.map((count) => ({
              value: String(count),
              label: t('food.edit.months', { count }),
            })),
            { value: 'unknown', label: t('food.edit.minAgeUnknown') },
          ]}
          value={String(minMonths ?? 'unknown')}
          onChange={(age) => change({ minMonths: age === 'unknown' ? null : Number(age) })}
        />
        {minMonths === null && (
          <AppText variant="caption" muted>
            {t('food.unknownAge')}
          </AppText>
        )}
        <ListSelect
          label={t('food.edit.allergen')}
          options={[
            ...optionsOf(['none', ...ALLERGENS] as const, (option) =>
              t(option === 'none' ? 'food.edit.noAllergen' : `food.allergens.${option}`),
            ),
            { value: UNKNOWN_ALLERGEN, label: t('food.edit.minAgeUnknown') },
          ]}
          value={allergen ?? 'none'}
          onChange={(chosen) =>
            change({
              allergen: ALLERGENS.find((known) => known === chosen) ?? null,
              allergenUnknown: chosen === UNKNOWN_ALLERGEN,
            })
          }
        />
        <SwitchRow
          label={t('food.edit.choking')}
          hint={t('food.edit.chokingHint')}
          value={choking}
          onChange={(on) => change({ choking: on })}
        />
      </FieldGroup>
    </ModalScreen>
  );
}

/** The catalogue's food of that name, whose warnings an own food would lack. */
function catalogName(name: string, t: Translate): string | undefined {
  // Without a match the result is undefined, which lets the name through. With one it is the
  // catalogue's own name in the current language, for the error message to show.
  const key = foodNamed(name);
  return key && t(`solids.foods.${key}`);
}
