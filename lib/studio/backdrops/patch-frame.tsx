/*
 * Builds a border of patterned tiles with a sheet of paper in the middle. patchTiles lays the
 * tiles out from the size alone, and patchFrame gives each one its shades and motif by its place
 * in that list. The paper is drawn last and covers the inner edges of the tiles, along with any
 * motif that runs inward past them. Order therefore matters twice: in the list for colours, and in
 * the drawing for what stays visible.
 */
import { G, Path, Rect } from 'react-native-svg';

import { cycled, times } from '../drawings/lists';
import { disc, type Point, polygon, star } from '../drawings/paths';
import { paperShades, repeated, type Shades, type Sheet } from './sheet';

/**
 * Each number is an index into MOTIFS, so the two must be kept in the same order.
 */
export const PATCH_MOTIFS = { patchStars: 0, patchStripes: 1, patchDots: 2, patchWaves: 3 } as const;

interface Tile {
  x: number;
  y: number;
  w: number;
  h: number;
}

const THICKNESS = 30;
/** Keeps a hair of what lies behind from showing between two tiles. */
const OVERLAP = 0.5;

const MOTIFS = [stars, stripes, dots, waves];

/** A frame of patches around a sheet of paper: all with one motif in the card's colour, or each with its own. */
export function patchFrame(sheet: Sheet, motif?: number) {
  // With one motif, even tiles take the card's shades and odd ones have base and depth swapped. As
  // opposite tiles are neighbours in the list, the top and right sides get the first set, the
  // bottom and left the second.
  const { own, k, theme } = sheet;
  const swapped = { ...own, base: own.depth, depth: own.base };
  return (
    <>
      {patchTiles(sheet.width, sheet.height, k).map(({ x, y, w, h }, j) => {
        // Compared with undefined, since motif 0 is a real choice: the stars.
        const shades = motif === undefined ? paperShades(sheet, j) : cycled([own, swapped], j);
        return (
          <G key={j}>
            <Rect x={x} y={y} width={w + OVERLAP} height={h + OVERLAP} fill={shades.base} />
            {cycled(MOTIFS, motif ?? j)({ x, y, w, h }, shades, k)}
          </G>
        );
      })}
      <Path d={paperPanel(sheet)} fill={theme.colors.surface} />
    </>
  );
}

/** In drawing order, which also deals out the colours: always a tile and the one opposite it. */
export function patchTiles(width: number, height: number, k: number): Tile[] {
  // Side tiles are made about as long as the top ones are wide, with at least four to a side. At
  // 300 by 400 the width is 75, 400 / 75 rounds to 5, and each side tile is 80 high, which makes
  // 18 tiles in all. The sides also run through the corners and, coming later, lie over the ends
  // of the rows.
  const thick = THICKNESS * k;
  const w = width / 4;
  const perSide = Math.max(4, Math.round(height / w));
  const h = height / perSide;
  const rows = times(4, (i) => [
    { x: i * w, y: 0, w, h: thick },
    { x: (3 - i) * w, y: height - thick, w, h: thick },
  ]);
  const sides = times(perSide, (i) => [
    { x: width - thick, y: i * h, w: thick, h },
    { x: 0, y: (perSide - 1 - i) * h, w: thick, h },
  ]);
  return [...rows, ...sides].flat();
}

function stars({ x, y, w, h }: Tile, { soft }: Shades, k: number) {
  const three = repeated(3, (i) => star(x + (0.2 + 0.3 * i) * w, y + (i === 1 ? 0.3 : 0.7) * h, 6 * k));
  return <Path d={three} fill={soft} fillOpacity={0.8} />;
}

function stripes({ x, y, w, h }: Tile, { base, soft, depth }: Shades, k: number) {
  // On a narrow side tile the slant carries the stripes past its width: at 30 by 80 they move 32
  // to the right.
  const six = repeated(6, (i) => `M${x + (i * w) / 6} ${y}l${0.4 * h} ${h}`);
  // A vivid colour has no deeper shade.
  return <Path d={six} stroke={depth === base ? soft : depth} strokeWidth={3 * k} strokeOpacity={0.35} />;
}

function dots({ x, y, w, h }: Tile, { soft }: Shades, k: number) {
  // Three columns by two rows, each dot in the middle of its third of the width.
  const six = repeated(6, (i) => disc(x + (((i % 3) + 0.5) * w) / 3, y + (i < 3 ? 0.25 : 0.75) * h, 3 * k));
  return <Path d={six} fill={soft} fillOpacity={0.85} />;
}

function waves({ x, y, w, h }: Tile, { soft }: Shades, k: number) {
  // The `t` mirrors the first arc, so each line rises once and dips once across the tile.
  const three = repeated(
    3,
    (i) => `M${x} ${y + ((i + 0.5) * h) / 3}q${w / 4} ${-4 * k} ${w / 2} 0t${w / 2} 0`,
  );
  return <Path d={three} fill="none" stroke={soft} strokeWidth={2.4 * k} strokeOpacity={0.85} />;
}

/** Its edges wobble as if cut by hand. */
function paperPanel({ width, height, k }: Sheet): string {
  // The paper overlaps the tiles by 4, and the wobble is at most 2.2 + 1.5 = 3.7, so no gap can
  // open between them.
  const inset = (THICKNESS - 4) * k;
  const [right, bottom] = [width - inset, height - inset];
  const edge = (phase: number, pointAt: (along: number, off: number) => Point) =>
    times(29, (j) => pointAt(j / 28, (2.2 * Math.sin(2.3 * j + phase) + 1.5 * Math.sin(0.9 * j)) * k));
  // The edges follow each other clockwise from the top left, each starting at the corner where the
  // last one ended. Turning one round would make the outline cross itself.
  return polygon([
    ...edge(1, (along, off) => [inset + along * (right - inset), inset + off]),
    ...edge(2, (along, off) => [right + off, inset + along * (bottom - inset)]),
    ...edge(3, (along, off) => [right - along * (right - inset), bottom + off]),
    ...edge(4, (along, off) => [inset + off, bottom - along * (bottom - inset)]),
  ]);
}
