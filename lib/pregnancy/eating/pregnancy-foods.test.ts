import { translatorFor } from '@/i18n/i18n';

import { findFoods } from './pregnancy-foods';

test.each([
  [' PATE ', 'all', 'en', ['pate']],
  ['egg', 'yes', 'en', ['cookedEgg']],
  ['drinks', 'all', 'es', []],
  ['ee', 'all', 'en', ['rawMilk', 'seaweed', 'softCheese', 'hardCheese', 'coffee', 'sweeteners']],
] as const)('"%s" among %s in %s, what to avoid first', (search, filter, language, keys) => {
  expect(findFoods(search, filter, translatorFor(language)).map(({ key }) => key)).toEqual(keys);
});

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
  ['cod liver oil', 'en', ['liver', 'cookedFish']],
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
