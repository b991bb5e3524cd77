import { foldText } from '@/data/values/fold-text';
import { CATALOG, type CatalogKey } from '@/food/catalog';
import { ALLERGEN_NAMES, FOOD_NAMES } from '@/i18n/food-names';
import { type Allergen, ALLERGEN_ORDER } from '@/settings/allergen-order';

import { OTHER_ALLERGEN_NAMES, OTHER_FOOD_NAMES } from './other-names';
import { remembering } from './remembering';
import { isSameName, type Words, wordsOf } from './same-name';

interface Known<Meaning> {
  plain: string;
  words: Words;
  meaning: Meaning;
}

/** "50 g of", "2", "½": how much of it there was. */
const AMOUNT = /^[\d.,/¼½¾\s]+(?:(?:g|gr|kg|ml|oz|tbsp|tsp)\b\.?)?\s*(?:(?:of|de)\s+|d')?/;
/** Other apps put the amount there, and our texts another name. */
const IN_BRACKETS = /\s*\([^)]*\)?/g;
/** How it was prepared, which makes no other food of it. */
const PREPARED = new RegExp(
  [
    "^(?:pure|pur[ée]e|crema|papilla|farineta) (?:of |de |d')",
    '\\b(?:hard|soft)?[ -]?(?:boiled|scrambled|fried|cooked|steamed|mashed|pureed|grated|baked|roasted|poached)\\b',
    '\\b(?:puree|purees|al vapor|al horno|al forn)$',
    '\\b(?:cocid|hervid|revuelt|frit|asad|rallad|triturad|machacad)[oa]s?\\b',
    '\\b(?:duro|duros|dur|durs)$',
    '\\b(?:bullit|bullid|remenat|remenad|fregit|fregid|rostit|rostid|ratllat|ratllad|triturat|aixafat|aixafad)(?:a|s|es)?\\b',
  ].join('|'),
  'g',
);
/** "Egg and avocado", "pan con tomate", "egg: severe", and no "1/2 banana". */
const BETWEEN = /\s+(?:and|with|on|y|con|i|amb|[-–])\s+|\s*[+&;:,/\n](?!\s*\d)\s*/i;
/** "Allergic to", "alergia al", "al·lèrgia a l'", "egg allergy". */
const ALLERGY =
  /\b(?:allerg(?:y|ies|ic)|alergi(?:as?|co|ca)|al·?lergi(?:a|es|c|ca)|anaphyla(?:xis|ctic)|anafila(?:xia|ctico|ctica)|intoleran(?:ce|cia|t))\b(?: (?:to|als?|a)\b)?(?: (?:las?|los|les|els?)\b| l')?/g;
/** How bad an allergy is. */
const SEVERITY = /\b(?:severe|mild|moderate|strong|grave|leve|fuerte|greu|lleu|forta)\b/g;

const known = <Meaning>(name: string, meaning: Meaning): Known<Meaning> => {
  const plain = foldText(name).replace(IN_BRACKETS, '').trim();
  return { plain, words: wordsOf(plain), meaning };
};

/** By each form of the first word: a diary of years holds many names, and the phone is slow. */
type Names<Meaning> = ReadonlyMap<string, readonly Known<Meaning>[]>;

function byFirstWord<Meaning>(list: readonly Known<Meaning>[]): Names<Meaning> {
  const names = new Map<string, Known<Meaning>[]>();
  for (const one of list) {
    for (const form of one.words[0] ?? []) names.set(form, [...(names.get(form) ?? []), one]);
  }
  return names;
}

/** Made when a name is first asked for. */
function lazy<Value>(make: () => Value): () => Value {
  let made: { value: Value } | undefined;
  return () => (made ??= { value: make() }).value;
}

const foods = lazy(() =>
  byFirstWord(
    CATALOG.flatMap(({ key }) =>
      [...FOOD_NAMES.map((names) => names[key]), ...(OTHER_FOOD_NAMES[key] ?? [])].map((name) =>
        known(name, key),
      ),
    ),
  ),
);

const foodAllergens = new Map<CatalogKey, readonly Allergen[]>(
  CATALOG.map(({ key, allergen, alsoHolds = [] }) => [key, allergen ? [allergen, ...alsoHolds] : alsoHolds]),
);

const allergens = lazy(() =>
  byFirstWord([
    ...ALLERGEN_ORDER.flatMap((allergen) =>
      ALLERGEN_NAMES.map((names) => known<readonly Allergen[]>(names[allergen], [allergen])),
    ),
    ...OTHER_ALLERGEN_NAMES.map(([name, meaning]) => known(name, meaning)),
  ]),
);

function find<Meaning>(names: Names<Meaning>, name: string): Meaning | undefined {
  const words = wordsOf(name);
  const alike = (words[0] ?? []).flatMap((form) => names.get(form) ?? []);
  const found =
    alike.find(({ plain }) => plain === name) ?? alike.find((one) => isSameName(one.words, words));
  return found?.meaning;
}

/**
 * The food of the catalogue that goes by this name, in whichever of the app's languages: in the singular or the plural,
 * with or without its accents, its amount and the way it was prepared.
 */
export const foodNamed = remembering((name): CatalogKey | undefined => {
  const plain = foldText(name).replace(IN_BRACKETS, '').replace(AMOUNT, '').trim();
  const bare = plain.replace(PREPARED, '').replace(/\s+/g, ' ').trim();
  return find(foods(), plain) ?? (bare === plain ? undefined : find(foods(), bare));
});

/** What was written as one name and is several: "egg and avocado". A food of the catalogue is one. */
export const partsOf = remembering((name): readonly string[] => {
  if (foodNamed(name)) return [name];
  const parts = name.replace(IN_BRACKETS, '').split(BETWEEN).filter(Boolean);
  return parts.length > 1 ? parts : [name];
});

/** The allergens that a name tells of: as on a medical card, or as a food. */
export function allergensNamed(name: string): readonly Allergen[] {
  const found = partsOf(name).flatMap((part) => {
    const plain = withoutAllergy(part);
    const food = foodNamed(plain);
    return find(allergens(), plain) ?? (food && foodAllergens.get(food)) ?? [];
  });
  return [...new Set(found)];
}

/** What an allergy is to. */
export function withoutAllergy(name: string): string {
  const plain = foldText(name).replace(IN_BRACKETS, '').replace(ALLERGY, '').replace(SEVERITY, '');
  return plain.replace(/\s+/g, ' ').trim();
}
