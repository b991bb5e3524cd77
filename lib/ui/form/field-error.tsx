import { StyleSheet } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import { ErrorText } from './error-text';

interface FieldErrorProps {
  message?: string | null;
  /** Takes room of its own, and as many lines as it needs, instead of hanging under the container. */
  inline?: boolean;
}

/** What is wrong with the field above. */
export function FieldError({ message, inline = false }: FieldErrorProps) {
  const { colors, fontSize } = useTheme();
  if (!message) return null;
  if (inline) return <ErrorText style={styles.inline}>{message}</ErrorText>;
  return (
    <AppText
      variant="caption"
      color={colors.danger}
      aria-live="polite"
      pointerEvents="none"
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.85}
      style={[styles.hanging, { lineHeight: fontSize.caption }]}
    >
      {message}
    </AppText>
  );
}

const styles = StyleSheet.create({
  inline: { marginTop: 4 },
  hanging: { position: 'absolute', top: '100%', left: 0, right: 0, marginTop: 2 },
});
