/*
 * A pressable label without a background or border. The caller gives the colour, and a press shows
 * only in the fainter words.
 */
import { StyleSheet } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface TextButtonProps {
  label: string;
  color: string;
  onPress: () => void;
}

/** A button that is only its words, in the middle of a line. */
export function TextButton({ label, color, onPress }: TextButtonProps) {
  // The words alone would be a low target, so the button takes at least the theme's height for
  // touch and centres them in it.
  const { minTouch } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { minHeight: minTouch }, pressed && styles.pressed]}
    >
      <AppText variant="bodyBold" color={color} style={styles.label}>
        {label}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  label: { textAlign: 'center' },
});
