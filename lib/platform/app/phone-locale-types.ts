/** What the phone is set to, as far as it tells. */
export interface PhoneLocale {
  languageCode?: string | null;
  regionCode?: string | null;
  measurementSystem?: 'metric' | 'us' | 'uk' | null;
}
