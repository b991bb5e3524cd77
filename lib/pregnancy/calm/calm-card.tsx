/*
 * Draws a card in the theme's calm colours: an icon and a heading in a row, then an optional text,
 * then whatever the caller puts inside.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

interface CalmCardProps {
  icon?: IconName;
  title: string;
  /** Comes first, in the card's own colour. */
  text?: string;
  /**
   * Stands below the text and brings its own colours, since the card colours only its title and
   * text.
   */
  children?: ReactNode;
}

/** For what is told to somebody who is worried. */
export function CalmCard({ icon = 'heart', title, text, children }: CalmCardProps) {
  const { colors, space } = useTheme();
  // Background, icon and texts all take from this one palette, so they stay matched when the theme
  // changes.
  const palette = colors.meaning.calm;
  return (
    <Card background={palette.soft} style={{ gap: space.sm }}>
      <View style={[styles.head, { gap: space.md }]}>
        <IconBubble name={icon} palette={palette} onColor />
        <AppText role="heading" variant="bodyBold" color={palette.on} style={styles.title}>
          {title}
        </AppText>
      </View>
      {text && <AppText color={palette.on}>{text}</AppText>}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
