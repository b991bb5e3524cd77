import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { ADULT_CM, ADULT_KG, isWorthSaving, saveWeight, weightFaults } from './save-weight';
import { shownWeight, weightText } from './weight-text';

type Field = 'today' | 'before' | 'height';

/**
 * The three fields, in the user's units. What is of the record follows what is stored until it is touched; today's weight
 * is empty, since a weight that nobody typed is no weighing.
 */
export function useWeightForm({ id, pregnancy }: PregnancyProfile) {
  const { t } = useTranslation();
  const { weight } = useSettings();
  const { save } = usePregnancyWrite(id);
  const [typed, setTyped] = useState<Partial<Record<Field, number>>>({});
  // Errors wait for Save: on the way to 64 everybody types 6.
  const [refused, setRefused] = useState(false);

  const { prePregnancyKg = 0, heightCm = 0 } = pregnancy;
  const shown = {
    today: 0,
    before: shownWeight(prePregnancyKg, weight),
    height: heightCm,
    ...typed,
  };
  const draft = {
    todayKg: weight.fromDisplay(shown.today) / 1000,
    beforeKg: weight.fromDisplay(typed.before ?? 0) / 1000,
    heightCm: typed.height ?? 0,
  };
  const faults = weightFaults(draft);

  function errorOf(field: Field): string {
    if (field === 'height') return t('pregnancy.errors.height', ADULT_CM);
    const { min, max } = ADULT_KG;
    return t('pregnancy.errors.weight', { min: weightText(min, weight), max: weightText(max, weight) });
  }

  return {
    field: (field: Field) => ({
      value: shown[field],
      error: refused && faults[field] ? errorOf(field) : null,
      onChange: (value: number) => setTyped((others) => ({ ...others, [field]: value })),
    }),

    changed: isWorthSaving(draft, pregnancy),

    /** Tells whether the amounts were possible. */
    async submit(): Promise<boolean> {
      const sound = !Object.values(faults).includes(true);
      setRefused(!sound);
      if (!sound) return false;
      const message = t(draft.todayKg > 0 ? 'pregnancy.weight.saved' : 'pregnancy.weight.baseSaved');
      await save(async (db) => {
        const undo = await saveWeight(db, id, draft);
        // Only now: what couldn't be stored stays in the form.
        setTyped((others) => ({ ...others, today: 0 }));
        return undo;
      }, message);
      return true;
    },
  };
}
