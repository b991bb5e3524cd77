/*
 * Compares the tables of all languages with each other and with the codes that the program appends
 * to text keys. Each table is flattened into a map from dotted key to text or list, and Spanish is
 * the measure for the others. Most checks collect the keys at fault and expect that list to be
 * empty, so a failure names them. The last ones go through i18n itself, to see plurals, articles
 * and fallbacks at work.
 */
import {
  DIAPER_IRRITATIONS,
  REACTION_SYMPTOMS,
  ROUTINES,
  SLEEP_FELL_ASLEEP,
  SLEEP_PLACES,
  SLEEP_WOKE_UP,
} from '@/data/entry/entry';
import { VACCINES } from '@/health/calendar/vaccines';
import { MEDICINES, SPECIALTIES, SYMPTOMS, VACCINE_REACTIONS } from '@/health/health-codes';
import { RELATIONSHIPS } from '@/sync/relationship';

import { i18n, t, translatorFor } from './i18n';
import { TABLES_AT_HAND } from './tables';
import { type Language, LANGUAGES } from './tables-types';

type Leaf = string | readonly unknown[];

/** Shown in two fields where an example would only disturb. */
const MEANT_TO_BE_EMPTY = ['medical.placeholders.pediatricianPhone', 'medical.placeholders.emergencyPhone'];

/**
 * Gives pairs such as ["common.save", "Guardar"]. A list counts as one value and is not entered,
 * so its items get no keys of their own.
 */
function leaves(node: object, prefix = ''): [string, Leaf][] {
  return Object.entries(node).flatMap(([name, value]): [string, Leaf][] =>
    typeof value === 'string' || Array.isArray(value)
      ? [[prefix + name, value]]
      : leaves(value, `${prefix}${name}.`),
  );
}

/**
 * Lists are searched as one JSON string. Sorting makes the result independent of word order, which
 * differs between languages.
 */
const found = (value: Leaf, pattern: RegExp) => (JSON.stringify(value).match(pattern) ?? []).sort();
/**
 * The name ends at the first character that is not part of a word, so "{{time, article}}" gives
 * "time". Repeats count once.
 */
const placeholders = (value: Leaf) => [...new Set(found(value, /(?<={{)\w+/g))];
/**
 * Repeats are kept here, unlike with placeholders: a tag that is opened twice in one language must
 * be opened twice in the other.
 */
const sourceTags = (value: Leaf) => found(value, /<\/?\w+>/g);
/**
 * Leaves out `count`, since the form for one may say "a day" where the other says "{{count}}
 * days".
 */
const besideCount = (value: Leaf) =>
  placeholders(value)
    .filter((name) => name !== 'count')
    .join();

/**
 * A list or object is empty as soon as anything inside it is, at any depth. Text made of spaces
 * counts as empty too.
 */
function isEmpty(value: unknown): boolean {
  return typeof value === 'string' ? !value.trim() : Object.values(value ?? {}).some(isEmpty);
}

const textsIn = (language: Language) => new Map(leaves(TABLES_AT_HAND[language]));
const spanish = textsIn('es');

describe.each(LANGUAGES.filter((language) => language !== 'es'))('%s beside Spanish', (language) => {
  const table = textsIn(language);

  test('has the same keys', () => {
    expect([...table.keys()].sort()).toEqual([...spanish.keys()].sort());
  });

  test.each([
    ['placeholders', placeholders],
    ['source tags', sourceTags],
    ['length of lists', (value: Leaf) => Array.isArray(value) && value.length],
  ])('has the same %s', (_what, read) => {
    // "One" may be said without its number.
    const compared = [...spanish].filter(([key]) => !key.endsWith('_one') && table.has(key));
    // Keys that the table lacks were filtered out above, which is what allows the `!`; the test
    // before this one reports them.
    const differing = compared.filter(
      ([key, value]) => JSON.stringify(read(value)) !== JSON.stringify(read(table.get(key)!)),
    );
    expect(differing.map(([key]) => key)).toEqual([]);
  });
});

describe.each(LANGUAGES)('%s', (language) => {
  const table = textsIn(language);

  test('has no empty text, in lists neither', () => {
    const empty = [...table].filter(([, value]) => isEmpty(value));
    expect(empty.map(([key]) => key).sort()).toEqual([...MEANT_TO_BE_EMPTY].sort());
  });

  test('has both forms of every plural, with the same placeholders', () => {
    // Either ending is enough to put a plural on the list, so a form that stands alone is found as
    // well. `_zero` is optional and not asked for.
    const plurals = new Set([...table.keys()].flatMap((key) => /^(.+)_(?:one|other)$/.exec(key)?.[1] ?? []));
    const faulty = [...plurals].filter((key) => {
      const one = table.get(`${key}_one`);
      const other = table.get(`${key}_other`);
      return !one || !other || besideCount(one) !== besideCount(other);
    });
    expect(faulty).toEqual([]);
  });
});

describe.each([
  ['es', 'las'],
  ['ca', 'les'],
] as const)('the clock in %s', (language, plural) => {
  const table = textsIn(language);

  test('has its article from the hour, in every text', () => {
    // An article written out before a time would be wrong for some hours. `{{clock` is exempt
    // because "time.withArticle", which supplies the article, has to write it out.
    const fixed = /\b(la|las|les) {{(?!clock)/;
    expect([...table].filter(([, text]) => fixed.test(String(text))).map(([key]) => key)).toEqual([]);
  });

  // The hour serves as the count: "01:59" gives 1 and takes the singular, while "00:59" gives 0
  // and "13:00" gives 13, both plural.
  test.each([
    ['00:59', plural],
    ['01:00', 'la'],
    ['01:59', 'la'],
    ['02:00', plural],
    ['13:00', plural],
  ])('at %s is said with "%s"', (clock, article) => {
    const texts = [...table].filter(([, text]) => /, article}}/.test(String(text)));
    // Without a minimum, a pattern that matched nothing would leave the loop empty and the test
    // would pass.
    expect(texts.length).toBeGreaterThan(15);
    for (const [key] of texts) {
      // The texts name their time differently, so the same clock is given under each name.
      const values = { time: clock, from: clock, last: clock, next: clock };
      expect(i18n.getFixedT(language)(key, values)).toContain(` ${article} ${clock}`);
    }
  });
});

/** What code appends to a prefix without the compiler seeing it. Every feature adds its lines. */
test.each([
  ['sleep.fellAsleep', SLEEP_FELL_ASLEEP],
  ['sleep.place', SLEEP_PLACES],
  ['sleep.wokeUp', SLEEP_WOKE_UP],
  ['food.reaction.symptoms', REACTION_SYMPTOMS],
  ['diaper.irritationHints', DIAPER_IRRITATIONS],
  ['routine.items', [...ROUTINES, 'custom']],
  ['health.medicines', MEDICINES],
  ['health.reactions', VACCINE_REACTIONS],
  ['health.specialties', SPECIALTIES],
  ['health.symptomItems', SYMPTOMS],
  ['health.vaccines', Object.values(VACCINES).flat()],
  ['sync.relationship', RELATIONSHIPS],
])('every code under %s has a text', (prefix, codes) => {
  // Looking at Spanish is enough, as the other tables are held to the same keys above.
  expect(codes.filter((code) => !spanish.has(`${prefix}.${code}`))).toEqual([]);
});

test('plurals, fallbacks and fixed languages', () => {
  const inEnglish = translatorFor('en');
  expect(inEnglish('time.daysAgo', { count: 1 })).not.toBe(inEnglish('time.daysAgo', { count: 2 }));
  // English has no plural category for zero, but i18next tries a `_zero` text first when the count
  // is 0.
  expect(inEnglish('reminders.choose.rowHint', { count: 0 })).toBe(
    textsIn('en').get('reminders.choose.rowHint_zero'),
  );
  // There is no German table, so the text comes from the fallback language.
  expect(translatorFor('de')('common.save')).toBe(spanish.get('common.save'));
  // i18next would turn "&" and "<" into HTML entities if `escapeValue` were left on.
  expect(t('invites.received', { family: 'Sòria & Vázquez <3' })).toContain('Sòria & Vázquez <3');
});
