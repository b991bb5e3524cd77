/**
 * Android paints a drawing into a bitmap of the size at which it is laid out, and a transform stretches that bitmap.
 * So a drawing that is seen magnified is laid out larger, and shrunk back into its place.
 */
import { createContext, useContext } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { Svg } from 'react-native-svg';

import type { MagnifiedProps, SharpProps, SharpSvgProps } from './sharp-types';

/** Of one bitmap, in pixels: a far larger one ends the app. */
const LONGEST_SIDE = 4096;
const LARGEST_AREA = 2160 * 3840;

const Magnification = createContext(1);

export function Magnified({ by, children }: MagnifiedProps) {
  return <Magnification value={by * useContext(Magnification)}>{children}</Magnification>;
}

export function Sharp({ width, height, children }: SharpProps) {
  const zoom = Math.min(useContext(Magnification), largestZoom(width, height));
  if (zoom <= 1) return children(1);
  const large = { width: width * zoom, height: height * zoom, transform: [{ scale: 1 / zoom }] };
  return (
    <View style={{ width, height }}>
      <View style={[styles.shrunk, large]}>{children(zoom)}</View>
    </View>
  );
}

function largestZoom(width: number, height: number): number {
  const bySide = LONGEST_SIDE / Math.max(width, height);
  return Math.min(bySide, Math.sqrt(LARGEST_AREA / (width * height))) / PixelRatio.get();
}

/** An `Svg` for whatever may stand on a card. */
export function SharpSvg({
  width,
  height,
  viewBox = `0 0 ${width} ${height}`,
  style,
  children,
  ...view
}: SharpSvgProps) {
  return (
    <View {...view} style={[style, { width, height }]}>
      <Sharp width={width} height={height}>
        {(zoom) => (
          // The library drops a size's fraction, which would leave a gap along two edges of a backdrop.
          <Svg
            width={Math.ceil(width * zoom)}
            height={Math.ceil(height * zoom)}
            viewBox={viewBox}
            preserveAspectRatio="none"
          >
            {children}
          </Svg>
        )}
      </Sharp>
    </View>
  );
}

const styles = StyleSheet.create({
  shrunk: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' },
});
