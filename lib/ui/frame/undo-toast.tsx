import { Pressable, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

export interface ToastAction {
  label: string;
  onPress: () => void;
}

export interface UndoToastProps {
  message: string;
  onUndo?: () => void;
  action?: ToastAction;
}

/** The look of one toast: a message, and a button for each thing that can be done about it. */
export function UndoToast({ message, onUndo, action }: UndoToastProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const look = {
    minHeight: minTouch,
    columnGap: space.md,
    paddingHorizontal: space.lg,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.inverse,
  };
  return (
    <View aria-live="polite" style={[styles.toast, look]}>
      <AppText
        variant="label"
        color={colors.onInverse}
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.85}
        style={styles.message}
      >
        {message}
      </AppText>
      {action && <ToastButton label={action.label} onPress={action.onPress} />}
      {onUndo && <ToastButton label={t('quickLog.undo')} onPress={onUndo} />}
    </View>
  );
}

function ToastButton({ label, onPress }: ToastAction) {
  const { colors, minTouch } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={12}
      onPress={onPress}
      style={[styles.button, { minHeight: minTouch }]}
    >
      <AppText variant="label" color={colors.accentOnInverse}>
        {label}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Buttons that would leave the message no room stand below it.
  toast: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', pointerEvents: 'box-none' },
  message: { flexGrow: 1, flexShrink: 1, flexBasis: 96 },
  button: { justifyContent: 'center' },
});
