import ca from './ca/medicines.json';
import en from './en/medicines.json';
import es from './es/medicines.json';

/** In every language, also where only one table is loaded: a medical card keeps a name as it was chosen. */
export const MEDICINE_NAMES = [es, en, ca].map(({ health }) => health.medicines);
