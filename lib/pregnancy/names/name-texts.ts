/*
 * Turns catalogue entries and meanings into the lines that are shown for a name. A meaning is told
 * by recursion, from a form to its base, and `originText` serves both that and the short caption.
 * The functions keep no state and get the translator passed in.
 */
import type { Translate } from '@/i18n/i18n';
import type { Language } from '@/i18n/tables-types';

import type { NameCountry, NameEntry } from './name-filter';
import { meaningOf, type NameMeaning } from './name-meaning';
import type { Origin, OriginLanguage } from './name-origins';

/** The names' glosses are only in two languages. */
const GLOSS_LANGUAGES: Record<Language, 'es' | 'en'> = { es: 'es', ca: 'es', en: 'en' };

/**
 * These three have a text each under `pregnancy.names.meaning`; the others are looked up under
 * `pregnancy.names.lang`. A new origin that is no language has to be excluded here.
 */
function isLanguage(origin: Origin): origin is OriginLanguage {
  return origin !== 'surname' && origin !== 'coinage' && origin !== 'place';
}

export function countryName(country: NameCountry, t: Translate): string {
  return t(`pregnancy.names.countries.${country}`);
}

/** Under a name in a list: where it is used, or else `otherwise`, and the language it comes from. */
export function nameCaption(
  name: string,
  entry: NameEntry | undefined,
  otherwise: string,
  t: Translate,
): string {
  const use = entry ? mainUse(entry, t) : otherwise;
  // Only a language is added: Sofía has "Spain · From Ancient Greek", but Harper, from a surname,
  // just "Top 100 US". Passing the origin alone keeps the term out of the caption.
  const origin = meaningOf(name)?.origin;
  return origin && isLanguage(origin) ? `${use} · ${originText({ origin }, t)}` : use;
}

/**
 * A top place wins over plain use, and only the first is named. Otherwise Spain goes before the
 * rest: ['ar', 'es'] gives Spain, ['gb', 'us'] gives the name for 'gb'.
 */
function mainUse({ countries, top: [top] }: NameEntry, t: Translate): string {
  if (top) return t('pregnancy.names.topShort', { country: top.toUpperCase() });
  const [first = 'es'] = countries;
  return countryName(countries.includes('es') ? 'es' : first, t);
}

/**
 * A country with a top place isn't repeated among the others.
 */
export function countriesLine({ countries, top }: NameEntry, t: Translate): string {
  return [
    ...top.map((country) => t('pregnancy.names.top', { country: countryName(country, t) })),
    ...countries.filter((country) => !top.includes(country)).map((country) => countryName(country, t)),
  ].join(' · ');
}

/** "Feminine of Martín: from Latin Martinus, “of Mars”". */
export function meaningText(meaning: NameMeaning, t: Translate, language: Language): string {
  const own = ownText(meaning, t, language);
  if (!meaning.relation) return own;
  const { kind, base, meaning: ofBase } = meaning.relation;
  // This ends because `meaningOf` stops nesting after the second base.
  const baseText = ofBase ? meaningText(ofBase, t, language) : '';
  const relation = t(`pregnancy.names.meaning.${kind}`, { base });
  // The base's text now follows a colon, so its first letter is lowered: "Del latín" becomes "del
  // latín".
  const explained = baseText
    ? `${relation}: ${baseText.charAt(0).toLowerCase()}${baseText.slice(1)}`
    : relation;
  return own ? `${explained}. ${own}` : explained;
}

/**
 * Without a gloss or an origin this is empty, which `meaningText` takes as nothing to add after
 * the relation.
 */
function ownText(meaning: NameMeaning, t: Translate, language: Language): string {
  const from = originText(meaning, t);
  const gloss = meaning.gloss?.[GLOSS_LANGUAGES[language]];
  if (!gloss) return from;
  return t(from ? 'pregnancy.names.meaning.withGloss' : 'pregnancy.names.meaning.glossOnly', { from, gloss });
}

function originText({ origin, term }: NameMeaning, t: Translate): string {
  if (!origin) return '';
  if (!isLanguage(origin)) return t(`pregnancy.names.meaning.${origin}`);
  const lang = t(`pregnancy.names.lang.${origin}`);
  return t(term ? 'pregnancy.names.meaning.fromTerm' : 'pregnancy.names.meaning.from', { lang, term });
}
