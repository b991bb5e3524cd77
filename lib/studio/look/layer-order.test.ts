/*
 * Checks by strings of one-letter layers how a saved order meets the defaults, and how a layer
 * trades places.
 */
import { mergeOrder, stepOrder } from './layer-order';

// For 'db', a goes to the front and c behind b: 'adbc'.
test.each([
  ['ca', 'abcd', 'cdab'],
  ['db', 'abcd', 'adbc'],
  ['c', 'abc', 'abc'],
  ['', 'abc', 'abc'],
  ['xy', 'abc', 'abc'],
  ['cxba', 'abc', 'cba'],
])('the saved order %j among the layers %j is drawn as %j', (saved, defaults, drawn) => {
  expect(mergeOrder([...saved], [...defaults]).join('')).toBe(drawn);
});

test.each([
  ['b', -1, 'bac'],
  ['b', 1, 'acb'],
  ['a', -1, 'abc'],
  ['c', 1, 'abc'],
  ['x', 1, 'abc'],
])('%s steps by %d to %s', (id, delta, order) => {
  expect(stepOrder(Object.freeze([...'abc']), id, delta).join('')).toBe(order);
});
