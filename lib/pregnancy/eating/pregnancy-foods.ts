/*
 * Lists the foods with their verdicts and drawings, and searches them. The search is split into
 * words and tried in ever looser ways until one finds something: all words known whole, then parts
 * of the name or beginnings of words, then any single known word. The result is narrowed to the
 * filter and sorted by verdict. Last of all, a result of nothing but "yes" is withheld if it came
 * from the loosest way and a typed word stays unexplained.
 */
import { foldText } from '@/data/values/fold-text';
import { isSameName, wordsOf as formsOf } from '@/food/names/same-name';
import type { Translate } from '@/i18n/i18n';

import { FOOD_WORDS, HARMLESS_WORDS, SMALL_WORDS } from './food-words';

/** In the order in which the foods are shown. */
export const VERDICTS = ['no', 'caution', 'yes'] as const;

export type Verdict = (typeof VERDICTS)[number];

/**
 * The kind only lends a palette from the theme's activities; it says nothing about the food.
 */
export const VERDICT_LOOKS = {
  no: { icon: 'close', kind: 'pump' },
  caution: { icon: 'info', kind: 'feed' },
  yes: { icon: 'check', kind: 'diaper' },
} as const;

/**
 * The key also leads to the food's words in FOOD_WORDS and to its translated texts, so a new food
 * needs both. Foods of the same verdict are shown in the order of this list.
 */
const PREGNANCY_FOODS = [
  { key: 'alcohol', verdict: 'no', look: { shape: 'glass', tint: 'purple' } },
  { key: 'rawFish', verdict: 'no', look: { shape: 'fish', tint: 'pink' } },
  { key: 'bigFish', verdict: 'no', look: { shape: 'fish', tint: 'blue' } },
  { key: 'rawMeat', verdict: 'no', look: { shape: 'steak', tint: 'red' } },
  { key: 'curedHam', verdict: 'no', look: { shape: 'rasher', tint: 'pink' } },
  { key: 'pate', verdict: 'no', look: { shape: 'jar', tint: 'pink' } },
  { key: 'liver', verdict: 'no', look: { shape: 'steak', tint: 'brown' } },
  { key: 'game', verdict: 'no', look: { shape: 'steak', tint: 'brown' } },
  { key: 'rawMilk', verdict: 'no', look: { shape: 'carton', tint: 'cream' } },
  { key: 'softCheese', verdict: 'caution', look: { shape: 'cheese', tint: 'cream' } },
  { key: 'hardCheese', verdict: 'caution', look: { shape: 'cheese', tint: 'yellow' } },
  { key: 'rawEgg', verdict: 'caution', look: { shape: 'egg', tint: 'cream' } },
  { key: 'cookedEgg', verdict: 'yes', look: { shape: 'egg', tint: 'yellow' } },
  { key: 'smokedFish', verdict: 'caution', look: { shape: 'fillet', tint: 'orange' } },
  { key: 'cookedFish', verdict: 'yes', look: { shape: 'fillet', tint: 'beige' } },
  { key: 'shellfish', verdict: 'caution', look: { shape: 'shrimp', tint: 'orange' } },
  { key: 'coffee', verdict: 'caution', look: { shape: 'glass', tint: 'brown' } },
  { key: 'herbalTea', verdict: 'caution', look: { shape: 'leaf', tint: 'green' } },
  { key: 'sprouts', verdict: 'caution', look: { shape: 'leaf', tint: 'lime' } },
  { key: 'saladBag', verdict: 'caution', look: { shape: 'spinach', tint: 'green' } },
  { key: 'fruitVeg', verdict: 'yes', look: { shape: 'apple', tint: 'red' } },
  { key: 'yogurt', verdict: 'yes', look: { shape: 'yogurt', tint: 'cream' } },
  { key: 'iodizedSalt', verdict: 'yes', look: { shape: 'shaker', tint: 'gray' } },
  { key: 'sweeteners', verdict: 'caution', look: { shape: 'cubes', tint: 'cream' } },
  { key: 'energyDrinks', verdict: 'no', look: { shape: 'can', tint: 'blue' } },
  { key: 'seaweed', verdict: 'no', look: { shape: 'leaf', tint: 'darkGreen' } },
] as const;

/**
 * With four letters "oyst" begins "oysters"; "oys" doesn't count as a beginning yet.
 */
const TELLING_LETTERS = 4;

export type PregnancyFood = (typeof PREGNANCY_FOODS)[number];

/** By their names in the user's language, and by what else people call them; whatever the accents and capitals. */
export function findFoods(search: string, filter: Verdict | 'all', t: Translate): PregnancyFood[] {
  // An empty search, or one of small words only, leaves no words at all. Every food then passes
  // the first way, and the whole list is shown.
  const wanted = foldText(search.trim());
  // The Catalan article clings to its word: "l'ou".
  const typed = wanted.split(/[\s?]+|\b[dl]'/).filter((word) => word && !SMALL_WORDS.includes(word));
  const nameOf = ({ key }: PregnancyFood) => foldText(t(`pregnancy.food.items.${key}.name`));
  // The name is in the user's language, the added words in all three.
  const wordsOf = (food: PregnancyFood) => `${nameOf(food)} ${FOOD_WORDS[food.key]}`;
  const isKnown = (food: PregnancyFood, word: string) => isAmong(wordsOf(food), word, isWhole);

  // The first that finds anything: "té" is a tea before it is the end of "paté".
  const ways: ((food: PregnancyFood) => boolean)[] = [
    (food) => typed.every((word) => isKnown(food, word)),
    (food) => nameOf(food).includes(wanted) || typed.every((word) => isAmong(wordsOf(food), word, isBegun)),
  ];
  // Stays undefined when neither way finds a food, which the last step takes as the sign of a
  // loose match.
  const meant = ways.map((way) => PREGNANCY_FOODS.filter(way)).find(({ length }) => length > 0);
  // Of "white wine" it knows the wine.
  const found =
    meant ??
    PREGNANCY_FOODS.filter(({ key }) => typed.some((word) => isAmong(FOOD_WORDS[key], word, isWhole)));
  const verdicts = filter === 'all' ? VERDICTS : [filter];
  // Going verdict by verdict puts "no" first. Narrowing comes before the check below: "undercooked
  // egg" among the "yes" foods leaves only the cooked egg, which must not pass for an answer.
  const shown = verdicts.flatMap((verdict) => found.filter((food) => food.verdict === verdict));

  // A "Yes" to strawberries is none to unwashed ones.
  const isAnswered = (word: string) =>
    isAmong(HARMLESS_WORDS, word, isWhole) || shown.some((food) => isKnown(food, word));
  // Also true of an empty list, which comes out empty either way.
  const onlyYes = shown.every(({ verdict }) => verdict === 'yes');
  // For "unwashed strawberries" only the fruit is found, by its second word; nothing explains
  // "unwashed", so nothing is returned. A "no" or a "caution" is shown even when words stay
  // unexplained.
  return !meant && onlyYes && !typed.every(isAnswered) ? [] : shown;
}

/**
 * Names may hold commas, brackets and hyphens, so the words are parted there as well as at spaces.
 */
function isAmong(words: string, typed: string, fits: (word: string, typed: string) => boolean): boolean {
  return words.split(/[\s,()-]+/).some((word) => fits(word, typed));
}

/** In the singular or the plural. */
function isWhole(word: string, typed: string): boolean {
  // Compares the forms of both words, so "oyster" fits the listed "oysters".
  return isSameName(formsOf(word), formsOf(typed));
}

/** Whole, or as the beginning of a word once it is long enough to tell. */
function isBegun(word: string, typed: string): boolean {
  return word === typed || (typed.length >= TELLING_LETTERS && word.startsWith(typed));
}
