import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { ADULT_CM, ADULT_KG, saveWeight, weightFaults } from './save-weight';
import { shownWeight, weightText } from './weight-text';

type Field = 'today' | 'before' | 'height';

/** The three fields, in the user's units. One that wasn't touched follows what is stored. */
export function useWeightForm({ id, pregnancy }: PregnancyProfile, latestKg: number | undefined) {
  const { t } = useTranslation();
  const { weight } = useSettings();
  const { save } = usePregnancyWrite(id);
  const [typed, setTyped] = useState<Partial<Record<Field, number>>>({});
  // Errors wait for Save: on the way to 64 everybody types 6.
  const [refused, setRefused] = useState(false);

  const { prePregnancyKg = 0, heightCm = 0 } = pregnancy;
  const shown = {
    today: shownWeight(latestKg ?? prePregnancyKg, weight),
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

    /** Tells whether the amounts were possible. */
    submit(): boolean {
      const sound = !Object.values(faults).includes(true);
      setRefused(!sound);
      if (!sound) return false;
      // What was entered for today stays, also when a first weight before pregnancy is stored beside it.
      setTyped((others) => ({ ...others, today: shown.today }));
      const message = t(draft.todayKg > 0 ? 'pregnancy.weight.saved' : 'pregnancy.weight.baseSaved');
      void save((db) => saveWeight(db, id, draft), message);
      return true;
    },
  };
}
