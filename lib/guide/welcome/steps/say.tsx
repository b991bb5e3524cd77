/*
 * Draws a short reply in a highlighted box, such as the greeting after the name or the age after
 * the date of birth. It only shows what it is given; the steps decide when there is something to
 * say.
 */
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

/** What the app says back to an answer. */
export function Say({ text, label }: { text: string; label?: string }) {
  const { colors, fontSize, radius, space } = useTheme();
  const palette = colors.meaning.highlight;
  // Kept apart from the fixed styles because these values come from the theme.
  const look = {
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.md,
    backgroundColor: palette.soft,
  };
  return (
    <View style={[styles.row, look]}>
      <Icon name="sparkles" size={label ? 'md' : 'sm'} color={palette.on} />
      <View style={styles.fill}>
        {label && (
          <AppText variant="caption" color={palette.onMuted} style={{ fontSize: fontSize.tab }}>
            {label}
          </AppText>
        )}
        <AppText variant="bodyBold" color={palette.on}>
          {text}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
