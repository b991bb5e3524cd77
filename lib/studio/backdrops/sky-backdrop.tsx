import { useState } from 'react';
import { Animated } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { useTheme } from '@/ui/theme/theme-context';

import { disc } from '../drawings/paths';
import { Cover } from '../festive/cover';
import { between } from '../motion/mapped';
import { repeating, useLoop } from '../motion/use-loop';
import { repeated } from './sheet';

interface SkyBackdropProps {
  still?: boolean;
  /** Small stars in place of the clouds. */
  stars?: boolean;
  k?: number;
}

interface Sky {
  width: number;
  height: number;
  k: number;
}

/** Two clouds of three puffs on a tile, which the sky drifts by in 45 seconds. */
const TILE = { width: 230, height: 150 };
const DRIFT = 45_000;
const PUFFS = [
  [20, 18, 11],
  [36, 14, 14],
  [52, 20, 10],
  [160, 90, 9],
  [174, 86, 12],
  [188, 92, 8],
] as const;

const LATTICES = [
  { step: 60, radius: 2.2, x: 0, y: 0, kind: 'firsts' },
  { step: 84, radius: 2, x: 30, y: 40, kind: 'pump' },
  { step: 72, radius: 2.4, x: 50, y: 12, kind: 'sleep' },
] as const;

/** Fills its parent. The clouds pay no heed to the motion clock: cards take a still sky. */
export function SkyBackdrop({ still = false, stars = false, k = 1 }: SkyBackdropProps) {
  const { colors, gallery } = useTheme();
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const sky = { width, height, k };
  return (
    <Cover
      style={{ backgroundColor: stars ? colors.background : gallery.sky }}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {width > 0 && k > 0 && (stars ? <Stars {...sky} /> : <Clouds {...sky} still={still} />)}
    </Cover>
  );
}

function Clouds({ width, height, k, still }: Sky & { still: boolean }) {
  const { cloud } = useTheme().gallery;
  const drift = useLoop({ play: repeating(DRIFT).play, paused: still });
  const [across, down] = [TILE.width * k, TILE.height * k];
  const columns = Math.ceil(width / across) + 2;
  const clouds = repeated(Math.ceil(height / down), (row) =>
    repeated(columns, (column) =>
      PUFFS.map(([x, y, r]) => disc(column * across + x * k, row * down + y * k, r * k)).join(''),
    ),
  );
  // No wider than it is ever seen: a phone keeps a picture of the whole layer.
  const layer = { width: width + across, height };
  return (
    <Animated.View style={[layer, { transform: [{ translateX: between(drift, -across, 0) }] }]}>
      <SharpSvg {...layer}>
        <Path d={clouds} fill={cloud} />
      </SharpSvg>
    </Animated.View>
  );
}

function Stars({ width, height, k }: Sky) {
  const { colors, gallery, scheme } = useTheme();
  // At night they would be as bright as the letters that lie on them.
  const opacity = scheme === 'dark' ? 0.3 : 1;
  return (
    <SharpSvg width={width} height={height}>
      {LATTICES.map(({ step, radius, x, y, kind }) => {
        const count = (length: number, first: number) => Math.ceil((length / k - first) / step) + 1;
        const dots = repeated(count(height, y), (row) =>
          repeated(count(width, x), (column) =>
            disc((x + column * step) * k, (y + row * step) * k, radius * k),
          ),
        );
        return <Path key={kind} d={dots} fill={colors.activity[kind][gallery.accent]} opacity={opacity} />;
      })}
    </SharpSvg>
  );
}
