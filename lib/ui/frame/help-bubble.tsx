import { StyleSheet, View } from 'react-native';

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
    top: top + space.xs,
    left: space.lg,
    right: space.lg,
    padding: space.md,
    borderRadius: radius.md,
    backgroundColor: colors.inverse,
    boxShadow: shadow,
  };
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.bubble, bubble]}>
        <AppText variant="caption" color={colors.onInverse}>
          {text}
        </AppText>
      </View>
      <Pressable
        role="button"
        aria-label={t('common.close')}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute' },
});
