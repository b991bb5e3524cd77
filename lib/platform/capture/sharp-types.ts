import type { ReactNode } from 'react';
import type { SvgProps } from 'react-native-svg';

export interface MagnifiedProps {
  /** How many times larger than it is laid out all that is inside is seen, on the screen or in a capture. */
  by: number;
  children?: ReactNode;
}

export interface SharpProps {
  width: number;
  height: number;
  /** Makes the drawing, that many times as large. */
  children: (zoom: number) => ReactNode;
}

/** Its `viewBox` is stretched over all of it. */
export interface SharpSvgProps extends Pick<SvgProps, 'aria-hidden' | 'viewBox' | 'style' | 'children'> {
  width: number;
  height: number;
}
