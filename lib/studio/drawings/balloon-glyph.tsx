import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';

import { rowOf } from './lists';
import { ink, Outlined, pen } from './outline';
import { star } from './paths';

/** In the order in which the menus offer them. */
export const BALLOON_KINDS = ['classic', 'heart', 'star', 'mini'] as const;

export type BalloonKind = (typeof BALLOON_KINDS)[number];

interface Balloon {
  body: string;
  knot?: boolean;
  /** A stroke that rounds the body's corners. */
  plump?: number;
  shine: ReactNode;
}

const BALLOONS: Record<BalloonKind, Balloon> = {
  classic: {
    body: 'M2 22a18 22 0 1 1 36 0a18 22 0 1 1-36 0Z',
    knot: true,
    shine: <Ellipse cx={13} cy={14} rx={4} ry={7} transform="rotate(-20 13 14)" />,
  },
  heart: {
    body: 'M20 44C13 38 1 30 1 18C1 11 6 7 11 7C15 7 18.5 9.5 20 13C21.5 9.5 25 7 29 7C34 7 39 11 39 18C39 30 27 38 20 44Z',
    shine: <Circle cx={11} cy={17} r={3.2} />,
  },
  star: { body: star(20, 21.5, 18.5, 9.5), plump: 4, shine: <Circle cx={17} cy={17} r={2.6} /> },
  mini: {
    body: 'M7 28a13 16 0 1 1 26 0a13 16 0 1 1-26 0Z',
    knot: true,
    shine: <Ellipse cx={15} cy={22} rx={2.9} ry={5} transform="rotate(-20 15 22)" />,
  },
};

/** It begins behind the body, so that it holds the star too, between its two lowest points. */
const STRING = 'M20 30V44C20 52 16 55 17.5 62S23 74 20 83';
const KNOT = 'M18.5 43H21.5L23.5 48H16.5Z';
/** Light, not a colour of the theme. */
const SHINE = 'white';

interface BalloonGlyphProps {
  kind?: BalloonKind;
  color: string;
  /** Its width; with its string it is 2.1 times as high. */
  size: number;
  outline?: string;
}

export function BalloonGlyph({ kind = 'classic', color, size, outline }: BalloonGlyphProps) {
  const { body, knot, plump = 0, shine } = rowOf(BALLOONS, kind) ?? { ...BALLOONS.classic, knot: false };
  return (
    <Outlined size={size} box={40} aspect={2.1} outline={outline} rim={6}>
      {(paint, stroke) => (
        <>
          <Path d={STRING} opacity={stroke ? 1 : 0.7} {...pen(paint(color), 1.5 + stroke)} />
          <Path d={knot ? body + KNOT : body} {...ink(paint(color), plump + stroke)} />
          {!stroke && (
            <G fill={SHINE} opacity={0.45}>
              {shine}
            </G>
          )}
        </>
      )}
    </Outlined>
  );
}
