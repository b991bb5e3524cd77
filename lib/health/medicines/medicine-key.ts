import { foldText } from '@/data/values/fold-text';
import { type Medicine, MEDICINES } from '@/health/health-codes';
import { MEDICINE_NAMES } from '@/i18n/medicine-names';

/** The medicine that the app knows by this name, in whichever of its languages. */
export function medicineKey(name: string): Medicine | undefined {
  const wanted = foldText(name);
  return MEDICINES.find((key) => MEDICINE_NAMES.some((names) => foldText(names[key]) === wanted));
}
