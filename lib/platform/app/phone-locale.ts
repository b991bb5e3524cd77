/*
 * Takes the first of the phone's locales, or an empty object without one.
 */
import { getLocales } from 'expo-localization';

import type { PhoneLocale } from './phone-locale-types';

export function phoneLocale(): PhoneLocale {
  return getLocales()[0] ?? {};
}
