/*
 * Pins down which foods a search finds and in which order, using the real translations and
 * comparing only the keys. The first table is about the filter, the order and parts of names, the
 * second about the other words people type, and the third asks the same thing in three languages.
 */
import { translatorFor } from '@/i18n/i18n';

import { findFoods } from './pregnancy-foods';

// Seaweed stands last in the list of foods and yet comes second for "ee", as a "no" goes before
// any "caution". Those two letters are too few for the beginning of a word and count only as part
// of a name. "Drinks" finds nothing in Spanish because names are searched in the user's language
// alone.
test.each([
  [' PATE ', 'all', 'en', ['pate']],
  ['egg', 'yes', 'en', ['cookedEgg']],
  ['undercooked egg', 'yes', 'en', []],
  ['drinks', 'all', 'es', []],
  ['ee', 'all', 'en', ['rawMilk', 'seaweed', 'softCheese', 'hardCheese', 'coffee', 'sweeteners']],
] as const)('"%s" among %s in %s, what to avoid first', (search, filter, language, keys) => {
  expect(findFoods(search, filter, translatorFor(language)).map(({ key }) => key)).toEqual(keys);
});

// For "cod liver oil" no food knows all three words, so one known word is enough: cod brings the
// three kinds of fish and liver brings the liver, sorted by verdict. "Té" is known whole as a tea,
// so the looser search that would also meet "paté" doesn't count.
test.each([
  ['wine', 'en', ['alcohol']],
  ['Beer', 'en', ['alcohol']],
  ['vi negre', 'ca', ['alcohol']],
  ['cerveza sin', 'en', ['alcohol']],
  ['brie', 'es', ['softCheese']],
  ['queso brie', 'es', ['softCheese']],
  ['salmón', 'es', ['rawFish', 'smokedFish', 'cookedFish']],
  ['smoked salmon', 'en', ['smokedFish']],
  ['chorizo', 'en', ['curedHam']],
  ['xoriço', 'ca', ['curedHam']],
  ['jamón york', 'es', ['curedHam']],
  ['oyster', 'en', ['shellfish']],
  ['ostras', 'es', ['shellfish']],
  ['café con leche', 'es', ['rawMilk', 'coffee', 'yogurt']],
  ['mayonesa', 'es', ['rawEgg']],
  ['ron con cola', 'es', ['alcohol', 'coffee']],
  ['cod liver oil', 'en', ['rawFish', 'liver', 'smokedFish', 'cookedFish']],
  ['cream cheese', 'en', ['softCheese']],
  ['grilled cheese', 'en', ['rawMilk', 'softCheese', 'hardCheese']],
  ['queso', 'es', ['rawMilk', 'softCheese', 'hardCheese']],
  ['tinto de verano', 'es', ['alcohol']],
  ['té', 'es', ['coffee', 'herbalTea']],
  ['tés', 'es', ['coffee', 'herbalTea']],
  ['pollos', 'es', ['rawMeat']],
  ['vi', 'ca', ['alcohol']],
  ['red bull', 'en', ['energyDrinks']],
  ['bread', 'en', []],
  ['pan', 'es', []],
] as const)('who types "%s" in %s finds %j', (search, language, keys) => {
  expect(findFoods(search, 'all', translatorFor(language)).map(({ key }) => key)).toEqual(keys);
});

// Rows that find nothing matter as much as the others. "Unwashed strawberries" would lead to a
// "yes" that overlooks the first word, while "washed strawberries" may have it, since washing is
// listed as harmless.
test.each([
  ['raw cod', 'bacalao crudo', 'bacallà cru', ['rawFish']],
  ['raw carrots', 'zanahoria cruda', 'pastanaga crua', []],
  ['smoked cod', 'bacalao ahumado', 'bacallà fumat', ['smokedFish']],
  ['smoked trout', 'trucha ahumada', 'truita fumada', ['smokedFish']],
  ['rare salmon', 'salmón poco hecho', 'salmó poc fet', ['rawFish', 'smokedFish', 'cookedFish']],
  ['unwashed strawberries', 'fresas sin lavar', 'maduixes sense rentar', []],
  ['yogurt, not pasteurized', 'yogur no pasteurizado', 'iogurt no pasteuritzat', []],
  ['boiled potatoes', 'pan duro', 'pa dur', []],
  ['the alcohol', 'el alcohol', 'l’alcohol', ['alcohol']],
  ['shark soup', 'sopa de tiburón', 'sopa de tauró', ['bigFish']],
  ['cod', 'bacalao', 'bacallà', ['rawFish', 'smokedFish', 'cookedFish']],
  ['baked hake', 'merluza al horno', 'lluç al forn', ['rawFish', 'smokedFish', 'cookedFish']],
  ['boiled egg', 'huevo duro', 'ou dur', ['cookedEgg']],
  ['a glass of milk', 'un vaso de leche', 'un got de llet', ['rawMilk', 'yogurt']],
  ['washed strawberries', 'fresas lavadas', 'maduixes rentades', ['fruitVeg']],
  ['cooked vegetables', 'verdura cocida', 'verdura bullida', ['fruitVeg']],
  ['an apple', 'una manzana', 'una poma', ['fruitVeg']],
  ['orange juice', 'zumo de naranja', 'suc de taronja', ['fruitVeg']],
  ['greek yogurt with apple', 'yogur griego con manzana', 'iogurt grec amb poma', ['fruitVeg', 'yogurt']],
])('"%s", "%s" and "%s" find %j', (english, spanish, catalan, keys) => {
  const found = Object.entries({ en: english, es: spanish, ca: catalan }).map(([language, search]) =>
    findFoods(search, 'all', translatorFor(language)).map(({ key }) => key),
  );
  // Compared in one go, so that a failure shows the three languages side by side, in the order
  // English, Spanish, Catalan.
  expect(found).toEqual([keys, keys, keys]);
});
