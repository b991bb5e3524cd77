/** A browser draws a drawing anew at whatever size it is seen. */
import { Svg } from 'react-native-svg';

import type { MagnifiedProps, SharpProps, SharpSvgProps } from './sharp-types';

export function Magnified({ children }: MagnifiedProps) {
  return children;
}

export function Sharp({ children }: SharpProps) {
  return children(1);
}

export function SharpSvg(svg: SharpSvgProps) {
  return <Svg {...svg} preserveAspectRatio="none" />;
}
