/*
 * Shows the fields for typing, amounts, notes and sizes, mostly in pairs that contrast a bare
 * state with a filled or failing one. Each live field sits in its own `WithValue`, which passes it
 * a value and a change handler, so the page keeps no state and the fields do not affect each
 * other. The symptom picker is a component of its own because it needs two such values at once.
 */
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { ChipPicker } from '@/ui/form/chip-picker';
import { FieldGroup } from '@/ui/form/field-group';
import { NoteField } from '@/ui/form/note-field';
import { SearchBar } from '@/ui/form/search-bar';
import { SizeSlider } from '@/ui/form/size-slider';
import { TextField } from '@/ui/form/text-field';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples, WithValue } from './samples';

/**
 * `as const` keeps these as literals, so the label keys built from them in `SymptomPicker` are
 * checked as known translations.
 */
const SYMPTOMS = ['cough', 'sleepy', 'regurgitation', 'rash', 'constipation'] as const;

export function FieldsPage() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // The search counts, 128 and 4, and the 2 active filters are fixed numbers, so typing does not
  // change them. The first email field gets neither value nor handler, which leaves its text to
  // the field itself. The amounts start at 0 and at 1250.5, the second being both long and off its
  // step of 10, so the two ends of the formatting can be seen.
  return (
    <Samples>
      <WithValue start="">
        {(value, onChange) => (
          <SearchBar value={value} onChangeText={onChange} placeholder={t('food.search')} count={128} />
        )}
      </WithValue>
      <WithValue start="peix espasa">
        {(value, onChange) => (
          <SearchBar
            value={value}
            onChangeText={onChange}
            placeholder={t('food.search')}
            count={4}
            onFilters={() => undefined}
            activeFilters={2}
            palette={colors.activity.feed}
          />
        )}
      </WithValue>
      <TextField label={t('sync.email')} placeholder={t('sync.emailPlaceholder')} />
      <WithValue start="martina@exemple">
        {(value, onChange) => (
          <TextField
            label={t('sync.email')}
            value={value}
            onChangeText={onChange}
            error={t('sync.errors.invalidCredentials')}
          />
        )}
      </WithValue>
      <WithValue start="contrasenya llarga, molt llarga">
        {(value, onChange) => (
          <TextField label={t('sync.password')} value={value} onChangeText={onChange} secureTextEntry />
        )}
      </WithValue>
      <FieldGroup>
        <WithValue start={0}>
          {(value, onChange) => (
            <AmountField label={t('growth.head')} unit="cm" value={value} step={0.5} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start={1250.5}>
          {(value, onChange) => (
            <AmountField label={t('diaper.amount')} unit="ml" value={value} step={10} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start="">{(value, onChange) => <NoteField value={value} onChange={onChange} />}</WithValue>
        <WithValue start={t('sync.readOnlyHint')}>
          {(value, onChange) => (
            <NoteField label={t('pregnancy.birthPlan.notesTitle')} value={value} onChange={onChange} />
          )}
        </WithValue>
      </FieldGroup>
      <WithValue start={0.4}>
        {(value, onChange) => (
          <SizeSlider
            label={t('share.phrasePlaceholder')}
            value={value}
            onChange={onChange}
            color={colors.primary}
          />
        )}
      </WithValue>
      <SymptomPicker />
    </Samples>
  );
}

/**
 * Two nested `WithValue` hold two separate lists: the outer one the selected keys, the inner one
 * the custom entries. The inner render function closes over `selected` and `onSelect`, so the
 * picker can change either list without touching the other.
 */
function SymptomPicker() {
  const { t } = useTranslation();
  const options = SYMPTOMS.map((key) => ({ key, label: t(`health.symptomItems.${key}`) }));
  // A toggle builds a new array and never edits the old one, so React sees the change. From
  // `['sleepy', 'rash']`, toggling `rash` leaves `['sleepy']`, while toggling `cough` gives
  // `['sleepy', 'rash', 'cough']`. `detailOf` returns a text for `rash` and `null` for the rest,
  // which shows options with and without a detail side by side.
  return (
    <WithValue<string[]> start={['sleepy', 'rash']}>
      {(selected, onSelect) => (
        <WithValue<string[]> start={[t('health.reactions.swelling')]}>
          {(custom, onCustomChange) => (
            <ChipPicker
              kind="health"
              title={t('health.reactionsTitle')}
              options={options}
              selected={selected}
              onToggle={(key) =>
                onSelect(
                  selected.includes(key) ? selected.filter((other) => other !== key) : [...selected, key],
                )
              }
              custom={custom}
              onCustomChange={onCustomChange}
              addLabel={t('health.addSymptom')}
              addPlaceholder={t('health.addSymptomPlaceholder')}
              detailOf={(key) => (key === 'rash' ? t('reminders.choose.visitHint') : null)}
            />
          )}
        </WithValue>
      )}
    </WithValue>
  );
}
