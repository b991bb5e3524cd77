import type { PhoneLocale } from './phone-locale-types';

/** Not from the library, which tries out the number format of each of the browser's languages whenever it is asked. */
export function phoneLocale(): PhoneLocale {
  try {
    const { language, region } = new Intl.Locale(navigator.languages[0] ?? navigator.language);
    return { languageCode: language, regionCode: region };
  } catch {
    // A browser passes on whatever its system calls the language.
    return {};
  }
}
