/*
 * Checks which stickers a stored look yields, and what StickerArt renders for a kind and a name.
 * The drawing tests go through `draw`, under a motion clock of 0, and read the rendered tree.
 */
import { render, screen } from '@testing-library/react-native';

import { MotionClock } from '@/ui/kit/motion-clock';
import { ThemeProvider } from '@/ui/theme/theme-context';

import { StickerArt } from './sticker-art';
import { type StickerFields, type StickerKind, STICKERS, stickersOf } from './sticker-kinds';

const draw = (kind: StickerKind, name = 'Leo') =>
  render(
    <ThemeProvider>
      <MotionClock value={0}>
        <StickerArt
          kind={kind}
          size={70}
          sex="boy"
          name={name}
          number="6"
          outline="red"
          colorKind="feed"
          bubbleText="Hi"
        />
      </MotionClock>
    </ThemeProvider>,
  );

// An empty list is truthy, so it wins over 'cake' and gives no stickers.
test.each<[StickerFields, StickerKind[]]>([
  [{}, ['number']],
  [{ stickers: [], sticker: 'cake' }, []],
  [{ sticker: 'none' }, []],
  [{ sticker: 'cake' }, ['cake']],
])('the look %j has the stickers %j', (look, stickers) => {
  expect(stickersOf(look, ['number'])).toEqual(stickers);
});

// The puzzle stops after four letters: 'Ana María' gives A, N, A, M without the space, and an e
// with a combining mark stays one letter.
test.each<[StickerKind, string, string[]]>([
  ['puzzle', 'Ana María', ['A', 'N', 'A', 'M']],
  ['puzzle', '🐣 Zoe\u0308', ['🐣', 'Z', 'O', 'Ë']],
  ['puzzle', '', []],
  ['block', ' leo', ['L']],
  ['block', '🐣', ['🐣']],
])('%s spells %j as %j', async (kind, name, letters) => {
  await draw(kind, name);
  expect(screen.queryAllByText(/./).map((text) => text.children.join(''))).toEqual(letters);
});

test('every sticker of the menu is drawn, and the size only with a week', async () => {
  for (const kind of STICKERS) {
    await draw(kind);
    // Nothing drawn serialises as null, and a NaN inside a path string shows as itself.
    expect(JSON.stringify(screen.toJSON())).not.toMatch(/^null|NaN/);
  }
  await draw('size');
  expect(screen.toJSON()).toBeNull();
});
