import { useId } from 'react';
import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

interface GradientFillProps {
  width: number;
  height: number;
  from: string;
  to: string;
  /** How far across the bottom edge it ends, having begun in the top left corner. */
  slant?: number;
}

/** For inside an `Svg`. */
export function GradientFill({ width, height, from, to, slant = 0.4 }: GradientFillProps) {
  // In a browser all gradients of a page share their ids: two with the same would have one colour.
  const id = `gradient${useId()}`;
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1={0} y1={0} x2={slant} y2={1}>
          <Stop offset={0} stopColor={from} />
          <Stop offset={1} stopColor={to} />
        </LinearGradient>
      </Defs>
      <Rect width={width} height={height} fill={`url(#${id})`} />
    </>
  );
}
