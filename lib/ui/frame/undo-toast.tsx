import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

/** More of them for whoever reads in a larger type. */
const LINES = 2;
const SMALLEST = 0.85;
/** What an average letter takes of the font size. */
const LETTER = 0.5;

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
  const { colors, fontSize, minTouch, radius, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  // The width that the message needs to be read whole. Buttons that leave it less stand below.
  const room = (message.length * LETTER * SMALLEST * fontSize.label) / LINES;
  const look = {
    minHeight: minTouch,
    columnGap: space.md,
    paddingHorizontal: space.lg,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.inverse,
  };
  return (
    <View style={[styles.toast, look]}>
      <AppText
        variant="label"
        color={colors.onInverse}
        numberOfLines={Math.ceil(LINES * fontScale)}
        adjustsFontSizeToFit
        minimumFontScale={SMALLEST}
        style={[styles.message, { flexBasis: room, marginVertical: space.sm }]}
      >
        {message}
      </AppText>
      {(action || onUndo) && (
        <View style={[styles.buttons, { columnGap: space.md }]}>
          {action && <ToastButton label={action.label} onPress={action.onPress} />}
          {onUndo && <ToastButton label={t('quickLog.undo')} onPress={onUndo} />}
        </View>
      )}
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
  toast: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    pointerEvents: 'box-none',
  },
  message: { flexGrow: 1, flexShrink: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: 'auto', pointerEvents: 'box-none' },
  button: { justifyContent: 'center' },
});
