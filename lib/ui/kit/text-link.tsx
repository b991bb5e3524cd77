/*
 * A pressable label in the theme's primary colour, announced as a link and underlined on request.
 * A press fades it and calls the caller's handler.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';

interface TextLinkProps {
  label: string;
  onPress: () => void;
  underlined?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A few words that lead somewhere. */
export function TextLink({ label, onPress, underlined = false, style }: TextLinkProps) {
  // The padding and the hit slop widen the target beyond the words. The caller's style comes last,
  // so an opacity in it would hide the fading.
  const { colors, space } = useTheme();
  return (
    <Pressable
      role="link"
      aria-label={label}
      hitSlop={space.xs}
      onPress={onPress}
      style={({ pressed }) => [{ paddingVertical: space.sm }, pressed && styles.pressed, style]}
    >
      <AppText variant="bodyBold" color={colors.primary} style={underlined && styles.underlined}>
        {label}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  underlined: { textDecorationLine: 'underline' },
});
