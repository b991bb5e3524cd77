import { StyleSheet } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

interface FieldErrorProps {
  message?: string | null;
  /** Takes room of its own, and as many lines as it needs, instead of hanging under the container. */
  inline?: boolean;
}

/** What is wrong with the field above. */
export function FieldError({ message, inline = false }: FieldErrorProps) {
  const { colors, fontSize } = useTheme();
  if (!message) return null;

  const oneLine = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.85 };
  return (
    <AppText
      variant="caption"
      color={colors.danger}
      aria-live="polite"
      pointerEvents="none"
      {...(inline ? {} : oneLine)}
      style={inline ? styles.inline : [styles.hanging, { lineHeight: fontSize.caption }]}
    >
      {message}
    </AppText>
  );
}

const styles = StyleSheet.create({
  inline: { marginTop: 4 },
  hanging: { position: 'absolute', top: '100%', left: 0, right: 0, marginTop: 2 },
});
