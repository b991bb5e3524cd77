/*
 * Compares each pair with `sameValue` in both orders, because the answer must not depend on which
 * value's type or keys are looked at first.
 */
import { sameValue } from './same-value';

test.each([
  [{ at: new Date(5), list: [1, { a: NaN }] }, { list: [1, { a: NaN }], at: new Date(5) }, true],
  [new Date(5), new Date(6), false],
  [new Date(5), {}, false],
  [{ a: undefined }, {}, false],
  [{ a: undefined }, { b: undefined }, false],
  [[1, 2], [1], false],
  [[], {}, false],
  [null, {}, false],
  [0, -0, false],
  [new Map(), new Map(), false],
])('%j and %j are the same: %s', (a, b, same) => {
  expect([sameValue(a, b), sameValue(b, a)]).toEqual([same, same]);
});
