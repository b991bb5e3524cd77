/*
 * Frames content as a card with an icon bubble and a heading in the colours of a section, with the
 * children stacked below at the same spacing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

import type { Section } from './trend-rows';

interface TitledCardProps {
  title: string;
  /**
   * Picks the palette of the bubble, and its icon when none is given, so a section's name must be
   * an icon's name as well.
   */
  section: Section;
  /** The section's own, unless given. */
  icon?: IconName;
  children?: ReactNode;
}

export function TitledCard({ title, section, icon = section, children }: TitledCardProps) {
  const { colors, space } = useTheme();
  return (
    <Card style={{ gap: space.sm }}>
      <View style={[styles.header, { gap: space.sm }]}>
        <IconBubble name={icon} palette={colors.activity[section]} size="sm" />
        <AppText role="heading" variant="title" style={styles.title}>
          {title}
        </AppText>
      </View>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
