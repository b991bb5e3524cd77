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
