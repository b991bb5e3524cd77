/*
 * Draws the top row of a tile: an icon bubble, the title over an optional subtitle, then the
 * caller's children and, if asked for, a chevron. The kind picks one palette from the theme, and
 * the bubble, texts and arrow all take their colours from it. Nothing here reacts to a press; that
 * is left to whatever holds the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { IconBubble } from '../kit/icon-bubble';
import type { IconName } from '../kit/icons';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';

export interface TileHeadProps {
  kind: PaletteName;
  icon: IconName;
  title: string;
  subtitle?: string;
  /** One, unless given. */
  subtitleLines?: number;
  arrow?: boolean;
  /** Stands between the texts and the arrow. */
  children?: ReactNode;
}

export function TileHead({
  kind,
  icon,
  title,
  subtitle,
  subtitleLines = 1,
  arrow = false,
  children,
}: TileHeadProps) {
  const { colors, space } = useTheme();
  const palette = colors.activity[kind];
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <IconBubble name={icon} palette={palette} size="lg" onColor />
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={palette.on}>
          {title}
        </AppText>
        {subtitle && (
          <AppText
            variant="caption"
            color={palette.onMuted}
            oneLine={subtitleLines === 1}
            numberOfLines={subtitleLines}
          >
            {subtitle}
          </AppText>
        )}
      </View>
      {children}
      {arrow && <Icon name="chevronRight" color={palette.onMuted} />}
    </View>
  );
}

/**
 * The texts take all the width that is left, which pushes the children and the arrow to the far
 * end and lets a long subtitle wrap or be cut.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
