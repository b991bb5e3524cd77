/*
 * Draws one of a fixed set of shapes in a single colour, on a square of 100 units. Outlined calls
 * the function it is given once for the shape itself and, if there is an outline, once before that
 * with the outline's colour and a stroke of 14. Each call picks the shape's row in PARTS, which
 * adds that stroke to its own, so both layers come from the same paths.
 */
import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';

import { rowOf } from './lists';
import { ink, Outlined, pen } from './outline';
import { blossom, star } from './paths';

/** In the order in which the menus offer them. */
export const SHAPES = [
  'star',
  'heart',
  'cloud',
  'flower',
  'balloon',
  'moon',
  'snow',
  'block',
  'circle',
] as const;

export type ShapeKind = (typeof SHAPES)[number];

const STAR = star(50, 53, 42, 20);
const HEART =
  'M46 90C30 79 5 61 5 36C5 21 16 11 29 11C38 11 46 16 50 24C54 16 62 11 71 11C84 11 95 21 95 36C95 61 70 79 54 90Q50 92.6 46 90Z';
const FLOWER = blossom(50, 50, 45);
const MOON = 'M42 8A44 44 0 1 0 92 58A35 35 0 0 1 42 8Z';
const SNOW_ARM = 'M50 6V94M39 10L50 20L61 10M39 90L50 80L61 90';
const BALLOON = 'M50 2C69 2 82 16 82 35C82 56 66 76 50 78C34 76 18 56 18 35C18 16 31 2 50 2ZM50 74L57 85H43Z';

/**
 * The star's own stroke of 12 rounds its points; under a rim it is 12 + 14 = 26, and 7 more units
 * show on each side.
 */
const PARTS: Record<ShapeKind, (color: string, stroke: number) => ReactNode> = {
  star: (color, stroke) => <Path d={STAR} {...ink(color, 12 + stroke)} />,
  heart: (color, stroke) => <Path d={HEART} {...ink(color, stroke)} />,
  cloud: (color, stroke) => (
    <G {...ink(color, stroke)}>
      <Rect x={6} y={42} width={88} height={42} rx={21} />
      <Circle cx={34} cy={44} r={20} />
      <Circle cx={62} cy={38} r={25} />
    </G>
  ),
  flower: (color, stroke) => <Path d={FLOWER} {...ink(color, stroke)} />,
  balloon: (color, stroke) => (
    <>
      <Path d="M50 84C50 90 44 90 45 94Q46 98 52 98" {...pen(color, 3 + stroke)} />
      <Path d={BALLOON} {...ink(color, stroke)} />
    </>
  ),
  moon: (color, stroke) => <Path d={MOON} {...ink(color, 3 + stroke)} />,
  // An arm runs right through the middle, so three turns make six points.
  snow: (color, stroke) =>
    [0, 60, 120].map((turn) => (
      <Path key={turn} d={SNOW_ARM} transform={`rotate(${turn} 50 50)`} {...pen(color, 9 + stroke)} />
    )),
  block: (color, stroke) => <Rect x={12} y={12} width={76} height={76} rx={18} {...ink(color, stroke)} />,
  circle: (color, stroke) => <Circle cx={50} cy={50} r={48} {...ink(color, stroke)} />,
};

interface ShapeProps {
  shape: ShapeKind;
  size: number;
  color: string;
  outline?: string;
}

export function Shape({ shape, size, color, outline }: ShapeProps) {
  // A shape without a row draws nothing, yet keeps its room.
  return (
    <Outlined size={size} box={100} outline={outline} rim={14}>
      {(paint, stroke) => rowOf(PARTS, shape)?.(paint(color), stroke)}
    </Outlined>
  );
}
