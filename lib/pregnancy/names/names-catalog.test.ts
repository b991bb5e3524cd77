/*
 * Checks the list of names and the functions that read it: folding, lookup, filters and the texts
 * about a name. The catalogue tests run on the real rows and guard what the code takes for
 * granted, such as their order. The filter tests use five rows of their own, so their results
 * don't hang on the list.
 */
import { translatorFor } from '@/i18n/i18n';
import type { Language } from '@/i18n/tables-types';

import { foldName } from './fold-name';
import { filterNames, LETTERS, type NameFilter } from './name-filter';
import { meaningOf } from './name-meaning';
import { FORMS, ORIGINS } from './name-origins';
import { countriesLine, meaningText, nameCaption } from './name-texts';
import { entryOf, findName, NAMES } from './names-catalog';
import rows from './names-list.json';

const t = translatorFor('en');

describe('the catalogue', () => {
  test('has its rows in form and in order, each under one of the letters', () => {
    // Every country is optional in the pattern, so the lookahead is what asks for at least one.
    // Their order is fixed as ar, es, gb, us.
    const form = /^\p{Lu}[\p{L}-]+\|[gbu]\|(?=\w)(ar ?)?(es ?)?(gb ?)?(us)?(\|\d+){3}$/u;
    expect(rows.length).toBeGreaterThan(15_000);
    expect(rows.filter((row) => !form.test(row))).toEqual([]);
    // `findName` walks back over neighbours that fold alike, so these must stand together. The
    // name breaks the tie: "sofia Sofia" comes before "sofia Sofía".
    const keys = NAMES.map(({ folded, name }) => `${folded} ${name}`);
    // With `<=` a repeated row fails as well as one out of order.
    expect(keys.filter((key, index) => index > 0 && key <= keys[index - 1]!)).toEqual([]);
    // A name whose initial isn't in `LETTERS` would be under no letter and leave the sum short.
    expect(LETTERS.flatMap((letter) => filterNames(NAMES, { letter }))).toHaveLength(NAMES.length);
  });

  test('has a top 100 only where the texts say so', () => {
    expect(new Set(NAMES.flatMap(({ top }) => top))).toEqual(new Set(['us']));
  });

  test('has every name whose origin is told, and every base', () => {
    const told = [
      ...Object.keys(ORIGINS),
      ...Object.entries(FORMS).flatMap(([name, [, base]]) => [name, base]),
    ];
    // The spelling is compared because `findName` also returns a name that merely folds alike.
    expect(told.filter((name) => findName(name)?.name !== name)).toEqual([]);
  });

  test('gives a name’s own spelling before one that folds alike', () => {
    // "Sòfia" has no entry of its own, so it gets the last one that folds to "sofia", which is
    // "Sofía".
    const found = ['Sofia', 'Sofía', ' sofia', 'Sòfia', 'Sofiaaa'].map((name) => findName(name)?.name);
    expect(found).toEqual(['Sofia', 'Sofía', 'Sofia', 'Sofía', undefined]);
    expect(countriesLine(findName('Sofia')!, t)).toBe('Top 100 in United States · Spain · England and Wales');
  });
});

// The third name has its tilde as a separate character and must still end in the single "ñ". In
// "João" the tilde is on a vowel, so it goes.
test.each([
  [' ÉÜÇ ', 'euc'],
  ['IÑAKI', 'iñaki'],
  ['In\u0303aki', 'iñaki'],
  ['João', 'joao'],
])('%j folds to %j', (name, folded) => {
  expect(foldName(name)).toBe(folded);
});

/**
 * The ranks are for es, gb and us in turn. Ariel's 101 is just outside the top, Jo-El's 100 just
 * inside.
 */
const FEW = [
  'Álvaro|b|ar es|0|0|0',
  'Ariel|u|ar us|0|0|101',
  'Jo-El|b|gb|0|100|0',
  'Nora|g|es us|0|0|22',
  'Ñusta|g|ar|0|0|0',
].map(entryOf);

// Ariel, as unisex, is kept for girls and for boys. The letter 'A' with the query "n" gives Nora,
// since a query overrides the letter and "ñ" isn't "n".
test.each<[NameFilter, string]>([
  [{ query: '  ' }, 'Álvaro Ariel Jo-El Nora Ñusta'],
  [{ sex: 'girl' }, 'Ariel Nora Ñusta'],
  [{ sex: 'unisex' }, 'Ariel'],
  [{ letter: 'A' }, 'Álvaro Ariel'],
  [{ letter: 'N' }, 'Nora'],
  [{ letter: 'Ñ' }, 'Ñusta'],
  [{ letter: 'A', query: 'n' }, 'Nora'],
  [{ query: ' ÁR ' }, 'Álvaro Ariel'],
  [{ country: 'es' }, 'Álvaro Nora'],
  [{ short: true, sex: 'boy' }, 'Ariel Jo-El'],
  [{ bilingual: true }, 'Ariel Nora'],
  [{ topOnly: true }, 'Jo-El Nora'],
])('the filter %j keeps %s', (filter, kept) => {
  expect(filterNames(FEW, filter).map(({ name }) => name)).toEqual(kept.split(' '));
});

describe('a meaning', () => {
  // Josie follows two bases and then only names the third, José, without its origin. Catalan takes
  // the Spanish gloss.
  test.each<[string, Language, string]>([
    ['Sofía', 'en', 'From Ancient Greek sophía, “wisdom”'],
    ['Sofía', 'ca', 'D’origen grec antic (sophía), «sabiduría»'],
    ['Martina', 'es', 'Femenino de Martín: del latín Martinus, «de Marte»'],
    ['Harper', 'en', 'From a surname'],
    ['Josie', 'en', 'Diminutive of Josephine: feminine of Joseph: equivalent of José'],
  ])('of %s in %s', (name, language, text) => {
    expect(meaningText(meaningOf(name)!, translatorFor(language), language)).toBe(text);
  });

  // A meaning needs the exact capitals and accents. "constructor" is a property that plain objects
  // inherit, and it must not pass for a row.
  test.each(['sofía', 'Alvaro', 'constructor'])('of %s there is none', (name) => {
    expect(meaningOf(name)).toBeUndefined();
  });

  test.each([
    ['Sofía', 'Spain · From Ancient Greek'],
    ['Harper', 'Top 100 US'],
    ['Zuzulina', 'Mine'],
  ])('shows under %s only as a language', (name, caption) => {
    expect(nameCaption(name, findName(name), 'Mine', t)).toBe(caption);
  });
});
