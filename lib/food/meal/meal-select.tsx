/*
 * A select over `MEALS` with translated labels; the parent holds the value and hears of a change
 * through `onChange`.
 */
import { type Meal, MEALS } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { Select } from '@/ui/form/select';
import { optionsOf } from '@/ui/form/select-option';

export function MealSelect({ value, onChange }: { value: Meal; onChange: (meal: Meal) => void }) {
  const { t } = useTranslation();
  const options = optionsOf(MEALS, (meal) => t(`solids.meals.${meal}`));
  return <Select label={t('solids.title')} options={options} value={value} onChange={onChange} />;
}
