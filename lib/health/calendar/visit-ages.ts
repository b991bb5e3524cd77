import type { Country } from '@/settings/countries';

/** The ages in months of the well-child check-ups; 0.25 is the first week. Elsewhere they are logged by hand. */
export const CHECKUP_MONTHS: Readonly<Record<Country, readonly number[]>> = {
  ES: [0.25, 1, 2, 4, 6, 9, 12, 15, 18, 24, 36, 48, 72],
  GB: [],
  MX: [],
  AR: [],
};

/** The ages in months of the visits to the dentist, in every country. */
export const DENTAL_MONTHS: readonly number[] = [12, 18, 24, 30, 36, 42, 48, 54, 60, 66, 72];
