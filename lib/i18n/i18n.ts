import { createInstance } from 'i18next';

import { readAtStart, writePreference } from '@/data/diary/preferences';
import { phoneLocale } from '@/platform/app/phone-locale';
import { createSignal, useSignal } from '@/platform/runtime/signal';
import { setWindowLanguage } from '@/platform/screen/window-language';

import type { Section, SectionListKey, TextKey, TextListKey } from './keys';
import { loadTable, TABLES_AT_HAND } from './tables';
import { type Language, LANGUAGES } from './tables-types';

export type LanguageChoice = Language | 'system';

/** `count` chooses the plural form and `context` a variant; everything else fills the text's placeholders. */
export interface TextValues {
  [placeholder: string]: string | number | undefined;
  count?: number;
  context?: string;
}

export type Translate = (key: TextKey, values?: TextValues) => string;

const DEFAULT_LANGUAGE = 'es';
/** i18next's name for a table that stands alone. */
const TABLE = 'translation';

/** Shared by the screens and the background task. */
export const i18n = createInstance();

const shownLanguage = createSignal<Language>(DEFAULT_LANGUAGE);

i18n.on('languageChanged', (language) => {
  setWindowLanguage(language);
  shownLanguage.set(isLanguage(language) ? language : DEFAULT_LANGUAGE);
});
void i18n.init({
  resources: Object.fromEntries(
    LANGUAGES.filter((language) => language in TABLES_AT_HAND).map((language) => [
      language,
      {
        get [TABLE]() {
          return TABLES_AT_HAND[language];
        },
      },
    ]),
  ),
  lng: systemLanguage(),
  fallbackLng: DEFAULT_LANGUAGE,
  initAsync: false,
  // A text may be empty on purpose, and would otherwise show as its key.
  returnEmptyString: true,
  interpolation: { escapeValue: false },
});
// "{{time, article}}" in a text: it is "a las 2:10", but "a la 1:10".
i18n.services.formatter?.add('article', (clock: string, language) =>
  translatorFor(language ?? i18n.language)('time.withArticle', { clock, count: parseInt(clock, 10) }),
);

/** The text in the current language, for code outside of screens. */
export const t: Translate = (key, values = {}) => i18n.t(key, values);

const translators = new Map<string, Translate>();

/** The same function every time for the same language, so that screens compute their texts again only when it changes. */
export function translatorFor(language: string): Translate {
  const known = translators.get(language);
  if (known) return known;
  const fixed = i18n.getFixedT(language);
  const translate: Translate = (key, values = {}) => fixed(key, values);
  translators.set(language, translate);
  return translate;
}

/** The screen's texts, drawn again when the language changes. */
export function useTranslation(): { t: Translate; language: Language } {
  const language = useSignal(shownLanguage);
  return { t: translatorFor(language), language };
}

/** The text of a code that was stored and may have none: typed by hand, or from another version of the app. */
export function textOfCode(translate: Translate, prefix: string, code: string, fallback = code): string {
  const key = `${prefix}.${code}`;
  return hasText(key) ? translate(key) : fallback;
}

export function textList(key: TextListKey): string[] {
  return listUnder(key);
}

/** Headings with their paragraphs; `values` fill the placeholders of all of them. */
export function sectionList(key: SectionListKey, values: TextValues): Section[] {
  return listUnder(key, values);
}

function listUnder<Item>(key: string, values?: TextValues): Item[] {
  const list: unknown = i18n.t(key, { ...values, returnObjects: true });
  return Array.isArray(list) ? list : [];
}

/** Applies the stored choice and gives it. */
export async function restoreLanguage(): Promise<LanguageChoice> {
  const choice = await readAtStart<LanguageChoice>('language', 'system');
  await apply(choice);
  return choice;
}

export async function setLanguage(choice: LanguageChoice): Promise<void> {
  await writePreference('language', choice);
  await apply(choice);
}

let wanted: Language | undefined;

async function apply(choice: LanguageChoice): Promise<void> {
  const language = isLanguage(choice) ? choice : systemLanguage();
  wanted = language;
  if (!i18n.hasResourceBundle(language, TABLE)) {
    i18n.addResourceBundle(language, TABLE, await loadTable(language), false, false, { skipCopy: true });
  }
  // A browser may still be fetching one language when the next is chosen.
  if (language === wanted) await i18n.changeLanguage(language);
}

function systemLanguage(): Language {
  const code = phoneLocale().languageCode;
  return code && isLanguage(code) ? code : DEFAULT_LANGUAGE;
}

function isLanguage(code: string): code is Language {
  return LANGUAGES.some((language) => language === code);
}

export function hasText(key: string): key is TextKey {
  return i18n.exists(key);
}
