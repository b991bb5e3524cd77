import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

interface OpenRowProps {
  bubble: ReactNode;
  title: string;
  /** One line of what is behind the row. */
  caption?: string;
  captionColor?: string;
  badge?: ReactNode;
  onPress: () => void;
}

/** A row that opens a sheet. */
export function OpenRow({ bubble, title, caption, captionColor, badge, onPress }: OpenRowProps) {
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  return (
    <Pressable
      role="button"
      aria-label={title}
      accessibilityHint={caption}
      disabled={locked}
      onPress={onPress}
      style={({ pressed }) => [styles.row, { minHeight: minTouch, gap: space.md }, pressed && styles.pressed]}
    >
      {bubble}
      <View style={styles.texts}>
        <AppText variant="bodyBold" numberOfLines={caption ? 1 : undefined}>
          {title}
        </AppText>
        {caption && (
          <AppText variant="caption" muted color={captionColor} numberOfLines={1}>
            {caption}
          </AppText>
        )}
      </View>
      {badge}
      <Icon name="chevronRight" color={colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  pressed: { opacity: 0.6 },
});
