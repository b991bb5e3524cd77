/*
 * Fills the place of missing content with a picture, a title and an optional message, centred in a
 * column. The picture is an icon in a bubble if one is given, and otherwise the mascot, which
 * sleeps in the dark scheme and is happy in others.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';
import { IconBubble } from './icon-bubble';
import type { IconName } from './icons';
import { Mascot } from './mascot';

interface EmptyBlockProps {
  /** The mascot, unless given. */
  icon?: IconName;
  title: string;
  message?: string;
  /** Stands in the middle of an otherwise empty screen. */
  fill?: boolean;
  /**
   * Colours the bubble only, so it changes nothing while the mascot is shown.
   */
  kind?: PaletteName;
}

export function EmptyBlock({ icon, title, message, fill = false, kind = 'routine' }: EmptyBlockProps) {
  const { scheme, colors, space } = useTheme();
  const { height } = useWindowDimensions();
  // A minimum and not a fixed height, so long or enlarged text can still grow the block. With
  // fill, a window 800 high gives at least 440; without it the content alone decides.
  const block = { gap: space.sm, paddingVertical: space.lg, minHeight: fill ? 0.55 * height : 0 };
  return (
    <View style={[styles.block, block]}>
      {icon ? (
        <IconBubble name={icon} palette={colors.activity[kind]} size="xl" />
      ) : (
        <Mascot size={88} mood={scheme === 'dark' ? 'sleeping' : 'happy'} />
      )}
      <AppText variant="title" style={[styles.text, { marginTop: space.xs }]}>
        {title}
      </AppText>
      {message && (
        <AppText muted style={styles.text}>
          {message}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
