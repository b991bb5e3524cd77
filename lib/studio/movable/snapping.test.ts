/*
 * Checks `snapped` with plain rectangles: which line wins, how far it reaches, and what guides it
 * gives. `self` is where the element stood before the drag, and the offset is added to it.
 */
import { type Rect, snapped } from './snapping';

const rect = (x: number, y: number, w: number, h: number): Rect => ({ x, y, w, h });

/** Its centre is at 120, 250. */
const card = rect(20, 50, 200, 400);
const self = rect(30, 60, 40, 20);

test.each<[string, Rect[], [number, number], [number, number]]>([
  ['its centre goes to the card’s', [], [67, 184], [3, -4]],
  ['6 px are within reach, 7 are not', [], [64, 173], [6, 0]],
  ['its edge doesn’t go to the card’s centre', [], [88, 0], [0, 0]],
  ['its right edge goes to another’s left', [rect(82, 300, 100, 30)], [10, 0], [2, 0]],
  ['its top goes to another’s centre', [rect(170, 100, 30, 60)], [0, 75], [0, -5]],
  ['the nearer line wins', [rect(140, 300, 60, 30)], [69, 0], [1, 0]],
  ['the card’s centre wins a tie', [rect(135, 300, 60, 30)], [67.5, 0], [2.5, 0]],
  ['then the earlier element', [rect(73, 300, 90, 9), rect(67, 320, 90, 9)], [0, 0], [3, 0]],
  ['a layer over the whole card is no target', [rect(28, 58, 192, 384)], [0, 0], [0, 0]],
])('%s', (_, others, [x, y], fix) => {
  const snap = snapped({ card, self, others }, { x, y }, 200);
  expect([snap.fix.x, snap.fix.y]).toEqual(fix);
  // A guide is expected for each fix other than 0, so a 0 in a row has to mean that no line is in
  // reach. An exact alignment would give a guide with a fix of 0.
  expect(snap.guides).toHaveLength(fix.filter(Boolean).length);
});

// The moved left edge is at 20 + 30 = 50, a pixel from the other's 51, and still isn't drawn
// there.
test('a layer over the whole card snaps only to its centre', () => {
  const others = [rect(51, 300, 30, 30)];
  expect(snapped({ card, self: card, others }, { x: 30, y: 2 }, 200).fix).toEqual({ x: 0, y: -2 });
});

test('guides are in the units of the card, and span it or the two elements', () => {
  const others = [rect(180, 82, 30, 100)];
  expect(snapped({ card, self, others }, { x: 68, y: 0 }, 400).guides).toEqual([
    { vertical: true, at: 200, from: 0, to: 800 },
    { vertical: false, at: 64, from: 156, to: 380 },
  ]);
});
