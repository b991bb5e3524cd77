import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

interface TimelineRowProps {
  icon: IconName;
  kind: PaletteName;
  children: ReactNode;
}

/** What all rows of a day have: an icon in the colours of its kind, and a box beside it. */
export function TimelineRow({ icon, kind, children }: TimelineRowProps) {
  const { colors, minTouch, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.sm, minHeight: minTouch }]}>
      <IconBubble name={icon} palette={colors.activity[kind]} size={minTouch - 8} />
      <Card style={styles.box}>{children}</Card>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { flex: 1, padding: 0 },
});
