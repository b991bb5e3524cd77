/*
 * Lets bits of paper, or a given shape, fall through a room without end. The traits of the pieces
 * are drawn by lot once, and each piece then runs its own loops for falling, swaying and flipping.
 * A loop can move in two ways: `play` runs it freely and may draw new lanes, while `at` works out
 * the value from the time alone, so the same time gives the same picture.
 */
import { Animated, StyleSheet } from 'react-native';

import { useAppWindow } from '@/platform/screen/use-app-window';
import { pingPong } from '@/ui/kit/easings';

import { cycled } from '../drawings/lists';
import { Shape, type ShapeKind } from '../drawings/shape';
import { between, through, turned } from '../motion/mapped';
import { glide, repeating, swinging, useAtRest, useLoop } from '../motion/use-loop';
import { Cover, type Room } from './cover';
import { random, useLane, useScatter } from './scatter';

interface ConfettiLoopProps {
  colors: readonly string[];
  /** The first one given counts. */
  count?: number;
  /** What falls in place of bits of paper. */
  shape?: ShapeKind;
  /** What it falls through, where that isn't the window. */
  room?: Room;
}

function drawPiece(index: number, slow: boolean) {
  return {
    lane: random(),
    width: random(7, 12),
    round: index % 5 === 0,
    fall: random(5200, 8800) * (slow ? 1.4 : 1),
    sway: random(10, 28),
    swingLeg: random(1400, 2600),
    swingStart: random(),
    spin: random(180, 540) * (index % 2 === 0 ? -1 : 1),
    flip: random(500, 1100),
    seed: random(),
  };
}

/** An endless rain. */
export function ConfettiLoop({ colors, count = 26, shape, room }: ConfettiLoopProps) {
  const screen = useAppWindow();
  // Only the first render draws the pieces, so a `shape` that arrives later changes their look but
  // not the pace of their fall.
  const pieces = useScatter(count, (index) => drawPiece(index, shape !== undefined));

  if (useAtRest()) return null;
  return (
    <Cover>
      {pieces.map((piece, index) => (
        <Piece key={index} piece={piece} color={cycled(colors, index)} shape={shape} room={room ?? screen} />
      ))}
    </Cover>
  );
}

interface PieceProps {
  piece: ReturnType<typeof drawPiece>;
  color: string;
  shape?: ShapeKind;
  room: Room;
}

function Piece({ piece, color, shape, room }: PieceProps) {
  const { width, round, fall, sway, swingLeg, spin, seed } = piece;
  const lane = useLane(piece.lane);
  const depth = useLoop({
    // The seed spreads the pieces over the upper 80 % of the way at time 0. With a seed of 0.5 and
    // a fall of 8000 ms, a piece begins at 0.4, is at 0.65 after 2000 ms and wraps to the top
    // after 4800.
    at: (time) => (0.8 * seed + time / fall) % 1,
    play: (value, turn) => {
      // Only the first fall starts part of the way down, so that the rain has already spread out
      // when it appears. The time shrinks with the way left, which keeps the speed: from 0.4, a
      // fall of 8000 ms takes 4800.
      const start = turn === 0 ? 0.8 * seed : 0;
      value.setValue(start);
      // The lane changes just after the piece is put back to the top, where its opacity is 0, so
      // the jump isn't seen.
      if (turn > 0) lane.setValue(random());
      return glide(value, 1, fall * (1 - start));
    },
  });
  const swing = useLoop({
    ...swinging(swingLeg),
    start: piece.swingStart,
    at: (time) => pingPong(time + 4000 * seed, swingLeg),
  });
  // Only paper flips. For a shape the loop is paused and its value goes unused, but the hook still
  // has to run in every render.
  const flip = useLoop({
    ...repeating(piece.flip),
    at: (time) => (time / piece.flip + seed) % 1,
    paused: shape !== undefined,
  });

  const opacity = through(depth, [0, 0], [0.04, 1], [0.9, 1], [1, 0]);
  // The moves come before the turn, so they follow the room's axes and not the tilted piece. The
  // extra 60 makes up for the start above the upper edge and takes the piece out past the lower
  // one.
  const falling = [
    { translateX: between(lane, 0, room.width) },
    { translateY: between(depth, 0, room.height + 60) },
    { translateX: between(swing, -sway, sway) },
    { rotate: turned(depth, 0, shape ? spin / 4 : spin) },
  ];
  if (shape) {
    return (
      <Animated.View style={[styles.shape, { opacity, transform: falling }]}>
        <Shape shape={shape} size={1.9 * width} color={color} />
      </Animated.View>
    );
  }
  const paper = {
    width,
    height: round ? width : width / 2,
    borderRadius: round ? width / 2 : width / 6,
    backgroundColor: color,
  };
  const transform = [...falling, { rotateX: turned(flip, 0, 360) }];
  return <Animated.View style={[styles.paper, paper, { opacity, transform }]} />;
}

const styles = StyleSheet.create({
  paper: { position: 'absolute', top: -24, left: 0 },
  shape: { position: 'absolute', top: -30, left: 0 },
});
