/*
 * Lays out a pressable row: a bubble, a title with an optional caption, an optional badge and an
 * arrow. It keeps no state, and what a press opens is up to onPress.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { shownName } from '@/platform/screen/shown-name';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

interface OpenRowProps {
  bubble: ReactNode;
  /**
   * Held to one line when there is a caption; without one it may wrap.
   */
  title: string;
  /** One line of what is behind the row. */
  caption?: string;
  captionColor?: string;
  badge?: ReactNode;
  onPress: () => void;
}

/** A row that opens a sheet. */
export function OpenRow({ bubble, title, caption, captionColor, badge, onPress }: OpenRowProps) {
  const { colors } = useTheme();
  // While the field around it is locked the row can't be pressed, so what is behind it can't be
  // opened either.
  const locked = useFieldLocked();
  return (
    <PressRow role="button" {...shownName(title, caption)} disabled={locked} onPress={onPress}>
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
    </PressRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
});
