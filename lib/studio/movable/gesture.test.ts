/*
 * Writes finger movements as short strings, folds them into a `Gesture` with `gestureAt` and
 * `followed`, and checks what comes out. The first table takes that gesture through `placeAfter`,
 * the second through `isTap`, the third through `snapOf`. Places are given as differences from
 * `NO_PLACE`, so a row names just what matters to it.
 */
import { covering, NO_PLACE, type Place } from '../look/look';
import { followed, type Footing, gestureAt, isTap, placeAfter, snapOf } from './gesture';

/** Each step tells where the fingers are: `0,0 100,0` is two of them. */
function gestureOf(steps: string) {
  const [first = [], ...rest] = steps.split(' > ').map((step) =>
    step.split(' ').map((finger) => {
      const [x = 0, y = 0] = finger.split(',').map(Number);
      return { x, y };
    }),
  );
  // The first step is the baseline and moves nothing: without a second one the way stays 0 and the
  // factor 1.
  return rest.reduce(followed, gestureAt(first));
}

const CARD: Footing = { width: 200, height: 400 };
const BACKDROP = { noRotate: true, clamp: covering };

test.each<[string, string, Partial<Place>, Partial<Place>?, Partial<Footing>?]>([
  ['a drag moves by parts of the card', '0,0 > 20,-40', { x: 0.1, y: -0.1 }],
  ['a shrunk card makes the way longer', '0,0 > 20,0', { x: 0.2 }, {}, { scale: 0.5 }],
  ['far beyond the card it stops', '0,0 > 900,-900', { x: 0.9, y: -0.9 }],
  ['a pinch grows to 4 at most', '-10,0 10,0 > -80,0 80,0', { s: 4 }],
  ['and shrinks to 0.3', '-100,0 100,0 > -10,0 10,0', { s: 0.3 }],
  ['a twist goes on past half a turn', '-10,0 10,0 > 0,-10 0,10', { r: -100 }, { r: 170 }],
  ['and back', '-10,0 10,0 > 0,10 0,-10', { r: 91 }, { r: -179 }],
  [
    'a finger that comes or goes moves nothing',
    '0,0 > 0,0 100,0 > -50,0 150,0 > 150,0 > 170,0',
    { x: 0.1, s: 2 },
  ],
  [
    'a second pinch goes on from the first',
    '-5,0 5,0 > -10,0 10,0 > 10,0 > -40,0 40,0 > -60,0 60,0',
    { s: 3 },
  ],
  ['two fingers on one point change nothing', '0,0 0,0 > 0,0 0,0 > -9,0 9,0 > 0,0 0,0', {}],
  [
    'a hat follows the finger on a turned, larger face',
    '0,0 > 0,40',
    { x: 0.1 },
    {},
    { within: { ...NO_PLACE, s: 2, r: 90 } },
  ],
  [
    'a backdrop zoomed to 2 moves half a card',
    '0,0 > 900,-900',
    { x: 0.5, y: -0.5, s: 2 },
    { s: 2 },
    BACKDROP,
  ],
  ['it neither shrinks nor turns', '-40,0 40,0 > 0,-5 0,5', {}, { x: -0.4, s: 2 }, BACKDROP],
])('%s', (...[, steps, expected, from, footing]) => {
  const { x, y, s, r } = { ...NO_PLACE, ...expected };
  // The angle is compared exactly, the rest closely: 170 + 90 = 260 has to come out as -100.
  expect(placeAfter({ ...NO_PLACE, ...from }, gestureOf(steps), { ...CARD, ...footing })).toEqual({
    x: expect.closeTo(x),
    y: expect.closeTo(y),
    s: expect.closeTo(s),
    r,
  });
});

// A limit itself is no tap: a way of 5 fails `< 5`. In the last row the angle leaps from 180 to
// about -179.4, which `wrapped` makes a turn of 0.6 and not of -359.4.
test.each([
  ['0,0 > 4,-4', true],
  ['0,0 > 0,5', false],
  ['-50,0 50,0 > -52,0 52,0', false],
  ['-50,0 50,0 > -50,-2 50,2', false],
  ['50,0 -50,0 > 50,0.5 -50,-0.5', true],
])('%s is a tap: %s', (steps, tap) => {
  expect(isTap(gestureOf(steps))).toBe(tap);
});

test.each([
  ['0,0 > 3,0', 0],
  ['0,0 > 6,0', 3],
  ['0,0 9,0 > 6,0 15,0', 0],
])('9 px before a guide, %s is pulled by %i', (steps, pull) => {
  const card = { x: 0, y: 0, w: 200, h: 400 };
  // The element's centre starts at 71 + 20 = 91, the card's is at 100. After 3 px it may still be
  // a tap; after 6 px it is at 97, and 3 are left.
  const surroundings = { card, self: { x: 71, y: 9, w: 40, h: 20 }, others: [] };
  expect(snapOf(gestureOf(steps), surroundings, 200).fix.x).toBe(pull);
});
