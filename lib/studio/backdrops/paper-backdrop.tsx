/*
 * Draws the paper patterns that can lie behind a card. PaperBackdrop picks one drawing function by
 * kind and passes it to BackdropCanvas as `draw`. The patterns written out here lay a ground first
 * and put their marks over it. Lengths are multiplied by the sheet's `k`, and positions follow
 * from indexes instead of random numbers, so a pattern doesn't jump between renders.
 */
import { Circle, Path, Rect } from 'react-native-svg';

import { times } from '../drawings/lists';
import { pen } from '../drawings/outline';
import { star } from '../drawings/paths';
import { BackdropCanvas, type Draw, Ground } from './backdrop-canvas';
import type { BackdropProps, PaperBackdropKind } from './backdrop-kinds';
import { nurseryWall } from './nursery-wall';
import { PATCH_MOTIFS, patchFrame } from './patch-frame';
import { paperShades, repeated, type Sheet, staggered } from './sheet';

/**
 * The pieces of path given to `ruled` must move right by exactly this much, times `k`, or its
 * count of cells no longer fits the width.
 */
const CELL = 34;

const PAPER: Record<PaperBackdropKind, Draw> = {
  patchwork: (sheet) => patchFrame(sheet),
  patchStars: (sheet) => patchFrame(sheet, PATCH_MOTIFS.patchStars),
  patchStripes: (sheet) => patchFrame(sheet, PATCH_MOTIFS.patchStripes),
  patchDots: (sheet) => patchFrame(sheet, PATCH_MOTIFS.patchDots),
  patchWaves: (sheet) => patchFrame(sheet, PATCH_MOTIFS.patchWaves),
  fullStars: (sheet) => {
    // The index runs on from row to row, and every third star is the larger one.
    const stars = staggered(sheet, CELL * sheet.k, (x, y, i) => star(x, y, (i % 3 === 0 ? 10 : 7) * sheet.k));
    return (
      <>
        <Ground color={sheet.own.base} />
        <Path d={stars} fill={sheet.own.soft} fillOpacity={0.85} />
      </>
    );
  },
  // Two arcs of 17 make one cell of 34.
  fullWaves: (sheet) => ruled(sheet, 16, 3, `q${8.5 * sheet.k} ${-6 * sheet.k} ${17 * sheet.k} 0`.repeat(2)),
  fullZigzag: (sheet) =>
    ruled(sheet, 20, 3.5, `l${17 * sheet.k} ${7 * sheet.k}l${17 * sheet.k} ${-7 * sheet.k}`),
  fullDiagonal: ({ width, height, k, own }) => {
    // Each stripe runs down and to the left by the full height, so the starts must go on past the
    // right edge to fill the lower right corner. At 300 by 400 and `k` 1 that takes 700 / 22,
    // rounded up to 32 stripes.
    const stripes = repeated(
      Math.ceil((width + height) / (22 * k)),
      (i) => `M${i * 22 * k} 0l${-height} ${height}`,
    );
    return (
      <>
        <Ground color={own.soft} />
        {/* Square ends reach over the edges, where flat ones would leave notches. */}
        <Path d={stripes} stroke={own.base} strokeWidth={9 * k} strokeLinecap="square" />
      </>
    );
  },
  card: ({ width, height, k, own, theme }) => (
    <>
      <Ground color={theme.colors.surface} />
      <Rect
        x={12 * k}
        y={12 * k}
        width={width - 24 * k}
        height={height - 24 * k}
        rx={10 * k}
        strokeDasharray={[k, 5 * k]}
        {...pen(own.base, 2 * k)}
      />
    </>
  ),
  nursery: nurseryWall,
  confetti: (sheet) => (
    <>
      <Ground color={sheet.own.soft} />
      {times(46, (i) => (
        <Circle
          key={i}
          cx={sheet.width * confettiAcross(i)}
          cy={(sheet.height * ((61 * i + 7) % 100)) / 100}
          r={(4 + ((13 * i) % 5) * 3.2) * sheet.k}
          fill={paperShades(sheet, i).base}
          fillOpacity={0.9}
        />
      ))}
    </>
  ),
};

/** Pale lines across the card, `gap` apart, each a chain of the piece of path that crosses one cell. */
function ruled({ width, height, k, own }: Sheet, gap: number, thickness: number, perCell: string) {
  // One cell more than the width needs: 340 wide at `k` 1 gives 11 cells, or 374.
  const chain = perCell.repeat(Math.ceil(width / (CELL * k)) + 1);
  const lines = repeated(Math.ceil(height / (gap * k)) + 1, (row) => `M0 ${row * gap * k}${chain}`);
  return (
    <>
      <Ground color={own.base} />
      <Path d={lines} strokeOpacity={0.85} {...pen(own.soft, thickness * k)} />
    </>
  );
}

/** Four dots in five keep to the sides, and leave the middle to what the card says. */
function confettiAcross(i: number): number {
  // These dots may land anywhere across: dot 5 gives 145 % 100, so 0.45. The others stay within 99
  // / 420, about 0.24 of the width, from the right edge for odd indexes and from the left for even
  // ones.
  if (i % 5 === 0) return ((29 * i) % 100) / 100;
  return i % 2 === 1 ? 1 - ((37 * i) % 100) / 420 : ((53 * i) % 100) / 420;
}

export function PaperBackdrop({ kind, ...card }: BackdropProps<PaperBackdropKind>) {
  return <BackdropCanvas {...card} draw={PAPER[kind]} />;
}
