import { foldText } from '@/data/values/fold-text';
import { type Medicine, MEDICINES } from '@/health/health-codes';
import { MEDICINE_NAMES } from '@/i18n/medicine-names';

/** Beside those in the texts, without accents and capitals. */
const OTHER_NAMES: ReadonlyMap<string, Medicine> = new Map([
  ['acetaminophen', 'paracetamol'],
  ['acetaminofen', 'paracetamol'],
]);

/** The medicine that the app knows by this name, in whichever of its languages. */
export function medicineKey(name: string): Medicine | undefined {
  const wanted = foldText(name);
  const listed = MEDICINES.find((key) => MEDICINE_NAMES.some((names) => foldText(names[key]) === wanted));
  return listed ?? OTHER_NAMES.get(wanted);
}
