import { ScrollView, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

interface HelpBubbleProps {
  text: string;
  /** Where the header above it ends. */
  top: number;
  onClose: () => void;
}

/** A screen's help over the screen; a press anywhere closes it. */
export function HelpBubble({ text, top, onClose }: HelpBubbleProps) {
  const { t } = useTranslation();
  const { colors, radius, shadow, space } = useTheme();
  const bubble = {
    borderRadius: radius.md,
    backgroundColor: colors.inverse,
    boxShadow: shadow,
  };
  const room = { top: Math.max(0, top) + space.xs, right: space.lg, bottom: space.lg, left: space.lg };
  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable
        role="button"
        aria-label={t('common.close')}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.room, room]}>
        <ScrollView style={[styles.bubble, bubble]}>
          <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={{ padding: space.md }}>
            <AppText variant="caption" color={colors.onInverse}>
              {text}
            </AppText>
          </Pressable>
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { position: 'absolute', pointerEvents: 'box-none' },
  // As high as its text, as far as the screen has room: in large type a long one scrolls.
  bubble: { flexGrow: 0, flexShrink: 1 },
});
