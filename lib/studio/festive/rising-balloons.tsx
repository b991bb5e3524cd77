/*
 * Lets balloons rise through a layer while they sway. Their traits are drawn by lot once, and each
 * balloon runs one loop for its height and one for its swing. Moving freely, it waits, finishes a
 * first rise from part of the way up, and then starts again and again from below in a new lane.
 * For a given time, `at` works out the same values without any lot, and the lane stays.
 */
import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { useAppWindow } from '@/platform/screen/use-app-window';
import { pingPong } from '@/ui/kit/easings';

import { BalloonGlyph, type BalloonKind } from '../drawings/balloon-glyph';
import { cycled } from '../drawings/lists';
import { between, turned } from '../motion/mapped';
import { glide, swinging, useAtRest, useLoop } from '../motion/use-loop';
import { Cover, type Room } from './cover';
import { random, useLane, useScatter } from './scatter';

interface RisingBalloonsProps {
  colors: readonly string[];
  /** The first one given counts. */
  count?: number;
  kind?: BalloonKind;
  /** The balloons take touches, so that their layer can be dragged by one. */
  touchable?: boolean;
}

function drawBalloon(index: number, count: number) {
  // Each balloon gets a strip of its own, so the first ones are spread over the width: of 6,
  // number 2 lands between 0.36 and 0.475. Odd ones begin low and even ones higher, which keeps
  // neighbours apart.
  return {
    index,
    size: random(34, 52),
    rise: random(9000, 14_000),
    sway: random(10, 24),
    swingLeg: random(1800, 3400),
    swingStart: random(),
    wait: random(0, 900),
    /** How far up its first rise begins. */
    from: index % 2 === 1 ? random(0.05, 0.3) : random(0.3, 0.6),
    lane: (index + random(0.15, 0.85)) / count,
  };
}

/**
 * `count` is fixed by the first draw, but `colors` and `kind` are read in every render and may
 * change.
 */
export function RisingBalloons({ colors, count = 6, kind = 'classic', touchable }: RisingBalloonsProps) {
  const screen = useAppWindow();
  // Unset until the first layout; the window's size stands in until then.
  const [room, setRoom] = useState<Room>();
  const balloons = useScatter(count, (index) => drawBalloon(index, count));

  if (useAtRest()) return null;
  return (
    <Cover touchable={touchable} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
      {balloons.map((balloon, index) => (
        <Balloon
          key={index}
          balloon={balloon}
          kind={kind}
          color={cycled(colors, index)}
          room={room ?? screen}
        />
      ))}
    </Cover>
  );
}

interface BalloonProps {
  balloon: ReturnType<typeof drawBalloon>;
  kind: BalloonKind;
  color: string;
  room: Room;
}

function Balloon({ balloon, kind, color, room }: BalloonProps) {
  const { index, size, rise, sway, swingLeg, wait, from } = balloon;
  const lane = useLane(balloon.lane);
  const height = useLoop({
    // At 0 a balloon is just below the layer, out of sight. With a wait of 500, a rise of 10000
    // and `from` at 0.4, it stays there for 500 ms, goes on from 0.4 and wraps to the bottom at
    // 6500.
    at: (time) => (time < wait ? 0 : ((time - wait) / rise + from) % 1),
    play: (value, round) => {
      if (round === 0) return Animated.delay(wait);
      const start = round === 1 ? from : 0;
      value.setValue(start);
      // By now the balloon has been put back below the layer, so nobody sees it change lanes.
      if (round > 1) lane.setValue(random(0.05, 0.95));
      // The time shrinks with the way left: from 0.4, a rise of 10000 ms takes 6000, give or take
      // 15 % by lot.
      return glide(value, 1, rise * (1 - start) * random(0.85, 1.15));
    },
  });
  const swing = useLoop({
    ...swinging(swingLeg),
    start: balloon.swingStart,
    at: (time) => pingPong(time + 700 * index, swingLeg),
  });

  // Lanes 0 and 1 put the middle of a box `size` wide on the left and right edges. The rise ends
  // three sizes above the top, so that the balloon has left the layer before it starts again.
  const transform = [
    { translateX: between(lane, -size / 2, room.width - size / 2) },
    { translateY: between(height, room.height, -3 * size) },
    { translateX: between(swing, -sway, sway) },
    { rotate: turned(swing, -7, 7) },
  ];
  return (
    <Animated.View style={[styles.balloon, { transform }]}>
      <BalloonGlyph kind={kind} color={color} size={kind === 'mini' ? 0.6 * size : size} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  balloon: { position: 'absolute', top: 0, left: 0 },
});
