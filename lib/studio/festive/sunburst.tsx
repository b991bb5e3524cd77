/*
 * Draws a decoration that turns or spreads, driven by one loop whose length depends on the
 * variant. Rays, petals, swirl and stars are still drawings inside a square that turns as a whole.
 * The rings don't turn: each derives its own phase from the shared loop, and grows and fades by
 * it.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { Rect } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';

import { rowOf, times } from '../drawings/lists';
import { onCircle } from '../drawings/paths';
import { Shape } from '../drawings/shape';
import { between, through, turned } from '../motion/mapped';
import { repeating, useLoop } from '../motion/use-loop';

/** In the order in which the menus offer them. */
export const BURSTS = ['rays', 'petals', 'stars', 'rings', 'swirl'] as const;

/**
 * Derived from `BURSTS`, so a new entry there won't compile until `CYCLES` has a row for it.
 * `BARS` makes no such demand: a variant without a row there is drawn with the bars of the rays.
 */
export type BurstKind = (typeof BURSTS)[number];

/**
 * Milliseconds for a full turn or, for the rings, for the life of one ring; with three of them, a
 * new one sets out about every 1067 ms.
 */
const CYCLES: Record<BurstKind, number> = {
  rays: 14_000,
  petals: 14_000,
  stars: 11_000,
  rings: 3200,
  swirl: 7000,
};

/** Bars through the middle, measured in hundredths of the size. */
const BARS = {
  rays: { count: 12, width: 13, length: 100, even: 0.18, odd: 0.1, skew: 0 },
  petals: { count: 8, width: 28, length: 95, even: 0.13, odd: 0.13, skew: 0 },
  swirl: { count: 20, width: 5, length: 100, even: 0.18, odd: 0.1, skew: 18 },
};

interface Look {
  color: string;
  size: number;
}

/** What turns or spreads behind a card's picture. The host centres it. */
export function Sunburst({ variant = 'rays', ...look }: Look & { variant?: BurstKind }) {
  const p = useLoop(repeating(rowOf(CYCLES, variant) ?? CYCLES.rays));
  const square = [styles.square, { width: look.size, height: look.size }];

  // The rings are a third of a cycle apart, and the modulo brings each phase back below 1. When
  // the loop is at 0.5, they are at 0.5, 0.83 and 0.17.
  if (variant === 'rings') {
    return (
      <View style={square}>
        {times(3, (k) => (
          <Ring key={k} {...look} phase={Animated.modulo(Animated.add(p, k / 3), 1)} />
        ))}
      </View>
    );
  }
  // A whole turn ends where it began, so the loop's jump back to 0 doesn't show. The swirl turns
  // the other way.
  const rotate = turned(p, 0, variant === 'swirl' ? -360 : 360);
  return (
    <Animated.View aria-hidden style={[square, { transform: [{ rotate }] }]}>
      {variant === 'stars' ? (
        <Stars {...look} />
      ) : (
        <Bars {...look} bars={rowOf(BARS, variant) ?? BARS.rays} />
      )}
    </Animated.View>
  );
}

/**
 * Each bar runs through the middle and shows as two rays, so half a turn is shared out: 12 bars
 * stand 15 degrees apart and make 24 rays. The transform works from right to left. For the swirl,
 * the scale first shortens a bar from 100 to about 95, and the skew by 18 degrees stretches its
 * slanted length back to 100.
 */
function Bars({ color, size, bars }: Look & { bars: typeof BARS.rays }) {
  const { count, width, length, even, odd, skew } = bars;
  return (
    <SharpSvg width={size} height={size} viewBox="-50 -50 100 100">
      {times(count, (k) => (
        <Rect
          key={k}
          x={-width / 2}
          y={-length / 2}
          width={width}
          height={length}
          rx={width / 2}
          fill={color}
          fillOpacity={k % 2 === 0 ? even : odd}
          // A skewed bar reaches further, and the canvas would cut off its ends.
          transform={`rotate(${(180 / count) * k}) skewX(${skew}) scale(1 ${Math.cos((skew * Math.PI) / 180)})`}
        />
      ))}
    </SharpSvg>
  );
}

function Stars({ color, size }: Look) {
  return times(9, (k) => {
    // Nine stars, 40 degrees apart, close the circle. At a size of 200 they are 26 or 18 across,
    // with their middles 80 from the centre; half a star is taken off because `left` and `top`
    // place its corner.
    const star = (k % 2 === 0 ? 0.13 : 0.09) * size;
    const [x, y] = onCircle(size / 2, size / 2, 0.4 * size, 40 * k);
    return (
      <View key={k} style={[styles.star, { left: x - star / 2, top: y - star / 2 }]}>
        <Shape shape="star" size={star} color={color} />
      </View>
    );
  });
}

function Ring({ color, size, phase }: Look & { phase: ReturnType<typeof Animated.modulo> }) {
  // With the scale from 0.35 to 1.05, a ring in a square of 200 grows from 63 to 189 and so stays
  // inside. It is invisible at both ends of its phase, which hides the jump back to small.
  const across = 0.9 * size;
  return (
    <Animated.View
      style={{
        position: 'absolute',
        width: across,
        height: across,
        borderRadius: across / 2,
        borderWidth: 0.04 * size,
        borderColor: color,
        opacity: through(phase, [0, 0], [0.2, 0.3], [1, 0]),
        transform: [{ scale: between(phase, 0.35, 1.05) }],
      }}
    />
  );
}

/**
 * The rings are absolute and set no offsets, so it is the centring in `square` that gives them a
 * common middle.
 */
const styles = StyleSheet.create({
  square: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  star: { position: 'absolute', opacity: 0.32 },
});
