import { type Medicine, MEDICINES } from '@/health/health-codes';
import { MEDICINE_NAMES } from '@/i18n/medicine-names';

/** The medicine that the app knows by this name, in whichever of its languages. */
export function medicineKey(name: string): Medicine | undefined {
  const wanted = name.toLowerCase();
  return MEDICINES.find((key) => MEDICINE_NAMES.some((names) => names[key].toLowerCase() === wanted));
}
