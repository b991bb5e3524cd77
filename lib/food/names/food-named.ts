import { foldText } from '@/data/values/fold-text';
import { CATALOG, type CatalogKey } from '@/food/catalog';
import { ALLERGEN_NAMES, FOOD_NAMES } from '@/i18n/food-names';
import { type Allergen, ALLERGEN_ORDER } from '@/settings/allergen-order';

import { FOOD_GROUPS, OTHER_ALLERGEN_NAMES, OTHER_FOOD_NAMES } from './other-names';
import { remembering } from './remembering';
import { isSameName, type Words, wordsOf } from './same-name';

/** A food of the catalogue, or only what is in it. */
interface Known {
  plain: string;
  words: Words;
  food?: CatalogKey;
  allergens: readonly Allergen[];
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
/** What ends a phrase: "soy, milk" is no soy milk. */
const PHRASE_END = /[^\p{L}\p{N}\s'-]|\n|\s-\s/u;
/** The longest first: "peanut butter" is no butter. */
const WORDS_OF_A_NAME = [6, 5, 4, 3, 2, 1];
/** Words of any sentence, and foods in another language. */
const NO_FOODS = ['all', 'pas', 'papa'];

type Name = readonly [name: string, allergens: readonly Allergen[], food?: CatalogKey];

/** By each form of the first word: a diary of years holds many names, and the phone is slow. */
function makeIndex(): Map<string, Known[]> {
  const list: Name[] = [
    ...CATALOG.flatMap(({ key, allergen = [], alsoHolds = [] }) => {
      const texts = [...FOOD_NAMES.map((names) => names[key]), ...(OTHER_FOOD_NAMES[key] ?? [])];
      return texts.map((name): Name => [name, [allergen, alsoHolds].flat(), key]);
    }),
    ...ALLERGEN_ORDER.flatMap((one) => ALLERGEN_NAMES.map((names): Name => [names[one], [one]])),
    ...OTHER_ALLERGEN_NAMES.flatMap(([held, names]) => names.map((name): Name => [name, held])),
  ];
  const made = new Map<string, Known[]>();
  for (const [name, allergens, food] of list) {
    const plain = foldText(name).replace(IN_BRACKETS, '').trim();
    const words = wordsOf(plain);
    for (const form of words[0] ?? []) {
      made.set(form, [...(made.get(form) ?? []), { plain, words, food, allergens }]);
    }
  }
  return made;
}

/** Made when a name is first asked for. */
let index: Map<string, Known[]> | undefined;

function find(name: string): Known | undefined {
  index ??= makeIndex();
  const words = wordsOf(name);
  const alike = (words[0] ?? []).flatMap((form) => index?.get(form) ?? []);
  return alike.find(({ plain }) => plain === name) ?? alike.find((one) => isSameName(one.words, words));
}

/**
 * What goes by this name, in whichever of the app's languages: in the singular or the plural, with or without its
 * accents, its amount and the way it was prepared.
 */
const known = remembering((name): Known | undefined => {
  const plain = foldText(name).replace(IN_BRACKETS, '').replace(AMOUNT, '').trim();
  const bare = plain.replace(PREPARED, '').replace(/\s+/g, ' ').trim();
  return find(plain) ?? find(bare);
});

/** The food of the catalogue that goes by this name. */
export function foodNamed(name: string): CatalogKey | undefined {
  return known(name)?.food;
}

/** What was written as one name and is several: "egg and avocado". A food of the catalogue is one. */
export const partsOf = remembering((name): readonly string[] => {
  if (foodNamed(name)) return [name];
  const parts = name.replace(IN_BRACKETS, '').split(BETWEEN).filter(Boolean);
  return parts.length > 1 ? parts : [name];
});

/** The allergens that a name tells of, as that of a food or of several. */
export function allergensNamed(name: string): readonly Allergen[] {
  return [...new Set(partsOf(name).flatMap((part) => known(part)?.allergens ?? []))];
}

/** The foods of the catalogue for which a name from `namesIn` stands as that of a group. */
export function foodsInGroup(name: string): readonly CatalogKey[] {
  return FOOD_GROUPS.flatMap(([names, foods]) => (names.includes(name) ? foods : []));
}

/** The foods, groups and allergens named in a text, whatever stands around their names, and the family's own foods. */
export function namesIn(text: string, isOwn: (name: string) => boolean): string[] {
  const found: string[] = [];
  // Catalan has a dot within words, and pasted lists have it between them. Typed as a full stop it is read both ways:
  // "mol.luscs" is one word, and "paracetamol.leche" two.
  const plain = foldText(text)
    .replaceAll('l·l', 'll')
    .replace(/(\w*l)\.(l\w*)/g, '$1$2. $1. $2');
  for (const phrase of plain.split(PHRASE_END)) {
    const words = phrase.split(/[\s'-]+/).filter((word) => word && !NO_FOODS.includes(word));
    while (words.length > 0) {
      const names = WORDS_OF_A_NAME.map((count) => words.slice(0, count).join(' '));
      const name = names.find((one) => known(one) || foodsInGroup(one).length > 0 || isOwn(one));
      if (name) found.push(name);
      words.splice(0, name?.split(' ').length ?? 1);
    }
  }
  return found;
}
