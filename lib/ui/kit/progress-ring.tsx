/*
 * Draws two equal circles over each other, the whole track and a dash for the progress, behind
 * children that are centred in the ring.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';

interface ProgressRingProps {
  /** From 0 to 1; a little always shows. */
  progress: number;
  color: string;
  track: string;
  size: number;
  stroke?: number;
  children?: ReactNode;
}

/** A ring that fills clockwise from the top around its content. */
export function ProgressRing({ progress, color, track, size, stroke = 12, children }: ProgressRingProps) {
  const centre = size / 2;
  // Half of the stroke lies outside the radius: with size 100 and stroke 12 it is 44, and 44 + 6
  // just reaches the edge.
  const radius = (size - stroke) / 2;
  const length = 2 * Math.PI * radius;
  // A progress of 0 shows as 2%, and one above 1 as a full ring.
  const shown = Math.min(1, Math.max(0.02, progress));
  const circle = { cx: centre, cy: centre, r: radius, strokeWidth: stroke, fill: 'none' };
  // The gap is a whole round long, so the dash can't start again. A circle's line begins at three
  // o'clock, hence the quarter turn back.
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <Svg aria-hidden width={size} height={size} style={StyleSheet.absoluteFill}>
        <Circle {...circle} stroke={track} />
        <Circle
          {...circle}
          stroke={color}
          strokeLinecap="round"
          strokeDasharray={[shown * length, length]}
          transform={`rotate(-90 ${centre} ${centre})`}
        />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
});
