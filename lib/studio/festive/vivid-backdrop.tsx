import { Animated, StyleSheet } from 'react-native';
import { Svg } from 'react-native-svg';

import { useAppWindow } from '@/platform/screen/use-app-window';
import { pingPong } from '@/ui/kit/easings';

import { GradientFill } from '../drawings/gradient-fill';
import { cycled } from '../drawings/lists';
import { Shape, type ShapeKind } from '../drawings/shape';
import { between, turned } from '../motion/mapped';
import { swinging, useLoop } from '../motion/use-loop';
import { Cover, type Room } from './cover';
import { random, useScatter } from './scatter';

interface VividBackdropProps {
  from: string;
  to: string;
  /** The colour of the shapes. */
  bubble: string;
  shape?: ShapeKind | 'none';
  /** What it covers, where that isn't the window. */
  room?: Room;
}

/** `x` and `y` are parts of the room. */
const SPOTS = [
  { x: -0.18, y: 0.02, radius: 150 },
  { x: 0.62, y: 0.36, radius: 130 },
  { x: 0.05, y: 0.72, radius: 170 },
] as const;

/** A gradient over which three large, faint shapes drift. */
export function VividBackdrop({ from, to, bubble, shape = 'circle', room }: VividBackdropProps) {
  const screen = useAppWindow();
  const { width, height } = room ?? screen;
  const legs = useScatter(SPOTS.length, () => random(6000, 9000));
  return (
    // A screen may be higher than the window: the gradient's last colour goes on below it.
    <Cover style={{ backgroundColor: to }}>
      <Svg width={width} height={height} style={styles.placed}>
        <GradientFill width={width} height={height} from={from} to={to} />
      </Svg>
      {shape !== 'none' &&
        legs.map((leg, k) => (
          <Drifting key={k} index={k} leg={leg} shape={shape} color={bubble} room={{ width, height }} />
        ))}
    </Cover>
  );
}

interface DriftingProps {
  index: number;
  leg: number;
  shape: ShapeKind;
  color: string;
  room: Room;
}

function Drifting({ index, leg, shape, color, room: { width, height } }: DriftingProps) {
  const { x, y, radius } = cycled(SPOTS, index);
  // The middle one is half a swing ahead.
  const ahead = index % 2;
  const q = useLoop({
    start: ahead,
    at: (time) => pingPong(time + ahead * leg, leg),
    play: (value, round) => swinging(leg).play(value, round + ahead),
  });
  const transform = [
    { translateX: between(q, -20, 20) },
    { translateY: between(q, 20, -20) },
    { scale: between(q, 0.9, 1.1) },
    { rotate: turned(q, -4 - index, 4 + index) },
  ];
  return (
    <Animated.View style={[styles.placed, styles.faint, { left: x * width, top: y * height, transform }]}>
      <Shape shape={shape} size={2 * radius} color={color} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  faint: { opacity: 0.1 },
});
