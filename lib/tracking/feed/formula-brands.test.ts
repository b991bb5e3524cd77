/*
 * Checks that adding an own brand ignores letter case, and that the options keep own brands ahead
 * of the built-in ones.
 */
import { brandOptions, FORMULA_BRANDS, withOwnBrand } from './formula-brands';

test('own brands come first, each in the way it was written last', () => {
  // ['Zeta'] becomes ['nan', 'Zeta']; then ZETA replaces Zeta and goes first.
  const own = withOwnBrand(withOwnBrand(['Zeta'], 'nan'), 'ZETA');
  expect(own).toEqual(['ZETA', 'nan']);
  expect(brandOptions(own, 'Other').slice(0, 4)).toEqual(['ZETA', 'nan', 'Other', FORMULA_BRANDS[0]]);
  expect(brandOptions([], 'NAN')).toEqual(FORMULA_BRANDS);
});
