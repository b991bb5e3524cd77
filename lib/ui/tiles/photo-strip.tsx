import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { photoUri } from '@/platform/files/photo-files';

import { AppText } from '../kit/app-text';
import { BabyPlaceholder } from '../kit/baby-placeholder';
import { useTheme } from '../theme/theme-context';

const SHOWN = 6;
const BORDER = 3;
/** Of a photo's side. */
const OVERLAP = 1 / 4;
/** In degrees, from the first frame to the last. */
const TILTS = [-7, 4, -3, 6, -5, 3, -4];

interface PhotoStripProps {
  /** Files on this device; none where a photo is still to come. */
  names: readonly (string | null)[];
  /** Fills a short row up with such empty places. */
  fill?: boolean;
}

/** Photos that lie over one another like prints on a table; a last frame tells how many more there are. */
export function PhotoStrip({ names, fill = false }: PhotoStripProps) {
  const { colors, radius, space } = useTheme();
  const [width, setWidth] = useState(0);

  const shown = fill ? Array.from({ length: SHOWN }, (_, index) => names[index]) : names.slice(0, SHOWN);
  const more = names.length - SHOWN;
  const frames = shown.length + (more > 0 ? 1 : 0);
  const side = Math.floor((width - space.sm - 2 * BORDER * frames) / (frames - (frames - 1) * OVERLAP));

  const frame = (index: number) => [
    styles.frame,
    {
      width: side + 2 * BORDER,
      height: side + 2 * BORDER,
      marginLeft: index > 0 ? -side * OVERLAP : 0,
      borderRadius: radius.sm,
      borderColor: colors.surface,
      backgroundColor: colors.surfaceMuted,
      transform: [{ rotate: `${TILTS[index] ?? 0}deg` }],
    },
  ];

  return (
    <View aria-hidden onLayout={(event) => setWidth(event.nativeEvent.layout.width)} style={styles.strip}>
      {side > 0 &&
        shown.map((name, index) => (
          <View key={index} style={frame(index)}>
            {name ? (
              <Image source={{ uri: photoUri(name) }} style={StyleSheet.absoluteFill} />
            ) : (
              <BabyPlaceholder size={side} index={index} />
            )}
          </View>
        ))}
      {side > 0 && more > 0 && (
        <View style={frame(SHOWN)}>
          <AppText variant="label" oneLine>{`+${more}`}</AppText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 40 },
  frame: { alignItems: 'center', justifyContent: 'center', borderWidth: BORDER, overflow: 'hidden' },
});
