import type { ReactNode, Ref } from 'react';
import { type HostInstance, PixelRatio, StyleSheet, View } from 'react-native';

import { Magnified } from '@/platform/capture/sharp';
import { CLIPPED } from '@/platform/screen/clipped';

import type { Size } from './card-fit';

interface EnlargedProps {
  size: Size;
  /** The width that the view to capture is to have. */
  pixels?: number;
  ground: string;
  captureRef: Ref<HostInstance>;
  children: ReactNode;
}

/**
 * A phone captures a view at the size at which it is laid out. So the card is scaled up into a view of the export's
 * size, which is scaled down again for the screen. Nothing on the card moves for it.
 */
export function Enlarged({ size: { width, height }, pixels, ground, captureRef, children }: EnlargedProps) {
  const zoom = pixels ? pixels / PixelRatio.get() / width : 1;
  const large = { width: width * zoom, height: height * zoom };
  return (
    <View style={{ width, height }}>
      <View style={[styles.scaled, large, { transform: [{ scale: 1 / zoom }] }]}>
        <View
          ref={captureRef}
          collapsable={false}
          style={[styles.clipped, large, { backgroundColor: ground }]}
        >
          <View testID="card" style={[styles.scaled, { width, height, transform: [{ scale: zoom }] }]}>
            <Magnified by={zoom}>{children}</Magnified>
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  clipped: CLIPPED,
  scaled: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' },
});
