/*
 * Draws a total as one row under a line in the theme's border colour, with the label on the left
 * and the amount on the right, both on one text baseline.
 */
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface TotalRowProps {
  label: string;
  value: string;
  color: string;
}

/** The sum under the amounts it is made of. */
export function TotalRow({ label, value, color }: TotalRowProps) {
  const { borderWidth, colors, space } = useTheme();
  const look = {
    gap: space.md,
    paddingTop: space.md,
    borderTopWidth: borderWidth,
    borderTopColor: colors.border,
  };
  return (
    <View style={[styles.row, look]}>
      <AppText variant="bodyBold" style={styles.label}>
        {label}
      </AppText>
      <AppText variant="title" color={color} style={styles.value}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * The label may shrink, and the amount takes 75% of the row at most: a long sum wraps instead of
 * pushing the label out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  label: { flexShrink: 1 },
  value: { maxWidth: '75%', textAlign: 'right' },
});
