/** The countries whose vaccines and check-ups the app knows, by region code, in the order in which they are offered. */
export const COUNTRIES = ['ES', 'GB', 'MX', 'AR'] as const;

export type Country = (typeof COUNTRIES)[number];

export const DEFAULT_COUNTRY: Country = 'ES';

export function isCountry(code: string | null | undefined): code is Country {
  return COUNTRIES.some((country) => country === code);
}
