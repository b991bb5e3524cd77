/*
 * Throws confetti from both lower corners of the window, burst after burst, and draws nothing
 * under reduced motion. What sets the pieces apart is drawn by lot once, and a single animated
 * value moves them all, so they fly in step and each burst repeats the same paths.
 */
import { Animated } from 'react-native';

import { useAppWindow } from '@/platform/screen/use-app-window';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

import { cycled } from '../drawings/lists';
import { between, through, turned } from '../motion/mapped';
import { repeating, useLoop } from '../motion/use-loop';
import { Cover } from './cover';
import { random, useScatter } from './scatter';

interface ConfettiBurstsProps {
  colors: readonly string[];
  /** The time from one burst to the next. */
  every?: number;
}

const PIECES = 36;
const FLIGHT = 2200;

/** `reach` and `up` are parts of the window. */
function drawPiece(index: number) {
  // Even pieces start on the left, odd ones on the right. As five is odd, the round ones fall on
  // both sides: of 36 pieces, four on each.
  return {
    fromLeft: index % 2 === 0,
    reach: random(0.25, 0.75),
    up: random(0.45, 0.8),
    spin: random(-720, 720),
    width: random(8, 13),
    round: index % 5 === 0,
  };
}

/** Fountains from both lower corners. They pay no heed to the motion clock. */
export function ConfettiBursts(bursts: ConfettiBurstsProps) {
  // The hooks sit in a component of their own, so no loop is set up while motion is reduced.
  return useReducedMotion() ? null : <Fountains {...bursts} />;
}

function Fountains({ colors, every = 3600 }: ConfettiBurstsProps) {
  const screen = useAppWindow();
  const pieces = useScatter(PIECES, drawPiece);
  // The first burst comes without a rest. Later ones wait for what the flight leaves of `every`:
  // 3600 - 2200 = 1400 ms, or nothing if `every` is shorter than a flight.
  const p = useLoop({
    play: (value, round) =>
      repeating(FLIGHT, { delay: round && Math.max(0, every - FLIGHT) }).play(value, round),
  });
  // Zero at both ends, which hides the pieces between two bursts.
  const opacity = through(p, [0, 0], [0.02, 1], [0.8, 1], [1, 0]);

  return (
    <Cover>
      {pieces.map(({ fromLeft, reach, up, spin, width, round }, index) => {
        // Negative, as y grows downwards. With `up` 0.5 in a window 800 high, a piece is at -400
        // after 0.35 of the flight, at -368 after 0.6 and at -140 when it has faded out.
        const peak = -up * screen.height;
        return (
          <Animated.View
            key={index}
            style={{
              position: 'absolute',
              left: fromLeft ? -10 : screen.width - 2,
              top: screen.height - 40,
              width,
              height: round ? width : 0.45 * width,
              borderRadius: round ? width / 2 : 2,
              backgroundColor: cycled(colors, index),
              opacity,
              transform: [
                { translateX: between(p, 0, (fromLeft ? reach : -reach) * screen.width) },
                { translateY: through(p, [0, 0], [0.35, peak], [0.6, 0.92 * peak], [1, 0.35 * peak]) },
                { rotate: turned(p, 0, spin) },
              ],
            }}
          />
        );
      })}
    </Cover>
  );
}
