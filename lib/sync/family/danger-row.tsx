/*
 * Draws one pressable row in the danger colour: an icon, a title and, when given, a hint below it.
 * It keeps no state and confirms nothing itself. The caller holds `expanded`, changes it in
 * `onPress` and draws whatever opens beneath.
 */
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

interface DangerRowProps {
  icon: IconName;
  title: string;
  hint?: string;
  /**
   * Reaches screen readers through aria-expanded. The row looks the same either way, so sighted
   * users learn of the change only from what the caller draws.
   */
  expanded: boolean;
  onPress: () => void;
}

/** Opens the question that comes before somebody goes from the family. */
export function DangerRow({ icon, title, hint, expanded, onPress }: DangerRowProps) {
  const { colors, minTouch, space } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-expanded={expanded}
      accessibilityHint={hint}
      onPress={onPress}
      style={({ pressed }) => [styles.row, { minHeight: minTouch, gap: space.md }, pressed && styles.pressed]}
    >
      <Icon name={icon} color={colors.danger} />
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={colors.danger}>
          {title}
        </AppText>
        {hint && (
          <AppText variant="caption" muted>
            {hint}
          </AppText>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
});
