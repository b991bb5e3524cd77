/*
 * Compares backdrops by the tree they render to, written out as text. That shows whether two kinds
 * look alike, whether a number went wrong on the way, and whether gradients get in each other's
 * way, without any stored pictures.
 */
import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';

import { ThemeProvider } from '@/ui/theme/theme-context';

import { VividBackdrop } from '../festive/vivid-backdrop';
import { PAPER_BACKDROPS, PLAIN_BACKDROPS } from './backdrop-kinds';
import { patchTiles } from './patch-frame';
import { ShareBackdrop } from './share-backdrop';

/**
 * When nothing is drawn the result is the text 'null', not an empty one.
 */
async function pictureOf(drawing: ReactNode): Promise<string> {
  await render(<ThemeProvider>{drawing}</ThemeProvider>);
  return JSON.stringify(screen.toJSON());
}

/**
 * The scale follows from the width, so a width of 0 gives a scale of 0 as well.
 */
const backdrop = (kind: string, width = 360) => (
  <ShareBackdrop kind={kind} kindColor="sleep" width={width} height={640} k={width / 360} />
);

test('every kind has a picture of its own, and an unknown one is plain', async () => {
  const kinds = [...PLAIN_BACKDROPS, ...PAPER_BACKDROPS];
  const pictures = new Set<string>();
  for (const kind of kinds) pictures.add(await pictureOf(backdrop(kind)));
  // Equal pictures fall together in the set, so a smaller size means that two kinds look the same.
  expect(pictures.size).toBe(kinds.length);
  // A failed calculation would end up as such a word inside a path or an attribute.
  expect([...pictures].join()).not.toMatch(/NaN|undefined/);
  // Every plain object inherits a property of this name, so looking the kind up carelessly would
  // find something that is no backdrop.
  expect(await pictureOf(backdrop('constructor'))).toBe(await pictureOf(backdrop('solid')));
});

test('a card without a width yet has no pattern', async () => {
  expect(await pictureOf(backdrop('fullStars', 0))).toBe('null');
});

test('no two gradients on a screen share an id', async () => {
  const picture = await pictureOf(
    <>
      <VividBackdrop from="red" to="blue" bubble="white" shape="none" />
      <VividBackdrop from="green" to="blue" bubble="white" shape="none" />
      {backdrop('sunset')}
    </>,
  );
  // Two vivid ones and the sunset refer to one gradient each. A shared id would leave fewer than
  // three.
  expect(new Set(picture.match(/"brushRef":"[^"]+"/g)).size).toBe(3);
});

test('a frame has as many patches down its sides as suit its height', () => {
  const story = patchTiles(360, 640, 1);
  // Eight patches are there at either height, and the rest come in pairs: 7 pairs at a height of
  // 640 make 22, 4 pairs at 202.5 make 16.
  expect(story).toHaveLength(8 + 2 * 7);
  expect(story[1]).toMatchObject({ x: 270, y: 610 });
  expect(story[7]).toMatchObject({ x: 0, y: 610 });
  expect(patchTiles(360, 202.5, 1)).toHaveLength(8 + 2 * 4);
});
