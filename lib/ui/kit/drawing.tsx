import type { ComponentType, ReactNode } from 'react';
import { Svg } from 'react-native-svg';

interface DrawingProps {
  'aria-hidden': true;
  size: number;
  color: string;
  strokeWidth: number;
  fill: string;
}

/** A line drawing on a grid of 24 units. */
export type Drawing = ComponentType<DrawingProps>;

/** A drawing of our own, in the hand of the others. */
export function drawing(shapes: ReactNode): Drawing {
  return function OwnDrawing({ size, color, ...svg }) {
    return (
      <Svg
        {...svg}
        width={size}
        height={size}
        viewBox="0 0 24 24"
        stroke={color}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {shapes}
      </Svg>
    );
  };
}
