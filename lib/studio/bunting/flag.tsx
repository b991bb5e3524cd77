/*
 * Draws a single flag, at a size set by `k`. Most kinds are an outline from a table, filled with
 * the flag's colour; hearts and stars have no row there and become a `Shape`. `Bunting` turns each
 * flag about the top edge of its slot, so the drawings start at that edge.
 */
import { View } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';

import { rowOf } from '../drawings/lists';
import { disc } from '../drawings/paths';
import { Shape } from '../drawings/shape';

/** In the order in which the menus offer them. */
export const BUNTINGS = [
  'triangle',
  'round',
  'pennant',
  'hearts',
  'stars',
  'pompom',
  'swallow',
  'diamond',
] as const;

export type BuntingKind = (typeof BUNTINGS)[number];

/** The room of one flag at scale 1. */
export const SLOT = { width: 22, height: 16 };

/** Each hangs from the middle of its slot's top edge. */
const CLOTH: Partial<Record<BuntingKind, { height: number; path: string }>> = {
  triangle: { height: 16, path: 'M0 0H22L11 16Z' },
  round: { height: 12, path: 'M1.1 0H20.9V2.1a9.9 9.9 0 0 1-19.8 0Z' },
  pennant: { height: 17.6, path: 'M2.2 0H19.8V9.6L11 17.6L2.2 9.6Z' },
  swallow: { height: 17.6, path: 'M2.2 0H19.8V17.6L11 11.73L2.2 17.6Z' },
  diamond: { height: 20, path: 'M11 0L19.25 10L11 20L2.75 10Z' },
  pompom: { height: 14.1, path: disc(11, 8.05, 6.05) },
};

export function Flag({ kind, color, k }: { kind: BuntingKind; color: string; k: number }) {
  const cloth = rowOf(CLOTH, kind);
  if (!cloth) {
    // Whatever has no cloth and isn't `hearts` becomes a star, so a new kind without a row in
    // `CLOTH` would too.
    return (
      <View style={{ marginTop: k }}>
        <Shape shape={kind === 'hearts' ? 'heart' : 'star'} size={0.8 * SLOT.width * k} color={color} />
      </View>
    );
  }
  // Paths stay in units of scale 1 and only the outer size grows: a pennant at `k` 2 is 44 × 35.2
  // with a view box of 22 × 17.6.
  return (
    <SharpSvg width={SLOT.width * k} height={cloth.height * k} viewBox={`0 0 ${SLOT.width} ${cloth.height}`}>
      <Path d={cloth.path} fill={color} />
    </SharpSvg>
  );
}
