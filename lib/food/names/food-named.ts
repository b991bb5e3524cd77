import { foldText } from '@/data/values/fold-text';
import { CATALOG, type CatalogKey } from '@/food/catalog';
import { ALLERGEN_NAMES, FOOD_NAMES } from '@/i18n/food-names';
import { type Allergen, ALLERGEN_ORDER } from '@/settings/allergen-order';

import { OTHER_ALLERGEN_NAMES, OTHER_FOOD_NAMES } from './other-names';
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
/** "Allergic to", "alergia al", "al·lèrgia a l'", "egg allergy". */
const ALLERGY =
  /\b(?:allerg(?:y|ic)|alergi(?:a|co|ca)|al·?lergi(?:a|c|ca)|intoleran(?:ce|cia|t))\b(?: (?:to|als?|a)\b)?(?: (?:las?|los|les|els?)\b| l')?/g;

const known = <Meaning>(name: string, meaning: Meaning): Known<Meaning> => {
  const plain = foldText(name).replace(IN_BRACKETS, '').trim();
  return { plain, words: wordsOf(plain), meaning };
};

/** Made when a name is first asked for. */
function lazy<Value>(make: () => Value): () => Value {
  let made: { value: Value } | undefined;
  return () => (made ??= { value: make() }).value;
}

const foods = lazy(() =>
  CATALOG.flatMap(({ key }) =>
    [...FOOD_NAMES.map((names) => names[key]), ...(OTHER_FOOD_NAMES[key] ?? [])].map((name) =>
      known(name, key),
    ),
  ),
);

const allergens = lazy(() => [
  ...ALLERGEN_ORDER.flatMap((allergen) => ALLERGEN_NAMES.map((names) => known(names[allergen], [allergen]))),
  ...OTHER_ALLERGEN_NAMES.map(([name, meaning]) => known(name, meaning)),
]);

function find<Meaning>(list: readonly Known<Meaning>[], name: string): Meaning | undefined {
  if (name === '') return undefined;
  const words = wordsOf(name);
  const found =
    list.find(({ plain }) => plain === name) ?? list.find((candidate) => isSameName(candidate.words, words));
  return found?.meaning;
}

/** A diary asks for the same few names over and over. */
const remembered = new Map<string, CatalogKey | undefined>();

/**
 * The food of the catalogue that goes by this name, in whichever of the app's languages: in the singular or the plural,
 * with or without its accents, its amount and the way it was prepared.
 */
export function foodNamed(name: string): CatalogKey | undefined {
  if (!remembered.has(name)) remembered.set(name, findFood(name));
  return remembered.get(name);
}

function findFood(name: string): CatalogKey | undefined {
  const plain = foldText(name).replace(IN_BRACKETS, '').replace(AMOUNT, '').trim();
  const bare = plain.replace(PREPARED, '').replace(/\s+/g, ' ').trim();
  return find(foods(), plain) ?? find(foods(), bare);
}

/** The allergens that go by this name, as on a medical card. */
export function allergensNamed(name: string): readonly Allergen[] {
  return find(allergens(), withoutAllergy(name)) ?? [];
}

/** What an allergy is to. */
export function withoutAllergy(name: string): string {
  return foldText(name).replace(IN_BRACKETS, '').replace(ALLERGY, '').replace(/\s+/g, ' ').trim();
}
