import { type Href, router } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';
import { Icon } from './icon';
import type { IconName } from './icons';

interface NavRowProps {
  icon: IconName;
  title: string;
  hint?: string;
  /** What is set behind the row now. */
  value?: string;
  href: Href;
}

/** A row that opens a screen. */
export function NavRow({ icon, title, hint, value, href }: NavRowProps) {
  const { colors, space, minTouch } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-valuetext={value}
      accessibilityHint={hint}
      onPress={() => router.push(href)}
      style={({ pressed }) => [
        styles.row,
        { minHeight: minTouch, paddingVertical: space.sm, gap: space.md },
        pressed && styles.pressed,
      ]}
    >
      <Icon name={icon} size="lg" color={colors.primary} />
      <View style={styles.texts}>
        <AppText variant="bodyBold" numberOfLines={2}>
          {title}
        </AppText>
        {hint && (
          <AppText variant="caption" muted>
            {hint}
          </AppText>
        )}
      </View>
      {value && (
        <AppText variant="bodyBold" muted numberOfLines={1} style={styles.value}>
          {value}
        </AppText>
      )}
      <Icon name="chevronRight" color={colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  value: { maxWidth: '40%', textAlign: 'right' },
});
