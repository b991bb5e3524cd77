import ca from './ca/medicines.json';
import en from './en/medicines.json';
import es from './es/medicines.json';
import type { Language } from './tables-types';

const TEXTS: Record<Language, typeof es> = { es, en, ca };

/** In every language, also where only one table is loaded: a medical card keeps a name as it was chosen. */
export const MEDICINE_NAMES = Object.values(TEXTS).map(({ health }) => health.medicines);

/** Likewise, for the vaccines that other apps and cards name. */
export const VACCINE_NAMES = Object.values(TEXTS).map(({ health }) => health.vaccines);
